/*
 * Keeps a list of the riders that are a RoundWeGoTottle, fed by the wheel's collection of whoever
 * is attached. Each step shakes them or tells them that the wheel rests, and each strong enough
 * change of momentum lets the idle ones react.
 */
using R3;

namespace Mabbo.DayAtTheFair;

/// <summary>While the wheel turns, riders laugh, cheer and spill their smoothies; when it whirls, they grow dizzy.</summary>
public class RoundWeGoFerrisWheelReactions : Component
{
    private const float fun = 50, tooMuch = 85;

    public FerrisWheel ferrisWheel;

    private readonly List<RoundWeGoTottle> attachedTottles = [];

    protected override void Start()
    {
        SubscribeToAttachedCollection();
        SubscribeToMomentum();
    }

    protected override void Update()
    {
        foreach (var tottle in attachedTottles) tottle.Shake(ferrisWheel.IsRotating);
    }

    public void SubscribeToAttachedCollection()
    {
        ferrisWheel.ReactiveAttached.ObserveAdd().Subscribe(item =>
        {
            if (item is not RoundWeGoTottle tottle) return;
            attachedTottles.Add(tottle);
            Sounds.Play(SFX.emb_brick_click, tottle);
        }).AddTo(this).AddTo(ferrisWheel);
        ferrisWheel.ReactiveAttached.ObserveRemove().Subscribe(item => attachedTottles.RemoveAll(tottle => tottle == item)).AddTo(this).AddTo(ferrisWheel);
    }

    /// <summary>
    /// Momentum changes with each step of a free ride, so only idle riders are asked; the others
    /// finish what they are doing.
    /// </summary>
    public void SubscribeToMomentum() => ferrisWheel.ReactiveMomentum.Where(momentum => MathF.Abs(momentum) >= fun).Subscribe(momentum =>
    {
        foreach (var tottle in attachedTottles)
            if (tottle.IsIdle) TottleReacts(tottle, momentum);
    }).AddTo(this);

    /// <summary>
    /// A first tap gives a momentum of 90 either way: dizzying until it has sunk to 85, then
    /// laughter or cheers, evenly drawn, down to 50.
    /// </summary>
    public bool TottleReacts(RoundWeGoTottle tottle, float momentum)
    {
        if (MathF.Abs(momentum) <= tooMuch) return Dice.Value <= .5f ? tottle.Laugh() : tottle.Cheer();
        tottle.IncreaseDizziness();
        return false;
    }
}
