namespace Mabbo.ShoppingTrip;

/// <summary>On the way along the shelves it often looks at the child.</summary>
public class AisleStyleHead : TottleHead
{
    private const int glancesPerLook = 3;

    protected override IEnumerator Glance()
    {
        smoothing = lookAroundSmoothing;
        while (true)
        {
            if (Dice.Range(0, glancesPerLook) == 0) LookAtCamera();
            else GlanceAbout();
            yield return WaitForGlance();
        }
    }
}
