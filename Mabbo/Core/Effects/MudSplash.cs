/*
 * Plays a splash of mud as one clip that moves a crown, two rings and eleven drops. The template
 * adds them all at scale 0, so nothing shows until the "Splash" trigger starts the clip. Each pose
 * is worked out from the clip's fraction t alone, with no state carried between frames.
 */
namespace Mabbo.Effects;

/// <summary>A crown of mud stands up, drops fly to all sides and rings run outwards.</summary>
public static class MudSplash
{
    private const float seconds = .85f, fall = 9;
    private const int drops = 11;

    /// <summary>The wall of mud that stands up for a moment where a boot lands.</summary>
    private static readonly Model wall = new("Mud crown", kit => kit.Paint(0x84502F, .85f).At(0, 0, 0)
        .Deform(p => p with { Y = p.Y * (1 + .38f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 9)) }, () => kit.At(0, 0, 0)
            .Lathe(36, new(.50f, -.04f), new(.62f, .10f), new(.78f, .34f), new(.90f, .58f), new(.93f, .64f), new(.88f, .62f), new(.72f, .36f), new(.56f, .12f), new(.44f, 0))));

    /// <summary>Runs outwards over the mud; radius 1.</summary>
    private static readonly Model ring = new("Mud ripples", kit => kit.Paint(Palette.Mud, .3f).At(0, 0, 0).Lathe(36, [.. Enumerable.Range(0, 17)
        .Select(i => i / 16f).Select(t => new Vector2(1 - .62f * t, .004f + .045f * (1 - MathF.Cos(t * 2 * MathF.Tau)) * MathF.Sin(t * MathF.PI)))]));

    /// <summary>Flies towards +y.</summary>
    private static readonly Model drop = new("Mud drop", kit => kit.Paint(0x8A5735, .85f).At(0, 0, 0)
        .Lathe(10, new(0, -.30f), new(.05f, -.14f), new(.11f, 0), new(.13f, .10f), new(.10f, .19f), new(.05f, .225f), new(0, .23f)));

    public static readonly Template<Splash> Template = new("Mud splash", (splash, parts) =>
    {
        var crown = parts.Add(wall, scale: 0);
        Transform[] rings = [parts.Add(ring, scale: 0), parts.Add(ring, scale: 0)];
        Transform[] flying = [.. Enumerable.Range(0, drops).Select(_ => parts.Add(drop, scale: 0))];
        // The clip holds on to this splash's own parts, so its repertoire can't be shared between
        // splashes.
        splash.animator = parts.With<Animator>(animator => animator.Repertoire.Add(new("Splash", seconds, (_, t) =>
        {
            // It stands up at once, leans outwards and sinks back.
            float up = MathF.Sin(MathF.PI * Math.Clamp(t / .55f, 0, 1)), wide = .55f + .75f * t;
            // Tallest at t = .275 and flat from .55 on, while the width still runs from .55 to
            // 1.3.
            crown.LocalScale = new(wide, .95f * up, wide);
            for (int i = 0; i < rings.Length; i++)
            {
                // The second ring starts at t = .2 but ends with the first: at t = .6 their ages
                // are .6 and .5.
                float age = Math.Clamp((t - i * .2f) / (1 - i * .2f), 0, 1);
                rings[i].LocalScale = new(1.35f * Easing.Quadratic.Out(age), age > 0 ? 1 - age : 0, 1.35f * Easing.Quadratic.Out(age));
            }
            for (int i = 0; i < drops; i++) Fly(flying[i], i, t);
        }, on: "Splash")));
    });

    private static void Fly(Transform drop, int i, float t)
    {
        // Multiples of the index scatter the drops, the same way in each splash. Drop 1 gets away
        // 1.66 and rise 4.08, so it peaks after .45 seconds, about 1.02 high.
        float time = t * seconds, turn = i * 2.4f, away = 1.1f + .9f * (i * .618f % 1), rise = 3.2f + 2.3f * (i * .382f % 1);
        // This speed is the rate of change of place below; alter both together, or drops will
        // point off their path.
        Vector3 outwards = new(MathF.Cos(turn), 0, MathF.Sin(turn)), speed = outwards * away + new Vector3(0, rise - fall * time, 0);
        var place = outwards * (.45f + away * time) + new Vector3(0, .1f + rise * time - fall / 2 * time * time, 0);
        drop.LocalPosition = place;
        // The thick end goes first.
        drop.LocalRotation = Motion.Around(Vector3.Cross(Vector3.UnitY, outwards), Motion.SignedAngle(Vector3.UnitY, speed, Vector3.Cross(Vector3.UnitY, outwards)));
        // Full size after a twelfth of the clip, and gone once it sinks below -.05.
        drop.LocalScale = new(place.Y < -.05f ? 0 : (.8f + .8f * (i * .27f % 1)) * MathF.Min(1, t * 12));
    }
}
