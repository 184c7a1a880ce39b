namespace Mabbo.BoatTrip;

// Somebody takes the bottle, and the panel opens: rub it on, close it, and for a moment noses are white.
public sealed partial class SunnyIslandSceneController
{
    private const float keepsBottle = 4.5f, tapSound = .5f, besideBottle = 1.7f;
    /// <summary>How high they are in a portrait.</summary>
    private const float hips = .25f;

    /// <summary>Whose pages the panel shows.</summary>
    private Hobbin sunscreenHobbin = null!;
    private SunnyIslandPaintingScreen? selected;
    private bool fullyLotioned;
    private Routine? sunscreenDropRoutine, tapSoundRoutine;

    private float MeanCoverage => Hobbins.SelectMany(hobbin => hobbin.Screens).Average(screen => screen.GetPercentCovered());

    private void HandleSunscreenTap(ITouchable touchable)
    {
        ResetTimeout();
        if (sunscreen.IsAttached) ShowSunscreenPanel(sunscreenHobbin.Tab);
        else if (WhoGoesTo(sunscreen) is { } hobbin) SendHobbinToSunscreen(hobbin);
    }

    private void SendHobbinToSunscreen(Hobbin hobbin)
    {
        if (!hobbin.fig.IsInAir && !hobbin.fig.IsDragging) hobbin.fig.Do(FetchSunscreen(hobbin));
    }

