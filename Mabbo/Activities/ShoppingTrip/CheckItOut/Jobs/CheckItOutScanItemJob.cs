/*
 * Fills in the middle of RepositionPropJob's walk: once the prop is taken and before it is carried
 * to its final point, the character goes to scannerPoint and waits there for 1.25 seconds.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Holds it before the scanner on the way.</summary>
public class CheckItOutScanItemJob : RepositionPropJob
{
    private const float stoppingDistance = .15f, scanTime = 1.25f;

    public Transform scannerPoint;

    protected override IEnumerable<object> OnTheWay(MabboTottle character)
    {
        yield return character.SeekWithBuilder(scannerPoint).SetStoppingDistance(stoppingDistance);
        yield return Wait.Seconds(scanTime);
    }
}
