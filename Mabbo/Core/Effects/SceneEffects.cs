/*
 * Holds the models and templates for particles in the air. Each model is built once and its mesh
 * shared by the systems that use it; each template's callback then sets rate, direction, speed,
 * size and lifetime on a new ParticleSystem. Continuous effects such as Smoke or Rain set a
 * RateOverTime, while Leaves, Petals and Splash go through Burst, which throws everything out at
 * one moment. What a template wants different from Burst must be set after that call.
 */
namespace Mabbo.Effects;

/// <summary>Fire, smoke, steam, snow and other things in the air: few, big and of plastic.</summary>
public static class SceneEffects
{
    /// <summary>
    /// One large ball with two smaller ones, lower and to either side. It has no paint of its own:
    /// Smoke, Steam and SnowSpray each give it a StartColour.
    /// </summary>
    private static readonly Model puff = new("Puff", kit => kit.Tinted().At(0, 0, 0).Ball(.5f).At(.31f, -.21f, .1f).Ball(.33f, 3).At(-.33f, -.18f, .05f).Ball(.35f, 3));
    private static readonly Model spark = new("Spark", kit => kit.Paint(Palette.Sunflower, .4f, 1).Tinted().At(0, 0, 0).Ball(.5f, 2));
    /// <summary>
    /// Tinted, so that Splash can pass its own colour for mud, water or the like.
    /// </summary>
    private static readonly Model blob = new("Blob", kit => kit.Paint(Palette.Mud, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));
    private static readonly Model flake = new("Flake", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, 2));
    private static readonly Model drop = new("Drop", kit => kit.Paint(0x9ADBF7, .9f).At(0, 0, 0).Ball(.22f, .5f, .22f, 2));
    /// <summary>
    /// The ten corners run once round the letter, down its left side and up its right, within a
    /// square from -.5 to .5. Keep that order when moving one, or the outline crosses itself. Both
    /// bars are .28 thick, as from .22 to .5.
    /// </summary>
    private static readonly Model z = new("Z", kit => kit.Paint(0xDDE6FF, .4f, .55f).At(0, 0, 0).Extrude(Outline.Fillet(
    [
        new(-.5f, .5f), new(-.5f, .22f), new(.10f, .22f), new(-.5f, -.28f), new(-.5f, -.5f),
        new(.5f, -.5f), new(.5f, -.22f), new(-.06f, -.22f), new(.5f, .26f), new(.5f, .5f),
    ], .07f, 2, closed: true), .22f, .07f));
    /// <summary>
    /// Long in x and thin in y and z, because Ripples moves it along x; the small second stroke
    /// trails behind at -.58.
    /// </summary>
    private static readonly Model stroke = new("Stroke", kit => kit.Paint(0xC8F4FA, .6f).At(0, 0, 0).Ball(.5f, .035f, .09f, 3).At(-.58f, 0, .2f).Ball(.2f, .025f, .06f, 2));

    /// <summary>
    /// Leaf and petal are flat in y, so the spin that Burst gives them shows as a flutter.
    /// </summary>
    private static readonly Model leaf = new("Leaf", kit => kit.Paint(Palette.Leaf, .4f).At(0, 0, 0).Ball(.5f, .08f, .3f, 2));
    private static readonly Model petal = new("Petal", kit => kit.Paint(Palette.Pink, .4f).At(0, 0, 0).Ball(.45f, .07f, .36f, 2));

    /// <summary>Leaves that a tapped bush throws up.</summary>
    public static readonly Template<ParticleSystem> Leaves = new("Leaves", (leaves, _) => Burst(leaves, leaf, count: 12, speed: 3.4f, reach: new(1, .5f, .5f)));

    /// <summary>Blossoms that rain from a swaying tree.</summary>
    public static readonly Template<ParticleSystem> Petals = new("Petals", (petals, _) =>
    {
        // Burst comes first, because it sets a gravity of 7 and a lifetime of .7 to 1.1, which the
        // next line replaces to let petals sink slowly. A speed of .8 gives .48 to .8.
        Burst(petals, petal, count: 16, speed: .8f, reach: new(1.8f, 1, .9f));
        (petals.Gravity, petals.Drag, petals.Lifetime) = (2.2f, .5f, (1.4f, 2.2f));
    });

    /// <summary>Plump tongues of flame, 2.5 high. Its light is a <see cref="Lamp"/> of the scene's mood.</summary>
    public static readonly Template<Flames> Fire = new("Fire", (flames, parts) => flames.tongues = [.. Flames.Tongues.Select(tongue => parts.Add(tongue))]);

    /// <summary>Soft puffs that climb and swell.</summary>
    public static Template<ParticleSystem> Smoke(uint colour = 0x9A8FC0, float size = 1) => new("Smoke", (smoke, _) =>
    {
        (smoke.Mesh, smoke.StartColour, smoke.RateOverTime) = (puff.Mesh, colour, 1.3f);
        (smoke.Lifetime, smoke.Speed, smoke.Size, smoke.Angle, smoke.Spin) = ((3.2f, 4), (.9f * size, 1.1f * size), (.55f * size, .8f * size), 12, (-20, 20));
        // Factors on the size over the part of life that has passed: a puff that lives 4 seconds
        // is largest, at 1.15, after 3.52 seconds, then shrinks to 0 so that it does not vanish at
        // a blow.
        smoke.SizeOverLife = new Curve((0, .3f), (.6f, 1), (.88f, 1.15f), (1, 0));
    });

    /// <summary>
    /// White smoke whose size also scales its speed: at .7 the puffs start at .63 to .77 instead of
    /// .9 to 1.1, so smaller steam climbs less high.
    /// </summary>
    public static Template<ParticleSystem> Steam(float size = .7f) => Smoke(Palette.White, size);

    /// <summary>Glowing crumbs that rise from a fire.</summary>
    public static readonly Template<ParticleSystem> Sparks = new("Sparks", (sparks, _) =>
    {
        (sparks.Mesh, sparks.StartColour, sparks.RateOverTime) = (spark.Mesh, Palette.Sunflower, 5);
        (sparks.Lifetime, sparks.Speed, sparks.Size, sparks.Angle, sparks.Source, sparks.Reach) = ((1.6f, 2.4f), (1.2f, 2.2f), (.07f, .13f), 22, Source.Disc, new(.5f, 0, .4f));
    });

    /// <summary>Falls gently over an area of so many studs to each side.</summary>
    public static Template<ParticleSystem> Snowfall(float width = 12, float depth = 6) => new("Snowfall", (snow, _) =>
    {
        (snow.Mesh, snow.RateOverTime, snow.MostParticles, snow.Source, snow.Reach) = (flake.Mesh, 14, 160, Source.Box, new(width, 0, depth));
        (snow.Direction, snow.Angle, snow.Speed, snow.Lifetime, snow.Size) = (-Vector3.UnitY, 18, (.9f, 1.5f), 8, (.10f, .22f));
    });

    /// <summary>Snow that stays behind something fast; hang it at its rear.</summary>
    public static readonly Template<ParticleSystem> SnowSpray = new("Snow spray", (spray, _) =>
    {
        (spray.Mesh, spray.StartColour, spray.RateOverTime) = (puff.Mesh, Palette.Snow, 12);
        (spray.Direction, spray.Angle, spray.Speed, spray.Gravity) = (new(0, .5f, -1), 28, (1.6f, 3), 3);
        (spray.Lifetime, spray.Size, spray.Spin) = ((.6f, 1), (.25f, .55f), (-90, 90));
    });

    /// <summary>
    /// With 26 drops a second that live .8 seconds, about 21 are in the air at once. Lifetime,
    /// speed and gravity together decide how far they fall, so change them together for another
    /// height.
    /// </summary>
    public static Template<ParticleSystem> Rain(float width = 1.6f, float depth = .8f) => new("Rain", (rain, _) =>
    {
        (rain.Mesh, rain.RateOverTime, rain.Source, rain.Reach) = (drop.Mesh, 26, Source.Box, new(width, 0, depth));
        (rain.Direction, rain.Angle, rain.Speed, rain.Gravity, rain.Lifetime, rain.Size) = (-Vector3.UnitY, 1, 5, 9, .8f, (.22f, .34f));
    });

    /// <summary>Fat drops that fly to all sides from where somebody lands.</summary>
    public static Template<ParticleSystem> Splash(uint colour) => new("Splash", (drops, _) =>
    {
        // Burst sets a size of .16 to .28; the wider range must follow it to count.
        Burst(drops, blob, count: 16, speed: 4.6f, reach: new(.5f, 0, .4f));
        (drops.StartColour, drops.Size) = (colour, (.12f, .34f));
    });

    /// <summary>The letters of sleep, each growing as it floats up.</summary>
    public static readonly Template<ParticleSystem> Dream = new("Dream", (dream, _) =>
    {
        (dream.Mesh, dream.RateOverTime, dream.Lifetime) = (z.Mesh, .75f, 4);
        (dream.Direction, dream.Angle, dream.Speed, dream.Size, dream.Turn) = (new(.45f, 1, 0), 4, .62f, .62f, (-16, 16));
        // A letter grows until 3.2 of its 4 seconds, keeps its size until 3.68 and then shrinks
        // away. At .75 a second about three are seen at once.
        dream.SizeOverLife = new Curve((0, .2f), (.8f, 1), (.92f, 1), (1, 0));
    });

    /// <summary>Light strokes that drift along +x on a stretch of water.</summary>
    public static Template<ParticleSystem> Ripples(float width, float depth, float speed = 1) => new("Ripples", (strokes, _) =>
    {
        (strokes.Mesh, strokes.RateOverTime, strokes.Source, strokes.Reach) = (stroke.Mesh, 1.6f, Source.Box, new(width / 2, 0, depth / 2));
        (strokes.Direction, strokes.Angle, strokes.Speed, strokes.Lifetime, strokes.Size) = (Vector3.UnitX, 0, speed, 6, (.9f, 1.5f));
        // Starts and ends at 0, so strokes neither pop up nor vanish suddenly. In its 6 seconds a
        // stroke drifts 6 times the speed, which carries it on from where it began.
        strokes.SizeOverLife = new Curve((0, 0), (.5f, 1), (1, 0));
    });

    /// <summary>
    /// Common settings of everything that is thrown once. The system does not play by itself:
    /// whoever adds it must start it, unless the template sets PlaysAtOnce afterwards. Speeds
    /// spread from 60 percent to the full value, as 2.76 to 4.6 for 4.6.
    /// </summary>
    private static void Burst(ParticleSystem system, Model one, int count, float speed, Vector3 reach)
    {
        (system.Mesh, system.PlaysAtOnce, system.Loops, system.Duration, system.RateOverTime) = (one.Mesh, false, false, .3f, 0);
        // All at time 0; as RateOverTime is 0, nothing follows during the Duration.
        system.Bursts = [(0, count)];
        (system.Source, system.Reach, system.Speed, system.Angle) = (Source.Ball, reach, (speed * .6f, speed), 55);
        (system.Size, system.Gravity, system.Lifetime, system.Spin) = ((.16f, .28f), 7, (.7f, 1.1f), (-300, 300));
    }
}
