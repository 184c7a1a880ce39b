namespace Diorama;

// What a camera does with what it sees.
public sealed partial class Camera
{
    /// <summary>What is behind everything: a material that fills the picture; without it the sky of the scene's mood.</summary>
    public Material? Sky { get; set; }

    /// <summary>Where its picture goes. The main camera draws to the screen; others without a target are not drawn.</summary>
    public CameraPicture? Target { get; set; }

    /// <summary>Drawn only when <see cref="Shoot"/> asks for it, not each time.</summary>
    public bool IsOnDemand { get; set; }

    /// <summary>How far the scenes of a carousel stand apart, for the way from the last to the first.</summary>
    public const float GapBetweenScenes = 50;

    /// <summary>
    /// Set while the main camera goes from one scene to its neighbour: their pictures then slide past side by side, without the void between
    /// them.
    /// </summary>
    public bool IsTravelling { get; set; }

    /// <summary>It trembles and will be back at once: what stands still need not be drawn for that.</summary>
    public bool IsShaken { get; set; }

    internal bool IsAsked { get; private set; }

    /// <summary>Lets it draw once, with the next picture, even while it is switched off; wait with <see cref="Wait.Drawn"/> to see it.</summary>
    public void Shoot()
    {
        if (IsAsked || Target == null) return;
        IsAsked = true;
        Game.Current.Module<Sight>().Asked.Add(this);
    }

    protected internal override void OnEnable() => Game.Current.Module<Sight>().Cameras.Add(this);
    protected internal override void OnDisable() => Game.Current.Module<Sight>().Cameras.Remove(this);

    internal void TellDrawn() => IsAsked = false;

    /// <summary>Whether a box lies at least partly in its picture; something may still stand before it.</summary>
    public bool Sees(int layer, Bounds bounds)
    {
        if ((Mask & 1 << layer) == 0 || bounds.IsEmpty) return false;
        var view = View * Projection;
        Vector4 least = new(float.PositiveInfinity), most = new(float.NegativeInfinity);
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? bounds.Least.X : bounds.Most.X, (i & 2) == 0 ? bounds.Least.Y
                : bounds.Most.Y, (i & 4) == 0 ? bounds.Least.Z : bounds.Most.Z);
            var p = Vector4.Transform(corner, view);
            // How far inside each edge of the picture.
            least = Vector4.Min(least, new(-p.W - p.X, p.X - p.W, -p.W - p.Y, p.Y - p.W));
            most = Vector4.Max(most, new(p.Z, 0, 0, 0));
        }
        return least.X < 0 && least.Y < 0 && least.Z < 0 && least.W < 0 && most.X > 0;
    }
}

/// <summary>What a camera sees, as a picture that other things can show. It lives on the graphics card: nothing can be painted on it.</summary>
public sealed class CameraPicture(int width, int height) : Picture(width, height)
{
    /// <summary>Copies what it shows now into one that stays as it is.</summary>
    public CameraPicture Keep()
    {
        var copy = new CameraPicture(Width, Height);
        OnKeep?.Invoke(this, copy);
        return copy;
    }

    /// <summary>Gives back what it takes on the graphics card; it shows nothing from then on.</summary>
    public void Release() => OnRelease?.Invoke(this);

    internal static Action<CameraPicture, CameraPicture>? OnKeep { get; set; }
    internal static Action<CameraPicture>? OnRelease { get; set; }
}
