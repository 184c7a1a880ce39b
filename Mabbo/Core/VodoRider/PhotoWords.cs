/*
 * Adds photo cameras, and the controller that uses them, to a set. SnapCamera makes the plain
 * camera on which the other two build: each of them adds a component that moves it later on.
 * Photos comes last, since it takes finished cameras.
 */
namespace Mabbo.Props;

/// <summary>What sets say about photos.</summary>
public static class PhotoWords
{
    /// <summary>A camera that only takes photos.</summary>
    public static Camera SnapCamera(this SetBuilder set, Vector3 at, Vector3 lookAt, float fieldOfView = 26)
    {
        var camera = set.Place<Camera>("Snap camera", at);
        // Aims by the difference of the two places, so the direction holds wherever Place has put
        // the camera.
        camera.Transform.LookAt(camera.Transform.Position + lookAt - at);
        (camera.FieldOfView, camera.Target, camera.IsOnDemand) = (fieldOfView, new(RenderTexturePhoto.WIDTH, RenderTexturePhoto.HEIGHT), true);
        return camera;
    }

    /// <summary>One that follows somebody about: places count from their feet.</summary>
    public static Camera FollowingCamera(this SetBuilder set, Component target, Vector3 from, float lookAtHeight = 1.6f, float fieldOfView = 26)
    {
        // Place counts from the scene's origin, so that is taken off first.
        var place = target.Transform.Position - set.Scene.Origin;
        var camera = set.SnapCamera(place + from, place + Vector3.UnitY * lookAtHeight, fieldOfView);
        // The follower measures its distance from the target in Awake, so the camera must already
        // stand in its place.
        camera.Transform.Add<FollowCameraTarget>(follower => (follower.target, follower.lookRotationOffset) = (target.Transform, Vector3.UnitY * lookAtHeight));
        return camera;
    }

    /// <summary>One that looks somebody in the face.</summary>
    public static VodoRiderCameraShot SelfieCamera(this SetBuilder set, MabboTottle figure)
    {
        var camera = set.SnapCamera(new(0, 2, -7), new(0, 2, 0));
        return camera.Transform.Add<VodoRiderCameraShot>(shot => shot.target = figure.Get<TottleHead>()!.neckJointTransform);
    }

    /// <summary>Photos by these cameras, which take turns.</summary>
    public static T Photos<T>(this SetBuilder set, params Camera[] cameras) where T : VodoRiderController, new()
    {
        var controller = set.Place<T>();
        // The controller hands its camera index to the effect, so both need the same order.
        controller.photoEffect = set.Place(RenderTexturePhotoEffect.Template);
        (controller.cameras, controller.photoEffect.snapCameras) = ([.. cameras], [.. cameras]);
        return controller;
    }
}
