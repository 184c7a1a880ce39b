namespace Quillamar.Configuration.Remote;

/// <summary>For development: whoever changes the copy on the disk sees the new values in the running game.</summary>
public sealed class S3RemoteConfigEditor : S3RemoteConfig
{
    /// <summary>How such a document looks.</summary>
    public const string sampleRemoteConfig = """
        <?xml version="1.0" encoding="utf-8"?>
        <AppRemoteConfig>
          <ConfigVars>
            <ConfigVar Name="SampleVar" Value="SampleValue" OverrideIfUserSet="false" />
            <ConfigVar Name="Common.killswitch.Application.Enabled" Value="true" OverrideIfUserSet="false" />
            <ConfigVar Name="Common.killswitch.Application.VersionUpdate" Value="5.1.0" OverrideIfUserSet="false" />
          </ConfigVars>
        </AppRemoteConfig>
        """;

    private readonly object fileCheckWait = Wait.RealSeconds(2);

    private DateTime? lastModifiedTime;

    protected override void Awake()
    {
        base.Awake();
        StartRoutine(Watch());
    }

    private IEnumerator Watch()
    {
        yield return Wait.Until(() => IsReady);
        while (true)
        {
            // What has just been fetched is written meanwhile, and is no change.
            yield return fileCheckWait;
            DateTime modified = default;
            yield return ThreadWrapper.CreateThread(() => modified = File.GetLastWriteTimeUtc(RemoteConfigPath)).Done;
            bool hasChanged = modified > lastModifiedTime;
            lastModifiedTime = modified;
            if (!hasChanged) continue;
            Log.Error("Local remote config file changed, reloading...");
            yield return ReadCopy();
        }
    }
}
