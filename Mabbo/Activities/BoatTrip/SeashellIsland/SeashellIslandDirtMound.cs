using Mabbo.Composable;

namespace Mabbo.BoatTrip;

/// <summary>A mound of sand that hides something. Once it is dug a hole stays, until the sea smooths the beach.</summary>
public class SeashellIslandDirtMound : AbstractMound
{
    /// <summary>All that can be found on the island.</summary>
    public enum Type { None = 0, Shell = 1, Crab = 2, Crown = 3, Bottle = 4, Keys = 5, Sock = 6, Gem = 7, Coin = 8, Sunglasses = 9 }

    private const uint sand = 0xE6B872;

    private static readonly Model heap = new("Sand mound", kit =>
    {
        kit.Paint(sand, .15f).Dye = p => Palette.Mix(0xD3985A, 0xF0C582, p.Y * 1.25f);
        kit.At(0, 0, 0).Ball(1.12f, .86f, .88f, 8).At(.72f, 0, .22f).Ball(.55f, .40f, .56f, 5).At(-.74f, 0, .18f).Ball(.52f, .36f, .55f, 5);
        kit.Dye = null;
        // A pebble or two shine on it, as if something had just been buried.
        foreach (var (x, y, z, colour) in new[] { (-.3f, .76f, .42f, Palette.Pink), (.22f, .82f, .3f, Palette.White), (.52f, .52f, .6f, Palette.Lavender) }) kit.Paint(colour, .6f).At(x, y, z).Ball(.12f, .09f, .1f, 3);
    });

    private static readonly Model dugHole = new("Hole in the sand", kit => kit
        .Paint(0xE3B474, .1f).At(0, 0, 0).Deform(p => p with { Z = p.Z * .72f }, () => kit.At(0, 0, 0).Lathe(30, new(1.12f, 0), new(1.02f, .12f), new(.86f, .17f), new(.70f, .12f), new(.60f, .03f)))
        .Paint(0xB98049, .05f).At(0, .02f, 0).Slab(Outline.Oval(.66f, .47f, 28), .02f, .01f, 1)
        .Paint(0x96602F, .05f).At(0, .03f, -.05f).Slab(Outline.Oval(.50f, .32f, 24), .02f, .01f, 1));

    private static readonly Template<OnTapEngineEvent> Hole = new("Hole in the sand", (_, parts) =>
    {
        parts.Add(dugHole);
        parts.TouchBox(new(0, .1f, 0), new(2.2f, .2f, 1.6f));
    });

    public static readonly Template<SeashellIslandDirtMound> Template = new("Sand mound", (mound, parts) =>
    {
        HeapUp(mound, parts, heap, sand);
        mound.group.Add<StaysInSight>(sight => sight.half = 1.15f);
        mound.hole = parts.Add(Hole);
        mound.diggingPoint = parts.Add<SeashellIslandShovelDiggingPoint>("Place for the shovel", new(0, SeashellIslandShovel.HEIGHT + .15f, .35f));
        mound.diggingPoint.dirtMound = mound;
        parts.TouchBox(new(0, .45f, 0), new(2.5f, .9f, 1.7f));
        parts.With<SeashellIslandSeekTapAction>(way => way.shouldReleaseCurrentProps = false);
        parts.With<EmptyInteraction>();
        mound.tapPlay = parts.With<SeashellIslandTapPlayDirtMound>();
    });

    private static readonly Vector2 reach = new(1.45f, 1.15f);

    /// <summary>One bag for all mounds: nothing comes twice before everything has been found.</summary>
    private static Type[]? surpriseTypes;
    private static int surpriseIndex;

    /// <summary>Perhaps there is more in it? A tap lets some sand fly.</summary>
    public OnTapEngineEvent hole;
    public SeashellIslandShovelDiggingPoint diggingPoint;
    public SeashellIslandTapPlayDirtMound tapPlay;
    /// <summary>Beside it, so that one sees what comes out.</summary>
    public Transform diggersPlace;
    /// <summary>Where nobody hides it.</summary>
    public Transform findsPlace;

    public Type DirtMoundType { get; private set; } = Type.Shell;
    /// <summary>Whoever stood there would have his feet in it.</summary>
    public bool IsAt(Vector3 place) => group.IsActive && ((place - Transform.Position).XZ() / reach).Length() < 1;

    protected override void Start()
    {
        Hide(doImmediately: true);
        hole.onTap = HandleTap;
    }

    public void ResetType() => DirtMoundType = Type.Shell;

    public void SetSurpriseType()
    {
        if (SeashellIslandSceneController.Instance is { TestType: not Type.None and var wanted })
        {
            DirtMoundType = wanted;
            return;
        }
        if (surpriseTypes == null)
        {
            surpriseTypes = [Type.Crown, Type.Crab, Type.Bottle, Type.Keys, Type.Sock, Type.Gem, Type.Coin, Type.Sunglasses];
            Game.OnClosing += static () => (surpriseTypes, surpriseIndex) = (null, 0);
        }
        if (surpriseIndex == 0) surpriseTypes.Shuffle();
        DirtMoundType = surpriseTypes[surpriseIndex];
        surpriseIndex = (surpriseIndex + 1) % surpriseTypes.Length;
    }

    public void Hide(bool doImmediately)
    {
        Hide();
        if (doImmediately) group.Active = false;
    }

    public override void Hide()
    {
        base.Hide();
        hole.Transform.Active = false;
    }

    public override void Reveal()
    {
        base.Reveal();
        hole.Transform.Active = false;
        Sounds.Play(SFX.bot_sand_mound_pop, Transform);
    }

    public override void FinishedDiggingGround()
    {
        // The scene shows at once what was in it.
        if (IsAvailable) hole.Transform.Active = true;
        base.FinishedDiggingGround();
    }

    /// <summary>As if somebody had tapped it.</summary>
    public void DoTap() => HandleTap();

    protected override void HandleTap()
    {
        if (IsDigging) return;
        Sounds.Play(SFX.gth_sand_mound_ontap, Transform);
        base.HandleTap();
    }
}

/// <summary>The child's shovel digs here, as long as there is a mound.</summary>
public class SeashellIslandShovelDiggingPoint : DiggingAttachPoint
{
    public SeashellIslandDirtMound dirtMound;

    public SeashellIslandDirtMound DirtMound => dirtMound;
    public override bool IsAvailable => base.IsAvailable && dirtMound.IsAvailable;
}

/// <summary>A tap on the mound calls whoever has the shovel.</summary>
public class SeashellIslandTapPlayDirtMound : BaseTapPlayObject
{
    private TapPlayTottleBehaviour? Digger => PresentTottles.FirstOrDefault(player => player.Tottle is SeashellIslandTottle { IsHoldingShovel: true });

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => Digger is { IsActionableState: true } digger ? digger : null;

    // While nobody has it, the scene sends somebody for it first.
    protected override void HandleThisTapped(ITouchable mound)
    {
        if (Digger != null) base.HandleThisTapped(mound);
    }
}

/// <summary>Walks to the place beside the mound.</summary>
public class SeashellIslandSeekTapAction : BaseSeekTapAction
{
    /// <summary>Farther away the digger would leave no gap between him and the blanket for whoever stands behind him.</summary>
    private const float nearEnough = .1f;

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
        Walk(tappedObject, tottle, ((SeashellIslandDirtMound)tappedObject.Touchable).diggersPlace, nearEnough);
}
