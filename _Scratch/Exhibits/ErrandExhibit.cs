/*
 * Build puts a duck and an apple into Tobble's hands and gives both figures to a Caller. Its
 * routine lets Zindle wave, sends Tobble to her as an errand that frees his hands, and ends with
 * both cheering. It runs once at the start and again after each tap on Zindle.
 */
namespace Mabbo.Scratch;

/// <summary>Tobble has his hands full when Zindle calls him, and is dragged off on his way: still he comes. A tap on her calls him again.</summary>
public sealed class ErrandExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -18), lookAt: new(0, 2.2f, 0), fieldOfView: 30);
        set.Place(Meadow.Ground);
        var tobble = set.Figure<MabboTottle>(Hobbins.Tobble, new(-5.2f, 0, -.5f), yaw: 165);
        var zindle = set.Figure<MabboTottle>(Hobbins.Zindle, new(5, 0, 0), yaw: 195);

        var hands = tobble.AllInChildren<PropHoldPoint>().ToArray();
        Put(set, Toys.Duck(), new(-7.2f, 0, 1.6f), HoldPosition.LeftHand);
        Put(set, Foods.Apple(), new(-5.6f, 0, 2), HoldPosition.RightHand);

        var caller = set.Place<Caller>("Caller");
        (caller.zindle, caller.tobble) = (zindle, tobble);

        void Put(SetBuilder set, Model model, Vector3 at, HoldPosition hand)
        {
            var thing = set.Place(model, at, yaw: 180);
            var prop = thing.Add<BaseProp>();
            (prop.holdPosition, prop.draggingPlane, prop.dragRotation) = (hand, at, new(0, 180, 0));
            prop.AddHandsOf(tobble, zindle);
            thing.Add<BoxCollider>().Fit();
            // The hand must be among Tobble's hold points; First throws if there is none for this
            // position.
            hands.First(point => point.holdPosition == hand).attachedItem = prop;
        }
    }

    private sealed class Caller : Component
    {
        public MabboTottle zindle, tobble;
        /// <summary>
        /// The start and every tap pass this same field by reference, so they share one handle for
        /// the story.
        /// </summary>
        private Routine? story;

        protected override void Start()
        {
            zindle.OnTap += HandleTap;
            StartRoutine(ref story, Call());
        }

        /// <summary>
        /// Zindle is an object of her own and would otherwise go on holding this handler after the
        /// caller is gone.
        /// </summary>
        protected override void OnDestroy() => zindle.OnTap -= HandleTap;

        private void HandleTap(ITouchable touchable)
        {
            zindle.IsTapHandled = true;
            StartRoutine(ref story, Call());
        }

        private IEnumerator Call()
        {
            yield return Wait.Seconds(1);
            yield return zindle.WaveAtWithBuilder().SetTarget(tobble);

            // Kept in a variable, because its outcome is read after the wait.
            var errand = tobble.SeekWithBuilder(zindle).SetStoppingDistance(2.4f).AsErrand(withFreeHands: true);
            yield return errand;
            // An errand that ended without being completed gets no turn to the camera and no
            // cheer.
            if (!errand.IsComplete) yield break;

            yield return tobble.TurnToWithBuilder(Camera.Main);
            // Not waited for, so that her cheer runs alongside his.
            zindle.Cheer();
            yield return tobble.CheerWithBuilder();
        }
    }
}
