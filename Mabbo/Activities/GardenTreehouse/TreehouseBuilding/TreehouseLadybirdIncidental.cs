using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>Trots from the bush to the other side of the picture, and rolls over when it is tapped.</summary>
public class TreehouseLadybirdIncidental : AbstractTappableIncidental
{
    public static readonly Template<TreehouseLadybirdIncidental> Template = new("Ladybird", LadybirdBody.Furnish);

    public string spawnSound = SFX.gth_ladybug_spawn;

    public override string OnTapSound => SFX.gth_ladybug_on_tap;

    public override void Enter()
    {
        mainCamera = Camera.Main;
        isFacingLeft = IsOnRightSideOfScreen();
        billboard.LocalScale = new(isFacingLeft ? -1 : 1, 1, 1);
        PlaySound(spawnSound);
        LeavePicture(secondsPerStud: 1);
    }

    protected override void PlaySound(string soundGroup) => Sounds.Play(soundGroup, Transform);
}
