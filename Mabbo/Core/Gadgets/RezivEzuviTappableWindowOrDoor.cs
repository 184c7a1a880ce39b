/*
 * Makes a MabboTottle at the attach point react whenever the window or door opens: it waves at
 * dice values up to .85 and cheers above that.
 */
namespace Mabbo.Gadgets;

/// <summary>Somebody sits behind it and greets the child when it opens.</summary>
public class RezivEzuviTappableWindowOrDoor : TappableWindowOrDoor
{
    private const float waveChance = .85f;

    public AttachPoint attachPoint;

    protected override void Start() => OnOpen += HandleOnOpen;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnOpen -= HandleOnOpen;
    }

    private void HandleOnOpen(TappableWindowOrDoor window)
    {
        // An empty attach point, or one that holds something else, ends it here without a
        // greeting.
        if (attachPoint.Attached is not MabboTottle somebody) return;
        if (Dice.Value <= waveChance) somebody.WaveAt();
        else somebody.Cheer();
    }
}
