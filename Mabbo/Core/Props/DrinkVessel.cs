namespace Mabbo.Props;

/// <summary>A glass or a bottle in which one sees the drink: it rises as it is filled, and sinks with every sip. Into a glass comes a straw.</summary>
public sealed class DrinkVessel : Component
{
    private const float sipSeconds = 1.4f, unseen = .02f;
    /// <summary>How long the straw is out of the way, and what part of that it takes to slip down and to come up again.</summary>
    private const float atLipsSeconds = 1.9f, slip = .15f;
    private const uint glass = 0xBCE5F4;

    private static readonly Model
        bottle = new("Bottle", kit => kit
            .Paint(glass, 1).At(0, 0, 0).Lathe(30, Outline.Fillet([new(0, 0), new(.37f, 0), new(.37f, .94f), new(.17f, 1.18f), new(.17f, 1.36f)], .09f, 4, closed: false))
            .Paint(Palette.White, .8f).At(0, 0, 0).Tube(ModelKit.Ring(.175f, .175f, 1.36f, 24), .045f, 9)
            .Paint(0x9FCBDD, .3f).At(0, 1.35f, 0).Cylinder(.15f, .01f, .004f, 20)),
        tumbler = new("Tumbler", kit => kit
            .Paint(glass, 1).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, 0), new(.31f, 0), new(.31f, .86f), new(.27f, .86f), new(.27f, .8f), new(0, .8f)], .035f, 3, closed: false))),
        bottleful = Liquid(.378f, .92f, .085f), tumblerful = Liquid(.318f, .72f, .04f),
        bottleFroth = Froth(.388f), tumblerFroth = Froth(.328f),
        gleam = new("Gleam on glass", kit => kit.Paint(Palette.White, 1, .35f).At(0, 0, 0).Capsule(.028f, .4f, 3).At(0, .32f, 0).Capsule(.028f, .09f, 3)),
        straw = new("Straw", kit =>
        {
            Vector3[] way = [new(0, 0, 0), new(0, .62f, 0), new(.05f, .72f, 0), new(.26f, .84f, 0)];
            kit.Paint(Palette.White, .6f).At(0, 0, 0).Tube(way, .05f, 10).Paint(Palette.Coral, .6f);
            for (int i = 0; i < 4; i++) kit.At(0, .09f + i * .15f, 0).Drum(.055f, .07f, .012f, 12);
        });

    /// <summary>Fingers, hands and the drink itself come from whatever it is built into: say <see cref="drink"/> there.</summary>
    public static readonly Template<DrinkVessel>
        Bottle = Of(bottle, bottleful, bottleFroth, .92f, .37f),
        Glass = Of(tumbler, tumblerful, tumblerFroth, .72f, .31f, strawAt: new(.1f, .55f, 0));

    public Drink? drink;
    /// <summary>It stands on its foot, as high as in a full vessel.</summary>
    public VantroPlasticMaterial liquid;
    public VantroPlasticMaterial froth;
    /// <summary>Out of a bottle one drinks without.</summary>
    public Transform? sippingStraw;
    public float fullHeight = 1;

    private float target, strawLength = 1;
    private Routine? flowing, slipping;

    /// <summary>How much is in it: 0 to 1.</summary>
    public float Level { get; private set; }

    private static Model Liquid(float radius, float height, float round) => new("Liquid", kit => kit.Tinted().At(0, 0, 0)
        .Lathe(30, Outline.Fillet([new(0, .035f), new(radius, .035f), new(radius, height), new(0, height)], round * .8f, 4, closed: false)));

    private static Model Froth(float radius) => new("Froth", kit => kit.Tinted().At(0, 0, 0).Drum(radius, .13f, .06f, 30, 4));

    private static Template<DrinkVessel> Of(Model body, Model content, Model froth, float height, float radius, Vector3? strawAt = null) =>
        new(body.Name, (vessel, parts) =>
    {
        parts.Add(body);
        vessel.liquid = parts.Add(content).Add<VantroPlasticMaterial>();
        vessel.froth = parts.Add(froth).Add<VantroPlasticMaterial>();
        if (strawAt is { } place) vessel.sippingStraw = parts.Add(straw, place);
        parts.Add(gleam, new(radius * .66f, height * .4f, radius * .8f));
        vessel.fullHeight = height;
    });

    protected override void Awake()
    {
        drink?.OnSip += HandleSip;
        Show(0);
    }

    protected override void OnDisable()
    {
        strawLength = 1;
        Show(target);
    }

    /// <summary>Its froth has the second colour.</summary>
    public void Fill(Colour main, Colour secondary, float seconds = 1)
    {
        (liquid.Color, froth.Color) = (main, secondary);
        FlowTo(1, seconds);
    }

    public void Empty() => FlowTo(0, seconds: 0);

    private void HandleSip(Transform sipped)
    {
        FlowTo(1 - (drink!.NumDrinksTaken + 1f) / drink.numDrinksRequiredToConsume, sipSeconds);
        // Who drinks from the rim would have the straw in his eye.
        StartRoutine(ref slipping, Utils.DoActionForDuration(atLipsSeconds, t =>
        {
            strawLength = Math.Clamp(MathF.Max(slip - t, t - 1 + slip) / slip, 0, 1);
            Show(Level);
        }));
    }

    private void FlowTo(float level, float seconds)
    {
        target = Math.Clamp(level, 0, 1);
        StopRoutine(ref flowing);
        if (seconds <= 0 || !IsActiveAndEnabled)
        {
            Show(target);
            return;
        }
        float from = Level;
        StartRoutine(ref flowing, Utils.DoActionForDuration(seconds, t => Show(float.Lerp(from, target, Easing.Sinusoidal.InOut(t)))));
    }

    private void Show(float level)
    {
        Level = level;
        liquid.Transform.Active = froth.Transform.Active = level > unseen;
        liquid.Transform.LocalScale = new(1, MathF.Max(level, unseen), 1);
        froth.Transform.LocalPosition = new(0, fullHeight * level, 0);
        if (sippingStraw == null) return;
        sippingStraw.Active = level > unseen;
        sippingStraw.LocalScale = new(MathF.Min(1, level * 4) * strawLength);
    }
}
