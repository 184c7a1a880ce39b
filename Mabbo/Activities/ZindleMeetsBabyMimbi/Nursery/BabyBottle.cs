namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's milk.</summary>
public abstract class BabyBottle : BaseProp
{
    public const uint MILK = 0xFFF7E6;

    /// <summary>Where it is in a hand, which holds it around the belly.</summary>
    public static readonly Vector3 PlaceInHand = new(0, -.58f, -.04f);

    /// <summary>Milk in a bottle with a plump teat; a heart on its belly.</summary>
    public static readonly Model Model = new("Bottle", kit => kit
        .Paint(MILK, .9f).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, 0), new(.34f, 0), new(.3f, .42f), new(.34f, .84f), new(0, .84f)], .11f, 4, closed: false))
        .Paint(Palette.Sky, .6f).At(0, .8f, 0).Cylinder(.33f, .22f, .08f, 26, 3)
        .Paint(Palette.Butter, .5f).At(0, 1.05f, 0).Ball(.2f, .12f, .2f, 5).At(0, 1.2f, 0).Ball(.1f, .16f, .1f, 4)
        .Paint(Palette.Berry, .6f).At(0, .44f, .31f).Extrude(Outline.Heart(.15f), .07f, .03f, 1));

    /// <summary>Held to somebody's mouth it is his, even if the child has got hold of its lower end and it is far above his hands.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        base.FindPlace(finger, target, among) ?? finger.FindHandUnder(among);
}
