using Mabbo.Tottle.AI;
using Mabbo.Audio;
using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Everybody who can play, and what all of them can do.</summary>
internal static class StageActors
{
    private const int pictureSize = 260;

    /// <summary>Whose voice lines each speaks. Those who wait on the stage already come last.</summary>
    private static readonly (Figure Figure, string Voice)[] company =
    [
        (Hobbins.Tobble, "emb_tobble"), (Hobbins.Mummy, "rem_mummyhobbin"), (Hobbins.Daddy, "rem_daddyhobbin"), (Hobbins.Grandpa, "rem_grandpa"),
        (Hobbins.Zindle, "emb_zindle"),
        (Friends.Harlo, "rem_harlo"), (Friends.Velka, "rem_velkacat"), (Friends.Fennick, "rem_fennickdog"), (Friends.MissPimble, "rem_misspimble"),
        (Friends.Lomira, "rem_lomira"),
    ];

    public static readonly IReadOnlyList<Snapshot> Portraits =
        [.. company.Select(actor =>
            Snapshot.CutOut($"ZindlesStagePlay/{actor.Figure.Name}", set => set.Figure<MabboTottle>(actor.Figure, yaw: 172), pictureSize))];

    public static IEnumerable<Spawnable> Family => All.Take(5);
    public static IEnumerable<Spawnable> Guests => All.Skip(5);

    private static IEnumerable<Spawnable> All => company.Select((actor, i) => new Spawnable(actor.Figure.As<StagePlayTottle>(), Portraits[i].Picture));

    /// <summary>Hands for every toy, feet for flippers, and a head for rain.</summary>
    public static void Furnish(StagePlayTottle player, FigureBody body)
    {
        var thing = player.Transform;
        thing.Add<SteeredAiAgent>();
        var sound = thing.Add("Sound").Add<AudioPlayer>();
        sound.oneshotSFX = SFX.emb_item_transition;
        thing.Add<StagePlayReturnable>(item => item.returnAudioPlayer = sound);
        var balloons = thing.Add<StagePlayBalloonHoldingBehaviour>();
        balloons.floatHeight = 2.6f;
        if (company.FirstOrDefault(actor => actor.Figure.Name == body.Figure.Name).Voice is { } voice)
        {
            (balloons.liftedUpVO, balloons.spinVO) = ($"vo_{voice}_amazed_woo", $"vo_{voice}_fun");
            thing.Get<StagePlayBuildComponentTottle>()!.suckedUpVO = $"vo_{voice}_shocked_woah";
        }
        // A child gives things to somebody, not to a hand.
        foreach (var hand in player.AllInChildren<PropHoldPoint>(withInactive: true)) hand.snapDistance = .15f;
        foreach (var kind in Enum.GetValues<PropType>().Where(kind => kind != PropType.None)) player.Holds(kind, HoldPosition.EitherHand);

        var head = thing.Add("Gets wet");
        head.LocalPosition = new(0, body.Height - .5f, 0);
        head.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.9f, true));
        // Somebody's can is held lower.
        head.Add<BoxCollider>(belly => (belly.Center, belly.Size, belly.IsTrigger) = (new(0, .5f - body.Height / 2, 0), new(1.2f, body.Height, 2.4f), true));
        var target = head.Add<StagePlayTottlePouringTarget>(wet => wet.targetOffset = 3.2f);
        thing.Get<StagePlayBuildComponentTottle>()!.pouringTarget = target;

        // Whoever is held above the boards shows where it will come down.
        player.shadow = ScalingShadow.Under<StagePlayAttachedScalingShadow>(thing, floor: Bricks.StudHeight, size: .85f * body.Figure.Size.Girth, highest: 14, strength: .5f).Transform;

        var feet = body.Whole.Add("Feet").Add<PropWearableFlipperPoint>(point => point.snapDistance = .15f);
        // Unturned, toys look at the child and figures away from it.
        feet.Transform.LocalEulerAngles = new(0, 180, 0);
        player.propWearablePointVariations.Add(new() { Name = "Feet", PropTypeID = StagePlayBrickBuildingWearableProp.PropType.Flippers,
            PropWearablePoints = [feet] });
    }
}
