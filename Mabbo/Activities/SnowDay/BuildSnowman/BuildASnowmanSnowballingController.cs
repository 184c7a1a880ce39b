/*
 * Lends out snowballs from a pool that grows when it is empty. A figure that scoops asks
 * GetSnowball itself; a tap on the pile gives a ball to a figure here, and it comes back by
 * ReturnSnowball when its flight ends.
 */
namespace Mabbo.SnowDay;

/// <summary>Keeps the snowballs of the garden, and hands them out from the pile.</summary>
public class BuildASnowmanSnowballingController : Component
{
    private const float heightAbovePile = 1;

    public ITemplate<BuildASnowmanSnowball> snowballTemplate;
    public BuildASnowmanSnowpile snowpile;
    /// <summary>Whoever comes first gets the first one.</summary>
    public List<BuildASnowmanSnowballThrower> throwers = [];

    /// <summary>
    /// Only balls that nobody uses: GetSnowball takes them out.
    /// </summary>
    private readonly List<BuildASnowmanSnowball> snowballPool = [];

    protected override void Start() => snowpile.OnTap += HandleSnowpileTap;

    public BuildASnowmanSnowball GetSnowball()
    {
        if (snowballPool.Count == 0) return Scene.Create(snowballTemplate, at: Transform.Position, under: Transform);
        var snowball = snowballPool[0];
        snowballPool.RemoveAt(0);
        return snowball;
    }

    public void ReturnSnowball(BuildASnowmanSnowball snowball) => snowballPool.Add(snowball);

    private void HandleSnowpileTap(ITouchable touchable)
    {
        if (touchable is not BuildASnowmanSnowpile pile) return;
        // Only the first figure without a ball is considered. If there is none, or its hand is
        // taken, the pile just wobbles.
        var thrower = throwers.Find(thrower => !thrower.IsHoldingSnowball);
        if (thrower is not { SnowballAttachPoint.IsAvailable: true })
        {
            pile.Prompt();
            return;
        }
        var snowball = GetSnowball();
        // Reserves the hand before the jump, which takes half a second.
        thrower.AssignSnowball(snowball);
        Sounds.Play(SFX.emb_item_transition, pile);
        snowball.JumpIntoHand(pile.Transform.Position.Add(y: heightAbovePile), thrower.SnowballAttachPoint);
    }
}
