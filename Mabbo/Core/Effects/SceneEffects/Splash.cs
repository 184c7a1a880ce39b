namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model blob = new("Blob", kit => kit.Paint(Palette.Mud, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));

    /// <summary>Fat drops that fly to all sides from where somebody lands.</summary>
    public static Template<ParticleSystem> Splash(uint colour) => new("Splash", (drops, _) =>
    {
        Burst(drops, blob, count: 16, speed: 4.6f, reach: new(.5f, 0, .4f));
        (drops.StartColour, drops.Size) = (colour, (.12f, .34f));
    });
}
