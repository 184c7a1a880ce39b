using Mabbo.Effects;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Somebody has let in a bath: now and then a bubble rises from the foam, and a tap sends up a whole cloud of them.</summary>
public sealed class BubbleBath : AbstractTappable
{
    public static readonly Template<BubbleBath> Template = new("Bathtub", (bath, parts) =>
    {
        parts.Add(Furniture.Bathtub());
        parts.TouchBox(new(0, 1.2f, 0), new(5.4f, 2.4f, 2.6f));
        bath.bubbles = parts.Add(PoppingBubbleController.Template, new(1.5f, 2.4f, -.4f));
        (bath.bubbles.spawnInterval, bath.bubbles.spawnVelocity, bath.bubbles.spawnVelocityRotationOffsest) = (oneByOne, new(4, 9), new(-10, 50));
    });

    private const float oneByOne = 1.3f, allAtOnce = .05f, cloudSeconds = .5f;

    public PoppingBubbleController bubbles;

    private Routine? cloud;

    protected override void Start()
    {
        bubbles.OnPop += HandlePop;
        bubbles.SpawnBubblesContinuously();
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.rem_bubble_pop, Transform);
        bubbles.spawnInterval = allAtOnce;
        StartRoutine(ref cloud, Utils.DoAfter(cloudSeconds, () => bubbles.spawnInterval = oneByOne));
    }

    private static void HandlePop(Transform bubble) => Sounds.Play(SFX.rem_bubble_pop, bubble);
}
