/*
 * Punches the pivot .6 along z with a sound; when the returned tween completes,
 * BuildASupermarketOpening takes taps again.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>The drawer slides out and shut again.</summary>
public class BuildASupermarketDrawer : BuildASupermarketOpening
{
    private static readonly Vector3 way = new(0, 0, .6f);

    protected override Tween Open()
    {
        Sounds.Play(SFX.sho_brick_drawer_open, Transform);
        return pivot.PunchPosition(way, SECONDS, vibrato: 1, ELASTICITY);
    }
}
