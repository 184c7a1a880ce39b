namespace Mabbo.Effects;

/// <summary>Splashes made in advance and used in turn; one that still plays only jumps to its new place.</summary>
public sealed class SplashPool
{
    /// <summary>Above the picture.</summary>
    private const float waitingHeight = 25;

    private readonly Splash[] splashes;
    private int index;

    public SplashPool(Component owner, ITemplate<Splash> template, int size) => splashes =
    [
        .. Enumerable.Range(0, size).Select(_ => owner.Create(template, owner, at: new(0, waitingHeight, 0), splash =>
        {
            splash.Transform.EulerAngles = new(0, Dice.Range(0, 360f), 0);
            splash.Transform.Active = false;
        })),
    ];

    public Transform Show(Vector3 position, float magnitude)
    {
        var splash = splashes[index].Transform;
        index = (index + 1) % splashes.Length;
        splash.Position = position;
        splash.LocalScale = new(magnitude);
        splash.Active = true;
        return splash;
    }
}
