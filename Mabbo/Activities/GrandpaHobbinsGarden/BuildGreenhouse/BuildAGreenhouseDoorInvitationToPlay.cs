using Mabbo.Touchables.Decorators;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>At first the fork is behind the door: that opens, the fork hops out, and it closes again.</summary>
public class BuildAGreenhouseDoorInvitationToPlay : Component
{
    private const float closeDelay = .2f;
    private static readonly Vector3 lying = new(-75, 145, 90);

    /// <summary>Where it lies from then on.</summary>
    public Transform pitchforkOrigin;
    public DiggingProp pitchforkProp;

    private RotateOpenClosedTapDecorator? doorTapDecorator;

    protected override bool MovesItsThing => false;

    public void InviteToPlay()
    {
        doorTapDecorator = Get<RotateOpenClosedTapDecorator>()!;
        doorTapDecorator.OnOpen += ActivatePitchfork;
        doorTapDecorator.Execute();
    }

    private void ActivatePitchfork()
    {
        pitchforkProp.SetOrigin(pitchforkOrigin.Position, lying);
        pitchforkProp.Release();
        doorTapDecorator!.OnOpen -= ActivatePitchfork;
        Tweens.After(closeDelay, doorTapDecorator.Execute, this);
    }
}
