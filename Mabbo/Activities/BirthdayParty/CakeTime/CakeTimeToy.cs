namespace Mabbo.BirthdayParty;

/// <summary>
/// A toy that lies on the floor. Whoever has fetched it often stands right behind its home: then it lies down beside his feet, where it hides no
/// shoes, and no cake in his hands hides it.
/// </summary>
public abstract class CakeTimeToy : BaseProp
{
    private const float beforeFeet = 3;

    /// <summary>How far it reaches from its middle, with room for a shoe.</summary>
    public float toTheLeft, toTheRight;
    /// <summary>On which side of the feet it lies down.</summary>
    public bool goesLeft;

    private Vector3 home;

    protected override void Start()
    {
        base.Start();
        home = originalPosition;
    }

    protected override void ReturnToOriginalPosition()
    {
        var feet = Scene.FindAll<CakeTimeTottle>().Select(guest => guest.Transform.Position - home)
            .Where(feet => feet.X > -toTheLeft && feet.X < toTheRight && feet.Z < beforeFeet).Select(feet => feet.X).ToList();
        SetOrigin(feet.Count == 0 ? home : home.Add(goesLeft ? feet.Min() - toTheRight : feet.Max() + toTheLeft), originalRotation);
        base.ReturnToOriginalPosition();
    }
}
