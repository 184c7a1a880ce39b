using Mabbo.Audio;
using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Two children grow sunflowers: dig, sow, water. The child does it with the tools in its own hand, or taps a bed and whoever holds the
/// right tool comes. There is no goal and no end.
/// </summary>
public sealed partial class GrowingSunflowersSceneController : AbstractSceneController<GrowingSunflowersSceneController>
{
    private const float loopStarts = 4.72f, diggingTime = 4, surprise = 2;

    /// <summary>A bed and what can be poured on it.</summary>
    public sealed class BaseTargetPair
    {
        public GrowingItemBaseSunflower GrowingBase;
        public PouringTarget WaterTarget, ChangingWaterTarget;
        public SeedPouringTarget PouringTarget;
    }

    /// <summary>Somebody who comes in with a tool.</summary>
    public sealed record IntroTottleHeldItems(MabboTottle Tottle, IntroTottleHeldItems.MabboTottleType TottleType, BaseProp HeldItem)
    {
        public enum MabboTottleType { None = 0, Zindle = 1, Tobble = 2 }
    }

    /// <summary>Those who visit the flower of a bed.</summary>
    public sealed record SunflowerButterflies(GrowingItemBaseSunflower SunflowerBase, List<IncidentalButterfly> Butterflies);

    public List<BaseTargetPair> baseTargetPairs = [];
    /// <summary>There they go when their work is done: elsewhere they would hide the beds.</summary>
    public List<TottleStandPoint> tottleReturnPoints = [];
    public List<MabboTottle> tottles = [];
    /// <summary>The tools: a tap on one in a hand is a tap on whoever holds it.</summary>
    public List<BaseProp> tapPlayObjects = [];
    public List<BaseTapPlayObject> tapPlayPlants = [];
    public List<IntroTottleHeldItems> introTottles = [];
    public DiggingProp pitchfork;
    public SeedBoxPouringProp seedbox;
    public WateringCan wateringCan;
    public IncidentalDiggingHoleActivity diggingHoleActivity;
    public List<SunflowerButterflies> sunflowerButterflies = [];
    public string introMusic = Music.gth_sunflower_waltz_intro, loopMusic = Music.gth_sunflower_waltz_loop;

    private Routine? musicLoopRoutine, zindleEnters, tobbleEnters;

    private bool IsUntouched => baseTargetPairs.TrueForAll(pair => pair.GrowingBase.GrowingStage == GrowingStages.Stage1);

    protected override void Awake()
    {
        base.Awake();
        foreach (var pair in baseTargetPairs) pair.PouringTarget.IsAvailable = false;
    }

