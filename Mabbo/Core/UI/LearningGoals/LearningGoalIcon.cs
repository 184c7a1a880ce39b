/*
 * Keeps one template for each goal and hands it out through Of. Make takes the template's path
 * from LearningGoalView.MapPath and the picture's name from the last part of that path, so the two
 * change together. The name below the picture is bound to a term that NameOf chooses, and
 * LearningGoalView puts the finished icons in its row.
 */
namespace Mabbo.UI;

/// <summary>One goal: its little scene, and what it is called.</summary>
public sealed class LearningGoalIcon : InterfacePart
{
    /// <summary>How large the pictures were made.</summary>
    public const float PICTURE = 240;

    public static readonly Vector2 Size = new(380, 300);

    private const float picture = 196;

    public Text nameText;

    /// <summary>
    /// Filled once, before its first use, by going through the whole enum: a new goal gets its
    /// template without a change here, but needs an arm in NameOf. A value outside the enum makes
    /// Of throw.
    /// </summary>
    private static readonly Dictionary<LearningGoal, Template<LearningGoalIcon>> templates = Enum.GetValues<LearningGoal>().ToDictionary(goal => goal, Make);

    public static Template<LearningGoalIcon> Of(LearningGoal goal) => templates[goal];

    /// <summary>The piece that shows its little scene.</summary>
    public static string PictureOf(LearningGoal goal) => Path.GetFileName(LearningGoalView.MapPath(goal));

    private static Template<LearningGoalIcon> Make(LearningGoal goal) => new(LearningGoalView.MapPath(goal), (icon, parts) =>
    {
        icon.Rect.Size = Size;
        // For KeepTrying the piece is "LearningIcon - Keep Trying", the path without its folders.
        parts.Thing.Piece(PictureOf(goal), new(picture), Side.Upper, new(0, -4));
        var name = icon.nameText = parts.Thing.Write("", Style.TEXT - 4, isBold: true);
        // The picture starts 4 below the top and is 196 high, so the name begins at 200 and keeps
        // the lowest 100 of the 300.
        name.Rect.Fill(left: 0, bottom: 0, right: 0, top: picture + 4);
        name.Shrinks = true;
        name.Reads("LearningLabels/" + NameOf(goal));
    });

    /// <summary>
    /// The terms do not follow from the members' names by one rule: LearnSpatialAwareness reads
    /// iq_spatial_awareness, while LearnCounting keeps its verb. A goal without an arm throws.
    /// </summary>
    private static string NameOf(LearningGoal goal) => goal switch
    {
        LearningGoal.BuildConfidence => "eq_build_confidence",
        LearningGoal.BuildRelations => "eq_build_relations",
        LearningGoal.CareForNature => "eq_care_nature",
        LearningGoal.CareForOthers => "eq_care_others",
        LearningGoal.CoordinateHandEye => "iq_coordinate_hand_eye",
        LearningGoal.DevelopInitiative => "iq_develop_initiative",
        LearningGoal.ExpressingYourself => "eq_expressing_yourself",
        LearningGoal.FosterCurioisity => "iq_foster_curiosity",
        LearningGoal.KeepTrying => "eq_keep_trying",
        LearningGoal.LearnCounting => "iq_learn_counting",
        LearningGoal.LearnSpatialAwareness => "iq_spatial_awareness",
        LearningGoal.LearnTakingTurns => "eq_learn_turns",
        LearningGoal.LearnToCompare => "iq_learn_compare",
        LearningGoal.LearnToCompromise => "eq_learn_compromise",
        LearningGoal.LearnToFocus => "eq_learn_to_focus",
        LearningGoal.LearnToPredict => "iq_learn_predict",
        LearningGoal.LearnToRecreate => "iq_learn_to_recreate",
        LearningGoal.LogicalThinking => "iq_logical_thinking",
        LearningGoal.ManageEmotions => "eq_manage_emotions",
        LearningGoal.MatchAndSort => "iq_match_sort",
        LearningGoal.ObserveAndImitate => "iq_observe_imitate",
        LearningGoal.PlayOutMemories => "iq_play_out_memories",
        LearningGoal.PlayOutRoutines => "iq_play_out_routines",
        LearningGoal.PlayOutStories => "iq_play_out_stories",
        LearningGoal.Practice => "eq_practice",
        LearningGoal.PracticeTeamwork => "eq_practice_teamwork",
        LearningGoal.ProblemSolving => "iq_problem_solving",
        LearningGoal.TrainGrossMotorSkills => "iq_train_motor_skills",
        LearningGoal.UnderstandFeelings => "eq_understand_feelings",
        LearningGoal.PlayTogether => "eq_play_together",
        LearningGoal.SolveChallenges => "iq_solve_challenges",
        _ => throw new ArgumentOutOfRangeException(nameof(goal)),
    };
}
