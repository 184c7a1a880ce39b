using System.Runtime.InteropServices;

namespace Quillamar.Core;

/// <summary>
/// Chooses how much is drawn by how quickly it is drawn, and settles when that has been even for long enough.
/// Also clears up memory, when the app asks or from time to time.
/// </summary>
public sealed class QualityControl : Component
{
    public enum QualityLevels { Low, Medium, High }

    private const int switchThreshold = 60, lockInFrameTarget = 600;
    private const float highTargetFPS = 45, lowTargetFPS = 25, timeBetweenGarbageCollections = 30;
    private const string qualityKey = "QualityLevel", lockKey = "LockQuality";

    private static float timeToNextGarbage = timeBetweenGarbageCollections;

    private float deltaTime;
    private int frameScore, stableFrames;
    private bool lockQuality;

    public static QualityLevels QualityLevel { get; private set; } = QualityLevels.High;
    public static bool CanShowParticles => QualityLevel != QualityLevels.Low;

    public static void Create() => Scene.Permanent.Create<QualityControl>("QualityControl");

    /// <summary>The next clearing comes within three seconds.</summary>
    public static void ForceGarbageCollection(string msg)
    {
        Log.Info($"[GarbageCollector Info] ForceGarbageCollection {msg}");
        timeToNextGarbage = MathF.Min(timeToNextGarbage, 3);
    }

    public static void ForceGarbageCollectionImmediate(string msg)
    {
        Log.Info($"[GarbageCollector Info] ForceGarbageCollectionImmediate {msg}");
        timeToNextGarbage = 0;
    }

    protected override void Awake()
    {
        string model = RuntimeInformation.OSArchitecture.ToString();
        lockQuality = StoredSettings.GetInt(lockKey) > 0;
        Log.Info($"Quality Control Device information: OS {RuntimeInformation.OSDescription} Device Model {model}");
        Switch(!StoredSettings.Has(qualityKey) ? Detect(RuntimeInformation.OSDescription, model) : StoredSettings.GetInt(qualityKey) switch
        {
            0 => QualityLevels.Low,
            1 => QualityLevels.Medium,
            _ => QualityLevels.High,
        });
        StartRoutine(CleanUp());
    }

    /// <summary>Known television sticks and old systems are slow; whoever says nothing of himself is a computer.</summary>
    public static QualityLevels Detect(string system, string model)
    {
        string name = model.ToLowerInvariant();
        if (name.Contains("aftt") || name.Contains("aftrs") || name.Contains("aftm")) return QualityLevels.Low;
        if (name.Contains("aft")) return QualityLevels.High;
        if (model == "Amazon KFAUWI") return QualityLevels.Low;
        int dash = system.IndexOf('-');
        if (dash < 0 || system.Length < dash + 3 || !system.Contains("API")
            || !int.TryParse(system.AsSpan(dash + 1, Math.Min(3, system.Length - dash - 1)), out int level)) return QualityLevels.High;
        return level <= 20 ? QualityLevels.Low : level <= 22 ? QualityLevels.Medium : QualityLevels.High;
    }

    protected override void Update()
    {
        // The first scenes are no measure.
        if (lockQuality || Scene.Main == Scene.Permanent) return;
        deltaTime += (Game.Current.PictureSeconds - deltaTime) * .1f;
        float fps = 1 / MathF.Max(deltaTime, 1e-4f);
        if (fps >= highTargetFPS && QualityLevel < QualityLevels.High) frameScore++;
        else if (fps <= lowTargetFPS && QualityLevel > QualityLevels.Low) frameScore--;
        else frameScore -= Math.Sign(frameScore);

        if (frameScore != 0) stableFrames = 0;
        else if (++stableFrames >= lockInFrameTarget)
        {
            lockQuality = true;
            StoredSettings.SetInt(lockKey, 1);
        }
        if (frameScore >= switchThreshold) Switch(QualityLevel + 1);
        else if (frameScore <= -switchThreshold) Switch(QualityLevel - 1);
    }

    // Waits for its first user.
    public void DidReceiveMemoryWarning(string msg)
    {
        timeToNextGarbage = 0;
        StartRoutine(CleanUp());
    }

    // These wait for their first user.
    public void SetLowQuality() => Switch(QualityLevels.Low);
    public void SetMediumQuality() => Switch(QualityLevels.Medium);
    public void SetHighQuality() => Switch(QualityLevels.High);

    private void Switch(QualityLevels level)
    {
        Log.Info($"Quality Level set to {level}");
        frameScore = 0;
        QualityLevel = level;
        StoredSettings.SetInt(qualityKey, (int)level);
        Quality.Ask((int)level);
    }

    /// <summary>Clears up every half minute, or sooner if somebody asked. Start it where play may last for hours.</summary>
    public static IEnumerator CollectPeriodically()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (--timeToNextGarbage > 0) continue;
            Log.Info("[GarbageCollector Info] Collecting garbage...");
            yield return CleanUp();
            timeToNextGarbage = timeBetweenGarbageCollections;
        }
    }

    private static IEnumerator CleanUp()
    {
        Log.Info($" Memory cleanup starting - GC Total memory {Megabytes} MB");
        // In the background: play goes on.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Task.Run(Machine.GiveBackRoom);
        yield return Wait.NextStep;
        Log.Info($" Memory cleanup done - GC Total memory {Megabytes} MB");
    }

    private static float Megabytes => GC.GetTotalMemory(forceFullCollection: false) / 1048576f;
}
