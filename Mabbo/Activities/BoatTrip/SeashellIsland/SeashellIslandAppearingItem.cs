/*
 * Gives what was dug up its way out of the scene. Of builds a template around a look, and Remove
 * plays the exit, destroys the item and then calls onComplete, if there is one. Shells and the
 * like fly into the bucket; the sock first drops its smell and then does the same; the crab has
 * its own template and its own Remove, and leaves the bucket alone.
 */
namespace Mabbo.BoatTrip;

/// <summary>Something that was dug up: it shows itself for a while, then jumps into the bucket.</summary>
public class SeashellIslandAppearingItem : Component
{
    private const float flight = .75f, height = 3.5f, spins = 540, small = .2f, plunge = .675f;

    /// <param name="look">Around its middle; it looks along -z.</param>
    public static Template<T> Of<T>(SeashellIslandDirtMound.Type type, Model look, Action<T, Parts>? more = null)
        where T : SeashellIslandAppearingItem, new() => new(look.Name, (item, parts) =>
    {
        item.type = type;
        item.innerTransform = parts.Add(look, new(0, .85f, -.2f));
        item.innerRenderer = item.innerTransform.Get<MeshRenderer>()!;
        // Runs last, so it finds the inner parts in place and may change them.
        more?.Invoke(item, parts);
    });

    public SeashellIslandDirtMound.Type type;
    /// <summary>What spins and shrinks.</summary>
    public Transform innerTransform;
    public MeshRenderer innerRenderer;
    public ParticleSystem[] optionalParticles = [];

    public SeashellIslandDirtMound.Type ItemType => type;

    /// <summary>Shells look different in each hunt.</summary>
    public void SetLook(Model look) => innerRenderer.Mesh = look.Mesh;

    /// <summary>It leaves for good.</summary>
    public virtual void Remove(SeashellIslandBucket bucket, Action? onComplete)
    {
        foreach (var particles in optionalParticles) particles.Stop(clear: true);
        Sounds.Play(SFX.emb_swish_small, Transform);
        // Jump and spin start together. The item shrinks from .375 seconds on, the bucket swallows
        // at .675, just before the landing, and at .75 the item is gone.
        new Sequence(this)
            .Append(this.JumpTo(bucket.Transform.Position, height, count: 1, flight))
            .Join(innerTransform.SpinBy(new(0, 0, spins), flight))
            .Insert(flight / 2, innerTransform.ScaleTo(small, flight / 2))
            .Insert(plunge, () => bucket.Swallow())
            .OnComplete(() =>
            {
                Transform.Destroy();
                onComplete?.Invoke();
            });
    }
}

/// <summary>One smells it as long as it lies there.</summary>
public class SeashellIslandAppearingSock : SeashellIslandAppearingItem
{
    public static readonly Template<ParticleSystem> Stink = SceneEffects.Smoke(0xB9D66B, .55f);

    public ParticleSystem stinkLines;

    public override void Remove(SeashellIslandBucket bucket, Action? onComplete)
    {
        // Switched off before the jump, so no smell flies along.
        stinkLines.Transform.Active = false;
        base.Remove(bucket, onComplete);
    }
}

/// <summary>Does not like buckets: it runs out of the picture on the shorter way.</summary>
public class SeashellIslandAppearingCrab : SeashellIslandAppearingItem
{
    public static readonly Template<SeashellIslandAppearingCrab> Template = new("Crab", (crab, parts) =>
    {
        crab.type = SeashellIslandDirtMound.Type.Crab;
        // The animation brings its own body, so the fields that Of would fill are set by hand. The
        // renderer is the trunk's: SetLook would change nothing but that.
        crab.crabAnimation = parts.Add(SeashellIslandCrabAnimation.Template);
        (crab.innerTransform, crab.innerRenderer) = (crab.crabAnimation.Transform, crab.crabAnimation.trunk.Get<MeshRenderer>()!);
    });

    private const float secondsPerStud = .4f;

    public SeashellIslandCrabAnimation crabAnimation;

    /// <summary>
    /// Does not call the base, so the bucket never swallows a crab.
    /// </summary>
    public override void Remove(SeashellIslandBucket bucket, Action? onComplete)
    {
        var here = Transform.Position;
        Vector3 left = Utils.LeftOfPicture(Transform, here), right = Utils.RightOfPicture(Transform, here);
        // At x 2 in a picture from -10 to 10, left is 12 away and right 8, so it runs right. When
        // both are equal it goes left.
        var exit = here.X - left.X <= right.X - here.X ? left : right;
        Sounds.Play(SFX.bot_animal_crab_footsteps_loop, Transform);
        crabAnimation.Play();
        // The time grows with the way: 8 studs take 3.2 seconds.
        this.MoveTo(exit, Vector3.Distance(here, exit) * secondsPerStud, Ease.InQuad).OnComplete(() =>
        {
            // The footsteps are a loop tied to this transform, so they are stopped before it is
            // destroyed.
            Sounds.Stop(SFX.bot_animal_crab_footsteps_loop, Transform);
            crabAnimation.Stop();
            Transform.Destroy();
            onComplete?.Invoke();
        });
    }
}
