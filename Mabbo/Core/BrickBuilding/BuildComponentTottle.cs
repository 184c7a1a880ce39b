namespace Mabbo;

/// <summary>The building side of a figure. Those that belong to the scene always come back; those from the tray go like bricks.</summary>
public class BuildComponentTottle : BuildComponent
{
    /// <summary>So high it hops off a brick.</summary>
    public const float HOP = 1.2f;

    /// <summary>So far before its place it stops.</summary>
    protected const float stoppingDistance = .5f;
    private const float steepest = .5f, enoughRoom = 3, detour = 1.5f, patience = 2, ears = 1.3f;
    private const int placesToChooseFrom = 8;
    private const float minAspectRatio = 1.33f, maxAspectRatio = 2.3f, minScreenEdgeOffset = .1f, maxScreenEdgeOffset = .4f;

    /// <summary>How it stands when it faces the child.</summary>
    public Vector3 baseRotation = new(0, 180, 0);
    /// <summary>What it says when the hoover takes it.</summary>
    public string suckedUpVO = "";
    /// <summary>Where it comes back to; without one it finds a place near the middle.</summary>
    public Transform? home;

    protected BrickBuildingTottle tottle;
    protected float screenEdgeOffset = 1;
    private Transform? seekTarget;
    private float lost, hidden;

    public Vector3 BaseRotation => baseRotation;
    /// <summary>Where it runs when it comes back.</summary>
    public Transform SeekTarget => seekTarget ??= Scene.Create(tottle.Name + "_seek_target");

    internal bool IsOfTheScene => brickBuildingController.PermenentTottles.Contains(this);

    protected override void Awake()
    {
        base.Awake();
        tottle = Get<BrickBuildingTottle>()!;
        screenEdgeOffset = GetScreenRatioOffset();
    }

    protected override void OnDestroy()
    {
        seekTarget?.Destroy();
        base.OnDestroy();
    }

    /// <summary>A brick that tips over is no place to stand, nor is the door in it.</summary>
    protected override void FixedUpdate()
    {
        if (!IsDragging && tottle.AttachPoint?.InParents<BuildComponent>() is { } brick && brick.Transform.Up.Y < steepest) tottle.KickOff(HOP);
        hidden = tottle.IsHiddenOnItsPlace ? hidden + Time.StepSeconds : 0;
        if (hidden >= patience && tottle.IsIdle)
        {
            hidden = 0;
            tottle.HopIntoSight(HOP);
        }
        lost = IsLost ? lost + Time.StepSeconds : 0;
        if (lost < patience) return;
        lost = 0;
        RunBackOnScreen();
    }

    /// <summary>A neighbour or a snowball has kept it from coming back, or the camera has come nearer: beside the picture no finger would find it.</summary>
    private bool IsLost => tottle is { IsIdle: true, IsAttached: false, IsDragging: false } && IsOfTheScene && brickBuildingController.IsActiveScene
        && IsOutsideOfBounds(Transform);

    /// <summary>Faces the child and hangs by its head from where the tray has put it.</summary>
    public override void Initialize()
    {
        Transform.EulerAngles = baseRotation;
        Transform.Position -= Vector3.UnitY;
    }

    public override void TransferAttach() => tottle.TransferAttach();

    public override void SuckUp()
    {
        if (IsOfTheScene)
        {
            tottle.KickOff(HOP);
            return;
        }
        if (suckedUpVO != "") GlobalAudio.PlayCatchphrase(suckedUpVO, this);
        base.SuckUp();
    }

    public override void AttemptDestroyBuildComponent()
    {
        if (IsOfTheScene)
        {
            IsTouchable = true;
            tottle.WhenIdle(RunBackOnScreen);
        }
        else base.AttemptDestroyBuildComponent();
    }

