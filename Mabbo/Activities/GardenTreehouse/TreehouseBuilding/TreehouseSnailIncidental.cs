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

    private Tween? snailTween;
    private Vector3 endPosition;

    public override string OnTapSound => SFX.gth_snail_on_tap;

    public override void Enter()
    {
        (screenOffset, mainCamera) = (.8f, Camera.Main);
        isFacingLeft = IsOnRightSideOfScreen();
        endPosition = isFacingLeft
            ? Utils.ScreenLeftPosition(mainCamera, Transform).Add(x: -screenOffset)
            : Utils.ScreenRightPosition(mainCamera, Transform).Add(x: screenOffset);
        billboard.LocalScale = new(isFacingLeft ? -1 : 1, 1, 1);
        MoveSnailAction();
    }

    protected override void HandleTap()
    {
        IsTouchable = false;
        base.HandleTap();
        snailTween?.Kill();
        Tweens.After(fright, MoveSnailAction, this);
    }

    protected override void PlaySound(string soundGroup) => Sounds.Play(soundGroup, Transform);

    private void MoveSnailAction()
    {
        IsTouchable = true;
        PlaySound(spawnSound);
        snailTween = this.MoveTo(Axis.X, endPosition.X, Vector3.Distance(Transform.Position, endPosition) * speed, Ease.Linear).OnComplete(AnimationFinished);
    }
}
