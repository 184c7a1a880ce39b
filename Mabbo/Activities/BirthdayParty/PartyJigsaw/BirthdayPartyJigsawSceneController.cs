using Mabbo.Jigsaw;

namespace Mabbo.BirthdayParty;

/// <summary>The party in pictures, cut into pieces.</summary>
public sealed class BirthdayPartyJigsawSceneController : JigsawSceneController<BirthdayPartyJigsawSceneController>;
