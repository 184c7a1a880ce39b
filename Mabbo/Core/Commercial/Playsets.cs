using Mabbo.UI;
using static Mabbo.UI.LearningGoal;
using static Mabbo.UI.LearningGoalBackgroundColor;

namespace Mabbo.Commercial;

/// <summary>A playset: the scene that begins it, and what a child practises there.</summary>
public sealed record Playset(IAPProductID Id, string Scene, LearningGoalBackgroundColor Colour, params LearningGoal[] Goals)
{
    /// <summary>Whether its first scene has been built yet.</summary>
    public bool CanBePlayed => Diorama.Scene.Has(Scene);

    /// <summary>What the menu opens.</summary>
    public IAPProductData Entry => new() { iapProductId = Id, sceneName = Scene };

    /// <summary>In the order in which they lie on the shelf.</summary>
    public static readonly IReadOnlyList<Playset> All =
    [
        new(IAPProductID.GardenTreehouse, "GardenTreehouse", Green, CareForNature, CoordinateHandEye),
        new(IAPProductID.BoatTrip, "BoatTrip", Blue, FosterCurioisity, LearnSpatialAwareness),
        new(IAPProductID.BirthdayParty, "BirthdayParty", Purple, LearnTakingTurns, BuildRelations),
        new(IAPProductID.CampingAdventure, "CampingAdventure", Orange, PlayOutStories, PracticeTeamwork),
        new(IAPProductID.LetsGetReady, "GetReadyForTheDay", Blue, PlayOutRoutines, DevelopInitiative),
        new(IAPProductID.DayattheFair, "DayAtTheFair", Purple, CoordinateHandEye, ExpressingYourself),
        new(IAPProductID.FoodFun, "KitchenFun", Orange, ObserveAndImitate, ExpressingYourself),
        new(IAPProductID.ZindleMeetsBabyMimbi, "ZindleMeetsBabyMimbi", Purple, CareForOthers, UnderstandFeelings),
        new(IAPProductID.ZindlesStagePlay, "ZindlesStagePlay", Orange, PlayOutStories, BuildConfidence),
        new(IAPProductID.ShoppingTrip, "ShoppingTrip", Green, LearnCounting, MatchAndSort),
        new(IAPProductID.GrandpaHobbinsGarden, "GrandpaHobbinsGarden", Green, CareForNature, LearnToCompare),
        new(IAPProductID.ZindlesHealthCheck, "ZindlesHealthCheck", Blue, PlayOutMemories, ManageEmotions),
        new(IAPProductID.SnowDay, "SnowDay", Blue, LearnToPredict, KeepTrying),
    ];
}
