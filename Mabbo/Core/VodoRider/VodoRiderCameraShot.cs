namespace Mabbo.Props;

/// <summary>Frames somebody's head, each time another way.</summary>
public sealed class VodoRiderCameraShot : Component
{
    public VodoRiderCameraShotConfigurationSO configurationAsset = VodoRiderCameraShotConfigurationSO.Selfies;
    /// <summary>The head.</summary>
    public Transform target;

    private CameraShotConfiguration? currentConfiguration;

    public Camera? Camera => field ??= Get<Camera>();
    public Transform Target => target;
    public VodoRiderCameraShotConfigurationSO ConfigurationAsset => configurationAsset;

    protected override void Start() => ChangeCameraConfig();

    // After the head has moved.
    protected override void LateUpdate() => Apply(currentConfiguration);

    public void ChangeCameraConfig() => currentConfiguration = configurationAsset.GetConfiguration();

    /// <summary>Finds a shot in which the face is free, if it belongs to one of these.</summary>
    public bool TryFrame(List<MabboTottle> present) =>
        present.Find(one => target.IsBelow(one)) is { } subject && TryChangeCameraConfig(() => Camera!.Shows(subject, present));

    /// <summary>Tries all shots in any order and keeps the first that pleases.</summary>
    /// <param name="isGood">Asked while the camera stands ready for the shot.</param>
    public bool TryChangeCameraConfig(Func<bool> isGood)
    {
        foreach (int i in Enumerable.Range(0, configurationAsset.Count).ToList().Shuffle())
        {
            var config = configurationAsset.GetConfiguration(i);
            Apply(config);
            if (!isGood()) continue;
            currentConfiguration = config;
            return true;
        }
        return false;
    }

    public void Apply(CameraShotConfiguration? config)
    {
        if (config == null || !Camera.Exists() || !target.Exists()) return;
        float angle = config.OrbitAngle * Motion.DegreesToRadians;
        Transform.Position = target.Position + config.DistanceFromHead * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        Transform.LookAt(target.Position);
        Transform.Turn(config.LookRotationOffset);
        Transform.Position += new Vector3(config.LookPositionOffset, 0);
        Camera.FieldOfView = config.LensAngle;
    }
}
