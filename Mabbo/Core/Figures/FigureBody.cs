namespace Mabbo.Tottle;

/// <summary>What a figure's character needs to know of its body.</summary>
public class FigureBody
{
    public required BaseTottleAnimator Animator { get; init; }
    public TottleHumanFace? Face { get; init; }
    public required Transform Neck { get; init; }
    public required Transform Head { get; init; }
    public required Transform LeftHand { get; init; }
    public required Transform RightHand { get; init; }
    public required Transform BothHands { get; init; }
    public required Renderer Renderer { get; init; }
    public required float Height { get; init; }
}

/// <summary>Plays the part of a figure: is given its body while both are put together, before anything wakes.</summary>
public interface IFigureRole
{
    void TakeBody(FigureBody body);
}
