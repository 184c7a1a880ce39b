/*
 * Builds a cooking table before the camera, wires it up and hands it back. CookingTable places the
 * table first, because everything else hangs under it, then the board, points, areas, spoon and
 * dishes, and only then the recipes, which refer to that spoon and those dishes. The public
 * helpers take any table's Transform, so each can furnish one by itself. Places are the table's
 * own, and a smaller z is nearer the viewer.
 */
using Mabbo.Audio;
using Mabbo.UI;

namespace Mabbo.Cooking;

/// <summary>Puts up a whole cooking table with four recipes: two for the oven and two to drink, in turn.</summary>
public static class CookingWords
{
    /// <summary>Its picture fills most of the screen, and it leaves it on a short way.</summary>
    private const float distanceFromCamera = 4;
    /// <summary>
    /// Plates of radius .33 at plateX reach 1.14 + .33 = 1.47, just inside the pale panel, which
    /// ends at 1.52.
    /// </summary>
    private const float width = 3.2f, height = 1.9f, dishFoot = -.76f, plateX = 1.14f;

    /// <summary>
    /// The index ties a place to its colour in plates and to its attach point, so plates needs at
    /// least as many entries.
    /// </summary>
    private static readonly Vector3[] places = [new(-plateX, .4f, 0), new(-plateX, -.42f, 0), new(plateX, .4f, 0), new(plateX, -.42f, 0)];
    private static readonly uint[] plates = [Palette.Pink, Palette.Butter, Palette.Ice, 0xC9E8B0];

    /// <summary>Its front lies at z = 0, towards the viewer.</summary>
    private static readonly Model board = new("Cooking table", kit =>
    {
        kit.AsDetail().Paint(Palette.Wood, .5f).At(0, 0, -.07f).Extrude(Outline.RoundRect(width, height, .2f, 6), .12f, .035f, 3)
            .Paint(0xFFEBCB, .3f).At(0, 0, -.025f).Extrude(Outline.RoundRect(width - .16f, height - .16f, .14f, 6), .05f, .012f)
            .Paint(0xF9D9A8, .3f).At(0, dishFoot + .12f, -.016f).Extrude([.. Outline.Petals(18, .68f, .74f).Select(point => point * new Vector2(1, .26f))], .05f, .01f);
        // The board is placed with a yaw of 180, which mirrors x: the plate for x = -1.14 is drawn
        // at 1.14 and ends up under its point again.
        for (int i = 0; i < places.Length; i++)
            kit.Paint(plates[i], .5f).At(-places[i].X, places[i].Y, -.015f).Extrude(Outline.Circle(.33f, 36), .05f, .015f)
                .Paint(Palette.Mix(plates[i], Palette.White, .5f), .5f).At(-places[i].X, places[i].Y, -.01f).Extrude(Outline.Circle(.26f, 32), .05f, .015f);
    });

