/*
 * Runs the dance that starts when the row is full, with IsCelebrating already on. Celebrate lays
 * out places under centerPoint and sets those moving, while a FollowPositionCelebration for each
 * collectable keeps it on its place. Turning IsCelebrating off is the signal to end: the wave and
 * circle loops stop, and CollectableDisappear lets the collectables leave one by one. Each
 * follower then adds to objectsEndedCount, and when all have, CompleteCelebration resets
 * everything.
 */
namespace Mabbo.Effects;

// How they dance: up to four in a wave, more of them in a circle. All lengths are those of the canvas.
public partial class CollectableObject
{
    private const float nextFollowingDelay = .3f, nextWaveDelay = .15f, celebrationDelay = .5f, overallCelebrationTime = 5;
    private const float minEndCelebrationScale = 2.5f, maxEndCelebrationScale = 4.75f;
    private const int mostInAWave = 4;
    private const float wavePointHeight = 115, waveHeight = 95, waveTime = 1.75f;
    private const float circleRadius = 355, rotationSpeed = 2.5f;

    /// <summary>What the places of the dance hang on.</summary>
    private Transform? centerPoint;
    private int objectsEndedCount;

    private bool IsCircle => collectableAmount > mostInAWave;
    /// <summary>
    /// The more there are, the smaller they dance: three at about 4.53, four at about 4.08.
    /// </summary>
    private float EndCelebrationScale => maxEndCelebrationScale - (collectableAmount - minEndCelebrationScale) / 2.25f;

    private IEnumerator Celebrate()
    {
        objectsEndedCount = 0;
        yield return Wait.Seconds(nextFollowingDelay);
        yield return Wait.Until(() => IsActiveScene);

        centerPoint = collectables.CollectableObjectCanvas.Transform.Add("Center Point");
        // On a narrow screen they move together.
        float widest = IsCircle ? 0 : collectableAmount * gap;
        // Three with a gap of 500 need 1500, so a canvas 1200 wide gives .8. For a circle widest
        // is 0, and the 1 keeps it from being the divisor.
        centerPoint.LocalScale = new(MathF.Min(1, collectables.CollectableObjectCanvas.Rect.Width / MathF.Max(1, widest)));
        // The wave is centred: three with a gap of 500 stand at -500, 0 and 500.
        Transform[] places = [.. Enumerable.Range(0, collectableAmount).Select(i => IsCircle
            ? centerPoint.Add($"Center Point {i}", OnCircle(i))
            : centerPoint.Add("Wave Point", new((i - (collectableAmount - 1) / 2f) * gap, wavePointHeight, 0)))];

        for (int i = 0; i < collectableAmount; i++)
        {
            StartRoutine(FollowPositionCelebration(i, places[i]));
            yield return Wait.Seconds(nextFollowingDelay);
        }
        if (IsCircle)
        {
            yield return Wait.Seconds(celebrationDelay);
            StartRoutine(RotateCircularFormation(centerPoint));
        }
        else foreach (var place in places)
        {
            // The staggered start makes the wave: each place runs .15 seconds behind the one
            // before.
            StartRoutine(LinearWaveLoop(place));
            yield return Wait.Seconds(nextWaveDelay);
        }
        yield return Wait.Seconds(overallCelebrationTime);
        IsCelebrating = false;
        yield return Wait.Until(() => objectsEndedCount == collectableAmount);
        // It stops all routines, this one too, so nothing may follow it.
        CompleteCelebration();
    }

    private Vector3 OnCircle(int index)
    {
        // The first is at the top; of eight, index 2 is a quarter turn on, at (-355, 0).
        float angle = index * MathF.Tau / collectableAmount;
        return circleRadius * new Vector3(-MathF.Sin(angle), MathF.Cos(angle), 0);
    }

    /// <summary>One of them flies to its place, stays on it wherever that goes, and leaves when its turn comes.</summary>
    private IEnumerator FollowPositionCelebration(int index, Transform place)
    {
        var item = collectables.CollectedObjects[index];
        var trail = collectables.CollectedObjectsParticles[index];
        trail.Transform.Active = true;
        trail.RateOverTime = 2;
        var start = item.Position;
        float startScale = item.LocalScale.X, scale = EndCelebrationScale * place.Parent!.LocalScale.X;
        yield return Utils.DoActionForDuration(.5f, t =>
        {
            // The place may already be moving, so its position is read anew at each step.
            item.Position = Vector3.Lerp(start, place.Position, t);
            item.LocalScale = new(startScale + (scale - startScale) * t);
        });

        var leaving = StartRoutine(CollectableDisappear(index, scale));
        while (leaving.IsRunning)
        {
            item.Position = place.Position;
            yield return Wait.NextStep;
        }
        if (!loopedCollectableExperience)
        {
            PutHome(item, isShown: true);
            yield return Utils.DoActionForDuration(.3f, t => item.LocalScale = new(t));
        }
        // Counted only once it is gone or back in the row; any earlier, the reset would cut that
        // short.
        objectsEndedCount++;
    }

    private IEnumerator CollectableDisappear(int index, float scale)
    {
        yield return Wait.While(() => IsCelebrating);
        // Of four, the last one leaves .9 seconds after the first.
        yield return Wait.Seconds(nextFollowingDelay * index);
        collectables.CollectedObjectsParticles[index].RateOverTime = 0;
        OnObjectDisappear?.Invoke();
        yield return Utils.DoActionForDuration(.6f, t => collectables.CollectedObjects[index].LocalScale = new(scale * collectables.DisappearCurve.At(t)));
    }

    private IEnumerator LinearWaveLoop(Transform place)
    {
        var rest = place.LocalPosition;
        for (float time = 0; IsCelebrating; time += Time.StepSeconds)
        {
            place.LocalPosition = rest + Vector3.UnitY * waveHeight * MathF.Sin(MathF.Tau * time / waveTime);
            yield return Wait.NextStep;
        }
        // Glides back to rest from wherever the wave was, instead of jumping.
        var last = place.LocalPosition;
        yield return Utils.DoActionForDuration(.2f, t => place.LocalPosition = Vector3.Lerp(last, rest, t));
    }

    private IEnumerator RotateCircularFormation(Transform centre)
    {
        // The places hang under the centre, so turning it carries them all round. Followers copy
        // only the position, so the collectables themselves don't turn.
        while (IsCelebrating)
        {
            centre.Turn(new(0, 0, rotationSpeed));
            yield return Wait.NextStep;
        }
    }
}
