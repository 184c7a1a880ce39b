using Mabbo.Input;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Picks it up and takes it to his own place: on the lawn he would stand before his family, and before what is still looked for.</summary>
public class TakeHomeInteraction : BaseHoldableInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        base.PerformInteraction(tappedObject, tottle);
        if (tottle.Tottle is TimeToGoTottle figure) figure.WhenIdle(figure.TakeHome);
    }
}