    /// <summary>Bricks in its hands go with it.</summary>
    public override void ClearBuildComponent()
    {
        foreach (var hand in tottle.PropHoldPointVariations.SelectMany(variation => variation.PropHoldPoints))
            if (hand.Attached is { } held && held.TryGetComponent<BuildComponent>(out var brick)) brick.AttemptDestroyBuildComponent();
        brickBuildingController.RemoveTottle(this);
        base.ClearBuildComponent();
    }

    protected override void HandleOffScreen()
    {
        if (IsVisible || !brickBuildingController.IsActiveScene || !IsOutsideOfBounds(Transform)) return;
        // The hoover takes only what it sees: a figure from the tray that has left the picture is gone.
        if (IsOfTheScene) SuckUp();
        else if (!IsDragging) AttemptDestroyBuildComponent();
    }

    /// <summary>Steps aside at once if it is hidden or hides somebody. From a place of its own it hops.</summary>
    public void ClearTheView()
    {
        hidden = patience;
        tottle.ComeOutOfBrick();
        Get<TottleManners>()?.ClearTheView();
    }

    /// <summary>Runs home and looks at the child.</summary>
    public virtual void RunBackOnScreen()
    {
        IsTouchable = true;
        SeekTarget.Position = home?.Position ?? FindPlace();
        if (Transform.IsActive) tottle.WhenIdle(SeekAndLook);
    }

    protected virtual Vector3 FindPlace()
    {
        var (board, here) = (brickBuildingController, Transform.Position.X);
        // Near by, but where it hides nobody who stands there or is on his way.
        float[] taken = [.. Scene.FindAll<BuildComponentTottle>().Where(other => other != this && !other.IsAttached)
            .Select(other => other.tottle.RoomNeededAt)];
        float x = Enumerable.Range(0, placesToChooseFrom).Select(_ => Motion.Lerp(board.ScreenLeftPosition.X, board.ScreenRightPosition.X, PickPlaceOnScreen()))
            .OrderByDescending(x => taken.Select(place => MathF.Abs(place - x)).Append(enoughRoom).Min() - detour * taken.Count(place => IsOnWayTo(x, place)))
            .ThenBy(x => MathF.Abs(x - here)).First();
        return new(x, tottle.GroundLevel, tottle.DraggingPlane.D);

        // Two that come back at once would run through each other.
        bool IsOnWayTo(float x, float place) => (place - here) * (place - x) < 0;
    }

    /// <summary>From 0 at the left edge to 1 at the right one.</summary>
    protected virtual float PickPlaceOnScreen() => Dice.Range(.3f, .6f);

    private void SeekAndLook() => tottle.Seek(SeekTarget, stoppingDistance, doRun: true, () => tottle.WhenIdle(() => tottle.TurnTo(Camera.Main)));

    /// <summary>So far to the left and to the right one must see it.</summary>
    public float[] Ears => [Transform.Position.X - ears, Transform.Position.X + ears];

    /// <summary>To the side, until one sees both.</summary>
    public float WayIntoPicture =>
        MathF.Max(0, Utils.ScreenLeftPosition(mainCam, Transform).X - Ears[0]) + MathF.Min(0, Utils.ScreenRightPosition(mainCam, Transform).X - Ears[1]);

    /// <summary>Not within what has been built.</summary>
    public bool HasRoomAt(Vector3 place) => brickBuildingController.HasRoomFor(this, place);

    public bool IsOutsideOfBounds(Transform thing)
    {
        float x = thing.Position.X;
        return x < Utils.ScreenLeftPosition(mainCam, thing).X + screenEdgeOffset || x > Utils.ScreenRightPosition(mainCam, thing).X - screenEdgeOffset
            || thing.Position.Y < -1;
    }

    /// <summary>How far inside the edges of the picture it must stay: more on wide screens.</summary>
    public float GetScreenRatioOffset() =>
        Motion.Lerp(minScreenEdgeOffset, maxScreenEdgeOffset, Utils.Normalize(Screen.Aspect, minAspectRatio, maxAspectRatio));
}
