/*
 * A thing that jumps to a random place in a random colour at each tap, and a controller that
 * counts those taps. Both react to the tap on their own: the collectable through HandleTap, the
 * controller through OnTap. When the maximum is reached, the controller waits a moment and shows
 * the counter anew.
 */
using Mabbo.Materials;
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Jumps away in another colour whenever it is tapped. An arrow above it shows where it is.</summary>
public sealed class ExampleCountingCollectable : AbstractTappable
{
    /// <summary>
    /// The arrow floats between .65 and .85, one swing taking 1 / .6, about 1.7 seconds.
    /// </summary>
    private const float rest = .75f, bob = .1f, bobsPerSecond = .6f, turnPerSecond = -85;

    public Transform arrow;

    private VantroPlasticMaterial look;

    protected override void Start()
    {
        look = InChildren<VantroPlasticMaterial>()!;
        // Only after look is found, since Randomise paints it.
        Randomise();
    }

    protected override void HandleTap() => Randomise();

    protected override void Update()
    {
        arrow.LocalPosition = arrow.LocalPosition with { Y = rest + bob * MathF.Sin(MathF.Tau * bobsPerSecond * Time.Now) };
        // Scaled by the length of the step, so the arrow turns equally fast at any frame rate.
        arrow.Rotation *= Motion.Euler(new(0, turnPerSecond * Time.StepSeconds, 0));
    }

    private void Randomise()
    {
        look.Color = new(Dice.Value, Dice.Value, Dice.Value);
        Transform.Position = new(Dice.Range(-4.5f, 4.5f), 0, Dice.Range(-3f, 1f));
    }
}

/// <summary>Counts the taps, and begins anew when all are counted.</summary>
public sealed class ScratchCountCollectableController : Component
{
    private const float pause = 2;

    public CountCollectableController collectableController;
    public AbstractTappable countCollectable;

    protected override void Start()
    {
        countCollectable.OnTap += HandleTap;
        collectableController.OnMaxCountReached += HandleAllCounted;
    }

    protected override void OnDestroy()
    {
        countCollectable.OnTap -= HandleTap;
        collectableController.OnMaxCountReached -= HandleAllCounted;
    }

    private void HandleTap(ITouchable touchable) => collectableController.IncrementCount();

    private void HandleAllCounted()
    {
        Log.Info("YAY!\nYou're so good at counting!");
        // The pause leaves the full counter in view for two seconds.
        StartRoutine(Utils.DoAfter(pause, collectableController.RevealCounterUI));
    }
}
