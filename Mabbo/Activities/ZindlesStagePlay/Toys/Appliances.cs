using Mabbo.Audio;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A toy with a door: a tap opens it, and so does whatever is put behind it. After a while it shuts by itself.</summary>
public abstract class StagePlayTappableWithDoor : StagePlayAbstractTappableBrick
{
    protected const float duration = .8f, autoCloseTime = 5;

    /// <summary>Behind the door.</summary>
    public AttachPoint attachPoint;
    /// <summary>The hinge.</summary>
    public Transform pivot;
    public Vector3 openRotation, closedRotation;
    /// <summary>The tap that took it out of the chest is not meant for its door.</summary>
    public bool ignoreFirstTransferTap = true;
    /// <summary>The back of the opening: it can be touched only while that is open.</summary>
    public Collider? windowCollider;

    protected bool isOpen;
    private Tween? opening;
    private Routine? autoClose;
    private BuildComponent buildComponent;

    public bool IsOpen => isOpen;

    protected override void Awake()
    {
        base.Awake();
        baseProp.OnDragBegin += HandleDragBegin;
        buildComponent = Get<BuildComponent>()!;
        buildComponent.OnClearBuildComponent += HandleClearBuildComponent;
        attachPoint.OnItemAttached += HandleItemAttached;
        if (windowCollider != null) windowCollider.Enabled = false;
    }

    protected abstract void PlayOpen();
    protected abstract void PlayClose();

    protected override void HandleTapped(ITouchable touchable)
    {
        if (ignoreFirstTransferTap) ignoreFirstTransferTap = false;
        else Toggle();
    }

    public virtual void HandleDragBegin(ITouchable touchable, Finger finger)
    {
        ignoreFirstTransferTap = false;
        Close();
    }

    public virtual void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (!isOpen) Open();
    }

    public void HandleClearBuildComponent(Transform brick) => KickOutAttachable();

    public void Toggle()
    {
        if (isOpen) Close();
        else Open();
    }

    public virtual void Open()
    {
        if (isOpen && !baseProp.IsDragging) return;
        isOpen = true;
        PlayOpen();
        StartRoutine(ref autoClose, Utils.DoAfter(autoCloseTime, Close));
        Swing(openRotation);
    }

    public virtual void Close()
    {
        if (!isOpen) return;
        isOpen = false;
        PlayClose();
        StopRoutine(ref autoClose);
        Swing(closedRotation);
    }

    public void KickOutAttachable() => attachPoint.SuckUpFigure();

    private void Swing(Vector3 to)
    {
        opening?.Kill();
        if (windowCollider != null) windowCollider.Enabled = isOpen;
        opening = pivot.LocalRotateTo(to, duration, Ease.OutBounce);
    }
}

public class StagePlayTappableDoor : StagePlayTappableWithDoor
{
    public AudioPlayer doorOpen, doorClose;
    /// <summary>Somebody stands behind it from the beginning.</summary>
    public bool ignoreFirstItemAttached;

    protected override void PlayOpen() => doorOpen.PlayAudio3D();
    protected override void PlayClose() => doorClose.PlayAudio3D();

    public override void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (ignoreFirstItemAttached) ignoreFirstItemAttached = false;
        else base.HandleItemAttached(item, point);
    }
}

/// <summary>The oven rings whenever it has been shut: something is ready.</summary>
public class StagePlayTappableOven : StagePlayTappableWithDoor
{
    private const float dingDelay = .7f;

    public string doorOpen = SFX.tqz_kitchen_oven_door_open, doorClose = SFX.tqz_kitchen_oven_door_closed;

    private Routine? ding;

    protected override void PlayOpen()
    {
        StopRoutine(ref ding);
        Sounds.Play(doorOpen, Transform);
    }

    protected override void PlayClose()
    {
        Sounds.Play(doorClose, Transform);
        DingSound();
    }

    public void DingSound() => StartRoutine(ref ding, Utils.DoAfter(dingDelay, () => Sounds.Play(SFX.tqz_kitchen_oven_timer_ding, Transform)));

    protected override void HandleTapped(ITouchable touchable)
    {
        if (ignoreFirstTransferTap) DingSound();
        base.HandleTapped(touchable);
    }

    public override void HandleDragBegin(ITouchable touchable, Finger finger)
    {
        if (ignoreFirstTransferTap) DingSound();
        base.HandleDragBegin(touchable, finger);
    }
}

/// <summary>Only food belongs in there: somebody behind that door would be no joke.</summary>
public class StagePlayOvenAttachPoint : AttachPoint
{
    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && (item is StagePlayBowl || item.TryGetComponent<Food>(out _));
}

/// <summary>With a bowl below it, it rattles, splatters the whole picture and throws off whoever sits on it.</summary>
public class StagePlayTappableMixer : StagePlayAbstractTappableBrick
{
    private const float kickOffHeight = 1.2f;
    private static readonly int tapTrigger = Animator.Id("Tap");

