/*
 * Lists the goals and the dialog's background colours; LearningGoalView.MapPath builds template
 * paths from the goals' names, so renaming one changes the path and the picture that are looked up
 * for it.
 */
namespace Mabbo.UI;

/// <summary>What a child practises while it plays.</summary>
public enum LearningGoal
{
    BuildConfidence, BuildRelations, CareForNature, CareForOthers, CoordinateHandEye, DevelopInitiative, ExpressingYourself, FosterCurioisity,
    KeepTrying, LearnCounting, LearnSpatialAwareness, LearnTakingTurns, LearnToCompare, LearnToCompromise, LearnToFocus, LearnToPredict,
    LearnToRecreate, LogicalThinking, ManageEmotions, MatchAndSort, ObserveAndImitate, PlayOutMemories, PlayOutRoutines, PlayOutStories,
    Practice, PracticeTeamwork, ProblemSolving, TrainGrossMotorSkills, UnderstandFeelings, PlayTogether, SolveChallenges,
}

public enum LearningGoalBackgroundColor { Blue, Purple, Green, Orange }
