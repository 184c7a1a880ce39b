/*
 * Makes the foam swell with every Grow and sink back when scrubbing stops. KitchenCleanupSuds
 * passes Grow on to its piles, stretches the touch area, splashes and sometimes throws a bubble. A
 * SudsPile shrinks by itself after a rest, but the touch area waits for ResetGrowth.
 */
namespace Mabbo.KitchenFun;

/// <summary>The foam in the sink: it swells and splashes as somebody scrubs, and throws bubbles.</summary>
public class KitchenCleanupSuds : AbstractTappable
{
    private const float bubbleChance = .15f, areaTime = 2;

    public SudsPile[] suds = [];
    public SplashController splashController;
    public KitchenCleanupBubbleProjectileController projectileController;
    /// <summary>Carries what a finger touches; it grows with the foam.</summary>
    public Transform tapColliderPivot;

    private Routine? scaleTapColliderRoutine;
    /// <summary>
    /// Keeps the first Grow, and the first after ResetGrowth, from throwing a bubble.
    /// </summary>
    private bool isFirstTimeGrowing = true;

    // The scene knows who can wash.
    protected override void HandleTap() { }

    public void Grow()
    {
        foreach (var pile in suds) pile.Grow();
        StartRoutine(ref scaleTapColliderRoutine, ScaleTapColliderRoutine(new(1, 1.5f, 1)));
        if (Dice.Value < bubbleChance && !isFirstTimeGrowing) projectileController.SpawnProjectile();
        isFirstTimeGrowing = false;
        splashController.SplashAt(splashController.Transform.Position, .75f, nameof(SplashController.SplashSoundGroup.sfx_emb_water_splash_small));
    }

    public void ResetGrowth()
    {
        foreach (var pile in suds) pile.ResetGrowth();
        StartRoutine(ref scaleTapColliderRoutine, ScaleTapColliderRoutine(Vector3.One));
        isFirstTimeGrowing = true;
    }

    private IEnumerator ScaleTapColliderRoutine(Vector3 to)
    {
        // Starts from the present scale, so a Grow in the middle of stretching goes on without a
        // jump and never passes 1.5.
        var from = tapColliderPivot.LocalScale;
        return Utils.DoActionForDuration(areaTime, t => tapColliderPivot.LocalScale = Vector3.Lerp(from, to, t));
    }
}

/// <summary>One heap of foam.</summary>
public sealed class SudsPile(Transform spriteParent, ParticleSystem? particles = null)
{
    private const float restTime = 2;

    public float maxScaleMultiplier = 2, growthAmount = .15f, growDuration = .33f, maxParticlesEmissionRate = 10, particleIncreaseAmount = 3;

    private float sudsScale = 1;
    private Tween? resetGrowthTween, resetGrowthTimeout;

    public void Grow()
    {
        // Six calls in a row lead from 1 to 1.9. The seventh would make 2.05, so sudsScale stops
        // at 2 and the heap only gives a twitch.
        float grown = sudsScale + growthAmount;
        sudsScale = MathF.Min(grown, maxScaleMultiplier);
        if (grown < maxScaleMultiplier) EmitGrowParticles();
        resetGrowthTween?.Kill();
        Tween.KillAll(spriteParent);
        if (grown >= maxScaleMultiplier) spriteParent.PunchScale(new(-.025f), seconds: .25f, vibrato: 2, elasticity: .15f);
        else spriteParent.ScaleTo(sudsScale, growDuration);
        // The countdown starts anew with each Grow, so the heap sinks only after two seconds
        // without one.
        resetGrowthTimeout?.Kill();
        resetGrowthTimeout = Tweens.After(restTime, ResetGrowth).Unscaled();
    }

    public void EmitGrowParticles() => particles?.RateOverTime = MathF.Min(particles.RateOverTime + particleIncreaseAmount, maxParticlesEmissionRate);

    public void ResetGrowth()
    {
        Tween.KillAll(spriteParent);
        resetGrowthTween?.Kill();
        resetGrowthTimeout?.Kill();
        // Takes .33 * 20 = 6.6 seconds. It writes sudsScale as well, so a Grow meanwhile adds to
        // the size the heap has just then.
        resetGrowthTween = Tweens.To(() => sudsScale, scale => spriteParent.LocalScale = new(sudsScale = scale), 1, growDuration * 20, target: spriteParent);
        particles?.RateOverTime = particleIncreaseAmount;
    }
}