    public AttachPoint bowlAttachPoint;
    public List<AttachPoint> tottleAttachPoints = [];
    public Animator animator;
    public ParticleSystem splatsParticleSystem;
    public ScreenSplatEffect? screenSplatEffect;

    private BuildComponent buildComponent;

    protected override void Awake()
    {
        base.Awake();
        buildComponent = Get<BuildComponent>()!;
        buildComponent.OnClearBuildComponent += HandleClearBuildComponent;
        bowlAttachPoint.OnItemAttached += HandleOnItemAttached;
        bowlAttachPoint.OnItemDetached += HandleOnItemDetached;
    }

    protected override void Start() => screenSplatEffect ??= Scene.Find<ScreenSplatEffect>();

    /// <summary>A tap on the bowl works the mixer too.</summary>
    public void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is StagePlayBrickBuildingHeldProp bowl) bowl.OnTap += HandleTapped;
    }

    public void HandleOnItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is not StagePlayBrickBuildingHeldProp bowl) return;
        splatsParticleSystem.Stop();
        bowl.OnTap -= HandleTapped;
    }

    protected override void HandleTapped(ITouchable touchable)
    {
        if (bowlAttachPoint.IsAvailable) return;
        if (tottleAttachPoints.Find(seat => !seat.IsAvailable)?.Attached is BrickBuildingTottle rider) rider.KickOff(kickOffHeight);
        Sounds.Play(SFX.tqz_kitchen_cake_mixer_oneshot, Transform);
        Mix();
        splatsParticleSystem.Play();
        screenSplatEffect?.ShowSplat();
        Sounds.Play(SFX.emb_screensplash);
    }

    public void Mix() => animator.Trigger(tapTrigger);
    public void KickOutAttachable() => bowlAttachPoint.SuckUpFigure();
    public void HandleClearBuildComponent(Transform brick) => KickOutAttachable();
}

/// <summary>Something to stir in.</summary>
public class StagePlayBowl : StagePlayBrickBuildingHeldProp;

public class StagePlayBowlAttachPoint : BuildAttachPoint
{
    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && item is StagePlayBowl;
}

/// <summary>Its taps run until they are turned off.</summary>
public class StagePlayTappableSink : StagePlayAbstractTappableBrick
{
    public List<StagePlayWaterStream> waterStreams = [];
    public string tapSound = SFX.rem_bathroom_sink_tap_loop;
    /// <summary>The tap that took it out of the chest is not meant for its water.</summary>
    public bool ignoreFirstTransferTap = true;

    private bool turnedOn;

    protected override void Awake()
    {
        base.Awake();
        baseProp.OnDragBegin += HandleDragBegin;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Sounds.Stop(tapSound);
    }

    protected override void HandleTapped(ITouchable touchable)
    {
        if (ignoreFirstTransferTap)
        {
            ignoreFirstTransferTap = false;
            return;
        }
        turnedOn = !turnedOn;
        ToggleWaterStreams();
    }

    public void HandleDragBegin(ITouchable touchable, Finger finger) => ignoreFirstTransferTap = false;

    public void ToggleWaterStreams()
    {
        if (turnedOn) Sounds.Play(tapSound, Transform);
        else Sounds.Stop(tapSound);
        foreach (var stream in waterStreams) stream.ToggleWaterStream(turnedOn);
    }
}

/// <summary>Water that runs out of a tap: first it comes down, then it flows, and in the end it falls off.</summary>
public class StagePlayWaterStream : Component
{
    private const float duration = .5f, flowSpeed = 1.4f;

    /// <summary>From the tap to where the water arrives.</summary>
    public LineRenderer waterRenderer;
    public Vector3 tap, basin;

    private bool isTurnedOn;
    private Routine? movement;

    protected override void Start() => Show(from: 0, to: 0);

    protected override void Update()
    {
        if (isTurnedOn) waterRenderer.Set("_MainTex_Offset", new Vector2(-Time.Now * flowSpeed, 0));
    }

    public void ToggleWaterStream(bool turnedOn)
    {
        if (turnedOn == isTurnedOn) return;
        isTurnedOn = turnedOn;
        AnimateWaterStream(turnedOn);
    }

    public void AnimateWaterStream(bool turnedOn) => StartRoutine(ref movement, Utils.DoActionForDuration(duration, t =>
    {
        if (turnedOn) Show(0, t * t);
        else Show(t * t, 1);
    }));

    private void Show(float from, float to)
    {
        (waterRenderer.Enabled, waterRenderer.Count) = (from < to, 2);
        (waterRenderer[0], waterRenderer[1]) = (Vector3.Lerp(tap, basin, from), Vector3.Lerp(tap, basin, to));
        waterRenderer.Set("_Length", Vector3.Distance(tap, basin) * (to - from));
    }
}

internal static class SeatWords
{
    /// <summary>Whoever sits here goes back into the chest, unless the child holds him.</summary>
    internal static void SuckUpFigure(this AttachPoint point)
    {
        if (point.Attached is { } item && item.TryGetComponent<BuildComponentTottle>(out var figure) && !figure.IsDragging) figure.SuckUp();
    }
}
