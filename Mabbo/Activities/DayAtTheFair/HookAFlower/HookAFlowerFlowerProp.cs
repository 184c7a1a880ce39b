using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>A water lily of one colour. On a tower it spins when it is right, and shakes its head and swims back when it is not.</summary>
public class HookAFlowerFlowerProp : HookAFlowerFishingItem, ISequenceItem
{
    private const float rotationDuration = 2.4f, rotationMultiplier = -680, rotationAngle = 33;
    private const float wobbleTime = .33f, growTime = .5f, jumpHeight = 2, jumpTime = .5f;

    public SequenceItemID id;
    /// <summary>The blossom, which spins and shakes its head.</summary>
    public Transform spinGroup;
    public ParticleSystem disappearParticleSystem;

    public SequenceItemID ID => id;

    /// <summary>On a tower it twirls, and the tower has been tapped, too.</summary>
    protected override void HandleTap()
    {
        if (AttachPoint is null or HookAFlowerWaterAttachPoint) return;
        Spin(playAudio: true);
        if (InParents<FlowerTower>() is { } tower) tower.ForceTap();
    }

    public void Spin(bool playAudio)
    {
        if (playAudio) Sounds.Play(SFX.rem_flower_spin, Transform);
        Tween.CompleteAll(spinGroup);
        spinGroup.SpinBy(new(0, rotationMultiplier, 0), rotationDuration, Ease.OutQuad).While(() => Transform.IsActive);
    }

    /// <summary>Let go anywhere on the child's tower, it is meant for the next place there.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        if (!IsAttached && attachPoints.Find(place => place.IsAvailable) is { } next && next.InParents<FlowerTower>() is { } tower
            && finger.IsOver(tower.InChildren<Renderer>()!.Bounds)) AttachToPoint(next);
    }

    public void Wobble()
    {
        if (IsDragging) return;
        IsTouchable = false;
        var turn = spinGroup.LocalEulerAngles;
        spinGroup.PunchRotation(new(turn.X, turn.Y, rotationAngle), wobbleTime, vibrato: 5, elasticity: .5f).OnComplete(ReleaseAndEnableTouchInput);
    }

    /// <summary>Shows it; until it can be reached it is not touched.</summary>
    public void Reveal(bool animate, bool playAudio)
    {
        spinGroup.Active = Transform.Active = true;
        Transform.LocalScale = Vector3.One;
        if (animate)
        {
            Sounds.Play(SFX.emb_item_spawn, Transform);
            Transform.LocalScale = Vector3.Zero;
            this.ScaleTo(1, growTime, Ease.OutBack);
            Spin(playAudio);
        }
        IsTouchable = false;
    }

    public void Hide()
    {
        Detach();
        StopFloatingAnimation();
        spinGroup.Active = IsTouchable = false;
        disappearParticleSystem.Play();
    }

    /// <summary>From the hook to its place on the child's tower.</summary>
    public void FlickToTower()
    {
        var place = attachPoints.Find(point => point.IsAvailable);
        if (place == null)
        {
            ReleaseAndEnableTouchInput();
            return;
        }
        IsTouchable = false;
        this.RotateTo(place.Transform.Rotation, jumpTime);
        this.JumpTo(place.Transform.Position, jumpHeight, count: 1, jumpTime).OnComplete(() =>
        {
            if (place.IsAvailable) AttachToPoint(place);
            else ReleaseAndEnableTouchInput();
        });
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is HookAFlowerUserSequenceAttachPoints) Sounds.Play(SFX.emb_brick_click, Transform);
    }

    public void DisableTouchInput()
    {
        CancelDrag();
        IsTouchable = false;
    }

    public void ReleaseAndEnableTouchInput()
    {
        Release();
        IsTouchable = IsDraggable = true;
    }
}
