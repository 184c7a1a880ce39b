/*
 * Looks up the animator's ids for triggers, parameters and clips once, when the class is
 * initialised, so that callers pass a ready int. BaseTottleAnimator sends the triggers through
 * SetTrigger, reads and writes the parameters, and finds a clip's timing by its id and layer. Clip
 * classes such as Everyday spell the same names as strings, so a name changed on one side only no
 * longer meets the other. Every id is a plain int: the compiler does not notice a clip's id where
 * a trigger's belongs.
 */
namespace Mabbo.Tottle;

/// <summary>The animator's names as the numbers that code uses for them.</summary>
public static class AnimationId
{
    // Triggers
    public static readonly int HopTrigger = Animator.Id("Hop");
    public static readonly int JumpTrigger = Animator.Id("Jump");
    public static readonly int LandTrigger = Animator.Id("Land");
    public static readonly int StandUpTrigger = Animator.Id("StandUp");
    public static readonly int FallTrigger = Animator.Id("Fall");
    public static readonly int FreakTrigger = Animator.Id("Freak");
    public static readonly int WaveTrigger = Animator.Id("Wave");
    public static readonly int CelebrateTrigger = Animator.Id("Celebrate");
    public static readonly int CheerTrigger = Animator.Id("Cheer");
    public static readonly int EatTrigger = Animator.Id("Eat");
    public static readonly int DrinkTrigger = Animator.Id("Drink");
    public static readonly int LaughTrigger = Animator.Id("Laugh");
    public static readonly int FretTrigger = Animator.Id("Fret");
    public static readonly int PickUpTrigger = Animator.Id("PickUp");
    public static readonly int ClimbTrigger = Animator.Id("Climb");
    public static readonly int FartTrigger = Animator.Id("Fart");
    /// <summary>
    /// Another name for the same id, so setting it is the same as calling Fret(). Static fields are
    /// initialised from top to bottom: placed above FretTrigger, this would copy 0.
    /// </summary>
    public static readonly int ImpatientTrigger = FretTrigger;

    // Bools and floats
    public static readonly int IsIdleId = Animator.Id("IsIdle");
    /// <summary>
    /// Everyday's Hanging plays on "IsInAir !IsIdle", so setting this alone is not enough while
    /// IsIdle is still true.
    /// </summary>
    public static readonly int IsInAirId = Animator.Id("IsInAir");
    public static readonly int IsDraggedId = Animator.Id("IsDragged");
    public static readonly int IsSittingId = Animator.Id("IsSitting");
    public static readonly int IsHoldingItemId = Animator.Id("IsHoldingItem");
    public static readonly int IsPlayingGuitarId = Animator.Id("IsPlayingGuitar");
    /// <summary>
    /// Kept from 0 to 1 by SetRightArmLiftAmount. Everyday takes from it both the pose and the
    /// fading in of RightArmLift: .5 gives a limb of 10 + 44 = 54 and 8 + 5 = 13.
    /// </summary>
    public static readonly int RightArmLiftAmountId = Animator.Id("RightArmLiftAmount");
    public static readonly int LeftArmLiftAmountId = Animator.Id("LeftArmLiftAmount");
    /// <summary>
    /// Starts the walking clips, sets their pace and shapes the stride: up to 1 is a plain walk,
    /// 1.75 is half a run, and from 2.5 on the run is full.
    /// </summary>
    public static readonly int WalkSpeedId = Animator.Id("WalkSpeed");

    // Layers; 0 is the whole body
    public const int RightArmLayerWeight = 1;
    /// <summary>
    /// An index, not a weight. It must equal the layer on which Everyday keeps LeftArmLift, or
    /// LiftArm would fade a different layer in and out.
    /// </summary>
    public const int LeftArmLayerWeight = 2;
    /// <summary>
    /// The layer of Everyday's HeadRotation, which covers only the neck.
    /// </summary>
    public const int HeadRotationLayerWeight = 3;

    // Clips
    public static readonly int HangState = Animator.Id("Hanging");
    public static readonly int FallState = Animator.Id("Falling");
    public static readonly int LandState = Animator.Id("Landing");
    public static readonly int StandUpState = Animator.Id("StandingUp");
    public static readonly int WalkState = Animator.Id("Walking");
    public static readonly int HopState = Animator.Id("Hopping");
    public static readonly int JumpState = Animator.Id("Jumping");
    public static readonly int IdleState = Animator.Id("Idling");
    public static readonly int WaveState = Animator.Id("Waving");
    public static readonly int WaveHoldingState = Animator.Id("Waving-Holding");
    public static readonly int FreakState = Animator.Id("Freaking");
    public static readonly int SittingFreakState = Animator.Id("Sitting-Freaking");
    /// <summary>
    /// The clip is called Laughing, so a search for "Happy" finds nothing here; the sitting and
    /// holding variants follow the same word.
    /// </summary>
    public static readonly int HappyState = Animator.Id("Laughing");
    public static readonly int HappyHoldingState = Animator.Id("Laughing-Holding");
    public static readonly int PickUpState = Animator.Id("PickingUp");
    public static readonly int SittingIdlingState = Animator.Id("Sitting-Idling");
    public static readonly int SittingHappyState = Animator.Id("Sitting-Laughing");
    public static readonly int SittingWavingState = Animator.Id("Sitting-Waving");
    /// <summary>
    /// Everyday hands exactly this name to Holding for the sitting figure; both spellings have to
    /// change together.
    /// </summary>
    public static readonly int SittingHoldingState = Animator.Id("Sitting-Holding");
    public static readonly int WalkingHoldingState = Animator.Id("Walking-Holding");
    public static readonly int HangingHoldingState = Animator.Id("Hanging-Holding");
    public static readonly int EatingState = Animator.Id("Eating");
    public static readonly int SittingEatingState = Animator.Id("Sitting-Eating");
    public static readonly int PlayingGuitarState = Animator.Id("PlayingGuitar");
    public static readonly int SittingPlayingGuitarState = Animator.Id("Sitting-PlayingGuitar");
    public static readonly int SittingDrinkingState = Animator.Id("Sitting-Drinking");
    public static readonly int StandingDrinkingState = Animator.Id("Drinking");
    public static readonly int CelebratingState = Animator.Id("Celebrating");
    public static readonly int SittingCelebratingState = Animator.Id("Sitting-Celebrating");
    /// <summary>
    /// In the clip's name Holding comes last, whereas Sitting comes first; the field puts both in
    /// front.
    /// </summary>
    public static readonly int HoldingCelebratingState = Animator.Id("Celebrating-Holding");
    public static readonly int CheerState = Animator.Id("Cheering");
    public static readonly int SittingCheerState = Animator.Id("Sitting-Cheering");
    public static readonly int HoldingCheerState = Animator.Id("Cheering-Holding");
    public static readonly int FrettingState = Animator.Id("Fretting");
    public static readonly int SittingFrettingState = Animator.Id("Sitting-Fretting");
    public static readonly int FartState = Animator.Id("Farting");
}
