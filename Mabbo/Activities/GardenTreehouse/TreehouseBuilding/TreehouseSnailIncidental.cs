using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>Creeps from the bush to the other side of the picture. A finger makes it hide for a moment.</summary>
public class TreehouseSnailIncidental : AbstractTappableIncidental
{
    public static readonly Template<TreehouseSnailIncidental> Template = new("Snail", IncidentalSnail.Furnish);

    /// <summary>Seconds for each stud.</summary>
    private const float speed = 5;
    private const float fright = 2;

    public string spawnSound = SFX.gth_snail_spawn;

    public override string OnTapSound => SFX.gth_snail_on_tap;

    public override void Enter()
    {
        mainCamera = Camera.Main;
        isFacingLeft = IsOnRightSideOfScreen();
        billboard.LocalScale = new(isFacingLeft ? -1 : 1, 1, 1);
        MoveSnailAction();
    }

    protected override void HandleTap()
    {
        IsTouchable = false;
        base.HandleTap();
        wayOut?.Kill();
        Tweens.After(fright, MoveSnailAction, this);
    }

    protected override void PlaySound(string soundGroup) => Sounds.Play(soundGroup, Transform);

    private void MoveSnailAction()
    {
        IsTouchable = true;
        PlaySound(spawnSound);
        LeavePicture(speed);
    }
}
