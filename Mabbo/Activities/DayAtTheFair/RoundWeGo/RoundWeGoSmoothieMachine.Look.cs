using Mabbo.Materials;

namespace Mabbo.DayAtTheFair;

// A stall with a striped roof, and on its counter a fat glass mixer with fruit around it.
public partial class RoundWeGoSmoothieMachine
{
    private const float counterHeight = 1.7f, mixing = .9f;

    private static readonly Model stall = new("Smoothie stall", kit =>
    {
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? Palette.Teal : Palette.White, .5f).At(-1.75f + i * .5f, counterHeight / 2, 0).Box(.5f, counterHeight, 1.8f, .1f, 2);
        kit.Paint(Palette.Wood, .5f).At(0, counterHeight, .05f).Box(4.5f, .24f, 2.3f, .11f, 3);
        kit.Paint(0xD3F1EC, .2f, glow: .55f).At(0, counterHeight + 1.6f, -1).Box(4.3f, 3.4f, .2f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .5f).At(side * 2.05f, counterHeight, -.75f).Cylinder(.12f, 3.3f, .05f, 12);
        kit.Group(ModelKit.PlaceOf(new(0, 4.75f, .75f)), () => kit.Awning(4.9f, 7, Palette.Teal, Palette.White));
        // What is in it, nobody has to read.
        kit.Add(Foods.Strawberry, 0, 5.3f, .45f, scale: 1.9f);
        kit.Add(Foods.Banana, -1.6f, counterHeight + .28f, .65f, yaw: 20, scale: .9f).Add(Foods.Strawberry, -.55f, counterHeight + .12f, .8f, scale: .8f).Add(Foods.Strawberry, -.2f, counterHeight + .12f, .55f, yaw: 40, scale: .7f);
    });

    private static readonly Model foot = new("Mixer", kit => kit
        .Paint(Palette.Coral, .6f).At(0, 0, 0).Lathe(30, Outline.Fillet([new(.86f, 0), new(.86f, .30f), new(.62f, .62f), new(0, .62f)], .12f, 3, closed: false))
        .Paint(Palette.Sunflower, .6f).At(0, .26f, .84f, pitch: 90).Drum(.17f, .14f, .05f, 18)
        .Paint(0xBCE5F4, 1).At(0, .6f, 0).Lathe(30, Outline.Fillet([new(.56f, 0), new(.86f, 1.45f), new(.8f, 1.5f), new(0, 1.46f)], .05f, 2, closed: false))
        .Paint(Palette.Coral, .6f).At(0, 2.05f, 0).Lathe(30, Outline.Fillet([new(.9f, 0), new(.9f, .2f), new(.3f, .36f), new(0, .36f)], .08f, 3, closed: false)).At(0, 2.5f, 0).Ball(.2f, 4));

    private static readonly Model content = new("Mixture", kit => kit.Paint(Palette.Pink, .8f).Tinted().At(0, 0, 0)
        .Lathe(30, Outline.Fillet([new(.58f, 0), new(.80f, 1.0f), new(0, 1.0f)], .05f, 2, closed: false)));

    private static readonly Model gleam = new("Gleam on the mixer", kit => kit.Paint(Palette.White, 1, .35f).At(0, 0, 0, roll: -10).Capsule(.05f, .8f, 3));

    public static readonly Template<RoundWeGoSmoothieMachine> Template = new("Smoothie stand", (machine, parts) =>
    {
        parts.Add(stall);
        machine.mixer = parts.Add(foot, new(-.85f, counterHeight + .12f, -.25f));
        machine.mixture = parts.Add(content, new(0, .62f, 0), under: machine.mixer).Add<VantroPlasticMaterial>();
        parts.Add(gleam, new(.42f, 1.35f, .68f), under: machine.mixer);
        parts.TouchBox(new(0, 2.6f, -.2f), new(4.4f, 5.2f, 1.6f));
        machine.drinkSpawnAttachPoint = parts.Add<AttachPoint>("Cup's place", new(1.05f, counterHeight + .12f, .4f));
        machine.tapPlay = parts.With<RoundWeGoTapPlayDrink>();
        machine.way = parts.With<RoundWeGoWayToSmoothies>(way => way.shouldRun = way.shouldTurnToCameraAfter = true);
        parts.With<RoundWeGoSmoothieHoldableInteraction>();
    });

    public RoundWeGoTapPlayDrink tapPlay;
    public RoundWeGoWayToSmoothies way;
    public Transform mixer;
    public VantroPlasticMaterial mixture;

    /// <summary>The mixer rumbles, and what is in it has the colour of the new drink.</summary>
    private void Mix(RoundWeGoSplashyDrink drink)
    {
        mixture.Color = drink.Colour;
        Shake();
    }

    private void Shake() => mixer.BlendPunchRotation(new(0, 0, 5), mixing, vibrato: 14, elasticity: 1);
}

/// <summary>Guests stand before the counter, where one sees them.</summary>
public class RoundWeGoWayToSmoothies : BaseSeekTapAction
{
    private const float nearEnough = .3f, crowd = 2.3f;

    public Transform counter;

    /// <summary>Whoever has fetched a smoothie makes room for the next one, else all would stand here in a bunch. Some belong here.</summary>
    public bool IsCrowdedBy(RoundWeGoTottle guest) => IsHere(guest) && !IsHere(guest.SeekPoint);

    private bool IsHere(Transform who) => Vector3.Distance(who.Position, counter.Position) < crowd;

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        // Who has only just taken his cup leaves when the next one is there: later both would walk home as one.
        Walk(tappedObject, tottle, counter, nearEnough, doAlways: () => TottleStandPoint.CallStrays(Scene));
        TottleStandPoint.CallStrays(Scene);
    }
}
