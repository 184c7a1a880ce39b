namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// One world on the stage: its scenery, its light, what is heard there and which toys belong to it. When the next one is wanted, all of it is
/// pulled up on ropes.
/// </summary>
public class StagePlayStageElement : Component
{
    private const float leavingTime = 1, aboveEdge = .5f;
    /// <summary>What leaves hangs so far before what comes.</summary>
    private const float before = .3f;

    public string stageMusic = "", stageAmbience = "";
    /// <summary>Its toys.</summary>
    public StagePlaySwappableViewport viewport;
    /// <summary>Its card among those with which the child chooses.</summary>
    public Picture backgroundUISprite;
    public Transform backgroundGroup;
    public Mood light;
    /// <summary>The ropes are pulled tight first.</summary>
    public Curve swapBackgroundCurve = new((0, 0), (.12f, -.03f), (.3f, .04f), (.8f, .9f), (1, 1));

    private Camera mainCam;
    private Vector3 basePosition;
    private Routine? leaving;

    public string StageMusic => stageMusic;
    public string StageAmbience => stageAmbience;
    public StagePlaySwappableViewport Viewport => viewport;
    public Picture BackgroundUISprite => backgroundUISprite;

    protected override void Awake()
    {
        mainCam = Camera.Main;
        basePosition = backgroundGroup.Position;
        viewport.Transform.Active = backgroundGroup.Active = false;
    }

    public virtual void Reveal()
    {
        viewport.Reveal();
        StopRoutine(ref leaving);
        backgroundGroup.Position = basePosition;
        backgroundGroup.Active = true;
        Scene.Mood = light;
    }

    public virtual void Hide()
    {
        viewport.Hide();
        StartRoutine(ref leaving, Leave());
    }

    private IEnumerator Leave()
    {
        var start = backgroundGroup.Position with { Z = basePosition.Z - before };
        var target = Utils.ScreenTopPosition(mainCam, start).Add(y: aboveEdge);
        yield return Utils.DoActionForDuration(leavingTime, t => backgroundGroup.Position = start + (target - start) * swapBackgroundCurve.At(t));
        backgroundGroup.Active = false;
    }
}
