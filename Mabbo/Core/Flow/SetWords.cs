using Mabbo.Audio;
using Mabbo.Commercial;
using Mabbo.UI;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo;

/// <summary>What the sets of playsets say about the flow of their scenes.</summary>
public static class SetWords
{
    /// <summary>The scenes of a playset, from left to right: the names of its places, or whole names.</summary>
    public static TransitionSystem Carousel(this SetBuilder set, params string[] places)
    {
        var carousel = set.Place<TransitionSystem>();
        carousel.sceneNames = [.. places.Select(place => place.Contains('/') ? place : $"{set.Scene.Name}/{place}")];
        set.Scene.LeadsTo = carousel.sceneNames[0];
        set.Place(CarouselControls.Template).carousel = carousel;
        set.LearningGoals();
        return carousel;
    }

    /// <summary>Tells a grown-up once what this playset is good for. A ring of scenes does so by itself.</summary>
    public static void LearningGoals(this SetBuilder set)
    {
        if (Playset.All.FirstOrDefault(one => one.Scene == set.Scene.Name) is not { } playset) return;
        var goals = set.Place<ActivityLearningGoalDisplay>();
        (goals.activityId, goals.learningIcons, goals.backgroundColor) = (playset.Id.ToString(), playset.Goals, playset.Colour);
        goals.needsMenu = true;
    }

    /// <summary>What is heard in a scene as long as the child is there, and how its walls answer.</summary>
    /// <param name="loudness">In decibels, for all that sounds here: the workbench measures how loud a scene is.</param>
    public static TransitionData Loops(this SetBuilder set, string ambience = "", string music = "", SceneEnvironment environment = SceneEnvironment.Outdoors,
        float loudness = 0)
    {
        var data = set.Place<TransitionData>();
        var player = data.Transform.Add<SoundBankSceneAudioPlayer>();
        var switcher = data.Transform.Add<SceneEnvironmentAudioSwitcher>();
        (data.ambientLoop, data.musicLoop, data.audioPlayer) = (ambience, music, player);
        data.loudness = loudness;
        (switcher.environment, switcher.audioPlayer) = (environment, player);
        data.OnTransitionIn += switcher.HandleTransitionIn;
        set.Scene.ViewRule = () => data.View;
        Sounds.Prepare(ambience, music);
        return data;
    }

    /// <summary>The term of the scene's title, by which it is counted.</summary>
    public static void Title(this SetBuilder set, string term) => set.Place<ReportingDataCollector>().activitySectionId = term;
}
