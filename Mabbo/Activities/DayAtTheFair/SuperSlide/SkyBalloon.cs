/*
 * Builds a tappable balloon and moves it each frame. Awake keeps its place as home, a tap starts a
 * routine that changes height, and Update works out the position afresh from home, height and slow
 * sine waves. So no error adds up from frame to frame, but a position set from elsewhere after
 * Awake is overwritten.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A hot-air balloon over the fair. It bobs in the wind, and at a tap its burner roars and it climbs a little.</summary>
public sealed class SkyBalloon : AbstractTappable
{
    private const float riseTime = 3.2f, rise = 1.3f, sway = 2.5f;
    private const int gores = 8;

    public static Template<SkyBalloon> Of(uint cloth, uint stripe) => new("Hot-air balloon", (balloon, parts) =>
    {
        parts.With<MeshRenderer>(shape => (shape.Mesh, shape.CastsShadow) = (Look(cloth, stripe).Mesh, false));
        parts.With<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (1.9f, new(0, 3.1f, 0), true));
    });

    private Vector3 home;
    private float height;
    private Routine? rising;

    protected override void Awake()
    {
        base.Awake();
        home = Transform.Position;
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.daf_ascend_fast, Transform);
        // Read before the routine changes height, so a tap in mid-climb goes on without a jump: at
        // t = 0 height equals from, at t = 1 it is 0. From rest it peaks at 1.3 after about .94
        // seconds.
        float from = height;
        StartRoutine(ref rising, Utils.DoActionForDuration(riseTime, t => height = from * (1 - t) + rise * MathF.Sin(MathF.PI * Easing.Quadratic.Out(t))));
    }

    protected override void Update()
    {
        // Its x shifts the clock, so balloons at different x sway out of step.
        float time = Time.Now + home.X - Scene.Origin.X;
        Transform.Position = home + new Vector3(.5f * MathF.Sin(time * .23f), height + .3f * MathF.Sin(time * .6f), 0);
        Transform.LocalEulerAngles = new(0, 14 * MathF.Sin(time * .2f), sway * MathF.Sin(time * .5f));
    }

    private static Model Look(uint cloth, uint stripe) => Model.Shared("Hot-air balloon", (cloth, stripe), kit =>
    {
        // The .001 above a half keeps rounding from tossing points on a seam to either colour.
        // gores must stay even, or the stripes would not match at the back, where the angle jumps.
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.X, p.Z) / MathF.Tau + 1) * gores + .501f) % 2 == 0 ? cloth : stripe;
        kit.Paint(cloth, .5f).At(0, 3.2f, 0).Lathe(gores * 6, [.. Enumerable.Range(0, 17).Select(i =>
        {
            float turn = MathF.PI * (.12f + .88f * i / 16f - .5f), y = MathF.Sin(turn);
            return new Vector2(1.85f * MathF.Cos(turn) * (1 + .12f * y), 1.95f * y * (y < 0 ? 1.08f : 1));
        })]);
        kit.Dye = null;
        foreach (int side in new[] { -1, 1 })
            foreach (int end in new[] { -1, 1 }) kit.Paint(Palette.White).At(0, 0, 0).Tube([new(side * .34f, .5f, end * .34f), new(side * .6f, 1.5f, end * .6f)], .035f, 5, 0);
        kit.Paint(Palette.Wood, .3f).At(0, .25f, 0).Box(.95f, .6f, .95f, .16f, 3).Paint(Palette.Sunflower).At(0, .55f, 0).Box(1.08f, .16f, 1.08f, .08f, 2);
    });
}
