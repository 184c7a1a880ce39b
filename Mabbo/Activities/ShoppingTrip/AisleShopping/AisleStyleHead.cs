namespace Mabbo.ShoppingTrip;

/// <summary>On the way along the shelves it looks to the viewer's side, so that its face is seen.</summary>
public class AisleStyleHead : TottleHead
{
    private const float sideways = .5f;
    private const int glancesPerLook = 3;

    protected override IEnumerator Glance()
    {
        smoothing = lookAroundSmoothing;
        while (true)
        {
            bool isOnItsWay = Transform.Forward.X > sideways;
            if (Dice.Range(0, glancesPerLook) == 0) LookAtCamera();
            else GlanceTo(Dice.Range(isOnItsWay ? 0 : -maxLookAngles.Y, maxLookAngles.Y), Dice.Range(-maxLookAngles.X, maxLookAngles.X));
            yield return WaitForGlance();
        }
    }
}
