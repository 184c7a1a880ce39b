using Mabbo.Tottle.AI;
using Mabbo.Audio;
using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Everybody who can play, and what all of them can do.</summary>
internal static class StageActors
{
    private const int pictureSize = 260;

    private static readonly (Figure Figure, string LiftedUp, string Spins)[] company =
    [
        (Hobbins.Zindle, "", ""), (Hobbins.Tobble, "", ""), (Hobbins.Mummy, "", ""), (Hobbins.Daddy, "", ""), (Hobbins.Grandpa, "", ""),
        (Friends.Harlo, "", ""), (Friends.Lomira, "", ""), (Friends.Velka, "", ""), (Friends.Fennick, "", ""), (Friends.MissPimble, "", ""),
    ];

    public static readonly IReadOnlyList<Snapshot> Portraits = [.. company.Select(actor => Snapshot.CutOut($"ZindlesStagePlay/{actor.Figure.Name}", set => set.Figure<MabboTottle>(actor.Figure, yaw: 172), pictureSize))];

    public static IEnumerable<Spawnable> Family => All.Take(5);
    public static IEnumerable<Spawnable> Guests => All.Skip(5);

    private static IEnumerable<Spawnable> All => company.Select((actor, i) => new Spawnable(actor.Figure.As<StagePlayTottle>((player, _) =>
        player.Get<StagePlayBalloonHoldingBehaviour>()!.With(balloons => (balloons.liftedUpVO, balloons.spinVO) = (actor.LiftedUp, actor.Spins))), Portraits[i].Picture));

    /// <summary>Hands for every toy, feet for flippers, and a head for rain.</summary>
    public static void Furnish(StagePlayTottle player, FigureBody body)
    {
        var thing = player.Transform;
        thing.Add<SteeredAiAgent>();
        var sound = thing.Add("Sound").Add<AudioPlayer>();
        sound.oneshotSFX = SFX.emb_item_transition;
        thing.Add<StagePlayReturnable>(item => item.returnAudioPlayer = sound);
        thing.Add<StagePlayBalloonHoldingBehaviour>(balloons => balloons.floatHeight = 2.6f);
        // A child gives things to somebody, not to a hand.
        foreach (var hand in player.AllInChildren<PropHoldPoint>(withInactive: true)) hand.snapDistance = .15f;
        foreach (var kind in Enum.GetValues<PropType>().Where(kind => kind != PropType.None)) player.Holds(kind, HoldPosition.EitherHand);

        var head = thing.Add("Gets wet");
        head.LocalPosition = new(0, body.Height - .5f, 0);
        head.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.9f, true));
        var target = head.Add<StagePlayTottlePouringTarget>(wet => wet.targetOffset = 3.2f);
        thing.Get<StagePlayBuildComponentTottle>()!.pouringTarget = target;

        var feet = body.Whole.Add("Feet").Add<PropWearableFlipperPoint>(point => point.snapDistance = .15f);
        player.propWearablePointVariations.Add(new() { Name = "Feet", PropTypeID = StagePlayBrickBuildingWearableProp.PropType.Flippers, PropWearablePoints = [feet] });
    }
}
