/*
 * Turns what stands on the plate into the angle of the needle. Attaching a weighable thing starts
 * its weighing and subscribes to its mass; detaching ends both and lets the needle fall to 0.
 * AnimateNeedle is the one way to move the needle, shared by the mass, by jumps on the plate and
 * by the prompt that plays when the plate is empty for too long. The nested strategy answers taps
 * on a figure standing here, and ScalesTapInteraction brings a called figure onto the plate.
 */
using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The plate of the scales: the needle shows what stands here, people and things alike.</summary>
public class ScalesAttachPoint : AttachPoint, ITimeOutHandler
{
    private const float MIN_ROTATION = 0, MAX_ROTATION = 180;
    private const float turnSeconds = .5f, promptPause = .8f;

    public Transform needleTransform;
    public LetsTakeALookTapPlayObject tapPlayObject;

    private IDisposable? weighableObserver;
    private Sequence? ctaSequence;
    private Tween? turning;
    /// <summary>
    /// The angle shown last, kept up by the tween itself, so a new turn starts where a broken one
    /// stopped.
    /// </summary>
    private float angle;

    protected override void OnDestroy() => weighableObserver?.Dispose();

    public override bool Attach(IAttachable item)
    {
        // A refused item leaves the sound, the needle and the subscription untouched.
        if (!base.Attach(item)) return false;
        Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_scales_item_character_drop, Transform);
        if (item is IWeighable weighable)
        {
            // Also ends a running prompt, whose second half would otherwise drop the needle to 0
            // under the new weight.
            StopWatching();
            weighable.StartWeighing(AnimateNeedle);
            // It tells the present weight at once, then every other.
            weighableObserver = weighable.Mass.Subscribe(AnimateNeedle);
        }
        tapPlayObject.IsAvailable = false;
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_scales_item_character_remove_springs_release, Transform);
        if (item is IWeighable weighable)
        {
            // First the watching ends, then the needle falls: a later change of mass can no longer
            // lift it from 0.
            StopWatching();
            AnimateNeedle(0);
            weighable.StopWeighing();
        }
        tapPlayObject.IsAvailable = true;
        return true;
    }

    private void StopWatching()
    {
        ctaSequence?.Kill();
        weighableObserver?.Dispose();
        weighableObserver = null;
    }

    /// <param name="t">A weight; the needle knows no more than 1.</param>
    public void AnimateNeedle(float t)
    {
        // Two turns at once would both write the same angles. A weight of .5 leads to 90 degrees,
        // and 1.3 is cut to 1 and stops at 180.
        turning?.Kill();
        turning = Tweens.Run(angle, Motion.Lerp(MIN_ROTATION, MAX_ROTATION, Math.Clamp(t, 0, 1)), turnSeconds,
            now => needleTransform.LocalEulerAngles = new(0, 0, angle = now), Ease.OutBounce, this);
        needleTransform.BlendPunchScale(new(.2f), turnSeconds, vibrato: 1, elasticity: 0);
        Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_scales_weighing_springs_tension, Transform);
    }

    public void HandleTimeOut()
    {
        if (IsAvailable)
        {
            ctaSequence?.Kill();
            // The pause is longer than the half second of a turn, so the needle comes to rest at
            // full before it falls again.
            ctaSequence = new Sequence(this).Append(() => AnimateNeedle(1)).Interval(promptPause).Append(() => AnimateNeedle(0));
        }
        else if (Attached is LetsTakeALookTottle tottle) tottle.WhenIdle(() => tottle.WaveAt(Camera.Main));
        else Attached?.Transform.Wobble();
    }

    /// <summary>Tapped on the scales one jumps: the needle falls, the room shakes, and under a grown-up the springs swing on.</summary>
    public class ScalesTappingStrategy : AbstractTappingStrategy
    {
        private const float landing = .7f, nextSwing = .5f;

        private LetsTakeALookTottle tottle = null!;
        private float initialMass;
        private Action<float> onNeedle = null!;

        public void Init(LetsTakeALookTottle tottle, float initialMass, Action<float> onNeedle) =>
            (this.tottle, this.initialMass, this.onNeedle) = (tottle, initialMass, onNeedle);

        public override void Execute()
        {
            // The needle moves only if the jump is accepted. LetsTakeALookTottle turns down a
            // second jump in place while one is running, so quick taps do not start Bounce twice.
            if (tottle.TrySetState(new JumpInPlaceState(new IdleState(), JumpInPlaceState.JumpSize.Medium))) StartRoutine(Bounce());
        }

        private IEnumerator Bounce()
        {
            // In the air nothing presses on the plate; the weight comes back .7 seconds later,
            // timed to the landing.
            onNeedle(0);
            yield return Wait.Seconds(landing);
            onNeedle(initialMass);
            this.ShakeCamera(magnitude: 1, zoom: .1f);
            this.PlayFlat(SFX.zuk_scales_character_jumps_springs);
            // Grown-ups get two more swings, heard 1.2 and 1.7 seconds after the tap. For a child
            // the condition fails at once and the routine ends.
            for (int i = 0; tottle.IsAdult && i < 2; i++)
            {
                yield return Wait.Seconds(nextSwing);
                this.PlayFlat(SFX.zuk_scales_character_jumps_smaller);
            }
        }
    }
}

/// <summary>Whoever is called jumps onto the scales, and heavy people shake the room.</summary>
public class ScalesTapInteraction : BaseAttachPointInteraction
{
    private const float jumpSeconds = .4f, lightWeight = .5f;

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tottle.Tottle is not IWeighable weighable) return;
        var figure = tottle.Tottle;
        // Waits for the figure to be free, so weight and place are those of that later moment, not
        // of the tap.
        figure.WhenIdle(() =>
        {
            // Land belongs to the jump alone: a figure that is merely attached neither shakes the
            // room nor makes this sound.
            if (shouldJumpToPoint) figure.JumpToAttachPoint(attachPoint, jumpSeconds, Utils.JumpCurve, doOnComplete: Land);
            else figure.AttachToPoint(attachPoint);
        });

        void Land()
        {
            // Read at the landing, with what is in the hands, and strictly above the limit: a
            // figure of .5 does not shake the room by itself, but does with a lollipop, at .58.
            // The sound comes at any weight.
            if (weighable.Mass.CurrentValue > lightWeight) this.ShakeCamera();
            Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_camera_shake, Transform);
        }
    }
}
