/*
 * Punches the pivot by -90 degrees about x, and BuildASupermarketOpening ignores taps until that
 * tween completes.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>The freezer's door swings up and falls shut again.</summary>
public class BuildASupermarketFreeze : BuildASupermarketOpening
{
    private const float closeDelay = .5f;
    private static readonly Vector3 turn = new(-90, 0, 0);

    protected override Tween Open()
    {
        Sounds.Play(SFX.emb_door_open, Transform);
        // At .5 of the .7 seconds, so the shutting is heard just before the swing ends.
        Tweens.After(closeDelay, () => Sounds.Play(SFX.emb_door_close, Transform), this);
        return pivot.PunchRotation(turn, SECONDS, vibrato: 1, ELASTICITY);
    }
}
