/*
 * Builds a cradle that turns about its Z axis in three ways: by a timed sequence after a tap or as
 * an invitation, by the finger that drags it, and by a damped spring in Update that brings it back
 * to 0. isRocking marks a tap or a drag, and Update keeps out while that is set or a sequence
 * plays. A touch raises OnTapReactionStarted and its end OnTapReactionCancelled, by which
 * NaptimeNeedsController counts. An invitation raises neither.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A cradle on two rockers. A tap rocks it for a while, a finger for as long as it likes.</summary>
public sealed class NaptimeCradle : AbstractTouchable, INaptimeInteractable
{
    private static readonly Model model = new("Cradle", kit =>
    {
        const uint wood = Palette.White;
        foreach (int end in new[] { -1, 1 })
        {
            // A parabola bent upwards: .12 high in the middle (t = .5) and .62 at both tips, 1.65
            // to either side.
            kit.Paint(Palette.Wood).At(0, 0, end * .66f).Tube(ModelKit.Path(18, t => new(3.3f * (t - .5f), .12f + .5f * (2 * t - 1) * (2 * t - 1), 0)), .13f, 10, 3);
            foreach (int side in new[] { -1, 1 }) kit.Paint(wood).At(side * .72f, .5f, end * .66f).Box(.24f, .7f, .24f, .1f, 2);
        }
        // A low front, so that one sees the baby, and a high back like a shell.
        kit.Paint(wood).At(0, .66f, 0).Box(2.4f, .26f, 1.6f, .1f, 2).At(0, .98f, .78f).Box(2.6f, .74f, .24f, .11f, 3);
        foreach (int side in new[] { -1, 1 }) kit.At(side * 1.2f, 1.08f, 0).Box(.24f, .94f, 1.72f, .11f, 3);
        kit.Paint(Palette.Butter, .2f).At(0, .84f, 0).Box(2.2f, .2f, 1.4f, .1f, 2);
        kit.Paint(wood).At(0, 1.62f, -.78f).Extrude(Outline.Fillet([new(-1.32f, -1), new(1.32f, -1), new(1.2f, .6f), new(.62f, 1.3f), new(-.62f, 1.3f), new(-1.2f, .6f)], .55f, 6, closed: true), .3f, .13f, 3);
        kit.Paint(Palette.Sky, .35f).At(0, 1.66f, -.64f).Extrude(Outline.Fillet([new(-1.02f, -.8f), new(1.02f, -.8f), new(.92f, .5f), new(.5f, 1.02f), new(-.5f, 1.02f), new(-.92f, .5f)], .45f, 6, closed: true), .12f, .05f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(side * 1.2f, 1.6f, .78f).Ball(.17f, 4);
        kit.Paint(Palette.Pink, .5f).At(0, .98f, .91f).Extrude(Outline.Heart(.2f), .1f, .04f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .5f).At(side * .7f, .98f, .91f).Extrude(Outline.Star(.17f), .1f, .04f, 1);
    });

    private const float seatHeight = .88f;

    /// <summary>It rocks around the point between its rockers; the front looks at the viewer.</summary>
    public static readonly Template<NaptimeCradle> Template = new("Cradle", (cradle, parts) =>
    {
        // Turned about, the high back modelled at z -.78 comes to +.78, where the second touch box
        // stands.
        parts.Add(model, yaw: 180);
        cradle.sittingAttachPoint = parts.Add<NaptimeCribAttachPoint>("In the cradle", new(0, seatHeight, -.02f), yaw: 180);
        cradle.sittingAttachPoint.BecomeSeat();
        // Its front is before the baby, its back behind it.
        parts.TouchBox(new(0, .78f, -.2f), new(3.3f, 1.4f, 2));
        parts.TouchBox(new(0, 1.7f, .8f), new(2.7f, 2.6f, .4f));
    });

    private const string rocking = SFX.vyb_babyseat_rocking;
    /// <summary>
    /// The dot product of two unit vectors is the cosine between them: below .9, a turn of more
    /// than about 26 degrees, the sound plays anew.
    /// </summary>
    private const float sameDirection = .9f;
    /// <summary>Left alone it swings back to rest.</summary>
    private const float pull = 30, friction = 2.2f, still = .05f;

    public float minZRotation = -20, maxZRotation = 20;
    public float dragRotationSpeed = 6;
    public float tapDuration = 1;
    public NaptimeCribAttachPoint sittingAttachPoint;

    private bool isRocking;
    private Sequence? tapRockingSequence;
    private Vector2 previousDirection;
    private float swing;

    public event Action? OnTapReactionStarted;
    public event Action? OnTapReactionCancelled;

    public NaptimeCribAttachPoint SittingAttachPoint => sittingAttachPoint;
    public bool IsMimbiInCrib => sittingAttachPoint.Attached is NaptimeMimbiWrapperProp;
    /// <summary>
    /// Still true while it rocks as an invitation, since TimeOut leaves isRocking false; so a tap
    /// can take over.
    /// </summary>
    public bool CanBeUsed => !isRocking;

    private float Angle
    {
        get => GeometryClasses.SignedAngle(Transform.LocalEulerAngles.Z);
        set => Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Z = value };
    }

    public void TimeOut()
    {
        if (isRocking) return;
        this.PlayFlat(SFX.emb_prompt);
        RockBackAndForth(isTimeOut: true);
    }

    public void Reset()
    {
        // After the baby's nap this takes no need back, since NaptimeNeedsController.Reset allows
        // counting again only when all needs have been reset.
        isRocking = false;
        CancelDrag();
        tapRockingSequence?.Kill();
        OnTapReactionCancelled?.Invoke();
    }

    protected override void HandleTap()
    {
        if (isRocking) return;
        isRocking = true;
        RockBackAndForth(isTimeOut: false);
        OnTapReactionStarted?.Invoke();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        previousDirection = Vector2.Zero;
        Sounds.Play(rocking, this);
        // Killed before the new start is raised, so that a tap still rocking reports its
        // cancellation first. The needs then go from 1 to 0 and back to 1; the other way round the
        // drag would lose its own count.
        tapRockingSequence?.Kill();
        isRocking = true;
        OnTapReactionStarted?.Invoke();
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (MathF.Abs(finger.Moved.X) < 1e-5f) return;
        PlaySoundOnDirectionChanged(finger.Moved);
        float target = Math.Clamp(Angle - finger.Moved.X, minZRotation, maxZRotation);
        // Goes only part of the way in one step: at 1/60 second and speed 6 that is a tenth, so
        // from 0 a Moved.X of 10 turns it to -1 degree.
        Angle = Motion.Lerp(Angle, target, Math.Clamp(Time.StepSeconds * dragRotationSpeed, 0, 1));
    }

    protected override void HandleDragEnd(Finger finger)
    {
        isRocking = false;
        OnTapReactionCancelled?.Invoke();
    }

    protected override void Update()
    {
        if (isRocking || tapRockingSequence is { IsPlaying: true } || Angle == 0 && swing == 0) return;
        // Speed first, then angle. From 20 degrees at rest, a step of 1/60 second gives a swing of
        // -10 degrees per second and an angle of about 19.83. Below .05 degrees and .5 degrees per
        // second both become exactly 0, which lets the test above end the work.
        swing += (-pull * Angle - friction * swing) * Time.StepSeconds;
        float next = Math.Clamp(Angle + swing * Time.StepSeconds, minZRotation, maxZRotation);
        bool isAtRest = MathF.Abs(next) < still && MathF.Abs(swing) < still * 10;
        (Angle, swing) = isAtRest ? (0, 0) : (next, swing);
    }

    private void PlaySoundOnDirectionChanged(Vector2 movement)
    {
        var direction = movement.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(movement);
        if (previousDirection != Vector2.Zero && Vector2.Dot(direction, previousDirection) < sameDirection) Sounds.Play(rocking, this);
        previousDirection = direction;
    }

    private void RockBackAndForth(bool isTimeOut)
    {
        var turn = Transform.LocalEulerAngles;
        // Otherwise the speed left from an earlier swing would carry on when Update takes over
        // again.
        swing = 0;
        Sounds.Play(rocking, this);
        // It may just be rocking by itself, to invite the child.
        tapRockingSequence?.Kill();
        tapRockingSequence = new Sequence(this)
            .Append(this.LocalRotateTo(turn with { Z = maxZRotation }, tapDuration, Ease.InOutSine)).Append(() => Sounds.Play(rocking, this))
            .Append(this.LocalRotateTo(turn with { Z = minZRotation }, tapDuration, Ease.InOutSine)).Append(() => Sounds.Play(rocking, this));
        tapRockingSequence.Loops(2, Loop.ThereAndBack)
            .OnComplete(() => isRocking = false)
            .OnKill(() =>
            {
                // An invitation raised no start, so its end must not take away a need.
                if (!isTimeOut) OnTapReactionCancelled?.Invoke();
            });
    }
}