    /// <summary>Say this after the scene's camera: the table hangs before it, and is seen when it is displayed.</summary>
    public static Cooking2DActivity CookingTable(this SetBuilder set)
    {
        var view = set.Scene.Viewpoint;
        // Four units along the view, less the scene's origin. It is worked out once, so the table
        // does not follow a camera that moves later.
        var middle = view.Position + Vector3.Transform(Vector3.UnitZ, view.Rotation) * distanceFromCamera - set.Scene.Origin;
        var table = set.Place<Cooking2DActivity>("Cooking table", middle);
        // Solid, so that fingers do not reach the scene behind it.
        set.Place(board, yaw: 180, under: table).Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, 0, -.07f), new(width, height, .12f)));

        table.aboveBowlPoint = Point(set, table, "Above the bowl", new(0, .1f, -.08f));
        table.ingredientAttachPoints = [.. places.Select((place, i) => Point(set, table, $"Plate {i + 1}", place with { Z = -.08f }))];
        // It ends at x = .65, short of the plates' inner edge at 1.14 - .33 = .81, so what lies on
        // a plate is not over the middle.
        table.dropArea = Area(set, table, "Over the table's middle", new(0, -.1f, 0), new(1.3f, 1.2f, 1));
        // A shaker given this box tips inside it, and takes its lower edge, .25 - .35 = -.1, as
        // the depth where what falls out vanishes.
        table.aboveBowlArea = Area(set, table, "Over the bowl", new(0, .25f, 0), new(.8f, .7f, 1));

        var rest = Point(set, table, "In the bowl", new(.14f, -.42f, -.05f));
        rest.Transform.LocalEulerAngles = new(0, 0, -14);
        // Needs the resting point in place already, since its position is read once for the
        // dragging plane.
        var spoon = set.Place(Crockery.Spoon, under: table);
        (rest.attachedItem, spoon.aboveBowlPoint, spoon.draggingPlane) = (spoon, table.aboveBowlPoint, rest.Transform.Position);
        // One bowl, one cup and one spoon serve all four recipes, so a change to a dish shows in
        // two of them.
        var (bowl, cup) = (Dish(Crockery.Bowl), Dish(Crockery.Cup));
        table.recipes =
        [
            Recipe(bowl, 0xFFB347, Larder.Pumpkin, Larder.Egg, Larder.Flour, Larder.Cinnamon),
            Recipe(cup, 0xFF9DB8, Larder.Strawberry, Larder.Banana, Larder.Milk, Larder.IceCream),
            Recipe(bowl, 0xA8683C, Larder.Chocolate, Larder.Egg, Larder.Sugar, Larder.Flour),
            Recipe(cup, 0xA99BEA, Larder.Blueberries, Larder.Honey, Larder.Milk, Larder.IceCream),
        ];

        table.exitButton = ExitButton(set, table, new(width / 2, height / 2));
        table.mixingSplashes = Splashes(set, table);
        table.mixingSFX = Sound(set, table, "sfx_ffn_cake_mixer_sloppy");
        table.openPanelSound = Sound(set, table, "sfx_ffn_swish_small_ui");
        table.promptSound = Sound(set, table, "sfx_emb_prompt");
        table.ingredientHopSound = Sound(set, table, "sfx_ffn_baking_ingredient_ontap");
        return table;

        MixingDish Dish(ITemplate<MixingDish> template)
        {
            var dish = set.Place(template, new(0, dishFoot, -.03f), under: table);
            // The template must have added a Mixture by now, as both in Crockery do; without one
            // this throws.
            dish.InChildren<Mixture>()!.activity = table;
            return dish;
        }

        Cooking2DActivity.Recipe Recipe(MixingDish dish, uint colour, params List<ITemplate<Cooking2DIngredient>> ingredients) =>
            new() { ingredients = ingredients, mixingDish = dish, mixingUtensil = spoon, effectsColor = colour };
    }

    public static AttachPoint Point(SetBuilder set, Transform table, string name, Vector3 at)
    {
        var point = set.Place<AttachPoint>(name, at, under: table);
        point.snapHeight = 0;
        return point;
    }

    public static BoxCollider Area(SetBuilder set, Transform table, string name, Vector3 at, Vector3 size)
    {
        var area = set.Place<BoxCollider>(name, at, under: table);
        (area.Size, area.IsTrigger) = (size, true);
        return area;
    }

    public static AudioPlayer Sound(SetBuilder set, Transform table, string id)
    {
        // Each call makes a player of its own, all with the same name, so only the field that
        // keeps it tells it apart.
        var player = set.Place<AudioPlayer>("Sound", under: table);
        player.oneshotSFX = id;
        return player;
    }

    /// <param name="corner">The upper right one of its table.</param>
    public static Cooking2DExitButton ExitButton(SetBuilder set, Transform table, Vector2 corner)
    {
        const float size = .36f;
        // For the corner (1.6, .95) its middle is at (1.5, .87), so with half its size, .18, it
        // juts out a little past the board.
        var button = set.Place<Cooking2DExitButton>("Close", new(corner - new Vector2(.1f, .08f), -.06f), under: table);
        button.Transform.Add<SpriteRenderer>().Sprite = Larder.Flat(Pieces.Picture("button-close"), size);
        // Flat fits only the height to size, so this square matches a square picture.
        button.Transform.Add<BoxCollider>().Size = new(size, size, .02f);
        button.exitButtonSound = button.Transform.Add<AudioPlayer>();
        button.exitButtonSound.oneshotSFX = "sfx_emb_clickselect";
        return button;
    }

    /// <summary>Fat drops that jump out of the bowl.</summary>
    public static ParticleSystem Splashes(SetBuilder set, Transform table)
    {
        var drops = set.Place<ParticleSystem>("Splashes", new(0, -.2f, -.1f), under: table);
        (drops.Mesh, drops.PlaysAtOnce, drops.RateOverTime) = (Larder.Drop, false, 16);
        drops.Source = Source.Ball;
        drops.Reach = new(.3f, 0, 0);
        drops.Angle = 28;
        // Straight up, the fastest drop climbs 1.15² / (2 * 4), about .17, and the slowest is .15
        // below its start when its half second ends.
        drops.Speed = (.7f, 1.15f);
        (drops.Gravity, drops.Lifetime, drops.Size) = (4, .5f, (.035f, .075f));
        return drops;
    }
}
