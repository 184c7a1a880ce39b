using Mabbo.Audio;
using Mabbo.Outfits;
using Mabbo.Stickers;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>A bed in the practice, seen from its foot. The page of stickers lies over it, and through it one sees whoever is in bed.</summary>
public sealed class FeelGoodSet : SceneSet
{
    private const float headZ = .4f;

    protected override void Build(SetBuilder set)
    {
        // The arrow of the cloud leaves her hair free.
        set.Camera(at: new(0, 5.25f, -10), lookAt: new(0, 3.4f, 0), fieldOfView: 32);
        set.Light(Practice.Light);
        Furnish(set);
        Play(set);
    }

    private static void Furnish(SetBuilder set)
    {
        set.Place(PracticeFurniture.PottedPlant(), new(4.6f, 0, 3.2f), yaw: 180);
        // On a squarer screen they would lie under the arrows.
        (Vector3 Dinosaur, Vector3 Ball) toys = Utils.IsWideScreenDevice ? (new(-3.5f, 0, 1.9f), new(3.3f, .55f, .2f))
            : (new(-2.9f, 0, 2.4f), new(2.5f, .55f, 1.7f));
        set.Place(Toys.Dinosaur(Palette.Lavender), toys.Dinosaur, yaw: 112, scale: 1.1f);
        set.Place(Toys.Ball(.55f, Palette.Berry), toys.Ball, yaw: 160);
        TieBalloons(set, bedpost: new(1.5f, 2.9f, 1.5f));
        Practice.Walls(set, windowLeft: 4);
    }

    /// <summary>Somebody has been here already to say get well.</summary>
    private static void TieBalloons(SetBuilder set, Vector3 bedpost)
    {
        foreach (var (x, y, colour) in new[] { (1.1f, .75f, Palette.Coral), (.35f, 1.3f, Palette.Sunflower), (.95f, 1.8f, Palette.Sky) })
        {
            Vector3 way = new(x, y, 0);
            var knot = set.Place<SwayingBalloon>("Knot", bedpost);
            set.Place(new Model("String", kit => kit.Paint(Palette.White).Tube(ModelKit.Curve(default, way * .5f + new Vector3(-.25f, -.1f, 0), way), .025f, 5)), under: knot);
            set.Place(Toys.Balloon, way, scale: .62f, under: knot).Get<Renderer>()!.Colour = colour;
        }
    }

    /// <summary>Whoever lies in bed keeps still: at least they move.</summary>
    private sealed class SwayingBalloon : Component
    {
        private const float degrees = 5, slowness = 1.1f;

        protected override void Update() =>
            Transform.LocalEulerAngles = new(0, 0, degrees * MathF.Sin(Time.Now / slowness + Transform.Index));
    }

    /// <summary>A child sits in bed in its pyjamas.</summary>
    private static FeelGoodPatient PutToBed(SetBuilder set, Figure child, uint pyjamas, uint frame, uint blanket)
    {
        var bed = set.Spot($"{child.Name}'s bed");
        // Only one of them is in the room.
        bed.Still = false;
        set.Place(Furniture.Bed(frame), yaw: 180, under: bed);
        set.Place(Furniture.Blanket(blanket), yaw: 180, under: bed);
        var place = set.Place<AttachPoint>("In bed", new(0, 1.55f, headZ), yaw: 180, under: bed);
        place.BecomeSeat();
        var patient = set.Figure<FeelGoodPatient>(child, yaw: 180, under: bed);
        place.attachedItem = patient;
        patient.Wears(new() { Current = Wardrobe.PyjamasWithoutCap(child, pyjamas) }).GetDressed();
        // The blanket is flatter than legs are.
        foreach (var part in new[] { BodyPart.LegLeft, BodyPart.LegRight, BodyPart.FootLeft, BodyPart.FootRight })
            ((MeshRenderer)patient.visibilityRenderer).Parts[(int)part].Enabled = false;
        return patient;
    }

