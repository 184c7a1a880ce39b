namespace Mabbo.Props;

/// <summary>The shots among which a selfie camera chooses.</summary>
public sealed class VodoRiderCameraShotConfigurationSO
{
    private readonly List<CameraShotConfiguration> configurations = [];

    /// <summary>Cheek to cheek with the lens, from below, aslant: what comes out when friends photograph each other.</summary>
    public static VodoRiderCameraShotConfigurationSO Selfies
    {
        get
        {
            var shots = new VodoRiderCameraShotConfigurationSO();
            shots.AddConfiguration(new(7, 32, -90, positionY: .8f));
            shots.AddConfiguration(new(7, 32, -108, rotationZ: 9, positionY: .8f));
            shots.AddConfiguration(new(7, 32, -72, rotationZ: -8, positionY: .8f));
            shots.AddConfiguration(new(8, 34, -90, rotationX: -4));
            return shots;
        }
    }

    public int Count => configurations.Count;

    public void AddConfiguration(CameraShotConfiguration configuration) => configurations.Add(configuration);

    // Waits for its first user.
    public void ReplaceConfiguration(int index, CameraShotConfiguration configuration)
    {
        if (Has(index)) configurations[index] = configuration;
    }

    /// <summary>Any of them; null if there is none.</summary>
    public CameraShotConfiguration? GetConfiguration() => configurations.Count > 0 ? Dice.Pick(configurations) : null;

    public CameraShotConfiguration? GetConfiguration(int index) => Has(index) ? configurations[index] : null;

    // Waits for its first user.
    public CameraShotConfiguration? CloneConfiguration(int index)
    {
        if (GetConfiguration(index) is not { } c) return null;
        return new(c.DistanceFromHead, c.LensAngle, c.OrbitAngle, c.LookRotationOffset.X, c.LookRotationOffset.Y, c.LookRotationOffset.Z,
            c.LookPositionOffset.X, c.LookPositionOffset.Y);
    }

    private bool Has(int index)
    {
        if (index >= 0 && index < configurations.Count) return true;
        Log.Error($"Index {index} is out of bounds for configurations list.");
        return false;
    }
}
