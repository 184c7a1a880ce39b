namespace Mabbo.CampingAdventure;

// What the river does to a canoe: rapids shake it, logs spin it, and a floating camera is fished out.
public partial class LazyRiverCanoe
{
    private const float steeringTime = .5f, evadingTime = 1;
    private const float halfTurnTime = .33f, calm = .5f;

    private readonly List<BaseLazyRiverObstacle> upcomingObstacles = [];
    private bool isWiggling, isSpinning;
    private Routine? leavingRapids;
    private Tween? drift;

    /// <summary>From a bump until its shake is over.</summary>
    public bool IsShaking { get; private set; }
    public bool IsWiggling => isWiggling;
    public bool IsSpinning => isSpinning;

    /// <summary>What has been taken off the river meanwhile is nothing to steer round.</summary>
    public IReadOnlyList<BaseLazyRiverObstacle> UpcomingObstacles
    {
        get
        {
            upcomingObstacles.RemoveAll(obstacle => !obstacle.Exists());
            return upcomingObstacles;
        }
    }

    /// <summary>Steers round the nearest thing ahead.</summary>
    public void TryAvoidObstacles()
    {
        if (UpcomingObstacles.MinBy(obstacle => Vector3.Distance(obstacle.AvoidancePoint, Transform.Position)) is not { } nearest) return;
        DriftTo(Transform.Position with { Z = WayPast(nearest) }, steeringTime, () =>
        {
            foreach (var passenger in Passengers.ToArray()) passenger.Celebrate();
        });
    }

    /// <summary>How deep in the picture it gets past. Where the other canoe leaves no room behind the obstacle, it passes before it.</summary>
    private float WayPast(BaseLazyRiverObstacle obstacle)
    {
        float way = obstacle.AvoidancePoint.Z;
        return canoeBehind.Exists() && way > DragBounds.Most.Z - leastGap ? 2 * obstacle.Transform.Position.Z - way : way;
    }

    /// <summary>It drifts until a finger takes it or something sends it another way.</summary>
    public void DriftTo(Vector3 targetPosition, float duration, Action? doOnComplete = null)
    {
        drift?.Kill();
        drift = this.MoveTo(Within(targetPosition), duration, Ease.OutExpo).While(() => !IsDragging);
        if (doOnComplete != null) drift.OnKill(doOnComplete);
    }

    public void ToggleWiggle(bool shouldWiggle)
    {
        if (shouldWiggle == isWiggling) return;
        isWiggling = shouldWiggle;
        if (!shouldWiggle)
        {
            Sounds.Stop(SFX.cmp_canoe_rapid_bumps, Transform);
            splashLoopParticles.Stop();
            Tween.KillAll(shakeGroup);
            (shakeGroup.LocalPosition, shakeGroup.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        Sounds.Play(SFX.cmp_canoe_rapid_bumps, Transform);
        foreach (var passenger in Passengers.OfType<LazyRiverTottle>().ToArray())
        {
            if (passenger.FamilyMember == FamilyMemberEnum.Mummy) this.Say(VO.rem_mummyhobbin_catchphrase_ohdear);
            else if (passenger.FamilyMember == FamilyMemberEnum.Tobble) Sounds.Play(VO.emb_tobble_shivering, passenger);
            CelebrateOnAndOn(passenger);
        }
        splashLoopParticles.Play();
        shakeGroup.PunchPosition(Vector3.UnitY * .12f, seconds: .25f, vibrato: 2).Loops(-1);
        shakeGroup.PunchRotation(new(0, 0, 10), seconds: .33f, vibrato: 1).Loops(-1);
    }

    /// <summary>So many half turns, there and on, twice as many as loops.</summary>
    public void Spin(float duration, int loops)
    {
        if (isSpinning) return;
        isSpinning = true;
        OnSpin?.Invoke(this);
        Sounds.Play(SFX.cmp_canoe_spin, Transform);
        spinGroup.SpinBy(new(0, 360 * loops, 0), duration * loops * 2, Ease.Linear).OnKill(() =>
        {
            isSpinning = false;
            spinGroup.LocalRotation = Quaternion.Identity;
        });
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        if (other.InParents<LazyRiverRapidsObstacle>() != null)
        {
            StopRoutine(ref leavingRapids);
            ToggleWiggle(true);
        }
        else if (other.InParents<LazyRiverVodoRiderProp>() is { IsAttached: false, IsOwned: false, IsDragging: false } camera)
        {
            camera.IsOwned = true;
            if (AnyPassenger is { } passenger)
                passenger.WhenIdle(() => TakeCamera(passenger, camera), doAlways: () => camera.IsOwned = camera.IsAttached || camera.IsHopping);
            else camera.PickUp(frontPropPoint);
        }
    }

    protected override void HandleTriggerExit(Collider other)
    {
        // At their edge it goes in and out many times a second.
        if (other.InParents<LazyRiverRapidsObstacle>() != null) StartRoutine(ref leavingRapids, Utils.DoAfter(calm, () => ToggleWiggle(false)));
    }

    protected override void HandleContactEnter(Contact contact)
    {
        var obstacle = contact.Other.InParents<BaseLazyRiverObstacle>();
        if (obstacle == null && contact.Other.InParents<LazyRiverCanoe>() == null) return;
        OnCollision?.Invoke(this, contact);
        Sounds.Play(SFX.cmp_canoe_bump, Transform);
        IsShaking = true;
        if (obstacle == null) Shake(degrees: 10, seconds: .1f);
        else
        {
            if (IsDragging) CancelDrag();
            splashParticles.Play();
            Shake(degrees: 25, seconds: .25f);
            obstacle.Shake();
            DriftTo(Transform.Position with { Z = WayPast(obstacle) }, evadingTime);
            if (obstacle is not LazyRiverRapidRockObstacle) Spin(halfTurnTime, loops: 2);
        }
        if (splashImpactParticles.IsPlaying) return;
        splashImpactParticles.Transform.Position = contact.Point;
        splashImpactParticles.Play();
    }

    /// <summary>A hand or the other canoe may have pushed it back: it evades until nothing is in its way.</summary>
    protected override void HandleContactStay(Contact contact)
    {
        if (IsDragging || drift is { IsPlaying: true } || contact.Other.InParents<BaseLazyRiverObstacle>() is not { } obstacle) return;
        DriftTo(Transform.Position with { Z = WayPast(obstacle) }, evadingTime);
    }

    private void Shake(float degrees, float seconds) => group.ShakeRotation(new(degrees), seconds, vibrato: 3).OnKill(() => IsShaking = false);

    private void CelebrateOnAndOn(MabboTottle passenger) => passenger.WhenIdle(() =>
    {
        // Whose hands are full only nods, and need not do so all the time.
        float pause = passenger.IsHoldingProp ? Dice.Range(2, 4f) : 0;
        if (isWiggling) passenger.Celebrate(doOnComplete: () => StartRoutine(Utils.DoAfter(pause, () => CelebrateOnAndOn(passenger))));
    });

    private void HandleObstacleSeen(Collider other)
    {
        if (other.InParents<BaseLazyRiverObstacle>() is { } obstacle && !upcomingObstacles.Contains(obstacle)) upcomingObstacles.Add(obstacle);
    }

    private void HandleObstaclePassed(Collider other)
    {
        if (other.InParents<BaseLazyRiverObstacle>() is { } obstacle) upcomingObstacles.Remove(obstacle);
    }
}
