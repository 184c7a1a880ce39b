/*
 * Builds the smoothie panel once for a scene and hands back its activity with the parts filled in.
 * The static models draw the board and the trays, and the trays are turned into a picture that a
 * sprite shows. SmoothiePanel sets a holder before the camera, hangs the board, the tap areas, the
 * plates, the bowl, the bottle and the spoon under it, and then makes the recipes, which refer to
 * the bowl and the spoon and so have to come after them. Positions under the panel are in its own
 * units, with smaller z nearer the camera.
 */
using Mabbo.Audio;
using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>Puts up the smoothie panel with all its recipes: a little shop window with an awning, a bowl in the middle and a tray at each side.</summary>
internal static class SmoothiePanelWords
{
    private const float distanceFromCamera = 4;
    private const float width = 3.2f, height = 1.9f, dishFoot = -.78f, plateX = 1.1f, trayWidth = .77f;

    /// <summary>
    /// Left top, left bottom, right top, right bottom. The attach points "Plate 1" to "Plate 4" and
    /// the colours on the trays follow this order.
    /// </summary>
    private static readonly Vector2[] plates = [new(-plateX, .3f), new(-plateX, -.47f), new(plateX, .3f), new(plateX, -.47f)];

    private static readonly Model
        board = new("Smoothie panel", kit =>
        {
            // Thirteen stripes of 3.2 / 13, about .246, fill the width: the first is centred at -6
            // × .246 = -1.477 and reaches to -1.6, the board's edge. An odd number gives both ends
            // the same colour.
            const int stripes = 13;
            const float step = width / stripes;
            // SmoothiePanel places the board with a yaw of 180, so here a larger z lies nearer the
            // child, and the layers go from back to front.
            kit.AsDetail().Paint(Palette.Teal, .5f).At(0, 0, -.07f).Extrude(Outline.RoundRect(width, height, .2f, 6), .12f, .035f, 3)
                .Paint(0xFFF1D6, .3f).At(0, -.02f, -.025f).Extrude(Outline.RoundRect(width - .16f, height - .18f, .14f, 6), .05f, .012f)
                .Paint(0xFFDDA8, .3f).At(0, dishFoot + .1f, -.016f).Extrude([.. Outline.Petals(18, .68f, .74f).Select(point => point * new Vector2(1, .22f))], .05f, .01f);
            // Even rows have 10 dots starting at x = -1.305, odd rows 11 starting at -1.45, which
            // shifts them by half a gap.
            for (int row = 0; row < 6; row++)
                for (int i = 0; i < 10 + row % 2; i++)
                    kit.Paint(0xFFDFD2, .3f).At((i - (9 + row % 2) / 2f) * .29f, (row - 2.6f) * .27f, .004f, pitch: 90).Sheet(Outline.Circle(.04f, 14));
            for (int i = 0; i < stripes; i++)
                kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - (stripes - 1) / 2f) * step, height / 2 - .06f, -.01f)
                    .Extrude(Outline.Fillet([new(-step / 2, -.12f), new(step / 2, -.12f), new(step / 2, .1f), new(-step / 2, .1f)], .075f, 4, closed: true), .1f, .03f, back: false);
        }),
        trays = new("Smoothie trays", kit =>
        {
            // One colour for each plate: a fifth plate without a fifth colour would run past the
            // end of this array.
            uint[] colours = [Palette.Pink, Palette.Butter, Palette.Ice, 0xC9E8B0];
            foreach (int side in new[] { -1, 1 }) kit.Paint(0xF4C98E, .4f).At(side * plateX, -.085f, 0).Extrude(Outline.RoundRect(trayWidth, 1.56f, .18f, 6), .06f, .025f, 3);
            // X is negated because the snapshot turns the model by 180 degrees: plate 0 at -1.1 is
            // drawn at 1.1 and comes out at -1.1. The two trays are symmetrical and need no such
            // care.
            for (int i = 0; i < plates.Length; i++)
                kit.Paint(colours[i], .5f).At(-plates[i].X, plates[i].Y, .03f).Extrude(Outline.Circle(.34f, 40), .06f, .02f)
                    .Paint(Palette.Mix(colours[i], Palette.White, .5f), .5f).At(-plates[i].X, plates[i].Y, .045f).Extrude(Outline.Circle(.26f, 36), .05f, .015f);
        });

    /// <summary>
    /// Has to stand below trays, since static fields are initialised in the order of the text.
    /// </summary>
    private static readonly Snapshot traysPicture =
        Snapshot.CutOut("ShoppingTrip/smoothie-trays", set => set.Place(trays).LocalEulerAngles = new(-13, 180, 0), size: 1400);

    /// <summary>Say this after the scene's camera.</summary>
    public static SmoothieCooking2DActivity SmoothiePanel(this SetBuilder set)
    {
        var view = set.Scene.Viewpoint;
        // The camera's forward axis times the distance gives a point 4 units before it; the
        // scene's origin is taken off again, as the place is given relative to it.
        var holder = set.Place<SmoothieBillboard>("Holds the smoothie panel",
            view.Position + Vector3.Transform(Vector3.UnitZ, view.Rotation) * distanceFromCamera - set.Scene.Origin);
        holder.Transform.Rotation = view.Rotation;
        holder.zDepth = distanceFromCamera;
        var panel = holder.smoothieActivity = set.Place<SmoothieCooking2DActivity>("Smoothie panel", under: holder);
        // Narrower screens get a smaller panel: at a ratio of 1.3 its width of 3.2 shrinks to
        // about 2.14.
        panel.Transform.Add<ScaleForAspectRatioComponent>(size => size.scaleSettings = [new(1.3f, new(.67f)), new(1.4f, new(.75f)), new(1.5f, new(.85f))]);
        // It listens, too, so that only fingers beside it close it.
        var front = set.Place(board, yaw: 180, under: panel);
        // The board's half turn brings this box to z .01 to .13 in the panel, nearer than the one
        // beside the panel at about .3, so a finger on the board meets the board first.
        front.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, 0, -.07f), new(width, height, .12f)));
        front.Add<SmoothiePanelBackground>();
        panel.background = set.Place<SmoothiePanelBackground>("Beside the panel", new(0, 0, .3f), under: panel);
        panel.background.Transform.Add<BoxCollider>().Size = new(12, 7, .05f);
        panel.ingredientPanel = set.Place<SpriteRenderer>("Trays", new(0, -.085f, -.02f), under: panel);
        // Both trays together are 2 × 1.1 + .77 = 2.97 units wide. Scaling the picture to that
        // width brings the drawn plates under their attach points.
        panel.ingredientPanel.Sprite = new(traysPicture.Picture, dotsPerUnit: traysPicture.Picture.Width / (plateX * 2 + trayWidth));

        panel.aboveBowlPoint = CookingWords.Point(set, panel, "Above the bowl", new(0, .1f, -.08f));
        panel.ingredientAttachPoints = [.. plates.Select((place, i) => CookingWords.Point(set, panel, $"Plate {i + 1}", new(place, -.08f)))];
        panel.dropArea = CookingWords.Area(set, panel, "Over the panel's middle", new(0, -.1f, 0), new(1.3f, 1.2f, 1));
        panel.aboveBowlArea = CookingWords.Area(set, panel, "Over the bowl", new(0, .25f, 0), new(.8f, .7f, 1));

        panel.bowl = set.Place(SmoothieBowl.Template, new(0, dishFoot, -.03f), under: panel);
        panel.bowl.mixture.activity = panel;
        panel.bottle = set.Place(SmoothieBottle2D.Template, new(1.02f, -.84f, -.06f), under: panel);
        panel.aboveCupPoint = CookingWords.Point(set, panel, "Over the bottle", new(.33f, .39f, -.05f));
        panel.aboveCupPoint.Transform.LocalEulerAngles = new(0, 0, -52);
        panel.bowl.pouringParticles = Stream(set, panel);

        var rest = CookingWords.Point(set, panel, "In the bowl", new(.14f, -.42f, -.05f));
        rest.Transform.LocalEulerAngles = new(0, 0, -14);
        var spoon = set.Place(SmoothieSpoon.Template, under: panel);
        (rest.attachedItem, spoon.aboveBowlPoint) = (spoon, panel.aboveBowlPoint);

        // Each recipe lists four ingredients, as many as there are plates.
        panel.recipes =
        [
            Recipe(0xFF8FAE, Palette.White, SmoothieIngredients.Strawberry, SmoothieIngredients.Banana, SmoothieIngredients.Yoghurt,
                SmoothieIngredients.IceCubes),
            Recipe(0xFFD95A, 0xFFF3C4, SmoothieIngredients.Banana, SmoothieIngredients.Apple, SmoothieIngredients.Milk, SmoothieIngredients.Honey),
            Recipe(0x9BD65C, 0xE4F6B8, SmoothieIngredients.Apple, SmoothieIngredients.Pineapple, SmoothieIngredients.Yoghurt, SmoothieIngredients.IceCubes),
            Recipe(0xFFA63C, 0xFFE2A0, SmoothieIngredients.Orange, SmoothieIngredients.Carrot, SmoothieIngredients.IceCream, SmoothieIngredients.IceCubes),
            Recipe(0x9D86E6, 0xE3DAFF, SmoothieIngredients.Blueberries, SmoothieIngredients.Raspberry, SmoothieIngredients.Yoghurt, SmoothieIngredients.Honey),
            Recipe(0xFFC93C, 0xFFF0B0, SmoothieIngredients.Pineapple, SmoothieIngredients.Orange, SmoothieIngredients.Milk, SmoothieIngredients.IceCubes),
            Recipe(0xFF9048, 0xFFD9A6, SmoothieIngredients.Carrot, SmoothieIngredients.Apple, SmoothieIngredients.Honey, SmoothieIngredients.IceCubes),
            Recipe(0xE8558E, 0xFFC3DA, SmoothieIngredients.Raspberry, SmoothieIngredients.Strawberry, SmoothieIngredients.Milk, SmoothieIngredients.IceCream),
            Recipe(0xF39A3E, 0xFFE7BE, SmoothieIngredients.Pumpkin, SmoothieIngredients.Banana, SmoothieIngredients.Cinnamon, SmoothieIngredients.Milk),
        ];

        panel.exitButton = CookingWords.ExitButton(set, panel, new(width / 2, height / 2));
        panel.mixingSplashes = CookingWords.Splashes(set, panel);
        var burst = panel.mixingSplashesOneshot = CookingWords.Splashes(set, panel);
        (burst.Loops, burst.RateOverTime, burst.Bursts) = (false, 0, [(0, 9)]);
        panel.splats = set.Place(SmoothieSplats.Template);
        panel.mixingSFX = CookingWords.Sound(set, panel, SFX.sho_cake_mixer_sloppy);
        panel.openPanelSound = CookingWords.Sound(set, panel, SFX.emb_swish_small);
        panel.promptSound = CookingWords.Sound(set, panel, SFX.emb_prompt);
        return panel;

        // Reads panel.bowl when it is called: before the bowl is placed, mixingDish would become
        // null.
        SmoothieCooking2DActivity.Recipe Recipe(uint colour, uint froth, params List<ITemplate<Cooking2DIngredient>> ingredients)
        {
            // The same two colours tint the bottle's picture and later reach the bottle on the
            // counter through HandleOnRecipeComplete, so both smoothies match.
            var (main, secondary) = (Colour.Hex(colour), Colour.Hex(froth));
            return new()
            {
                ingredients = ingredients, mixingDish = panel.bowl, mixingUtensil = spoon, effectsColor = main, mainSmoothieColor = main,
                    secondarySmoothieColor = secondary,
                smoothieBehindSprite = SmoothieBottle2D.Glass, smoothieFrontSprite = SmoothieBottle2D.SmoothieIn(main, secondary),
            };
        }
    }

    /// <summary>Falls from the rim of the tipped bowl into the neck of the bottle.</summary>
    private static ParticleSystem Stream(SetBuilder set, Transform panel)
    {
        var drops = set.Place<ParticleSystem>("Stream", new(.95f, .4f, -.09f), under: panel);
        (drops.Mesh, drops.PlaysAtOnce, drops.RateOverTime) = (Larder.Drop, false, 120);
        // A child may close the panel meanwhile.
        drops.MovesAlong = true;
        drops.Direction = new(.5f, -1, 0);
        drops.Angle = 0;
        drops.Speed = .3f;
        drops.Gravity = 3;
        // At 120 drops a second, this keeps about 42 in the air at once.
        drops.Lifetime = .35f;
        drops.Size = .1f;
        return drops;
    }
}
