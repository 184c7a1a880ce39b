namespace Mabbo.ZindlesHealthCheck;

/// <summary>Slides up and down the height chart and looks for the top of whoever stands there.</summary>
public class HeightChartMarker : Component, ITimeOutHandler
{
    private const int ITERATIONS = 5;
    private const float nearEnough = .05f, stepSeconds = .25f;

    public Transform upperLimitTransform, lowerLimitTransform;
    /// <summary>Even the doctor steps aside for whoever is measured.</summary>
    public Transform guestInSight;

    private IMeasurable? thing;
    private int counter;
    private Tween? tween;
    private Sequence? ctaSequence;

    private float Ground => lowerLimitTransform.LocalPosition.Y;
    /// <summary>So far above the ground it is at 1. Things are too small for the whole chart: each has its own, which has its top at its height.</summary>
    private float Range => thing == null ? upperLimitTransform.LocalPosition.Y - Ground : (BoxCollider.LookOf(thing.Transform).Most.Y - Ground) / thing.Height;

    /// <summary>Somebody has come, or a thing: it begins low.</summary>
    public void Initialize(IMeasurable? thing = null)
    {
        this.thing = thing;
        ctaSequence?.Kill();
        tween?.Kill();
        tween = MoveToFraction(1f / ITERATIONS, stepSeconds, Ease.InQuad);
        counter = 0;
        guestInSight.Active = true;
        Play(SFX.zuk_height_measure_moves);
    }

    public void Clear()
    {
        thing = null;
        guestInSight.Active = false;
        ctaSequence?.Kill();
        tween?.Kill();
        tween = MoveToFraction(0, .5f, Ease.OutBounce);
        Play(SFX.zuk_height_measure_falls);
    }

    /// <summary>One step up, and from the top down again. True if it has found the height.</summary>
    public bool MoveToHeight(float targetHeight)
    {
        ctaSequence?.Kill();
        if (tween is { IsPlaying: true }) return false;
        counter++;
        float fraction = (counter % ITERATIONS + 1f) / ITERATIONS;
        tween = MoveToFraction(Math.Clamp(fraction, 0, 1), stepSeconds, Ease.InQuad);
        bool isMeasured = MathF.Abs(fraction - targetHeight) <= 1e-6f * MathF.Max(MathF.Abs(fraction), MathF.Abs(targetHeight));
        Play(isMeasured ? SFX.zuk_height_target_height : counter % ITERATIONS != 0 ? SFX.zuk_height_measure_moves : SFX.zuk_height_measure_falls);
        return isMeasured;
    }

    /// <summary>Follows a finger. True while it is at the height.</summary>
    public bool MoveToHeight(float touchY, float targetHeight)
    {
        ctaSequence?.Kill();
        tween?.Kill();
        float lower = lowerLimitTransform.Position.Y, upper = upperLimitTransform.Position.Y;
        float y = Math.Clamp(touchY, lower, upper), height = (y - lower) / Range;
        // From the very bottom taps begin anew.
        counter = height > .01f ? (int)MathF.Round(1 / height) : 0;
        Transform.Position = Transform.Position with { Y = y };
        return MathF.Abs(height - targetHeight) * Range < nearEnough * (upper - lower);
    }

    public void HandleTimeOut() => CallToAction();

    /// <summary>Shoots up and falls back: come and be measured.</summary>
    public void CallToAction()
    {
        ctaSequence?.Kill();
        ctaSequence = new Sequence(this).Append(() => Play(SFX.zuk_height_measure_moves)).Append(MoveToFraction(1, 1.2f, Ease.OutBounce)).Interval(.1f)
            .Append(() => Play(SFX.zuk_height_measure_falls)).Append(MoveToFraction(1f / ITERATIONS, .5f, Ease.OutBounce));
        counter = 0;
    }

    private Tween MoveToFraction(float fraction, float seconds, Ease ease) =>
        this.LocalMoveTo(Axis.Y, Ground + fraction * Range, seconds, ease);

    private void Play(string id) => Audio_ZindlesHealthCheck.PlaySoundOnTransform(id, Transform);
}
