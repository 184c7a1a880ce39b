/*
 * Lets long drops fall steadily and almost straight down from a flat box.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model drop = new("Drop", kit => kit.Paint(0x9ADBF7, .9f).At(0, 0, 0).Ball(.22f, .5f, .22f, 2));

    public static Template<ParticleSystem> Rain(float width = 1.6f, float depth = .8f) => new("Rain", (rain, _) =>
    {
        rain.Mesh = drop.Mesh;
        rain.RateOverTime = 26;
        rain.Source = Source.Box;
        rain.Reach = new(width, 0, depth);
        rain.Direction = -Vector3.UnitY;
        rain.Angle = 1;
        rain.Speed = 5;
        rain.Gravity = 9;
        // Starting at 5 under a pull of 9, a drop falls about 5 * .8 + 4.5 * .64 = 6.9 before it
        // goes.
        rain.Lifetime = .8f;
        rain.Size = (.22f, .34f);
    });
}
