using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>
/// The sled. It waits for somebody to sit on it; then it slides down one of two lanes, follows the finger and reacts to all that lies in its way.
/// It keeps its place in the picture: the hill passes below it.
/// </summary>
public partial class SledAndSlideSled : BaseDraggable
{
    public enum SledStates { None = 0, StartSeqeunce = 1, Waiting = 2, Override = 3, Sledding = 4, EndSequence = 5, InsideTunnel = 6 }
    public enum SlopeSides { None = 0, Left = 1, Right = 2 }

    private const float slopeRotationOffset = 4, slopeRotationSpeed = 7.5f, hopSeconds = .45f;

    public SledAndSlideSlopeController slopeController;
    /// <summary>The spot that it holds during a run.</summary>
    public Transform idleReferencePosition;
    public PathFollowerController pathFollowerController;
    /// <summary>What meets the things on the hill.</summary>
    public Collider sleddingCollider;
    public Animator sledAnimator;
    public List<ParticleSystem> sleddingParticles = [];
    public AttachPoint seatAttachPoint;
    /// <summary>Carries what is seen of the sled: stunts move it.</summary>
    public Transform sledAnimationRoot;
    public ParticleSystem takeOffParticles, landingParticles;

    private SledStates sledState;
    private SlopeSides slopeSide;
    private AbstractSledAndSlideSlope? currentSlope;
    private Routine? positioning, turning, movement;

    public event Action<AbstractSledAndSlideSlope>? OnSlopeChange;
    public event Action? OnStartSledding;
    public event Action? OnStartFinalJump;
    public event Action? OnChangingSide;
    public event Action? OnJumpEnd;

    public SledStates SledState => sledState;
    public SledAndSlideTottle? Driver { get; private set; }
    public AttachPoint SeatAttachPoint => seatAttachPoint;
    public AbstractSledAndSlideSlope? CurrentSlope => currentSlope.Exists() ? currentSlope : null;
    public bool IsSledding => sledState is not (SledStates.Waiting or SledStates.Override);
    public bool IsWaiting => sledState == SledStates.Waiting;
    public bool IsAvailable => seatAttachPoint.IsAvailable;
    public bool IsInteractable => sledState is SledStates.Waiting or SledStates.Sledding or SledStates.InsideTunnel;
    public bool IsSideSwappable => sledState is SledStates.Waiting or SledStates.Sledding;
    /// <summary>From the great jump until it is back in its place.</summary>
    public bool IsRunOver => sledState is SledStates.EndSequence or SledStates.StartSeqeunce;

    private Transform Hill => Transform.Parent!;
    private bool IsHoppingOff => sledState == SledStates.Sledding && movement is { IsRunning: true };

    protected override void Awake()
    {
        base.Awake();
        shouldReturnToOrigin = false;
        sleddingCollider.Enabled = false;
        slopeController.OnEndSequence += HandleEndSequence;
        seatAttachPoint.OnItemAttached += HandleDriverAttached;
        seatAttachPoint.OnItemDetached += HandleDriverDetached;
        pathFollowerController.doFollowPath = false;
        pathFollowerController.OnPathEnd += HandlePathEnd;
        currentSlopeNormal = Transform.Up;
    }

    protected override void Update()
    {
        FindSlope();
        LetPass();
    }

    public void SetupSled()
    {
        sledState = SledStates.Waiting;
        IsDraggable = false;
        Transform.Position = slopeController.FirstSlope.waitingPosition.Position;
    }

    /// <summary>A tap on the waiting sled: down it goes.</summary>
    public void TriggerSlide()
    {
        if (Driver == null || !IsWaiting) return;
        StartSleddingSequence();
        var start = Transform.LocalPosition;
        StartRoutine(ref movement, Utils.DoActionForDuration(hopSeconds, t =>
            Transform.LocalPosition = Vector3.Lerp(start, Hill.ToLocal(slopeController.FirstSlope.firstPosition.Position), t)
            .Add(y: .6f * MathF.Sin(MathF.PI * t)), HandleOnSlope));
    }

    private void HandleOnSlope()
    {
        Sounds.Play(SFX.sno_sled_jump_land, Transform);
        PlayParticles();
        if (IsDragging) return;
        if (slopeSide == SlopeSides.None) ReturnToIdle();
        else TakeLane();
    }

    public void StartSleddingSequence()
    {
        if (Driver == null) return;
        IsTouchable = IsDraggable = true;
        sleddingCollider.Enabled = true;
        Driver.StartSledding();
        sledState = SledStates.Sledding;
        OnStartSledding?.Invoke();
    }

    /// <summary>After a stunt. A run that is over stays over.</summary>
    public void ResumeSledding()
    {
        if (IsRunOver) return;
        IsTouchable = true;
        sledState = SledStates.Sledding;
        PlayParticles();
        ReturnToIdle();
        // The child may have come back to the scene in the middle of the stunt.
        slopeController.SetCameraState();
    }

    public void EnableSled()
    {
        if (IsRunOver) return;
        IsTouchable = true;
        sledState = SledStates.Waiting;
    }

    public void DisableSled()
    {
        if (IsRunOver) return;
        IsTouchable = false;
        sledState = SledStates.Override;
    }

    public void DisableSledDragging()
    {
        IsDraggable = false;
        sleddingCollider.Enabled = false;
    }

    public void PlayParticles()
    {
        if (this.IsShown && !Sounds.IsPlaying(SFX.sno_sled_sliding_loop)) Sounds.Play(SFX.sno_sled_sliding_loop, Transform);
        foreach (var spray in sleddingParticles) spray.Play();
    }

    public void StopParticles()
    {
        Sounds.Stop(SFX.sno_sled_sliding_loop, Transform);
        foreach (var spray in sleddingParticles) spray.Stop();
    }

    private void HandleDriverAttached(IAttachable item, AttachPoint point)
    {
        if (item is not SledAndSlideTottle tottle) return;
        if (tottle.TottleName == WhosThatTottle.Zindle) Sounds.Play(VO.emb_zindle_catchphrase_aye, tottle);
        Driver = tottle;
        // Now a push moves it too.
        if (IsWaiting) IsDraggable = true;
    }

    private void HandleDriverDetached(IAttachable item, AttachPoint point)
    {
        Driver = null;
        if (IsWaiting) IsDraggable = false;
    }
}
