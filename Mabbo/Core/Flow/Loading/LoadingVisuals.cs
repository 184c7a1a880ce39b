/*
 * Moves the pieces of the loading picture: the stripes of the bar, the bobbing head, the plane and
 * its clouds. The bar advances in Update, while the others run routines that wait for the next
 * step between changes. PlaneAnimation sets off the clouds by index through PuffCloud, and each
 * CloudSpawn then grows, shrinks and hides on its own.
 */
namespace Mabbo.UI;

/// <summary>A bar whose stripes run on and on. Its picture holds the pattern twice, side by side.</summary>
public sealed class AnimatedLoadbar : InterfacePart
{
    public float animationSpeed = .05f;
    public Image loadBar;

    private Vector2 offset;

    protected override void Update()
    {
        // At .05 a second a round takes 20 seconds. The window is half the picture wide, so an
        // offset of .5 shows .25 to .75; the wrap from 1 to 0 jumps from the second copy to the
        // first, which looks the same.
        offset.X = Motion.Repeat(offset.X + Time.StepSeconds * animationSpeed, 1);
        loadBar.Part = new(new(offset.X / 2, 0), new(.5f, 1));
    }
}

/// <summary>A head that bobs and rocks, each time with another face.</summary>
public sealed class LoadingHead : InterfacePart
{
    private const float floatSeconds = 2.6f, rockSeconds = 5.6f;

    public RectTransform headPivot;
    public List<Image> loadingFaces = [];

    private Vector2 basePosition;
    private Vector3 baseRotation;
    private Routine? floating, rocking;

    /// <summary>
    /// The place of rest is read once, before any motion, so that bobbing and rocking cannot drift
    /// away from it.
    /// </summary>
    protected override void Awake() => (basePosition, baseRotation) = (headPivot.AnchoredPosition, headPivot.LocalEulerAngles);

    protected override void OnEnable()
    {
        foreach (var face in loadingFaces) face.Transform.Active = false;
        if (loadingFaces.Count > 0) Dice.Pick(loadingFaces).Transform.Active = true;
        StartRoutine(ref floating, Float());
        StartRoutine(ref rocking, Rock());
    }

    private IEnumerator Float()
    {
        while (headPivot.IsActive)
        {
            // Down first, then up.
            float height = Dice.Range(-1f, 1f) - 15;
            // The height is between -16 and -14: the head is lowest at a quarter of the time and
            // highest at three quarters. A new height is drawn only at rest, where the sine is 0,
            // so it causes no jump.
            yield return Utils.DoActionForDuration(floatSeconds,
                t => headPivot.AnchoredPosition = basePosition + Vector2.UnitY * (MathF.Sin(MathF.Tau * t) * height));
            headPivot.AnchoredPosition = basePosition;
            yield return Wait.NextStep;
        }
    }

    private IEnumerator Rock()
    {
        while (headPivot.IsActive)
        {
            // Rocks one degree to each side, more slowly than the head bobs, so the two seldom
            // fall together.
            yield return Utils.DoActionForDuration(rockSeconds, t => headPivot.LocalEulerAngles = baseRotation + Vector3.UnitZ * MathF.Sin(MathF.Tau * t));
            headPivot.LocalEulerAngles = baseRotation;
            yield return Wait.NextStep;
        }
    }
}

/// <summary>A little plane that goes round and round and puffs clouds; each puff gives it a push.</summary>
public sealed class PlaneAnimation : InterfacePart
{
    /// <summary>
    /// The times count in elapsed, which runs faster after a puff. Each push adds about .2, so a
    /// turn of 4 lasts only about 3.4 real seconds.
    /// </summary>
    private const float loopTime = 4, firstPuffTime = .8f, timeBetweenPuffs = 1.3f, puffSpeed = 1.65f;

    public CloudSpawn[] cloudSprites = [];
    public Vector3 startRotation;
    public Vector3 targetRotation = new(0, 0, 360);

    protected override void OnEnable()
    {
        Transform.LocalRotation = Quaternion.Identity;
        StartRoutine(Fly());
    }

    public void PuffCloud(int index) => cloudSprites[index].Spawn();

    private IEnumerator Fly()
    {
        while (true)
        {
            float nextPuffTime = firstPuffTime, speed = 1;
            int puff = 0;
            for (float elapsed = 0; elapsed < loopTime;)
            {
                // The push wears off by 1 a second: from 1.65 it is gone after .65 seconds.
                speed = speed > 1 ? speed - Time.StepSeconds : 1;
                elapsed += Time.StepSeconds * speed;
                // Held at 1, or the last step would turn past 360 degrees; there the plane stands
                // as at 0, and the next turn joins on smoothly.
                Transform.LocalEulerAngles = Vector3.Lerp(startRotation, targetRotation, MathF.Min(1, elapsed / loopTime));
                if (elapsed > nextPuffTime && puff < cloudSprites.Length)
                {
                    PuffCloud(puff++);
                    speed = puffSpeed;
                    nextPuffTime += timeBetweenPuffs;
                }
                yield return Wait.NextStep;
            }
        }
    }
}

/// <summary>A puff that grows quickly, shrinks away and is gone.</summary>
public sealed class CloudSpawn : InterfacePart
{
    private const float growTime = .3f, shrinkTime = .85f;

    public Vector3 minScale = new(.1f);
    public Vector3 maxScale = new(.26f);
    public bool startScaleDirection;

    protected override void Start() => Transform.Active = false;

    public void Spawn()
    {
        // Must come before the routine starts, since Scale takes the current size as its
        // beginning.
        Transform.LocalScale = minScale;
        Transform.Active = true;
        StartRoutine(Scale(startScaleDirection));
    }

    private IEnumerator Scale(bool shrinks)
    {
        var startScale = Transform.LocalScale;
        yield return Utils.DoActionForDuration(shrinks ? shrinkTime
            : growTime, t => Transform.LocalScale = Vector3.Lerp(startScale, shrinks ? minScale : maxScale, t));
        // Growing is followed by a second run that shrinks from the size just reached. Together
        // they take 1.15 seconds, so a cloud is hidden again before the plane comes back to it.
        if (shrinks) Transform.Active = false;
        else yield return Scale(shrinks: true);
    }
}
