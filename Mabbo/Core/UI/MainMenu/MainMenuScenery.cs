/*
 * Moves the landscape behind the menu and settles once, in Awake, which land is shown and whether
 * it is day or night. Awake keeps the chosen land in activeBackground, and the two element methods
 * then show what belongs to the hour and start its ambience. Afterwards Update drifts the land
 * until a drag begins; then the drag events move it instead, both by way of MoveScenery. menuView
 * and defaultBackground must be set before Awake runs.
 */
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>The land behind the tiles: it drifts by itself and follows the finger. In winter there is snow, at bedtime the moon.</summary>
public sealed class MainMenuScenery : Component
{
    public List<Transform> dayTimeSharedElements = [];
    public List<Transform> nightTimeSharedElements = [];
    public string dayTimeBackgroundLoop = SFX.menu_ambience_day_loop;
    public string nightTimeBackgroundLoop = SFX.menu_ambience_night_loop;
    public string[] nightTimeZindleEnglishVO = [VO.emb_zindle_catchphrase_goodnight, VO.emb_zindle_catchphrase_night_night];
    public string[] nightTimeZindleMiscVO = [VO.emb_zindle_sleeping_yawning];
    public float overallSpeedMultiplier = 1;
    public CoverFlowView menuView;
    public AbstractMainMenuBackgroundElements defaultBackground;
    public AbstractMainMenuBackgroundElements? seasonalBackground;

    private AbstractMainMenuBackgroundElements activeBackground;
    private bool isMenuDragging;
    private Voice? ambience;

    protected override void Awake()
    {
        menuView.OnDragStart += HandleOnDragStart;
        menuView.OnDragUpdate += HandleOnDragUpdate;
        menuView.OnDragEnd += HandleOnDragEnd;

        var settings = ServiceContainer.GetService<SettingsService>();
        bool isSeason = settings?.GetSetting(PlayerPrefKeys.ShouldShowSeasonalMainMenu) is true;
        // The winter land needs both the setting and a background that was really built; otherwise
        // the default one is taken, as it is without a settings service.
        activeBackground = isSeason && seasonalBackground != null ? seasonalBackground : defaultBackground;
        foreach (var other in new[] { defaultBackground, seasonalBackground })
            if (other != activeBackground) other?.Disable();
        activeBackground.Enable();

        bool isNight = settings?.IsInBedtimeMode() ?? false;
        activeBackground.SetTimeOfDay(isNight ? TimeOfDay.Night : TimeOfDay.Day);
        // One of these two calls gets true, so one ambience loop starts. Both hand the background
        // the same pair of values: at night the day extras are off and the night extras on,
        // whichever call comes last.
        SetDayTimeElements(!isNight);
        SetNightTimeElements(isNight);
    }

    protected override void OnDestroy()
    {
        ambience?.FadeOut(.5f);
    }

    protected override void Update()
    {
        if (!isMenuDragging) MoveScenery(Time.StepSeconds * overallSpeedMultiplier);
    }

    public void MoveScenery(float amount) => activeBackground.Move(amount);

    private void HandleOnDragStart() => isMenuDragging = true;
    /// <summary>
    /// The sign is turned round: a positive drag amount pushes the land the opposite way to the
    /// drift, whose amount is positive.
    /// </summary>
    private void HandleOnDragUpdate(float amount) => MoveScenery(-amount);
    private void HandleOnDragEnd() => isMenuDragging = false;

    private void SetDayTimeElements(bool show)
    {
        foreach (var element in dayTimeSharedElements) element.Active = show;
        activeBackground.SetDayTimeAdditionalElements(show);
        activeBackground.SetNightTimeAdditionalElements(!show);
        if (show) ambience = Sounds.Play(dayTimeBackgroundLoop);
    }

    private void SetNightTimeElements(bool show)
    {
        foreach (var element in nightTimeSharedElements) element.Active = show;
        activeBackground.SetDayTimeAdditionalElements(!show);
        activeBackground.SetNightTimeAdditionalElements(show);
        if (!show) return;
        ambience = Sounds.Play(nightTimeBackgroundLoop);
        bool isEnglish = ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.ShouldUseEnglishVo) is true;
        var lines = isEnglish ? nightTimeZindleEnglishVO : nightTimeZindleMiscVO;
        // With an empty list Zindle just says nothing; the ambience plays all the same.
        if (lines.Length > 0) Sounds.Play(Dice.Pick(lines));
    }
}
