namespace Mabbo.CampingAdventure;

/// <summary>Creeps through the camp, and says so whenever it sets out.</summary>
public class CozyCampfireSnailIncidental : IncidentalSnail
{
    public static readonly new Template<CozyCampfireSnailIncidental> Template = new("Snail", Furnish);

    public string spawnSound = SFX.cmp_incidentals_snail_ontap;

    protected override void PlaySound(string soundGroup) => base.PlaySound(spawnSound);
}

/// <summary>Trots out of a bush to the other side of the picture.</summary>
public class CozyCampfireLadyBirdIncidental : AbstractTappableIncidental
{
    public static readonly Template<CozyCampfireLadyBirdIncidental> Template = new("Ladybird", LadybirdBody.Furnish);

    public string spawnSound = SFX.cmp_incidentals_ladybug_spawn;

    private Vector3 basePosition;
    private bool isMoving;

    protected override void Awake()
    {
        base.Awake();
        basePosition = Transform.Position;
        Transform.Active = false;
    }

    // Hidden on its way, it is free for the next time.
    protected override void OnDisable() => isMoving = false;

    public override void Enter()
    {
        if (isMoving) return;
        (Transform.Active, Transform.Position, mainCamera) = (true, basePosition, Camera.Main);
        PlaySound(spawnSound);
        isFacingLeft = IsOnRightSideOfScreen();
        billboard.LocalScale = new(isFacingLeft ? -1 : 1, 1, 1);
        isMoving = true;
        LeavePicture(secondsPerStud: 1);
    }

    protected override void AnimationFinished()
    {
        Transform.Active = false;
        base.AnimationFinished();
    }

    protected override void PlaySound(string soundGroup) => Sounds.Play(spawnSound, Transform);
}

/// <summary>Somebody lives behind it, and comes out at a tap.</summary>
public class CozyCampfireOnTapRevealIncidental : AbstractTappable
{
    public AbstractTappableIncidental incidental;

    protected override void HandleTap() => incidental.Enter();
}
