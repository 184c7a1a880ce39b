namespace Quillamar.Configuration.Remote;

/// <summary>Named values that the studio can change after the game has been shipped.</summary>
public interface IRemoteConfig
{
    /// <summary>Only if the value is of exactly this type: bool, int, float, DateTime or string.</summary>
    bool TryGetValue<T>(string key, [MaybeNullWhen(false)] out T value);

    /// <summary>Raised when values have come. Whoever subscribes later is told at once.</summary>
    event Action<IRemoteConfig> RemoteConfigUpdatedEvent;

    string Environment { get; set; }
}

public static class RemoteConfigFactory
{
    private static IRemoteConfig? instance;

    /// <summary>The one service; only the first call says for which environment, and where its documents lie.</summary>
    public static IRemoteConfig Create(string env, string storage = "")
    {
        if (instance != null) return instance;
        Game.OnClosing += () => instance = null;
        return instance = Scene.Permanent.Create<S3RemoteConfig>("(Service) S3RemoteConfig",
            before: config => (config.Environment, config.Storage) = (env, storage));
    }
}
