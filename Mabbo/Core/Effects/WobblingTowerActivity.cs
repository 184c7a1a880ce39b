namespace Mabbo.Effects;

/// <summary>A tower of props that sways. Take one out of its middle, and those above hop down into the gap.</summary>
public class WobblingTowerActivity : Component
{
    private const float hopHeight = 1.25f, hopTime = .2f, shakeTime = .4f, shakeDelay = .05f;

    /// <summary>Where the lowest one stands.</summary>
    public AttachPoint baseAttachPoint;
    // Heights are compared as they are in the world: on a floor at 0 all but the lowest sway by the least.
    public float wobbleMin = .1f;
    public float wobbleMax = .85f;
    /// <summary>How far one leans at the most, in degrees.</summary>
    public float forwardSway = 11, sidewaysSway = 9;

    /// <summary>From the bottom up.</summary>
    protected readonly List<IStackableProp> wobblingStackableObjects = [];

    public event Action<IStackableProp>? OnStackableAdded;
    public event Action<IStackableProp>? OnStackableRemoved;
    public event Action? OnReorderStack;

    public IStackableProp? TopStackable => wobblingStackableObjects.LastOrDefault();
    public IStackableProp? BottomStackable => wobblingStackableObjects.FirstOrDefault();
    public int Count => wobblingStackableObjects.Count;

    public bool Contains(IStackableProp stackable) => wobblingStackableObjects.Contains(stackable);

    public virtual void Add(IStackableProp stackable)
    {
        if (Contains(stackable)) return;
        stackable.Prop.AttachToPoint(TopStackable?.StackPoint ?? baseAttachPoint);
        wobblingStackableObjects.Add(stackable);
        StartWobble(stackable);
        InvokeOnStackableAdded(stackable);
    }

    public virtual void Remove(IStackableProp stackable)
    {
        int index = wobblingStackableObjects.IndexOf(stackable);
        if (index < 0) return;
        wobblingStackableObjects.RemoveAt(index);
        stackable.Prop.Detach();
        if (stackable.StackPoint.Attached is { } above)
            HopDown(above, stackable.StackPoint, index == 0 ? baseAttachPoint : wobblingStackableObjects[index - 1].StackPoint);
        InvokeOnStackableRemoved(stackable);
    }

    /// <summary>Forgets them all; where they are is up to whoever calls.</summary>
    public virtual void ResetTower() => wobblingStackableObjects.Clear();

    /// <summary>A shiver runs up the tower.</summary>
    public virtual void HandleTimeouts()
    {
        for (int i = 0; i < Count; i++)
        {
            var stackable = wobblingStackableObjects[i];
            stackable.WobbleHandle?.Stop();
            stackable.WobbleHandle = StartRoutine(Shake(stackable, i * shakeDelay));
        }
    }

    protected void InvokeOnStackableAdded(IStackableProp stackable) => OnStackableAdded?.Invoke(stackable);
    protected void InvokeOnStackableRemoved(IStackableProp stackable) => OnStackableRemoved?.Invoke(stackable);
    protected void InvokeOnReorderStack() => OnReorderStack?.Invoke();

    /// <summary>Those above sit on it in a chain and come along.</summary>
    private void HopDown(IAttachable above, AttachPoint from, AttachPoint seat)
    {
        foreach (var stackable in wobblingStackableObjects)
        {
            stackable.WobbleHandle?.Stop();
            // A shiver that ends here would leave it in the air.
            stackable.Prop.Transform.LocalPosition = Vector3.Zero;
            stackable.Prop.IsTouchable = false;
        }
        from.Detach(above);
        seat.ReserveFor(above);
        // However the hop ends, nobody stays out of reach.
        // Whoever is taken from the tower meanwhile is not pulled back.
        above.Transform.JumpTo(seat.Transform.Position, hopHeight, count: 1, hopTime)
            .While(() => above.AttachPoint == null && wobblingStackableObjects.Exists(item => item.Prop == above))
            .OnComplete(() => seat.Attach(above)).OnKill(() =>
        {
            seat.CancelReservationFor(above);
            foreach (var stackable in wobblingStackableObjects)
            {
                StartWobble(stackable);
                stackable.Prop.IsTouchable = true;
            }
            InvokeOnReorderStack();
        });
    }

    protected void StartWobble(IStackableProp stackable)
    {
        stackable.WobbleHandle?.Stop();
        stackable.WobbleHandle = StartRoutine(Wobble(stackable));
    }

    private IEnumerator Wobble(IStackableProp stackable)
    {
        float sway = stackable == BottomStackable ? 0 : Motion.Lerp(wobbleMax, wobbleMin, HeightOf(stackable));
        float forward = sway * forwardSway * Utils.SignedRandomValue, sideways = sway * sidewaysSway * Utils.SignedRandomValue;
        for (float time = 0; Contains(stackable); time += Time.StepSeconds)
        {
            stackable.Prop.Transform.LocalEulerAngles = new(forward * MathF.Sin(MathF.Tau * .26f * time), 0, sideways * MathF.Sin(MathF.Tau * .14f * time));
            yield return Wait.NextStep;
        }
    }

    private IEnumerator Shake(IStackableProp stackable, float delay)
    {
        float arc = stackable == BottomStackable ? .05f : .18f + .72f * HeightOf(stackable);
        var thing = stackable.Prop.Transform;
        var turn = thing.LocalRotation;
        yield return Wait.Seconds(delay);
        for (float time = 0; time <= shakeTime && Contains(stackable); time += Time.StepSeconds)
        {
            float t = time / shakeTime;
            (thing.LocalPosition, thing.LocalRotation) = (new(0, MathF.Sin(MathF.PI * t) * arc, 0), Quaternion.Lerp(turn, Quaternion.Identity, t));
            yield return Wait.NextStep;
        }
        // Whoever was taken away meanwhile stays where he is.
        if (!Contains(stackable)) yield break;
        thing.LocalPosition = Vector3.Zero;
        StartWobble(stackable);
    }

    /// <summary>0 to 1: the higher, the less it sways and the farther it hops.</summary>
    protected virtual float HeightOf(IStackableProp stackable) =>
        Math.Clamp(stackable.Prop.Transform.Position.Y / (BottomStackable!.Prop.Transform.Position.Y + .0001f), 0, 1);
}
