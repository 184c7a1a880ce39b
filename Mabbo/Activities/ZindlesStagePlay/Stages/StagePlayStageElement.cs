namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// One world on the stage: its scenery, its light, what is heard there and which toys belong to it. When the next one is wanted, all of it is
/// pulled up on ropes, and the next one stands there behind it.
/// </summary>
public class StagePlayStageElement : Component
{
    private const float leavingTime = 1, aboveEdge = .5f;
    /// <summary>What comes waits so far behind what leaves, and comes forward when that is half up.</summary>
    private const float behind = 1.13f, halfUp = .55f;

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
    private Routine? moving;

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
        backgroundGroup.Active = true;
        StartRoutine(ref moving, Arrive());
    }

    /// <summary>What glows on the stage does not shine through the closed curtain.</summary>
    public void Shine(bool isCurtainOpen, float fade) => Scene.Dissolve(isCurtainOpen || !light.Lamps.Any(IsBehindCurtain) ? light
        : light with { Lamps = [.. light.Lamps.Where(lamp => !IsBehindCurtain(lamp))] }, fade);

    private static bool IsBehindCurtain(Lamp lamp) => lamp.Place.Z > Playhouse.CURTAIN;

    public virtual void Hide()
    {
        viewport.Hide();
        StartRoutine(ref moving, Leave());
    }

    private IEnumerator Arrive()
    {
        StandBack(behind);
        yield return Utils.DoActionForDuration(leavingTime, t => StandBack(behind + (1 - behind) * Math.Clamp((t - halfUp) / (1 - halfUp), 0, 1)));
    }

    /// <summary>Drawn away from the eye, it only stands farther back and looks no smaller.</summary>
    private void StandBack(float size)
    {
        backgroundGroup.LocalScale = new(size);
        backgroundGroup.Position = Vector3.Lerp(mainCam.Transform.Position, basePosition, size);
    }

    private IEnumerator Leave()
    {
        StandBack(1);
        var target = Utils.ScreenTopPosition(mainCam, basePosition).Add(y: aboveEdge);
        yield return Utils.DoActionForDuration(leavingTime, t => backgroundGroup.Position = basePosition + (target - basePosition) * swapBackgroundCurve.At(t));
        backgroundGroup.Active = false;
    }
}