    /// <summary>So large that a puff of smoke would show its corners.</summary>
    private static readonly Model ball = new("Ball of cloud", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 6));

    /// <summary>Large enough for a bed, and gone at once.</summary>
    private static ParticleSystem PlaceCloud(SetBuilder set) => set.Place(SceneEffects.Smoke(Palette.White), new(0, 2.85f, -2.4f)).With(puffs =>
    {
        puffs.Mesh = ball.Mesh;
        (puffs.PlaysAtOnce, puffs.Loops, puffs.Duration) = (false, false, .1f);
        (puffs.RateOverTime, puffs.Bursts) = (0, [(0, 26)]);
        (puffs.Source, puffs.Reach) = (Source.Box, new(1.2f, 1.5f, .3f));
        (puffs.Size, puffs.Lifetime, puffs.Speed, puffs.Angle) = ((1.35f, 1.85f), (.6f, .9f), (.2f, .6f), 180);
        puffs.SizeOverLife = new Curve((0, .2f), (.2f, 1), (.4f, 1), (1, 0));
    });

    private static void Play(SetBuilder set)
    {
        set.Title("ZindlesHealthCheck/FG_header");
        set.Loops(ambience: SFX.zuk_ambience_scene_04_loop, music: Music.zuk_04_feelbetter,
            AbstractSceneAudioPlayer.SceneEnvironment.Indoors).fourToThreeScreenCamOffset = 0;
        var scene = set.Place<FeelGoodSceneController>();
        FeelGoodPatient[] patients =
        [
            PutToBed(set, Hobbins.Zindle, Palette.Lavender, Palette.Teal, Palette.Coral),
            PutToBed(set, Hobbins.Tobble, Palette.Sky, Palette.Sunflower, Palette.Navy),
        ];
        scene.beds = [.. patients.Select(patient => patient.Transform.Parent!)];
        scene.cloud = PlaceCloud(set);
        // Two clear pages: what changes with them is who lies in bed.
        var game = scene.stickerGame = set.StickerGame(scene, ShrinkStickerHoover.Template, FeelGoodStickers.All, null, null);
        scene.remedies = game.stickerContainer.Add<Group>();
        game.faces = [new(0, -80)];
        // On arms and ears they are seen to help, and the face stays free; then comes the blanket.
        game.places = Spots("On the patient", new(-.7f, 2.35f), new(.7f, 2.35f), new(-1, 3.95f), new(1, 3.95f));
        game.sparePlaces = Spots("On the blanket", new(-.95f, 1.25f), new(0, 1.35f), new(.95f, 1.25f));

        // On the page, below the stickers.
        var cabinet = scene.cabinetImage = game.Transform.Add("Medicine cabinet").Add<Image>();
        cabinet.Picture = MedicineCabinet.Photo.Picture;
        cabinet.KeepsShape = true;
        cabinet.CatchesFingers = false;
        cabinet.Alpha = 0;
        cabinet.Rect.Pin(Side.Left, 25, 10, 425, 400);
        cabinet.Transform.Index = game.backgroundImage.Transform.Index + 1;
        scene.cabinetOnWall = set.Place<SpriteRenderer>("Medicine cabinet on the wall");
        scene.cabinetOnWall.Sprite = new(cabinet.Picture, dotsPerUnit: cabinet.Picture.Width);
        // It hangs elsewhere on another screen.
        scene.cabinetOnWall.Transform.Still = false;

        var child = scene.stickerCharacter = game.Transform.Add("Child in bed").Add<FeelGoodDragOverObject>();
        (child.stickerGame, child.playSoundTransform, child.patients) = (game, child, patients);
        (child.zindleSound, child.tobbleSound) = (VO.emb_zindle_happy_giggle, VO.emb_tobble_happy_giggle);

        Transform[] Spots(string name, params Vector2[] places) => [.. places.Select(place => set.Spot(name, new(place, -.5f)))];
    }
}
