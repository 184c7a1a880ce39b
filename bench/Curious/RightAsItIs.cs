namespace Mabbo.Bench;

/// <summary>What a curious child finds and nobody needs to mend, each with its reason.</summary>
internal static class RightAsItIs
{
    private static readonly (string Scene, string Finding, string Reason)[] all =
    [
        ("BirthdayParty/PassTheParcel", "at Parcel\" is heard", "the parcel goes round by itself"),
        ("BoatTrip/BoatTransition1", "at Dolphin\" is heard", "dolphins leap"),
        ("BoatTrip/BoatTransition3", "at Turtle\" is heard", "turtles paddle"),
        ("ZindleMeetsBabyMimbi/SillySounds", "\"sfx_vyb_board_sound", "the board repeats what the child has put on it"),
    ];

    public static bool Has(string scene, string finding) => Array.Exists(all, one => one.Scene == scene && finding.Contains(one.Finding));
}
