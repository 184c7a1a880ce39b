/*
 * Makes the mud and water splashes from one recipe that differs only in name and colours. Of
 * shapes the crown, ring and drop once for each template, and each splash then gets its own copies
 * to move. The Splash component fires the trigger when it is switched on, and the animation places
 * all parts from t alone, so a splash that is used again keeps nothing from its last run.
 */
namespace Mabbo.Effects;

/// <summary>A crown stands up where something lands, drops fly to all sides and rings run outwards.</summary>
public static class Splashes
{
    private const float seconds = .85f, fall = 9;
    private const int drops = 11;

    public static readonly Template<Splash> Mud = Of("Mud", crown: 0x84502F, ripples: Palette.Mud, drop: 0x8A5735);
    public static readonly Template<Splash> Water = Of("Water", crown: 0xB9F0F6, ripples: 0xD6F7F8, drop: 0x9FE4F3);

    /// <param name="crown">The wall that stands up for a moment.</param>
    private static Template<Splash> Of(string name, uint crown, uint ripples, uint drop)
    {
        // Nine waves raise and lower the wall by 38%: a rim at .64 runs between .40 and .88. The
        // factor must be whole, or the wave would not close where Atan2 jumps from pi to -pi.
        var wall = new Model($"{name} crown", kit => kit.Paint(crown, .85f).At(0, 0, 0)
            .Deform(p => p with { Y = p.Y * (1 + .38f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 9)) }, () => kit.At(0, 0, 0)
                .Lathe(36, new(.50f, -.04f), new(.62f, .10f), new(.78f, .34f), new(.90f, .58f), new(.93f, .64f), new(.88f, .62f), new(.72f, .36f), new(.56f, .12f), new(.44f, 0))));
        // Runs outwards; radius 1.
        var ring = new Model($"{name} ripples", kit => kit.Paint(ripples, .3f).At(0, 0, 0).Lathe(36, [.. Enumerable.Range(0, 17)
            .Select(i => i / 16f).Select(t => new Vector2(1 - .62f * t, .004f + .045f * (1 - MathF.Cos(t * 2 * MathF.Tau)) * MathF.Sin(t * MathF.PI)))]));
        // Flies towards +y.
        var bead = new Model($"{name} drop", kit => kit.Paint(drop, .85f).At(0, 0, 0)
            .Lathe(10, new(0, -.30f), new(.05f, -.14f), new(.11f, 0), new(.13f, .10f), new(.10f, .19f), new(.05f, .225f), new(0, .23f)));

        return new($"{name} splash", (splash, parts) =>
        {
            // All parts start at scale 0, so nothing shows before the animation first sets them.
            var standing = parts.Add(wall, scale: 0);
            Transform[] rings = [parts.Add(ring, scale: 0), parts.Add(ring, scale: 0)];
            Transform[] flying = [.. Enumerable.Range(0, drops).Select(_ => parts.Add(bead, scale: 0))];
            splash.animator = parts.With<Animator>(animator => animator.Repertoire.Add(new("Splash", seconds, (_, t) =>
            {
                // It stands up at once, leans outwards and sinks back.
                float up = MathF.Sin(MathF.PI * Math.Clamp(t / .55f, 0, 1)), wide = .55f + .75f * t;
                // The crown is highest at t = .275 and flat again at .55; the width goes on
                // growing, unseen.
                standing.LocalScale = new(wide, .95f * up, wide);
                for (int i = 0; i < rings.Length; i++)
                {
                    // The second ring starts at t = .2 but ends with the first: at t = .6 its age
                    // is .4 / .8 = .5.
                    float age = Math.Clamp((t - i * .2f) / (1 - i * .2f), 0, 1);
                    rings[i].LocalScale = new(1.35f * Easing.Quadratic.Out(age), age > 0 ? 1 - age : 0, 1.35f * Easing.Quadratic.Out(age));
                }
                for (int i = 0; i < drops; i++) Fly(flying[i], i, t);
            }, on: "Splash")));
        });
    }

    private static void Fly(Transform drop, int i, float t)
    {
        // Steps of 2.4 radians spread the drops around without rows. The fractions vary them the
        // same way each time: drop 0 gets away 1.1 and rise 3.2, drop 1 gets 1.66 and 4.08.
        float time = t * seconds, turn = i * 2.4f, away = 1.1f + .9f * (i * .618f % 1), rise = 3.2f + 2.3f * (i * .382f % 1);
        // This is the rate of change of place below; change both together, or the drops no longer
        // point along their path.
        Vector3 outwards = new(MathF.Cos(turn), 0, MathF.Sin(turn)), speed = outwards * away + new Vector3(0, rise - fall * time, 0);
        var place = outwards * (.45f + away * time) + new Vector3(0, .1f + rise * time - fall / 2 * time * time, 0);
        drop.LocalPosition = place;
        // The thick end goes first.
        drop.LocalRotation = Motion.Around(Vector3.Cross(Vector3.UnitY, outwards),
            Motion.SignedAngle(Vector3.UnitY, speed, Vector3.Cross(Vector3.UnitY, outwards)));
        // Grows to full size in the first twelfth of t, and vanishes once under the surface.
        drop.LocalScale = new(place.Y < -.05f ? 0 : (.8f + .8f * (i * .27f % 1)) * MathF.Min(1, t * 12));
    }
}
