/*
 * Plays the door's sounds and sends whoever stands in the doorway out when it opens. Execute only
 * makes the opening heard; the decorator on the same thing turns the hinge, and its OnOpen and
 * OnClosed drive the rest. Closing starts a wait that can open the door again, which leads to the
 * same jump.
 */
using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>One hears the door, and whoever stands behind it hops out as it opens. Shut in, he soon opens it himself.</summary>
public class BuildAGreenhouseDoorTapStrategy : AbstractTappingStrategy
{
    private const float jumpTime = .4f, jumpLength = 2, hiding = 4;

    public BuildAGreenhouseDoorTottleAttachPoint doorAttachPoint;
    public string openDoorSfx = SFX.emb_door_open, closedDoorSfx = SFX.emb_door_close;

    private RotateOpenClosedTapDecorator doorTapDecorator;
    private Routine? hideAndSeek;

    public bool IsOpen => doorTapDecorator.IsOpen;

    protected override void Awake()
    {
        doorTapDecorator = Get<RotateOpenClosedTapDecorator>()!;
        doorTapDecorator.OnClosed += HandleDoorClosed;
        doorTapDecorator.OnOpen += HandleDoorOpened;
    }

    /// <summary>The hinge turns right after this.</summary>
    public override void Execute()
    {
        // IsOpen still tells the state before the turn. The closing sound waits for OnClosed.
        if (!IsOpen) Sounds.Play(openDoorSfx, Transform);
    }

    private void HandleDoorClosed()
    {
        Sounds.Play(closedDoorSfx, Transform);
        StartRoutine(ref hideAndSeek, ComeOut());
    }

    private IEnumerator ComeOut()
    {
        yield return Wait.Seconds(hiding);
        yield return Wait.Until(() => this.IsShown);
        // Things may have changed during the wait, so both are checked again. Going through the
        // touchable turns the hinge too; Execute here would only sound.
        if (!IsOpen && doorAttachPoint.Attached != null) doorAttachPoint.doorStrategyTouchable.GetTopTapStrategy().Execute();
    }

    private void HandleDoorOpened()
    {
        if (doorAttachPoint.Attached is not BrickBuildingTottle somebody) return;
        var (target, height) = GetJumpTargetAndHeight(somebody);
        // He leaves the doorway only if the jump is accepted, and that Detach taps the door again
        // after .2 seconds.
        if (somebody.JumpTo(target, jumpTime, Utils.JumpCurve, height, doAlways: target.Destroy)) somebody.Detach();
        else target.Destroy();
    }

    /// <summary>On the lawn before the house.</summary>
    protected virtual (Transform Target, float Height) GetJumpTargetAndHeight(BrickBuildingTottle somebody) =>
        (Scene.Create($"{somebody.Name} Jump Target", somebody.Transform.Position with { Y = somebody.GroundLevel } + jumpLength * somebody.Transform.Forward),
            1);
}
