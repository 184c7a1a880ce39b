namespace Mabbo;

public sealed partial class VantroChallengeBuildDefinition
{
    /// <summary>Below this child of a brick hang the places for others.</summary>
    public const string ATTACH_POINT_BRICK_PARENT_ID = "AttachPoints_Brick";
}
