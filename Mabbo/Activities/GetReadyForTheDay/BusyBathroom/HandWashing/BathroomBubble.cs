/*
 * Moves foam bubbles by tweens, all held in bubbleSequence so that they can be killed. A
 * BathroomBubble flies from its start to a place on the hand, breathes there, and shrinks or
 * vanishes when its dispenser asks. BathroomRandomBubble shares the image, duration and tween, but
 * repeats its own cycle of growing and shrinking at random places.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A dollop of foam that flies onto a hand and breathes there.</summary>
public class BathroomBubble : Component
{
    /// <summary>Distances on a hand are told in parts of it; so many units of the sheet are one.</summary>
    protected const float hand = 120;
    private const float breathSeconds = 1.5f, breath = .2f, shrinkSeconds = 1.5f;

    public MeshRenderer soapImage;
    public float duration = 2;

    protected Tween? bubbleSequence;
    private BathroomDispenseSoap? dispenser;

    protected override void OnDisable() => bubbleSequence?.Kill();

    /// <summary>
    /// Otherwise the dispenser would go on calling a bubble that is gone.
    /// </summary>
    protected override void OnDestroy() => dispenser?.HideBubbleRequest -= StopBubble;

    /// <param name="destinationPosition">From the place it hangs on.</param>
    public void Dispense(Vector3 startingPosition, Model soapSprite, Vector2 destinationPosition)
    {
        // The start is a world position, while the flight below ends at a local one, measured from
        // the parent.
        Transform.Position = startingPosition;
        soapImage.Mesh = soapSprite.Mesh;
        Transform.LocalScale = new(.3f);
        // Growth and flight share the same duration and end together. A destination of .5 lies 60
        // units from the middle.
        bubbleSequence = new Sequence(this)
            .Append(this.ScaleTo(Dice.Range(1.6f, 1.8f), duration, Ease.Linear))
            .Join(this.LocalMoveTo(new(destinationPosition * hand, 0), duration, Ease.Linear))
            .OnComplete(IdleBubble);
    }

    /// <summary>
    /// Swells by .2 and back without end, so only a kill stops it.
    /// </summary>
    public void IdleBubble() =>
        bubbleSequence = this.ScaleTo(Transform.LocalScale + new Vector3(breath), breathSeconds, Ease.Linear).Loops(-1, Loop.ThereAndBack);

    public void SubscribeToStop(BathroomDispenseSoap bathroomDispenseSoap)
    {
        dispenser = bathroomDispenseSoap;
        dispenser.HideBubbleRequest += StopBubble;
    }

    public void StopBubble(bool stopImmediately)
    {
        // Breathing would otherwise go on changing the scale while the bubble shrinks.
        bubbleSequence?.Kill();
        if (stopImmediately) Transform.Destroy();
        else ScaleDownBubble(shrinkSeconds);
    }

    public void ScaleDownBubble(float scaleDownDuration) => this.ScaleTo(0, scaleDownDuration).OnComplete(Transform.Destroy);
}

/// <summary>A small one that pops up, shrinks away and pops up elsewhere.</summary>
public class BathroomRandomBubble : BathroomBubble
{
    private const float around = .5f;

    public void Dispense(Model soapSprite)
    {
        soapImage.Mesh = soapSprite.Mesh;
        StartRoutine(PopUpAgainAndAgain(Dice.Range(1f, 1.8f)));
    }

    private IEnumerator PopUpAgainAndAgain(float size)
    {
        while (true)
        {
            Transform.LocalPosition = GetRandomDestination();
            Transform.LocalScale = Vector3.Zero;
            // Half the duration up and half down, one second each by default; the loop moves the
            // bubble only when its scale is zero.
            yield return bubbleSequence = new Sequence(this).Append(this.ScaleTo(size, duration / 2)).Append(this.ScaleTo(0, duration / 2));
        }
    }

    /// <summary>
    /// Up to 60 units from the middle in both directions.
    /// </summary>
    private static Vector3 GetRandomDestination() => new(Dice.Range(-around, around) * hand, Dice.Range(-around, around) * hand, 0);
}
