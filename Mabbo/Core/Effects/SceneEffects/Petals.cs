namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model petal = new("Petal", kit => kit.Paint(Palette.White, .4f).Tinted().At(0, 0, 0).Ball(.45f, .07f, .36f, 2));

    /// <summary>Petals or leaves that rain from a swaying plant, in its colour.</summary>
    public static readonly Template<ParticleSystem> Petals = new("Petals", (petals, _) =>
    {
        Burst(petals, petal, count: 16, speed: .8f, reach: new(1.8f, 1, .9f));
        (petals.Gravity, petals.Drag, petals.Lifetime, petals.Size) = (2.2f, .5f, (1.4f, 2.2f), (.35f, .6f));
    });
}