    private IEnumerator FetchSunscreen(Hobbin hobbin)
    {
        yield return MakeFree(hobbin);
        var walk = hobbin.fig.SeekWithBuilder(sunscreen).SetStoppingDistance(besideBottle);
        yield return walk;
        if (!walk.IsComplete) yield break;
        yield return Wait.Until(() => hobbin.fig.IsIdle);
        // Nobody takes it out of the child's hand, nor from whoever was quicker.
        if (sunscreen.IsDragging || sunscreen.IsAttached || !hobbin.fig.TryPickUp(sunscreen)) yield break;
        yield return Wait.Until(() => hobbin.fig.IsIdle);
        // When the panel closes one sees the white nose.
        yield return hobbin.fig.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>The child only wanted to greet him and plays with something else by now: no panel covers that.</summary>
    private IEnumerator LeaveSunscreenForOtherPlay(Hobbin hobbin)
    {
        yield return Wait.Until(() => sunscreen.IsAttached
            || Finger.All.Any(finger => finger is { HasJustCome: true, Pressed: { } thing } && !thing.IsBelow(hobbin.fig)));
        if (!sunscreen.IsAttached) hobbin.fig.StopDoing();
    }

    /// <summary>Whoever gets it in his hand, from the sand or from the child, opens the panel at his own pages.</summary>
    private void HandleSunscreenAttached(IAttachable item, AttachPoint point)
    {
        ResetTimeout();
        if (point is not PropHoldPoint || !IsActiveScene) return;
        if (Hobbins.FirstOrDefault(hobbin => point.Transform.IsBelow(hobbin.fig)) is not { } holder) return;
        sunscreenHobbin = holder;
        ShowSunscreenPanel(holder.Tab);
    }

    private void ShowSunscreenPanel(int tab)
    {
        // What a finger still holds would lie behind the panel.
        sunscreen.CancelDrag();
        foreach (var hobbin in Hobbins)
        {
            hobbin.fig.CancelDrag();
            hobbin.fig.CancelLotionAbsorbing();
        }
        sunscreenpanel.Transform.Active = true;
        sunscreenpanel.SetContent(tab, SunnyIslandPanel.HEAD);
        sunscreenpanel.SetContentCompletePercentage(MeanCoverage);
        sunscreenpanel.UpdateCheckmark();
        // Later on its buttons click.
        this.PlayFlat(SFX.emb_clickselect);
        this.PlayFlat(SFX.emb_brick_dispenser_open);
    }

    private void HideSunscreenPanel()
    {
        sunscreenpanel.Transform.Active = false;
        foreach (var screen in Hobbins.SelectMany(hobbin => hobbin.Screens)) screen.Transform.Active = false;
        StopApplicationSound();
    }

    private void HandlePanelSelect(int tab, int content)
    {
        sunscreenHobbin = tab == SunnyIslandPanel.ZINDLE ? zindle : grandpa;
        selected = content == SunnyIslandPanel.HEAD ? sunscreenHobbin.screenHead : sunscreenHobbin.screenTorso;
        foreach (var screen in Hobbins.SelectMany(hobbin => hobbin.Screens)) screen.Transform.Active = screen == selected;
        selected.Prompt();
        sunscreenDropRoutine?.Stop();
        ResetTimeout();
    }

    private void HandleLotionStart(ITouchable touchable, Finger finger)
    {
        CancelTimeout();
        tapSoundRoutine?.Stop();
        StartApplicationSound();
    }

    private void HandleLotionStop(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        StopApplicationSound();
        HandlePanelLotioned();
    }

    private void HandleLotionTap(ITouchable touchable)
    {
        StartApplicationSound();
        StartRoutine(ref tapSoundRoutine, Utils.DoAfter(tapSound, StopApplicationSound));
        ResetTimeout();
        // The blot comes right after this.
        StartRoutine(Utils.DoNextFrame(HandlePanelLotioned));
    }

    private void StartApplicationSound()
    {
        if (!Sounds.IsPlaying(SFX.bot_sunscreen_application_loop_ui)) Sounds.Play(SFX.bot_sunscreen_application_loop_ui, Transform);
    }

    private void StopApplicationSound() => Sounds.Stop(SFX.bot_sunscreen_application_loop_ui, Transform);

    /// <summary>How much is done? Whoever is covered well enough says so.</summary>
    private void HandlePanelLotioned()
    {
        if (!sunscreenpanel.Transform.IsActive) return;
        foreach (var hobbin in Hobbins)
        {
            bool isShown = hobbin.Screens.Any(screen => screen.IsActiveAndEnabled);
            if (isShown && sunscreenpanel.ContentCompleteThreshold <= hobbin.Screens.Average(screen => screen.GetPercentCovered()))
                PlayCatchphrase(hobbin == zindle ? VO.emb_zindle_catchphrase_ohgoody_ui : VO.bot_grandpa_catchphrase_sunscreen_done);
        }
        sunscreenpanel.SetContentCompletePercentage(MeanCoverage);
        sunscreenpanel.UpdateCheckmark();
    }

    private void HandlePanelClose()
    {
        HideSunscreenPanel();
        foreach (var hobbin in Hobbins)
        {
            hobbin.fig.SetLotionLevel(hobbin.screenHead.GetPercentCovered(), isHead: true, isTorso: false);
            hobbin.fig.TakeLotionFrom(hobbin.screenHead.Painted);
            hobbin.fig.SetLotionLevel(hobbin.screenTorso.GetPercentCovered(from: hips), isHead: false, isTorso: true);
            hobbin.fig.SetLotionOnLegs(hobbin.screenTorso.GetPercentCovered(to: hips));
            hobbin.fig.ResetLotionAbsorbing();
        }
        if (sunscreenpanel.IsComplete()) CelebrateSunscreen();
        else StartRoutine(ref sunscreenDropRoutine, Utils.DoAfter(keepsBottle, sunscreen.Drop));
        ResetTimeout();
    }

    private void CelebrateSunscreen()
    {
        fullyLotioned = true;
        sunscreen.Drop();
        foreach (var hobbin in Hobbins) hobbin.fig.WhenIdle(() => hobbin.fig.Celebrate());
        confetti.PlayAllConfetti();
        this.PlayFlat(SFX.emb_kids_cheer);
        this.PlayFlat(SFX.emb_fireworks_mixed);
    }

    /// <summary>The fur has taken it up: the portraits are clean again.</summary>
    private void HandleFigLotionAbsorbed(SunnyIslandTottle fig)
    {
        foreach (var screen in GetHobbin(fig)!.Screens) screen.ResetTexture();
        sunscreenpanel.SetContentCompletePercentage(0);
    }

    /// <summary>Whoever returns begins anew.</summary>
    private void WipeAllSunscreenOff()
    {
        foreach (var hobbin in Hobbins)
        {
            hobbin.fig.CancelLotionAbsorbing();
            foreach (var screen in hobbin.Screens) screen.ResetTexture();
        }
        sunscreenpanel.SetContentCompletePercentage(0);
    }
}
