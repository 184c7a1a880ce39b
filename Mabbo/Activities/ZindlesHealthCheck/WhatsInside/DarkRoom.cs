/*
 * Sets up what surrounds the X-ray machine: the viewfinder, a curtain over the opening, a dark
 * sheet round it, the tappable screen and two toys with hearts. Build makes the finder first,
 * since the sheets, the light and the components on each figure are all tied to it. The screen and
 * the toys hang under the X-ray light, the same spot that the finder keeps as its panel.
 * ViewFinder is the template for the glass itself, and its parts fill the finder's remaining
 * fields.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>What comes out of the dark when the machine is on: a round glass before the patient, and toys whose hearts shine through.</summary>
internal static class DarkRoom
{
    private const uint night = 0x0A2038, curtain = 0x07182B;

    private static readonly Picture white = new(8, 8, static canvas => canvas.Clear(SkiaSharp.SKColors.White));

    /// <summary>Hangs everything before the machine that stands at <paramref name="machineAt"/>.</summary>
    public static WhatsInsideViewFinder Build(SetBuilder set, Vector3 machineAt, WhatsInsideXRayDoor machine, params IEnumerable<MabboTottle> everybody)
    {
        // The viewer looks from -z, so a smaller z is nearer. From front to back: finder at -.9,
        // screen at -.5, curtain at -.45, machine front at 0, dark sheet at .5. Keep this order,
        // or the finder slips behind the curtain.
        float front = machineAt.Z - XRayMachine.Radius;
        Vector3 opening = machineAt with { Y = XRayMachine.Floor + XRayMachine.Height / 2, Z = front };
        // On a squarer screen its handle would lie under the arrow.
        Vector2 beside = Utils.IsWideScreenDevice ? new(.9f, 1.5f) : new(1.6f, 3.85f);
        var finder = set.Place(ViewFinder, new(machineAt.X + beside.X, XRayMachine.Floor + beside.Y, front - .9f));
        // Beside a child's tummy, and not before its face.
        finder.lowerForChild = .4f;
        // Both fields hold the same renderer, so a change through one shows in the other.
        finder.panelSprite = finder.doorOverlay = Sheet("Curtain", curtain, new(2 * XRayMachine.Radius + .5f, XRayMachine.Height), depth: -.45f);
        finder.blackBackground = Sheet("Dark room", night, new(40, 24), depth: .5f);
        // Drawn only outside the mask below, which keeps the machine's opening clear while the
        // room round it goes dark.
        finder.blackBackground.Masking = Masking.OutsideMasks;
        var hole = set.Place<SpriteMask>("Opening", opening + new Vector3(0, .12f, .5f));
        hole.Sprite = new(white, dotsPerUnit: 8);
        // With the rims above and below: one sees them from post to post.
        hole.Transform.LocalScale = new(2 * XRayMachine.Radius + .6f, XRayMachine.Height + .76f, 1);

        finder.exteriorXRayPanel = set.Spot("X-ray light");
        var light = finder.exteriorXRayPanel.Add<XRayLight>(one => one.door = machine);
        foreach (var figure in everybody)
        {
            // Both components read the machine's door, and SeenInXRay also reads the finder's dark
            // sheet and panel in each frame, so those have to be set on the finder as above.
            figure.Transform.Add<SeenInXRay>(one => (one.door, one.viewFinder) = (machine, finder));
            figure.Transform.Add<HopsOutOfXRay>(one => one.door = machine);
        }
        finder.xrayTappableArea = set.Place<WhatsInsideXRayTappableArea>("Screen", opening - .5f * Vector3.UnitZ, under: light);
        finder.xrayTappableArea.Transform.Add<BoxCollider>(box => box.Size = new(2 * XRayMachine.Radius, XRayMachine.Height, .1f));
        // So small and high that they are seen whole beside a child, too.
        Toy(Toys.Teddy(), -3.4f, yaw: 165, size: 1.5f, chest: .6f);
        Toy(Toys.Dinosaur(), 3.45f, yaw: 245, size: 1, chest: .85f);
        return finder;

        SpriteRenderer Sheet(string name, uint colour, Vector2 size, float depth)
        {
            // The picture is 8 dots wide at 8 dots to the unit, so it measures one unit and the
            // scale is the size itself.
            var sheet = set.Place<SpriteRenderer>(name, opening + depth * Vector3.UnitZ);
            (sheet.Sprite, sheet.Colour) = (new(white, dotsPerUnit: 8), colour);
            sheet.Transform.LocalScale = new(size, 1);
            return sheet;
        }

        void Toy(Model model, float x, float yaw, float size, float chest)
        {
            var toy = set.Place(RockingThing.Of(model, SFX.zuk_teddy_ontap, lean: 10), new(machineAt.X + x, .3f, front), yaw, size, under: light);
            light.toys.Add(toy);
            // The toys wear the X-ray material from the start, whereas SeenInXRay changes that of
            // the figures as the room darkens.
            toy.Get<MeshRenderer>()!.Material = XRayLight.Seen;
            // Undoes the toy's own turn, as the heart is placed in the toy's space. The teddy
            // stands at 165, so the heart is turned by 15: together 180, straight at the viewer.
            // The heart also moves .5 that way, out of the chest.
            var toViewer = Vector3.Transform(Vector3.UnitZ, Motion.Euler(new(0, 180 - yaw, 0)));
            set.Place(XRayInsides.Heart, chest * Vector3.UnitY + .5f * toViewer, 180 - yaw, under: toy);
        }
    }

    private static readonly Template<WhatsInsideViewFinder> ViewFinder = new("Viewfinder", (finder, parts) =>
    {
        // The middle of the ring's tube, a little outside the glass. The handle sets out from it
        // to the lower right: .72 both ways is just over one rim away from the middle.
        const float rim = WhatsInsideViewFinder.Radius + .1f;
        parts.Add(new Model("Handle", kit => kit.Paint(Palette.White).At(rim * .72f, -rim * .72f, 0, roll: 45).Cylinder(.12f, .25f, .04f).Paint(Palette.Teal).At(0, 0, 0)
            .Tube([new(rim * .8f, -rim * .8f, 0), new(rim * 1.35f, -rim * 1.35f, 0)], .17f, 14, 4)));
        var glass = parts.Add(new Model("Glass", kit => kit.Paint(Palette.White, 1).Tinted().At(0, 0, 0).Extrude(Outline.Circle(WhatsInsideViewFinder.Radius, 40), .02f, .005f))).Get<MeshRenderer>()!;
        (glass.Material, finder.viewFinderRenderer) = (Material.Clear, glass);
        glass.Colour = Colour.Hex(0xCFF4FF, .1f);
        var ring = parts.Add(new Model("Rim", kit => kit.Paint(Palette.White, .9f).Tinted().At(0, 0, 0).Tube(ModelKit.Path(48, t => new(Outline.Angle(t * MathF.Tau) * rim, 0)), .13f, 12, 0)));
        finder.viewFinderOutline = ring.Add<VantroPlasticMaterial>(look => look.color = 0xFF9ECD);
        parts.With<SphereCollider>(ball => ball.Radius = rim + .25f);
        // A cloud would hide the patient's face.
        finder.puffParticleSystem = parts.Add(SceneEffects.Glitter);
        finder.hintParticleSystem = parts.Add(SceneEffects.Glitter);
        // Neither may sparkle when the scene opens. The puff gives no steady stream, just one
        // burst of 9 each time it is played.
        finder.puffParticleSystem.PlaysAtOnce = finder.hintParticleSystem.PlaysAtOnce = false;
        finder.puffParticleSystem.Loops = false;
        finder.puffParticleSystem.RateOverTime = 0;
        finder.puffParticleSystem.Bursts = [(0, 9)];
        finder.puffParticleSystem.Lifetime = (.5f, .9f);
    });
}