    protected override void Listen()
    {
        foreach (var pair in baseTargetPairs)
        {
            pair.GrowingBase.OnGrowFlower += GrowFlower;
            pair.GrowingBase.OnWitherFlower += WitherFlower;
        }
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleTottleTapped;
            tottle.OnPropReleased += HandleTottlePropReleased;
        }
        foreach (var prop in tapPlayObjects)
        {
            AddTimeoutHandlers(prop);
            prop.OnTap += HandleTapPlayPropTapped;
        }
        foreach (var plant in tapPlayPlants) plant.OnTapPlayInteraction += HandleObjectReached;
        pitchfork.OnBeginDiggingIsolated += HandleIsolatedShovelDiggingBegin;
        pitchfork.OnCancelDiggingIsolated += HandleIsolatedShovelDiggingCancel;
        pitchfork.OnEndDiggingIsolated += HandleIsolatedShovelDiggingEnd;
        seedbox.OnSeedSpawn += HandleSeedSpawn;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // Who turns back halfway comes in twice.
        StopMusic();
        StartRoutine(ref musicLoopRoutine, PlayMusic());
        if (IsUntouched) SetupIntroSequence();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (IsUntouched) IntroSequence();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        StopMusic();
        StopRoutine(ref zindleEnters);
        StopRoutine(ref tobbleEnters);
        foreach (var tottle in tottles)
        {
            tottle.Transform.Active = tottle.IsTouchable = true;
            tottle.TrySetState(new IdleState());
        }
        foreach (var pair in baseTargetPairs) pair.GrowingBase.CancelDiggingGround();
    }

    private void StopMusic()
    {
        musicLoopRoutine?.Stop();
        Sounds.Stop(introMusic);
        Sounds.Stop(loopMusic);
    }

    private IEnumerator PlayMusic()
    {
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Play(introMusic);
        yield return Wait.Seconds(loopStarts);
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Play(loopMusic);
    }

    /// <summary>Nobody is seen yet; each has the tool with which he will come.</summary>
    private void SetupIntroSequence()
    {
        foreach (var intro in introTottles)
        {
            intro.Tottle.TrySetState(new IdleState());
            // A hand that holds something else would refuse its own tool.
            foreach (var prop in intro.Tottle.HeldProps.OfType<BaseProp>()) prop.Release();
        }
        foreach (var intro in introTottles)
        {
            intro.Tottle.TryPickUp(intro.HeldItem);
            intro.Tottle.Transform.Active = false;
        }
    }

    private void IntroSequence()
    {
        foreach (var pair in baseTargetPairs) pair.GrowingBase.CancelDiggingGround();
        foreach (var (tottle, type, _) in introTottles)
        {
            var edge = Utils.ScreenLeftPosition(Camera.Main, tottle.Transform);
            var place = edge with { X = edge.X - (type == IntroTottleHeldItems.MabboTottleType.Zindle ? 3.5f : 4.5f), Y = tottle.GroundLevel };
            tottle.Transform.SetPlace(place, Motion.LookRotation((GetReturnPoint(tottle).Transform.Position - place) with { Y = 0 }));
            tottle.Transform.Active = true;
            if (type == IntroTottleHeldItems.MabboTottleType.Zindle) StartRoutine(ref zindleEnters, ZindleEnters(tottle));
            if (type == IntroTottleHeldItems.MabboTottleType.Tobble) StartRoutine(ref tobbleEnters, TobbleEnters(tottle));
        }
    }

    private IEnumerator ZindleEnters(MabboTottle zindle)
    {
        yield return Wait.Seconds(.1f);
        yield return Wait.Until(() => zindle.HasNothingToDo);
        yield return zindle.SeekWithBuilder(GetReturnPoint(zindle)).SetStoppingDistance(.4f).DoRun(true);
        yield return zindle.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>He goes straight on to work.</summary>
    private IEnumerator TobbleEnters(MabboTottle tobble)
    {
        yield return Wait.Seconds(1);
        yield return GoBack(tobble);
        if (IsActiveScene && tobble.IsIdle) SendToWork(tobble);
    }

    /// <summary>Whoever has the tool that is needed next waves; a tool that lies about calls for itself.</summary>
    public override void HandleTimeOut()
    {
        // Whoever was carried off hides no bed for long.
        TottleStandPoint.CallStrays(Scene);
        var tool = ToolFor(baseTargetPairs.RandomElement()!.GrowingBase);
        if (tottles.FindLast(tottle => tottle.HeldProps.Contains(tool)) is { } holder) holder.WaveAt(Camera.Main);
        else CallWith(tool);
    }

    private BaseProp ToolFor(GrowingItemBaseSunflower plot) =>
        plot.GrowingStage switch { GrowingStages.Stage1 => pitchfork, GrowingStages.Stage2 => seedbox, _ => wateringCan };

    private void CallWith(BaseProp tool)
    {
        if (IsActiveScene) Sounds.Play(SFX.emb_prompt);
        if (tool == seedbox) seedbox.HandleTimeOut();
        else if (tool == wateringCan) wateringCan.HandleTimeOut();
        else pitchfork.Wobble();
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        ResetTimeout();
        if (touchable is not MabboTottle { IsHoldingProp: true } tottle) return;
        tottle.IsTapHandled = true;
        SendToWork(tottle);
    }

    private void HandleTapPlayPropTapped(ITouchable touchable)
    {
        if (touchable is not BaseProp { AttachPoint: PropHoldPoint hand } || tottles.Find(tottle => hand.Transform.IsBelow(tottle)) is not { } holder) return;
        // Whoever digs already does not look up.
        if (holder.CurrentState is DiggingState) Sounds.Play(SFX.gth_dirt_mound_ontap, holder.Transform);
        SendToWork(holder);
    }

    /// <summary>To the nearest bed that needs what he holds.</summary>
    private void SendToWork(MabboTottle tottle)
    {
        if (GetAvailableGrowingBase(tottle) is not { } plot) AlternateReaction(tottle);
        else if (tapPlayPlants.Find(area => area.Touchable == plot) is { } area) area.PerformTapAction(tottle.Get<GrowingSunflowerTapPlayTottleBehaviour>()!);
    }

    private GrowingItemBaseSunflower? GetAvailableGrowingBase(MabboTottle tottle)
    {
        var stage = tottle.IsHolding<DiggingProp>() ? GrowingStages.Stage1
            : tottle.IsHolding<SeedBoxPouringProp>() ? GrowingStages.Stage2
            : tottle.IsHolding<WateringCan>() ? GrowingStages.Stage3 : GrowingStages.None;
        return baseTargetPairs.Select(pair => pair.GrowingBase).Where(plot => plot.GrowingStage == stage)
            .MinBy(plot => Vector3.Distance(plot.Transform.Position, tottle.Transform.Position));
    }

    /// <summary>No bed needs this tool: with a fork one digs somewhere in the lawn.</summary>
    private void AlternateReaction(MabboTottle tottle)
    {
        if (tottle.IsHolding<DiggingProp>())
        {
            StartRoutine(Utils.DoAfter(diggingTime, () =>
            {
                if (IsActiveScene) ResetTimeout();
            }));
            StartRoutine(DigInLawn(tottle));
        }
        // Whoever is under way first gets there: he would stop in somebody who digs.
        else if (tottle is GrowingSunflowerTottle gardener) gardener.WhenIdle(gardener.ShowTool);
    }

    private IEnumerator DigInLawn(MabboTottle tottle)
    {
        diggingHoleActivity.StartActivity(tottle);
        yield return Wait.Until(() => tottle.HasNothingToDo);
        // First comes the laugh at what lived there. Then the lawn before the beds is no place to stay.
        yield return Wait.Seconds(surprise);
        GoBack(tottle);
    }

    private void HandleTottlePropReleased(MabboTottle tottle, IAttachable prop, PropHoldPoint point)
    {
        if (prop is AbstractTouchable { IsDragging: true }) GoBack(tottle);
    }

    private TottleStandPoint GetReturnPoint(MabboTottle tottle) => tottleReturnPoints.Find(point => point.tottle == tottle)!;
    private Routine GoBack(MabboTottle tottle) => GetReturnPoint(tottle).CallTottle();
}
