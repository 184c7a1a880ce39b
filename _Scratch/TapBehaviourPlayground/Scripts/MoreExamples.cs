using Mabbo.Materials;
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>A tap writes the list.</summary>
public sealed class IconListSetup : AbstractTappable
{
    public IconChecklistPanel iconChecklist;
    public List<Picture> icons = [];

    protected override void HandleTap() => iconChecklist.SetupList(icons);
}

/// <summary>Grows its plants at a tap, without any water.</summary>
public sealed class ScratchGrowingItemController : Component
{
    public List<GrowingItemBase> growingBases = [];

    protected override void Awake() => growingBases.ForEach(ground => ground.OnTap += Grow);
    protected override void OnDestroy() => growingBases.ForEach(ground => ground.OnTap -= Grow);

    private static void Grow(ITouchable ground) => ((GrowingItemBase)ground).Grow();
}

/// <summary>A tap paints it, a long press prints on it, a swipe takes it away.</summary>
public sealed class TestMaterial : AbstractTappable
{
    public Picture decal;

    private VantroPlasticMaterial look;

    protected override void Awake()
    {
        base.Awake();
        look = InChildren<VantroPlasticMaterial>()!;
        TouchInput.IsLongPressable = TouchInput.IsSwipeable = true;
    }

    protected override void HandleTap() => look.Color = new(Dice.Value, Dice.Value, Dice.Value);
    protected override void HandleLongPressBegin() => look.Decal = decal;
    protected override void HandleSwipe(float distance, MabboTouchInputType kind) => Transform.Destroy();
}

/// <summary>The same without the help of a plastic material.</summary>
public sealed class TestMaterial2 : AbstractTappable
{
    public Picture decal;

    private Renderer look;

    protected override void Awake()
    {
        base.Awake();
        look = InChildren<Renderer>()!;
        TouchInput.IsLongPressable = TouchInput.IsSwipeable = true;
    }

    protected override void HandleTap() => look.Set("_Color", new Colour(Dice.Value, Dice.Value, Dice.Value));
    protected override void HandleLongPressBegin() => look.Set("_MainTex", decal);
    protected override void HandleSwipe(float distance, MabboTouchInputType kind) => Transform.Destroy();
}

/// <summary>A scene as small as can be: Zindle takes a walk.</summary>
public sealed class SCRATCH_VodoRiderSceneController : AbstractSceneController<SCRATCH_VodoRiderSceneController>
{
    private const float seconds = 25;

    public MabboTottle zindle;

    protected override void Start()
    {
        base.Start();
        StartRoutine(Utils.DoNextFrame(() => zindle.Wander(seconds)));
    }

    public override void HandleTimeOut() { }
}
