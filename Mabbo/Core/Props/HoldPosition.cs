namespace Mabbo.Props;

/// <summary>A hand has one of these; a prop says with a mask which hands can hold it.</summary>
[Flags]
public enum HoldPosition
{
    None = 0,
    LeftHand = 1,
    RightHand = 2,
    EitherHand = LeftHand | RightHand,
    BothHands = 4,
}
