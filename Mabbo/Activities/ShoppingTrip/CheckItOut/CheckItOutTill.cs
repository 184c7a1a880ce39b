/*
 * Builds the till from models and plays its answers to taps and to things shown to it. The
 * template hangs drawer, screen and signs on the till and keeps their transforms, which the
 * methods then move. A tap slides the drawer, nods the head and raises OnRing; the four public
 * Show methods pick a sign by index and let it rise and vanish. Drawer and signs both return to a
 * place read when their motion begins, so a running tween is completed before that place is read.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>The till looks at the belt and is pleased with everything that it sees. A tap opens its drawer and calls Mummy to work.</summary>
public class CheckItOutTill : AbstractTappable
{
    /// <summary>Where things are weighed: on a plate at its side.</summary>
    public static readonly Vector3 Scales = new(1.45f, 1, -.15f);

    private const float drawerWay = .55f, drawerTime = 1.1f, popTime = 1.3f, popHeight = 1.1f;

    /// <summary>Without a shadow: it would lie on the wall far beside it.</summary>
    private static readonly Model body = new("Till", kit =>
    {
        kit.AsDetail();
        kit.Paint(Palette.White, .5f).At(0, .68f, 0).Box(1.5f, 1.36f, .9f, .14f, 3);
        kit.Paint(Palette.Teal, .6f).At(0, 1.64f, .06f).Box(1.9f, .62f, 1.1f, .18f, 4);
        // Whole-number division makes two rows of three: i = 4 gives column 1 and row 1, so x = 0
        // and y = 1.78.
        for (int i = 0; i < 6; i++) kit.Paint(new[] { Palette.Sunflower, Palette.Coral, Palette.Sky }[i % 3], .6f).At(-.5f + i % 3 * .5f, 1.68f + i / 3 * .1f, -.5f + i / 3 * -.02f).Ball(.13f, .1f, .08f, 3);
        kit.Paint(Palette.Teal, .6f).At(0, 2.11f, .25f).Box(.3f, .5f, .3f, .1f, 2);
        kit.Paint(Palette.White, .5f).At(Scales.X - .4f, Scales.Y - .15f, Scales.Z).Box(1, .16f, .5f, .07f, 2)
            .Paint(Palette.Sunflower, .6f).At(Scales.X, Scales.Y - .06f, Scales.Z).Drum(.5f, .12f, .05f, 28, 2);
    });

    private static readonly Model screen = new("Till's face", kit =>
    {
        kit.AsDetail().Paint(Palette.Teal, .6f).At(0, 0, 0).Box(1.6f, 1.2f, .4f, .2f, 4).Paint(Palette.Butter, .4f, glow: .25f).At(0, 0, -.17f).Box(1.3f, .9f, .12f, .06f, 3);
        kit.Group(0, .04f, 0, 180, () => kit.AddFace(.25f, 1.7f));
    });

    private static readonly Model coinDrawer = new("Drawer", kit => kit.AsDetail()
        .Paint(Palette.Coral, .6f).At(0, 0, 0).Box(1.3f, .34f, .8f, .08f, 2).Paint(Palette.Sunflower, .7f).At(-.3f, .16f, -.1f).Drum(.16f, .12f, .04f, 16).At(.05f, .17f, 0).Drum(.16f, .12f, .04f, 16).At(.35f, .16f, -.12f).Drum(.16f, .12f, .04f, 16)
        .Paint(Palette.White).At(0, 0, -.42f).Box(.4f, .12f, .1f, .04f, 2));

    private static readonly Model heart = Sign("Heart", Palette.Berry, Outline.Heart(.36f)), star = Sign("Star", Palette.Sunflower, Outline.Star(.4f)),
        claw = Sign("Paw", Palette.Teal, Outline.Petals(5, .2f, .42f)), smile = Sign("Sun", Palette.Tangerine, Outline.Petals(9, .3f, .42f));

    public static readonly Template<CheckItOutTill> Template = new("Till", (till, parts) =>
    {
        parts.Add(body);
        till.drawer = parts.Add(coinDrawer, new(0, 1.12f, -.1f));
        till.head = parts.Add(screen, new(0, 2.8f, .25f));
        // The order matters: the public Show methods pick by index, so star is 0, heart 1, claw 2
        // and smile 3.
        till.signs = [.. new[] { star, heart, claw, smile }.Select(sign => parts.Add(sign, new(0, 3.3f, .25f)))];
        // Reaches from the floor to 3.4, the upper edge of the screen (2.8 + 1.2 / 2).
        parts.TouchBox(new(0, 1.7f, 0), new(1.9f, 3.4f, 1.1f));
    });

    public Transform drawer, head;
    /// <summary>What it shows for a grocery, the teddy, the dinosaur and a person.</summary>
    public List<Transform> signs = [];

    /// <summary>The drawer is open: somebody shall come.</summary>
    public event Action? OnRing;

    protected override void Start()
    {
        foreach (var sign in signs) sign.Active = false;
    }

    protected override void HandleTap()
    {
        // Without this, a second tap during the slide would read a half-open place as closed, and
        // the drawer would stay out there.
        Tween.CompleteAll(drawer);
        Sounds.Play(SFX.sho_brick_drawer_open, this);
        float closed = drawer.LocalPosition.Z;
        // From -.1 the drawer goes to -.65, waits and returns, 1.65 seconds in all.
        new Sequence(drawer).Append(drawer.LocalMoveTo(Axis.Z, closed - drawerWay, .25f, Ease.OutBack)).Interval(drawerTime)
            .Append(drawer.LocalMoveTo(Axis.Z, closed, .3f, Ease.InOutSine));
        Nod();
        // Raised at once, while the drawer is still opening.
        OnRing?.Invoke();
    }

    public void ShowGrocery() => Show(signs[0]);
    public void ShowTeddy() => Show(signs[1]);
    public void ShowDino() => Show(signs[2]);
    public void ShowTottle() => Show(signs[3]);

    private void Show(Transform sign)
    {
        Sounds.Play(SFX.sho_cashregister_beep, this);
        Nod();
        // Completing an earlier run hides the sign and puts it back home, so this comes before it
        // is made active and before home is read.
        Tween.CompleteAll(sign);
        sign.Active = true;
        var home = sign.LocalPosition;
        sign.LocalScale = Vector3.Zero;
        // Growing and rising start together; the shrinking waits for the longer rise, so a sign
        // shows for 1.5 seconds.
        new Sequence(sign).Append(sign.ScaleTo(1, .3f, Ease.OutBack)).Join(sign.LocalMoveTo(home + Vector3.UnitY * popHeight, popTime, Ease.OutCubic))
            .Append(sign.ScaleTo(0, .2f, Ease.InSine))
            .OnComplete(() => (sign.Active, sign.LocalPosition) = (false, home));
    }

    private void Nod() => head.BlendPunchRotation(new(12, 0, 7), seconds: .6f, vibrato: 4);

    private static Model Sign(string name, uint colour, Vector2[] outline) => new(name, kit => kit.Paint(colour, .6f, glow: .2f).At(0, 0, 0, yaw: 180).Extrude(outline, .2f, .07f, 3));
}
