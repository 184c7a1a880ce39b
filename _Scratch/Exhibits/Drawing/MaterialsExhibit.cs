/*
 * Build shows one model per material, mostly through its local function Show, which places the
 * model, gives its renderer the material and adds a Play component. Play calls its delegate with
 * the current time in every frame, and that is how the stem and the drum change their material
 * values. The models and pictures are drawn in the static fields above.
 */
using SkiaSharp;

namespace Mabbo.Scratch;

/// <summary>Special plastics, from left to right: a stem that grows, a flag in the wind, a fire, a bubble, a printed drum, rubber beside plastic.</summary>
public sealed class MaterialsExhibit : Exhibit
{
    private static readonly Model stem = new("Stem", kit => kit.Paint(0x5DB84A).Tube(ModelKit.Path(16, t => new(.4f * MathF.Sin(t * 7), 4 * t, 0)), .22f));
    private static readonly Model cloth = new("Cloth", kit => kit.Group(0, 0, 0, 180, () => kit.Paint(0xF45D48).At(0, 3, 0, pitch: 90).Sheet(2.4f, 1.6f, .2f)));
    private static readonly Model pole = new("Pole", kit => kit.Paint(0xFFF8EC).Cylinder(.12f, 4.2f, .05f));
    private static readonly Model flame = new("Flame", kit =>
    {
        foreach (var (x, z, height, width, foot,
            tip) in new[] { (0f, .2f, 2.5f, .62f, 0xFF8A2Au, 0xE8402Cu), (-.5f, 0f, 1.7f, .46f, 0xFF8A2Au, 0xE8402Cu),
                (.5f, 0f, 1.9f, .46f, 0xFF8A2Au, 0xE8402Cu), (0f, -.3f, 1.5f, .44f, 0xFFDE80u, 0xFFA22Eu) })
        {
            // The dye blends from foot to tip by height, so each tongue reaches its tip colour at
            // its own top.
            kit.Paint(foot, .5f, .75f).At(x, 0, z).Dye = p => Palette.Mix(foot, tip, p.Y / height);
            // The radius is .72 of the width at the foot, about .78 a quarter of the way up, and 0
            // at the tip, which gives the tongue its belly.
            kit.Tube(ModelKit.Path(9, t => new(0, height * t, 0)), t => width * MathF.Pow(1 - t, .85f) * (.72f + 1.1f * t), 12);
        }
    });
    private static readonly Model ball = new("Ball", kit => kit.Tinted().Ball(1, 9));
    /// <summary>
    /// The angle around the axis becomes 0 to 1 across the picture, with the seam at positive z,
    /// and the height of 1.6 becomes 0 to 1 upwards.
    /// </summary>
    private static readonly Model drum = new("Drum", kit => kit.Tinted().Printed((place, _) => new(MathF.Atan2(-place.X, -place.Z) / MathF.Tau + .5f, place.Y / 1.6f)).Cylinder(.9f, 1.6f, .1f, 24));

    private static readonly Picture stars = new(256, 128, canvas =>
    {
        using var ink = new SKPaint { Color = new(0xFFFFC52B), IsAntialias = true };
        // Eight dots, 32 apart, start at 16 and end at 240, so the spacing and the change of rows
        // carry on across the drum's seam.
        for (int i = 0; i < 8; i++) canvas.DrawCircle(i * 32 + 16, i % 2 * 64 + 32, 13, ink);
    });

    private static readonly Picture mud = new(128, 128, canvas =>
    {
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        // The remainders scatter the blots in the same way each time: i = 3 lands at (13, 117)
        // with radius 5.
        for (int i = 0; i < 20; i++) canvas.DrawCircle(i * 47 % 128, i * i * 13 % 128, 5 + i % 3 * 5, ink);
    });

    private sealed class Play : Component
    {
        public Action<float> now = _ => { };

        protected override void Update() => now(Time.Now);
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        Renderer Show(Model model, Vector3 at, Material material, Action<Renderer, float>? play = null)
        {
            var thing = set.Place(model, at);
            var renderer = thing.Get<MeshRenderer>()!;
            renderer.Material = material;
            // Without a play function the delegate still runs, but does nothing.
            thing.Add<Play>(p => p.now = seconds => play?.Invoke(renderer, seconds));
            return renderer;
        }

        // The fill swings between 0 and 1, and the range of 0 to 4 given to the material is the
        // height of the stem.
        Show(stem, new(-7, 0, 0), Material.Fill(0, 4), (r, seconds) => r.Set("_FillAmount", .5f + .5f * MathF.Sin(seconds)));
        set.Place(pole, new(-5, 0, 0));
        Show(cloth, new(-3.8f, 0, 0), Material.Waves(new(0, 0, .2f), length: 1.6f, speed: .8f));
        Show(flame, new(-.6f, 0, 0), Material.Flame(2.5f));
        var bubble = Show(ball, new(2.4f, 2.4f, -1), Material.Clear);
        bubble.Colour = new(.6f, .9f, 1, .25f);
        // A tenth of the picture's width per second takes the print once around the drum in ten
        // seconds.
        var printed = Show(drum, new(2.4f, 0, 1), Material.Plastic, (r, seconds) => r.Set("_MainTex_Offset", new Vector2(seconds * .1f, 0)));
        printed.Colour = 0x3A5BA8;
        printed.Set("_MainTex", stars);
        printed.Set("_SecondaryTex", mud);
        // The var pattern matches any value and serves only to name the colour, so the default is
        // not reached.
        printed.Set("_SecondaryTexColor", Palette.Mud is var brown ? Colour.Hex(brown, .9f) : default);
        foreach (var (x, preset) in new[] { (5f, Materials.MaterialPreset.SatinRubber), (7.4f, Materials.MaterialPreset.ShinyPlasticRound) })
        {
            var toy = set.Place(ball, new(x, 1, 0));
            toy.Add<Materials.VantroPlasticMaterial>(m => (m.color, m.preset) = (0xD8487A, preset));
        }
    }
}
