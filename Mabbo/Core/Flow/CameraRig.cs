namespace Mabbo;

/// <summary>
/// What carries the main camera. The carousel moves the rig from scene to scene; the wrapper on it always faces the pivot;
/// effects move the camera on the wrapper.
/// </summary>
public sealed class CameraRig : Singleton<CameraRig>
{
    private const float usualDistance = 17;

    private CameraGyroEffect gyro = null!;

    public CameraEffects Effects { get; private set; } = null!;
    public Transform Pivot { get; private set; } = null!;

    /// <summary>The point that a scene's camera looks at: where its view meets the plane through the middle of the scene.</summary>
    public static Vector3 PivotOf(Scene scene) => PivotOf(scene.Viewpoint, scene.Origin.Z);

    private static Vector3 PivotOf(Viewpoint view, float depth)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, view.Rotation);
        float distance = ahead.Z > .2f ? (depth - view.Position.Z) / ahead.Z : 0;
        return view.Position + ahead * (distance > 1 ? distance : usualDistance);
    }

    protected override void OnInitialize()
    {
        var view = Camera.Main.Viewpoint;
        var wrapper = Transform.Add("Camera Wrapper");
        Pivot = Scene.Permanent.Create("Camera Pivot");
        Camera.Main.Transform.SetParent(wrapper);
        Effects = wrapper.Add<CameraEffects>(effects => effects.camTransform = Camera.Main);
        gyro = wrapper.Add<CameraGyroEffect>(effect => (effect.camWrapper, effect.camPivot) = (wrapper, Pivot));
        PlaceAt(view, PivotOf(view, depth: 0));
        Scene.OnMainChanged += HandleMainChanged;
    }

    private void HandleMainChanged(Scene scene)
    {
        // A carousel moves the rig itself.
        if (scene != Scene.Permanent && TransitionSystem.Instance?.Scene != scene) PlaceAt(scene);
    }

    /// <summary>Looks at a scene from its own place, with all effects over.</summary>
    public void PlaceAt(Scene scene) => PlaceAt(scene.SeenFrom, PivotOf(scene));

    private void PlaceAt(Viewpoint view, Vector3 pivot)
    {
        Transform.Position = view.Position;
        Pivot.Position = pivot;
        gyro.FacePivot();
        Effects.RestNow();
        Camera.Main.FieldOfView = view.FieldOfView;
    }
}
