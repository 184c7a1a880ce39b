namespace Mabbo.GetReadyForTheDay;

/// <summary>Blows soap onto one hand: first a line of large bubbles, then many small ones that pop up here and there.</summary>
public class BathroomDispenseSoap : InterfacePart
{
    private const float firstAside = .1f, betweenBubbles = .4f, betweenRandomBubbles = .2f;

    /// <summary>The line lands here; the bubbles go where the hand goes.</summary>
    public Transform dispensedDestinationTransform;
    public Transform randomSoapDestinationTransform;
    /// <summary>The nozzle of the pump.</summary>
    public Transform startingTransform;
    public ITemplate<BathroomBubble> bubbleTemplate;
    public ITemplate<BathroomRandomBubble> randomBubbleTemplate;
    public List<Model> soapSpriteList = [];
    public int dispendBubblesMaxCount = 4, randomBubblesMaxCount = 8;

    /// <summary>All bubbles have to go: at once if true.</summary>
    public event Action<bool>? HideBubbleRequest;

    protected override void OnDisable() => HideSoap(stopImmediately: true);

    public void StartDispensingSoap(float delayBeforeDispensing) => StartRoutine(DispenseRoutine(delayBeforeDispensing));

    public void HideSoap(bool stopImmediately) => HideBubbleRequest?.Invoke(stopImmediately);

    private IEnumerator DispenseRoutine(float delayBeforeDispensing)
    {
        if (delayBeforeDispensing > 0) yield return Wait.Seconds(delayBeforeDispensing);
        float aside = firstAside;
        for (int i = 0; i < dispendBubblesMaxCount; i++, aside *= 2)
        {
            var bubble = Create(bubbleTemplate, under: dispensedDestinationTransform);
            bubble.SubscribeToStop(this);
            bubble.Dispense(startingTransform.Position, soapSpriteList.RandomElement()!, new(aside, Dice.Range(-1f, 1f)));
            yield return Wait.Seconds(betweenBubbles);
        }
        yield return RandomBubbleSpawn();
    }

    private IEnumerator RandomBubbleSpawn()
    {
        for (int i = 0; i < randomBubblesMaxCount; i++)
        {
            var bubble = Create(randomBubbleTemplate, under: randomSoapDestinationTransform);
            bubble.SubscribeToStop(this);
            bubble.Dispense(soapSpriteList.RandomElement()!);
            yield return Wait.Seconds(betweenRandomBubbles);
        }
    }
}
