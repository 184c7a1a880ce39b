/*
 * Sets up a meadow where three figures can take photos with a toy camera. Build places the family,
 * gives the camera their hands and joins it to a controller with four views: a fixed one, two
 * selfies and one that follows. Photographer is a figure with one more prop holder, the one for
 * this camera.
 */
namespace Mabbo.Scratch;

/// <summary>Tap the toy camera, or give it to somebody: photos pile up, and a swipe throws them off.</summary>
public sealed class PhotosExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Plants.Tree(), new(-7, 0, 4));
        set.Place(Plants.Sunflower(), new(6.5f, 0, 3), yaw: 180);
        // The order counts: the views below pick Zindle, Tobble and Mummy by index.
        Photographer[] family =
        [
            set.Figure<Photographer>(Hobbins.Zindle, new(-3.4f, 0, 0), yaw: 170),
            set.Figure<Photographer>(Hobbins.Tobble, new(3.4f, 0, 0), yaw: 190),
            set.Figure<Photographer>(Hobbins.Mummy, new(0, 0, 1.6f), yaw: 180),
        ];
        var camera = set.Place(VodoRiderCamera.Template, new(0, .48f, -3.5f), yaw: 180);
        camera.AddHandsOf(family);
        camera.vodoRiderController = set.Photos<VodoRiderController>(
            set.SnapCamera(at: new(0, 3.2f, -13), lookAt: new(0, 2, 1), fieldOfView: 30),
            set.SelfieCamera(family[0]).Camera!,
            set.SelfieCamera(family[1]).Camera!,
            set.FollowingCamera(family[2], from: new(-1.5f, 3, -9), lookAtHeight: 2.3f));
    }

    private sealed class Photographer : MabboTottle
    {
        protected override void AddPropHolderComponents()
        {
            base.AddPropHolderComponents();
            // Added after the base's own holders, so other props can still be held.
            propHolderFactory.AddPropHolderComponent(new VodoRiderHolder());
        }
    }
}
