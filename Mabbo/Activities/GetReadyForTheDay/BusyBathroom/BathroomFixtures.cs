/*
 * Builds the furniture of the bathroom from models, which describe shapes, and templates, which
 * put models, touch boxes and attach points together and fill in the fields of the component they
 * belong to. The washstand's width, depth and top are shared by its model, its colliders and the
 * places of drawer, soap and cup, so these move together when a measure changes. Soap and cup have
 * one recipe in common, Prompting.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>What a bathroom is furnished with. It all looks along +z.</summary>
internal static class BathroomFixtures
{
    /// <summary>Of the toilet's seat, and of the rim of the basin.</summary>
    public const float SeatHeight = .98f, BasinHeight = 1.95f;

    private static readonly Model toilet = new("Toilet", kit =>
    {
        // Makes the bowl oval by stretching Z around its own centre at .1, which stays put: z =
        // .84 becomes .74 * 1.18 + .1 = .97, while X keeps its width.
        kit.Paint(Palette.White, .8f).At(0, 0, 0).Deform(p => p with { Z = (p.Z - .1f) * 1.18f + .1f }, () => kit.At(0, 0, .1f)
                .Lathe(36, new(.50f, 0), new(.52f, .08f), new(.36f, .26f), new(.40f, .44f), new(.68f, .74f), new(.74f, .88f), new(.70f, .93f), new(.56f, .93f), new(.42f, .70f), new(.1f, .52f), new(0, .52f)))
            .Paint(0xBFEAF6, 1).At(0, .70f, .1f).Cylinder(.43f, .03f, .01f, 28)
            .Paint(Palette.Sunflower, .7f).At(0, 0, .1f).Tube(ModelKit.Ring(.63f, .76f, SeatHeight - .07f, 36), .12f, 14, 0)
            .Paint(Palette.White, .8f).At(0, .5f, -.98f).Box(.8f, 1, .8f, .14f, 3).At(0, 1.72f, -1.32f).Box(1.7f, 1.3f, .62f, .2f, 4).At(0, 2.42f, -1.32f).Box(1.8f, .2f, .72f, .09f, 3)
            .Paint(Palette.Sky, .8f).At(0, 2.5f, -1.28f).Drum(.24f, .2f, .07f, 24, 2);
        // The lid leans against the cistern, and a tail has room before it.
        kit.Group(ModelKit.PlaceOf(new(0, SeatHeight, -.94f), pitch: -8), () => kit.Paint(Palette.Sunflower, .7f).At(0, .74f, 0).Extrude(Outline.RoundRect(1.36f, 1.5f, .6f, 8), .14f, .06f, 3));
    });

    /// <summary>With its seat, where one sits with the legs ahead.</summary>
    public static readonly Template<BathroomToilet> Toilet = new("Toilet", (it, parts) =>
    {
        parts.Add(toilet);
        // Between them there is room for whoever sits there, and for the finger that takes him off.
        parts.TouchBox(new(0, SeatHeight / 2, .1f), new(1.5f, SeatHeight, 1.7f));
        // This box begins at y 1.0 and ends at z -.95; the touch box below stops at y .98 and z
        // -.75. The gap between is for the one who sits.
        parts.Add<BoxCollider>("Cistern").With(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 1.8f, -1.3f), new(1.8f, 1.6f, .7f), true));
        it.toiletAttachPoint = parts.Add<AttachPoint>("Seat", new(0, SeatHeight, .05f));
        it.toiletAttachPoint.BecomeSeat();
    });

    /// <summary>One must not see everything.</summary>
    public static readonly Model Screen = new("Little wall", kit =>
    {
        for (int row = 0; row < 2; row++)
            for (int x = 0; x < 3; x++)
                kit.Paint((x + row) % 2 == 0 ? Palette.Coral : Palette.White, .5f).At((x - 1) * 1.02f + (row == 0 ? 0 : .0f), .31f + row * .6f, 0).Box(1.0f, .58f, .5f, .08f, 2);
        // The upper bricks end at .91 + .29 = 1.20 and this ledge begins at 1.18, so no slit
        // shows. It is 3.2 wide over 3.04 of bricks.
        kit.Paint(Palette.Sunflower, .5f).At(0, 1.26f, 0).Box(3.2f, .16f, .62f, .07f, 2);
    });

    /// <summary>
    /// The roll of 90 degrees lays the drum across, and the loose sheet hangs before it from y -.05
    /// down to -.79.
    /// </summary>
    public static readonly Model ToiletRoll = new("Toilet roll", kit => kit.Paint(Palette.Silver, .9f).At(0, 0, .3f).Box(.9f, .1f, .1f, .04f)
        .Paint(Palette.White, .1f).At(0, 0, .3f, roll: 90).Drum(.32f, .64f, .05f, 24).At(0, -.42f, .60f).Box(.6f, .74f, .04f, .015f));

    /// <summary>
    /// The slab is centred at top - .05 and is .2 thick, so its upper face lies at 1.55, which is
    /// why SoapPlace and CupPlace add .05. BasinHeight is a number of its own and does not follow
    /// top.
    /// </summary>
    private const float width = 4.6f, depth = 1.8f, top = 1.5f;

    private static readonly Model vanity = new("Washstand", kit =>
    {
        // Just the left front, at x -1.12, is part of this model. The right one has the same
        // outline but is the separate drawer at 1.12, because it slides.
        kit.Paint(Palette.Teal).At(0, .74f, 0).Box(width, 1.32f, depth, .14f, 3)
            .Paint(Palette.White, .6f).At(0, top - .05f, .04f).Box(width + .2f, .2f, depth + .2f, .09f, 3)
            .Paint(Palette.White).At(-1.12f, .74f, depth / 2).Extrude(Outline.RoundRect(2.0f, 1.02f, .14f), .1f, .04f).Paint(Palette.Sunflower).At(-.36f, .8f, depth / 2 + .1f).Ball(.1f, 4);
        foreach (float x in new[] { -1.9f, 1.9f }) kit.Paint(Palette.Sunflower).At(x, .08f, .6f).Ball(.17f, .12f, .17f, 3);
        // The basin, and a tap like a swan's neck.
        kit.Paint(Palette.White, .85f).At(0, 0, 0).Deform(p => p with { X = p.X * 1.3f }, () => kit.At(0, top, .08f)
                .Lathe(40, new(.46f, 0), new(.62f, .10f), new(.84f, .36f), new(.86f, .44f), new(.80f, .47f), new(.70f, .40f), new(.5f, .14f), new(0, .09f)))
            .Paint(0xA9E3F4, 1).At(0, top + .14f, .08f).Cylinder(.5f, .03f, .01f, 28);
        // Rises behind the basin and bends forward over it. The last point is the mouth, and the
        // water in Sink is placed by it.
        kit.Paint(Palette.Silver, .95f).At(0, 0, 0).Tube([new(0, top, -.72f), new(0, top + .9f, -.72f), new(0, top + 1.18f, -.62f), new(0, top + 1.26f, -.3f), new(0, top + 1.12f, -.06f), new(0, top + .98f, -.02f)], .12f, 14);
        foreach (var (x, colour) in new[] { (-.42f, Palette.Coral), (.42f, Palette.Sky) }) kit.Paint(colour, .8f).At(x, top + .24f, -.72f).Ball(.17f, 5);
    });

    /// <summary>
    /// The box behind the front reaches back to z -.75. BathroomBubbleDrawer slides it out by .4,
    /// so its rear end stays inside the washstand.
    /// </summary>
    private static readonly Model drawer = new("Drawer", kit => kit.Paint(Palette.White).At(0, 0, 0).Extrude(Outline.RoundRect(2.0f, 1.02f, .14f), .12f, .04f)
        .Paint(Palette.Butter).At(0, -.1f, -.4f).Box(1.8f, .7f, .7f, .08f)
        .Paint(Palette.Sunflower).At(0, .04f, .1f).Ball(.1f, 4)
        .Paint(Palette.Sky, .9f).At(-.42f, -.2f, .07f).Ball(.16f, .16f, .06f, 4).At(.38f, .22f, .07f).Ball(.12f, .12f, .05f, 4).At(.48f, -.22f, .07f).Ball(.09f, .09f, .04f, 3));

    /// <summary>
    /// Hangs down from its origin, so it is placed by its upper end. The print runs along the
    /// height at .25 a unit, and once around the stream from -.5 to .5.
    /// </summary>
    private static readonly Model water = new("Running water", kit => kit.Paint(0x9FE4F5, 1).Printed((place, _) => new(place.Y * .25f, MathF.Atan2(place.X, place.Z) / MathF.Tau))
        .At(0, 0, 0).Lathe(14, new(.10f, -.86f), new(.075f, -.3f), new(.085f, 0)));

    /// <summary>The place beside it is for whoever washes.</summary>
    public static readonly Template<BathroomSink> Sink = new("Washstand", (sink, parts) =>
    {
        parts.Add(vanity);
        // What stands beside the basin is touched for itself.
        parts.TouchBox(new(0, top / 2, 0), new(width, top, depth));
        // Reaches from x -1.2 to 1.2, just where the touch boxes of soap and cup begin: they are
        // 1.1 wide and stand at -1.75 and 1.75. A wider box would take their taps.
        parts.Add<BoxCollider>("Basin").With(box => (box.Center, box.Size, box.IsTrigger) = (new(0, top + .65f, 0), new(2.4f, 1.4f, depth), true));
        // Lies 1.45 beyond the washstand's side at 2.3. The type matters: BathroomController
        // listens to it for taps on whoever stands here.
        sink.SinkAttachPoint = parts.Add<AttachedTouchableTapComponent>("At the washstand", new(3.75f, 0, .8f), yaw: -14);
        // Starts .02 under the mouth of the tap. With its length of .86 it goes from 2.46 down to
        // 1.60, a little below the water in the basin at 1.64, so no gap shows.
        var stream = parts.Add<BathroomSinkWaterStream>("Water", new(0, top + .96f, -.02f));
        stream.waterMeshRenderer = parts.Add(water, under: stream).Get<MeshRenderer>()!;
        stream.waterMeshRenderer.Set("_MainTex", WashingModels.Strands);
        sink.waterStreams = [stream];
    });

    public static readonly Template<BathroomBubbleDrawer> BubbleDrawer = new("Drawer of bubbles", (it, parts) =>
    {
        it.animatingTransform = parts.Spot("Sliding");
        parts.Add(drawer, under: it.animatingTransform);
        // Not under the sliding part: the source of the bubbles stays where it is while the drawer
        // moves.
        it.poppingBubbleController = parts.Add(PoppingBubbleController.Template, new(0, .5f, .5f));
    });

    /// <summary>Where the drawer and what stands on the washstand belong.</summary>
    public static readonly Vector3 DrawerPlace = new(1.12f, .74f, depth / 2 + .01f), SoapPlace = new(-1.75f, top + .05f, .25f),
        CupPlace = new(1.75f, top + .05f, .25f);

    /// <summary>
    /// Bottle and pump share the scale .28, and the pump's height of .84 fits that size; a new
    /// scale needs new heights.
    /// </summary>
    public static readonly Template<BusyBathroomSoap> Soap = Prompting<BusyBathroomSoap>("Soap", new("Soap", kit => kit.Add(WashingModels.SoapBottle, y: .42f, scale: .28f).Add(WashingModels.SoapPump, y: .84f, scale: .28f)));

    public static readonly Template<BathroomToothBrushCup> Cup = Prompting<BathroomToothBrushCup>("Cup of toothbrushes", new("Cup of toothbrushes", kit =>
    {
        // The profile turns inward over the rim at .63 and closes at .5, so the cup is shallow and
        // hides the lower ends of the brushes, which are set at .3.
        kit.Paint(Palette.Butter, .7f).At(0, 0, 0).Lathe(26, new(.24f, 0), new(.29f, .03f), new(.33f, .60f), new(.29f, .63f), new(.26f, .56f), new(0, .5f));
        foreach (var (x, colour, lean) in new[] { (-.12f, Palette.Coral, 14), (.03f, Palette.Berry, 1), (.15f, Palette.Navy, -14) })
            kit.Group(ModelKit.PlaceOf(new(x, .3f, 0), roll: lean), () => kit.Paint(colour, .7f).At(0, .46f, 0).Capsule(.055f, 1, 3).Paint(Palette.White, .2f).At(0, .86f, .08f).Box(.13f, .28f, .13f, .03f));
    }));

    /// <summary>
    /// The look hangs under a spot of its own and the touch box does not, so moving groupTransform
    /// leaves the place to touch where it is.
    /// </summary>
    private static Template<T> Prompting<T>(string name, Model look) where T : PromptingFixture, new() => new(name, (it, parts) =>
    {
        it.groupTransform = parts.Spot("Group");
        parts.Add(look, under: it.groupTransform);
        // Small things for small fingers: there is room around them.
        parts.TouchBox(new(0, .65f, 0), new(1.1f, 1.6f, .9f));
    });

    private static readonly Model mirror = new("Mirror", kit =>
    {
        // The glass is .25 smaller than the frame on both half-axes, which leaves an even border.
        // It also lies further forward, at .2 against .12.
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, .12f).Extrude(Outline.Oval(1.55f, 1.3f, 44), .26f, .12f, 3)
            .Paint(0xBFE6F5, .9f).At(0, 0, .2f).Extrude(Outline.Oval(1.3f, 1.05f, 44), .16f, .05f);
        // Two slanting streaks of light, at z .29 so that they lie before the glass and do not
        // sink into it.
        foreach (var (x, size) in new[] { (.42f, .82f), (.02f, .5f) }) kit.Paint(0xEAF9FF, .9f).At(x, .1f, .29f, roll: 32).Box(.16f, size, .02f, .008f);
    });

    public static readonly Template<BathroomMirror> Mirror = new("Mirror", (it, parts) =>
    {
        parts.Add(mirror);
        var sparkles = it.sparklesParticleSystem = parts.Add(SceneEffects.Glitter, new(0, 0, .5f));
        // Nothing glitters until the effect is started through the mirror's field; then it is one
        // burst of 1.2 s, as it does not loop.
        sparkles.PlaysAtOnce = false;
        sparkles.Loops = false;
        sparkles.Duration = 1.2f;
        sparkles.Transform.Layer = Layers.Default;
        (sparkles.Source, sparkles.Reach, sparkles.Speed) = (Source.Ball, new(1.1f, .9f, .1f), (.4f, 1.6f));
    });
}
