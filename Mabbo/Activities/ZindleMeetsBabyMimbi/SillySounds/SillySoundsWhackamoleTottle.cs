namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Hides behind the sound board and pops up over it. Whoever is tapped up there ducks again.</summary>
public class SillySoundsWhackamoleTottle : MabboTottle, ITimeOutHandler
{
    public static readonly int isVisibleId = Animator.Id("IsVisible");
    private const float stiffness = 150, damping = 15;

    /// <summary>How much higher it stands while it is seen.</summary>
    public float popUpHeight;
    /// <summary>What it calls as it pops up, while it cheers, and when it is whacked.</summary>
    public string[] greetings = [], cheers = [], protests = [];

    private float hiddenHeight, speed;
    private int turn;

    public bool IsUp => animator.GetBool(isVisibleId);

    /// <summary>Beside a brick there would be no more to see of it than a tip.</summary>
    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        body.Tail.LocalScale = Vector3.Zero;
    }

    protected override void Awake()
    {
        base.Awake();
        (IsDraggable, IsSwipeable, hiddenHeight) = (false, true, Transform.Position.Y);
        animator.SetBool(WhackamoleJumpState.popsUpId, true);
    }

    /// <summary>Like a jack in the box: past its height and back.</summary>
    protected override void Update()
    {
        float height = Transform.Position.Y, target = hiddenHeight + (IsUp ? popUpHeight : 0);
        speed += ((target - height) * stiffness - speed * damping) * Time.StepSeconds;
        bool isOnItsWay = MathF.Abs(target - height) > .001f || MathF.Abs(speed) > .01f;
        if (isOnItsWay) Transform.Position = Transform.Position with { Y = groundLevel = height + speed * Time.StepSeconds };
        // Nobody is drawn who only waits behind the board.
        visibilityRenderer.Enabled = IsUp || isOnItsWay;
        base.Update();
    }

    /// <summary>Whoever is just popping up ducks as soon as it is there.</summary>
    public void Hide()
    {
        if (IsUp && CurrentState is WhackamoleJumpState) WhenIdle(Hide);
        else if (IsUp) TrySetState(new WhackamoleJumpState(new IdleState()));
    }

    /// <summary>Its brick was hit.</summary>
    public void InteractWithBrick()
    {
        if (IsUp) Celebrate();
        else if (TrySetState(new WhackamoleJumpState(new IdleState())))
        {
            Sounds.Play(SFX.vyb_soundboard_puff, Transform);
            Call(greetings);
        }
    }

    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null)
    {
        bool doesCelebrate = base.Celebrate(doOnComplete, doAlways);
        if (doesCelebrate) Call(cheers);
        return doesCelebrate;
    }

    public void HandleTimeOut() => InteractWithBrick();

    protected override void HandleTap()
    {
        if (!IsUp) return;
        Sounds.Play(SFX.vyb_soundboard_whack, Transform);
        Call(protests);
        Hide();
    }

    protected override void HandleSwipe(float distance, MabboTouchInputType kind)
    {
        base.HandleSwipe(distance, kind);
        Hide();
    }

    protected override bool CanEnterState(ITottleState? state) =>
        !(state is WhackamoleJumpState && CurrentState is WhackamoleJumpState) && base.CanEnterState(state);

    private void Call(string[] lines)
    {
        if (lines.Length > 0) Sounds.Play(lines[turn++ % lines.Length], Transform);
    }
}
