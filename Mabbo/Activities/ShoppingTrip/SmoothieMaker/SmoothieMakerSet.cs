using Mabbo.Audio;
using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// The smoothie stand in the supermarket: Mummy behind the counter, fruits on its left half, the bottle on its right, and beside it the
/// customer.
/// </summary>
public sealed class SmoothieMakerSet : SceneSet
{
    /// <summary>Everybody keeps to a lane: she behind the counter, the children before it.</summary>
    private const float mummyLane = 2.9f, childrenLane = -1.7f;
    private const float holding = -1.4f;

    private static readonly Vector3 bottlePlace = new(1.4f, SmoothieBar.TOP, .35f), customers = new(3.4f, 0, childrenLane);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.3f, -16), lookAt: new(0, 2.95f, 0));
        set.Light(Moods.Room);
        set.Title("ShoppingTrip/TD_header");
        set.Loops(ambience: SFX.sho_ambience_scene04_loop, music: Music.sho_scene02_loop, AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: -1);

        var scene = set.Place<SmoothieMakerSceneController>();
        SmoothieBar.Furnish(set, customers);

        scene.mummy = Figure(Hobbins.Mummy, new(-.2f, SmoothieBar.STEP, mummyLane));
        scene.zindle = Figure(Hobbins.Zindle, new(4.3f, 0, childrenLane));
        scene.tobble = Figure(Hobbins.Tobble, new(6, 0, childrenLane));
        // There neither fruits nor the bottle hide her, and what she holds is clear of both.
        (scene.mummy.leftEnd, scene.mummy.rightEnd) =
            (set.Spot("Beside the fruits", new(-.2f, 0, mummyLane)), set.Spot("Beside the bottle", new(.1f, 0, mummyLane)));
        SmoothieTottle[] everybody = [scene.mummy, scene.zindle, scene.tobble];
        scene.walkInTarget = set.Spot("Customer", customers - new Vector3(.5f, 0, 0));
        // Left alone before the counter, a customer would hide the fruits or the bottle.
        foreach (var child in new[] { scene.zindle, scene.tobble }) set.StandPoint(child, scene.walkInTarget.Position).distanceThreshold = .9f;
        scene.walkAwayTarget = set.Spot("Way out", new(-12, 0, childrenLane));
        scene.serveSeekTarget = set.Spot("Behind the counter", new(-.2f, SmoothieBar.STEP, mummyLane));

        var bottle = scene.smoothieBottle = set.Place(SmoothieBottle.Template, bottlePlace, yaw: 180);
        bottle.counterTransform = set.Spot("Bottle's place", bottlePlace);
        bottle.Transform.Add<StaysInSight>();
        // Wherever a finger puts somebody down before it, there is something to take behind him.
        set.Spot("Counter", new(-2, SmoothieBar.TOP, .35f)).Add<StaysInSight>(counter => counter.half = 4.6f);
        bottle.draggingPlane = new(0, 0, holding);
        bottle.AddHandsOf(everybody);
        // She who serves is often nearer, and would leave nothing to the customer.
        bottle.Get<TapPlaySmoothieProp>()!.tottles.AddRange([scene.zindle.Get<TapPlayTottleBehaviour>()!, scene.tobble.Get<TapPlayTottleBehaviour>()!]);

        var shelf = scene.propController = set.Place<SmoothiePropController>();
        shelf.ingredientPropAttachPoints =
            [.. SmoothieBar.Stands.Select((place, i) => set.Place<IngredientPropAttachPoint>($"Fruit stand {i + 1}", place, yaw: 180))];
        foreach (var template in BasePropIngredient.All)
        {
            var fruit = set.Place(template, new(0, -8, 3), yaw: 180);
            fruit.draggingPlane = new(0, 0, holding);
            fruit.AddAttachPoints([.. shelf.ingredientPropAttachPoints, bottle.ingredientAttachPoint]);
            fruit.AddHandsOf(everybody);
            fruit.Transform.Active = false;
            scene.propIngredient.Add(fruit);
        }
        shelf.ingredientPropList = scene.propIngredient;
        scene.smoothie2DActivity = set.SmoothiePanel();

        SmoothieTottle Figure(Figure figure, Vector3 at)
        {
            var one = set.Figure<SmoothieTottle>(figure, at);
            one.groundLevel = at.Y;
            one.Transform.Add<TapPlayTottleBehaviour>();
            // A little aside: else the bottle would hide the face.
            one.faceDirectionTransform = set.Spot("Where one looks", at + new Vector3(-13, 0, -10));
            return one;
        }
    }
}
