namespace Mabbo.KitchenFun;

/// <summary>What the foam looks like, in the sink and on cheeks.</summary>
public static class Foam
{
    private static readonly Model bubble = new("Foam bubble", kit => kit.Paint(0xF4FBFF, .7f, .12f).Ball(.5f, 3));

    /// <summary>A heap of plump bubbles, one wide.</summary>
    public static Model Heap(int seed) => Model.Shared("Foam", seed, kit =>
    {
        var dice = new Random(seed);
        for (int i = 0; i < 15; i++)
        {
            float turn = i * 2.4f, away = .5f * MathF.Sqrt(i / 15f), size = .27f - .13f * (i / 15f) + .05f * dice.NextSingle();
            kit.Paint(i % 4 == 3 ? 0xD9F1FF : 0xF6FCFFu, .7f, .1f).At(away * MathF.Cos(turn), .18f * (1 - i / 15f) + .04f * dice.NextSingle(), away * MathF.Sin(turn)).Ball(size, 4);
        }
    });

    /// <summary>Little bubbles that sit on a cheek and go.</summary>
    public static readonly Template<ParticleSystem> OnCheek = new("Foam on a cheek", (foam, _) =>
    {
        foam.Mesh = bubble.Mesh;
        foam.RateOverTime = 0;
        foam.MovesAlong = true;
        foam.Speed = (0, .04f);
        foam.Source = Source.Ball;
        foam.Reach = new(.15f, .12f, .05f);
        foam.Size = (.09f, .22f);
        foam.Lifetime = (1.6f, 2.6f);
    });

    /// <summary>Flecks that rise from the sink.</summary>
    public static readonly Template<ParticleSystem> Flecks = new("Flecks of foam", (foam, _) =>
    {
        foam.Mesh = bubble.Mesh;
        foam.RateOverTime = 0;
        foam.Speed = (.5f, 1.6f);
        foam.Angle = 40;
        foam.Gravity = -.2f;
        foam.Drag = .4f;
        foam.Source = Source.Disc;
        foam.Reach = new(.4f, 1, .4f);
        foam.Size = (.05f, .14f);
        foam.Lifetime = (.8f, 1.6f);
    });
}
