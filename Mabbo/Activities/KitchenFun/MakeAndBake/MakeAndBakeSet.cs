using Mabbo.AI;
using Mabbo.Audio;
using Mabbo.Cooking;

namespace Mabbo.KitchenFun;

/// <summary>The kitchen: a low table in front, the mixer on the cupboards and the oven on the right.</summary>
public sealed class MakeAndBakeSet : SceneSet
{
    private const float tableZ = -2.9f, tableDepth = 1.9f, roomForTails = .7f, roomForBellies = .4f;
    /// <summary>What a child carries passes before the table.</summary>
    internal const float FRONT = -4.5f;
    internal const float TABLE_BACK = tableZ + tableDepth / 2;
    /// <summary>Before the hand, which one would see inside.</summary>
    private static readonly Vector3 bowlInHand = new(0, -.05f, .55f), cupInHand = new(0, -.2f, .4f), pumpkinInHand = new(0, -.5f, .15f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -17.5f), lookAt: new(0, 2.6f, 0));
        set.Light(Moods.Room);
        set.Title("FoodFun/MAB_header");
        set.Loops(ambience: SFX.ffn_ambience_kitchen_loop_01, music: Music.ffn_07_make_and_bake, AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<MakeAndBakeSceneController>();
        KitchenRoom.Furnish(set);
        KitchenCorners.Furnish(set, larder: -12.6f, sideboard: 12.6f);
        var table = set.Place(Furniture.Table(5.6f, tableDepth, KitchenRoom.TableTop), new(0, 0, tableZ));
        set.WalkAround(table);
        // Whoever walks along behind it swings the tail, and whoever stands beside it has a belly.
        table.InChildren<WalkObstacle>()!.size += 2 * new Vector2(roomForBellies, roomForTails);
        scene.oven = set.Place(MakeAndBakeCooker.Oven, new(6.35f, 0, 3.7f), yaw: 180);
        scene.mixer = set.Place(MakeAndBakeMixer.Template, new(-3.3f, KitchenRoom.Worktop, 3.7f), yaw: 138);

        scene.zindle = set.Figure<MakeAndBakeTottle>(Hobbins.Zindle, new(-6, 0, -.7f), yaw: 160);
        // On the right one sees what bakes.
        scene.tobble = set.Figure<MakeAndBakeTottle>(Hobbins.Tobble, new(-3.65f, 0, -1.55f), yaw: 170);
        // So far from the children that a dish in her hand is beside them.
        scene.mummy = set.Figure<MakeAndBakeTottle>(Hobbins.Mummy, new(-.95f, 0, .9f), yaw: 175);
        scene.daddy = set.Figure<MakeAndBakeTottle>(Hobbins.Daddy, new(2, 0, .9f), yaw: 185);
        scene.zindle.isChild = scene.tobble.isChild = true;
        // With a bowl before them.
        scene.mummy.passingRoom = scene.daddy.passingRoom = 1.9f;
        scene.childrensPlaces = [.. new[] { scene.zindle, scene.tobble }
            .Select(child => set.StandPoint(child, child.Transform.Position, isInTheWay: () => scene.IsInTheWay(child)))];
        foreach (var place in scene.childrensPlaces) place.isActiveOnStart = true;
        // Between him and the table she gets past to the oven.
        scene.parentsPlaces = [set.StandPoint(scene.mummy, scene.mummy.Transform.Position),
            set.StandPoint(scene.daddy, scene.daddy.Transform.Position with { Z = 1.7f })];
        // What is done waits in the oven and in the mixer.
        foreach (var place in new[] { scene.oven.CookingAttachPoint, scene.mixer.CookingAttachPoint }) place.Transform.Add<StaysInSight>(dish => dish.half = 1.6f);

        (scene.mixingPropServePoint, scene.ingredientServePoint) = (Place("Place for the bowl", -1.05f), Place("Place for an ingredient", 1.5f));
        // The parents look over it.
        foreach (var child in new[] { scene.zindle, scene.tobble }) child.placesOnTable = [scene.mixingPropServePoint, scene.ingredientServePoint];
        (scene.mixingPropServeStandPoint, scene.ingredientServeStandPoint) =
            (set.Spot("Behind the bowl", new(-1.15f, 0, -.7f)), set.Spot("Behind the ingredient", new(1.75f, 0, -.7f)));
        scene.besideMixingPropStandPoint = set.Spot("Beside the bowl", new(.6f, 0, -.9f));
        scene.propHidePoint = set.Place<AttachPoint>("Larder", new(0, -9, 3));
        scene.mixingBowl = Prop(Foods.MixingBowl(), .74f, scene.mixingPropServePoint, bowlInHand);
        scene.mixingCup = Prop(Foods.MixingCup(), .74f, scene.mixingPropServePoint, cupInHand);
        MixtureInDish.Add(set, scene.mixingBowl, height: .62f, radius: .79f);
        MixtureInDish.Add(set, scene.mixingCup, height: .98f, radius: .54f);
        // In the order of the recipes; their dishes are counted one ahead.
        scene.ingredientProps =
        [
            Prop(Foods.Pumpkin, 1.15f, scene.ingredientServePoint, pumpkinInHand, sizeInHand: .72f), Prop(Foods.Strawberry, 1.2f, scene.ingredientServePoint),
            Prop(Foods.Chocolate, .95f, scene.ingredientServePoint), Prop(Foods.Blueberries, 1.15f, scene.ingredientServePoint),
        ];
        scene.cookedFood = [MakeAndBakeFoodProp.BlueberryShake, MakeAndBakeFoodProp.PumpkinPie, MakeAndBakeFoodProp.StrawberryShake,
            MakeAndBakeFoodProp.ChocolateCake];
        HangUp(set, scene);

        AttachPoint Place(string name, float x)
        {
            var place = set.Place<AttachPoint>(name, new(x, KitchenRoom.TableTop, tableZ + .25f), yaw: 180);
            place.snapDistance = .16f;
            return place;
        }

        BaseProp Prop(Model look, float size, AttachPoint home, Vector3 inHand = default, float sizeInHand = 1)
        {
            var prop = set.Place(new Template<BaseProp>(look.Name, (prop, parts) =>
            {
                var dish = parts.Add(look, scale: size);
                parts.With<InHand>(held => (held.look, held.place, held.size) = (dish, inHand, sizeInHand));
                prop.holdPosition = HoldPosition.RightHand;
                prop.armLiftAmount = .7f;
                prop.draggingPlane = new(0, 0, FRONT);
                prop.dragRotation = new(0, 180, 0);
            }), scene.propHidePoint.Transform.Position - set.Scene.Origin, yaw: 180);
            prop.AddHandsOf(scene.zindle, scene.tobble, scene.mummy, scene.daddy);
            prop.AddAttachPoint(home);
            return prop;
        }
    }

    /// <summary>The cooking table stays in the middle of the screen, and on narrow screens it is smaller.</summary>
    private static void HangUp(SetBuilder set, MakeAndBakeSceneController scene)
    {
        var table = scene.cookingActivity = set.CookingTable();
        var holder = set.Place<ScreenPositionComponent>("Holds the cooking table", table.Transform.Position - set.Scene.Origin);
        holder.zDepth = Vector3.Distance(table.Transform.Position, set.Scene.Viewpoint.Position);
        table.Transform.SetParent(holder);
        holder.Transform.Add<ScaleForAspectRatioComponent>(size => size.scaleSettings = [new(1.3f, new(.67f)), new(1.4f, new(.75f)), new(1.5f, new(.85f))]);
    }
}
