namespace Mabbo.DayAtTheFair;

/// <summary>A smoothie to go. On the wheel it spills a little; empty, it goes back to the stand; thrown away or behind a button, it falls from the sky.</summary>
public partial class RoundWeGoSplashyDrink : BaseProp, IRespawnable
{
    private const float respawnOffset = 1, wayHome = .9f, overHeads = 3.4f, hop = 5, splash = .35f;
    private const float belowHand = .7f, handHeight = 2.4f;
    private const float onGround = .2f, onTop = .7f, besideFeet = 1.4f;
    private static readonly Vector3 hopAside = new(2.4f, 3.5f, 0);

    public ParticleSystem splashEffect, spawnParticleSystem, fillingUpParticleSystem;
    /// <summary>Where it comes back. Only its height and depth count as long as there is a picture to fall into.</summary>
    public Vector3 safeRespawnPosition = new(50, 3.5f, -3);

    private Drink consumableDrink = null!;
    private Body rBody = null!;
    private Physics physics = null!;
    private Collider drinkCollider = null!;
    private Transform counter = null!;

    /// <summary>It waits inside the stand.</summary>
    public bool ReadyToSpawn { get; private set; } = true;

    public bool IsLyingAbout => !ReadyToSpawn && !IsAttached && !IsDragging;

    public event Action? OnDrinkReadyToSpawn;

    protected override void Awake()
    {
        base.Awake();
        consumableDrink = Get<Drink>()!;
        rBody = Get<Body>()!;
        physics = Get<Physics>()!;
        drinkCollider = Get<Collider>()!;
        consumableDrink.OnConsumed += HandleDrinkConsumed;
        Get<UIBlockingProp>()!.OnBlocked += _ => Respawn();
        physics.OnCollide += HandleCollide;
    }

    /// <summary>In the grass it hops, and splashes a little.</summary>
    protected override void HandleTap()
    {
        if (!IsLyingAbout) return;
        Sounds.Play(SFX.emb_water_splash_small, this);
        rBody.Velocity = hop * Vector3.UnitY;
        ActivateSplash();
        StartRoutine(Utils.DoAfter(splash, () =>
        {
            if (!IsAttached) DeactivateSplash();
        }));
    }

    /// <summary>On another cup it would be a tower, and right before one in somebody's hand it would seem to carry that: it hops on.</summary>
    private void HandleCollide(Contact contact)
    {
        if (!IsLyingAbout) return;
        if (Transform.Position.Y < onGround && contact.Other.InParents<TottleManners>() is { IsWalking: true } passer) StartRoutine(LetPass(passer));
        // Never out of the picture, from where it would fall onto the same place again.
        if (IsOn(contact.Other.InParents<RoundWeGoSplashyDrink>()) || IsBeforeCupInHand)
            rBody.Velocity = hopAside with { X = Transform.Position.X < Camera.Main.Transform.Position.X ? hopAside.X : -hopAside.X };
    }

    private bool IsOn(RoundWeGoSplashyDrink? other) => other != null && Transform.Position.Y - other.Transform.Position.Y > onTop;

    private bool IsBeforeCupInHand => AttachPoints.Any(hand => hand.Attached is RoundWeGoSplashyDrink && hand.Transform.Position.Y < handHeight
        && MathF.Abs(hand.Transform.Position.X - Transform.Position.X) < belowHand);

    /// <summary>Nobody pushes a full glass along with his feet: it stands firm until he is past.</summary>
    private IEnumerator LetPass(TottleManners passer)
    {
        rBody.IsKinematic = true;
        yield return Wait.While(() => IsLyingAbout && passer.IsWalking && (passer.Transform.Position - Transform.Position).XZ().Length() < besideFeet);
        if (IsLyingAbout) rBody.IsKinematic = false;
    }

    public void SpawnInSmoothieMachine(AttachPoint point)
    {
        ReadyToSpawn = false;
        counter = point.Transform;
        Transform.Active = true;
        // Somebody may have left it half full.
        consumableDrink.NumDrinksTaken = 0;
        vessel.Empty();
        vessel.Fill(consumableDrink.color1, consumableDrink.color2);
        AttachToPoint(point);
        spawnParticleSystem.Play();
        fillingUpParticleSystem.Play();
        IsTouchable = true;
        (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Back into the stand.</summary>
    public void ResetCup()
    {
        ReadyToSpawn = true;
        Transform.Active = false;
        OnDrinkReadyToSpawn?.Invoke();
    }

    /// <summary>Hops over everybody's head back to the stand, unless somebody wants it after all.</summary>
    public void GoHome() =>
        new Sequence(this).Append(this.JumpTo(counter.Position, overHeads, count: 1, wayHome)).Join(this.RotateTo(counter.EulerAngles, wayHome))
            .While(() => IsLyingAbout).OnComplete(ResetCup);

    public void ActivateSplash() => splashEffect.Play();
    public void DeactivateSplash() => splashEffect.Stop();

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        physics.ResetPhysics();
        rBody.IsKinematic = true;
        if (point is PropHoldPoint) drinkCollider.IsTrigger = true;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        DeactivateSplash();
        if (IsAttached) return;
        rBody.IsKinematic = IsDragging;
        drinkCollider.IsTrigger = false;
    }

    public void Respawn()
    {
        if (IsAttached || IsDragging) return;
        physics.ResetPhysics();
        Transform.Position = GetSpawnPosition();
        this.PunchScale(new(.2f), seconds: .3f, vibrato: 1, elasticity: .1f).OnKill(() => Transform.LocalScale = Vector3.One);
    }

    /// <summary>Above, well inside the picture. What has flown out comes back on the same side.</summary>
    public Vector3 GetSpawnPosition()
    {
        if (!Camera.Main.Exists()) return safeRespawnPosition;
        float left = Utils.ScreenLeftPosition(Camera.Main, Transform).X + respawnOffset,
            right = Utils.ScreenRightPosition(Camera.Main, Transform).X - respawnOffset;
        float here = Transform.Position.X, wanted = here > left && here < right ? Dice.Range(left, right) : Math.Clamp(here, left, right);
        return safeRespawnPosition with { X = wanted };
    }

    /// <summary>Nobody can catch the empty cup.</summary>
    private void HandleDrinkConsumed(Transform drink)
    {
        IsTouchable = false;
        GoHome();
    }
}
