/*
 * Adds pumpkin seeds and their sounds to the general SowingProp. The base class does the pouring,
 * PouringCoroutine wraps it in a rattling loop, and SpawnSeed sows the plot below and sends its
 * seed flying there from the box.
 */
using Mabbo.Audio;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A box of pumpkin seeds: held over an empty plot it rocks, and a seed jumps out.</summary>
public class GrowOffSeedbox : SowingProp
{
    /// <summary>Stands on the ground .65 above it.</summary>
    public static readonly Template<GrowOffSeedbox> Template = new("Seed box", (box, parts) =>
    {
        Furnish(box, parts, Palette.Berry, LittlePumpkin);
        box.roomOnGround = new(1.1f);
        box.audioLoop = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.tqw_seeds_pouring_loop);
    });

    private const float targetCloses = 1.2f;

    public AudioPlayer audioLoop;

    private Vector3 restingPosition;

    protected override void Start()
    {
        base.Start();
        restingPosition = Transform.Position;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.tqw_seeds_ontap, Transform);
    }

    public override void ResetProp(IAttachable item, AttachPoint point)
    {
        base.ResetProp(item, point);
        // A pouring that is broken off never reaches the stop at the end of PouringCoroutine, so
        // the loop is ended here as well.
        audioLoop.StopAudio3D();
    }

    protected override IEnumerator PouringCoroutine()
    {
        audioLoop.PlayAudio3D();
        yield return base.PouringCoroutine();
        audioLoop.StopAudio3D();
    }

    protected override void SpawnSeed()
    {
        // Anything but an unplanted seed target, null included, is passed over.
        if (CurrentPouringTarget is not GrowOffSeedPouringTarget { IsPlanted: false } target) return;
        target.PlantSeed();
        // IsPlanted is read when the 1.2 seconds are over, not now: a plot that is empty again by
        // then stays open. The routine runs on the target, not on the box.
        target.StartRoutine(Utils.DoAfter(targetCloses, () => target.IsAvailable = !target.IsPlanted));
        // Must come before SpawnAnimation, which flies from wherever the seed is.
        target.Seed.Transform.SetPlace(boxTop.Position, Quaternion.Identity);
        target.Seed.SpawnAnimation(target.Transform.Position);
    }

    /// <summary>Here I am!</summary>
    public void Wobble()
    {
        this.PlayFlat(SFX.emb_prompt);
        // Starts from the resting place, even if an earlier hop is unfinished. Callers must make
        // sure that nobody holds or drags the box, as it would jump out of the hand.
        Transform.Position = restingPosition;
        MotionExtensions.Wobble(this);
    }

    private static void LittlePumpkin(ModelKit kit)
    {
        // The ball at x = 0 is the middle one: drawn last, a little wider and in the paler orange.
        foreach (var (x, width) in new[] { (-.20f, .15f), (.20f, .15f), (0, .17f) }) kit.Paint(x == 0 ? 0xFFB05Cu : Palette.Tangerine).At(x, -.04f, 0).Ball(width, .25f, .07f, 4);
        kit.Paint(Palette.Leaf).At(.03f, .25f, .02f, roll: -14).Box(.08f, .16f, .06f, .03f, 2);
    }
}
