/*
 * Animates the vegetables in the wheelbarrow in two phases, which isIdling tells apart. The barrow
 * calls AddToTower as each one attaches, and that starts a sway loop for it. Once the driver is
 * ready to push, TiltTower ends the swaying and starts a tilt, then hopping. After the drive
 * ResetTower empties the list, which ends the hopping: the loops check list and flag at each step,
 * and no call stops them directly.
 */
namespace Mabbo.KitchenFun;

/// <summary>The vegetables in the wheelbarrow: they sway while they wait, and hop while they are driven away.</summary>
public class GrowYourOwnTowerActivity : Component
{
    /// <summary>
    /// The first two are cycles per second: the x sway repeats after about 3.8 seconds, the z sway
    /// after about 7.1, so they drift apart.
    /// </summary>
    private const float cSpeed = .26f, sSpeed = .14f, tiltTime = .5f;

    public Curve wobbleCurve = Utils.AnimationCurveSin(16);

    /// <summary>From the bottom up.</summary>
    private readonly List<GrowYourOwnVegetable> wobblingProps = [];
    private bool isIdling = true;

    public int WobblingPropsCount => wobblingProps.Count;

    public bool IsInTower(GrowYourOwnVegetable? vegetable) => vegetable != null && wobblingProps.Contains(vegetable);

    public void AddToTower(GrowYourOwnVegetable vegetable)
    {
        if (!IsInTower(vegetable))
        {
            // Through this link the vegetable can tell that it is in the tower, which lets the
            // next one attach on top.
            vegetable.SetTowerActivity(this);
            vegetable.IsTouchable = false;
            wobblingProps.Add(vegetable);
        }
        StartRoutine(WobblingPropRoutine(vegetable));
    }

    /// <summary>Off they go.</summary>
    public void TiltTower()
    {
        isIdling = false;
        foreach (var vegetable in wobblingProps) StartRoutine(DrivingAwayRoutine(vegetable));
    }

    /// <summary>Forgets them; they stay where they are.</summary>
    public void ResetTower()
    {
        isIdling = true;
        // Has to run before Clear, which empties the list that it walks.
        foreach (var vegetable in wobblingProps) vegetable.IsTouchable = true;
        wobblingProps.Clear();
    }

    private IEnumerator WobblingPropRoutine(GrowYourOwnVegetable vegetable)
    {
        var (spread, _) = Measure(vegetable);
        // Drawn once per routine, so a vegetable keeps its own amplitude and direction while it
        // sways.
        float xRotation = spread * 28 * Utils.SignedRandomValue, zRotation = spread * 55 * Utils.SignedRandomValue;
        for (float cTime = 0, sTime = 0; IsInTower(vegetable)
            && isIdling; cTime = (cTime + cSpeed * Time.StepSeconds) % 1, sTime = (sTime + sSpeed * Time.StepSeconds) % 1)
        {
            vegetable.Transform.LocalEulerAngles = new(wobbleCurve.At(cTime) * xRotation, 0, wobbleCurve.At(sTime) * zRotation);
            yield return Wait.NextStep;
        }
    }

    private IEnumerator DrivingAwayRoutine(GrowYourOwnVegetable vegetable)
    {
        var (spread, height) = Measure(vegetable);
        var tilted = Motion.Euler(11 * spread, 0, -150 * spread);
        for (float time = 0; time < tiltTime; time += Time.StepSeconds)
        {
            vegetable.Transform.LocalRotation = Quaternion.Lerp(Quaternion.Identity, tilted, time / tiltTime);
            yield return Wait.NextStep;
        }
        for (float time = 0; IsInTower(vegetable); time = (time + Time.StepSeconds) % 1)
        {
            vegetable.Transform.LocalPosition = new(0, Utils.Sin(time, frequency: 1, height), 0);
            yield return Wait.NextStep;
        }
    }

    /// <summary>How much it leans, and how high it hops. The lowest one stands firmly.</summary>
    private (float Spread, float Height) Measure(GrowYourOwnVegetable vegetable)
    {
        const float hop = .05f;
        // Needs a filled list: AddToTower adds the vegetable before it starts the routine that
        // measures.
        if (vegetable == wobblingProps[0]) return (0, hop);
        // A ratio of .5 gives a spread of .475 and a hop of .025; from 1 upwards it stays at .1
        // and .05.
        float height = Math.Clamp(vegetable.Transform.Position.Y / wobblingProps[0].Transform.Position.Y, 0, 1);
        return (.85f - .75f * height, hop * height);
    }
}
