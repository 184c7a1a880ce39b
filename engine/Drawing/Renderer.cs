namespace Diorama;

/// <summary>
/// Whatever can be seen. The values that it holds by name belong to this one thing; where it has none, those of its material show,
/// and where that has none either, zero. They read back at once.
/// </summary>
public abstract class Renderer : Component
{
    private Material material = Material.Plastic;

    /// <summary>Grows with each change of how it looks, other than its place.</summary>
    internal int Changes { get; private protected set; }

    /// <summary>Pictures that it shows only at times, such as closed eyes: they are made ready with its scene.</summary>
    public IReadOnlyList<Picture> OtherPictures { get; set; } = [];

    /// <summary>What belongs to this thing alone.</summary>
    public Values Values { get; } = new();

    public virtual Material Material
    {
        get => material;
        set
        {
            material = value;
            Changes++;
        }
    }

    /// <summary>The value "_Color".</summary>
    public Colour Colour { get => GetVector("_Color"); set => Set("_Color", value); }

    /// <summary>A box in the world that holds all of it.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>The main camera has it in its picture, though something may stand before it.</summary>
    public bool IsVisible => isListening && Camera.Main.Sees(Transform.Layer, Bounds);

    internal int SightIndex { get; set; } = -1;
    internal bool WasVisible { get; set; }

    /// <summary>Another number whenever it stands elsewhere or looks different.</summary>
    internal int Look => HashCode.Combine(Transform.Moves, Changes, Values.Changes, Material.Values.Changes, GetPicture("_MainTex")?.Changes);

    /// <summary>It looks different all the time, without anybody changing it.</summary>
    internal bool MovesByItself => Material.MovesByItself || GetPicture("_MainTex") is CameraPicture;

    protected internal override bool MovesItsThing => false;

    public float GetFloat(string name) => GetVector(name).X;
    public Colour GetColour(string name) => GetVector(name);

    public Vector4 GetVector(string name) => Values.TryGet(name, out var own) ? own : Material.Values.Get(name);
    public Picture? GetPicture(string name) => Values.TryGetPicture(name, out var own) ? own : Material.Values.GetPicture(name);

    /// <summary>What it shows before all else.</summary>
    internal virtual Picture? MainPicture => GetPicture("_MainTex");

    /// <summary>All that it shows, now or later.</summary>
    internal IEnumerable<Picture?> AllPictures =>
        [MainPicture, .. Values.PictureNames.Concat(Material.Values.PictureNames).Select(GetPicture), .. OtherPictures];

    public void Set(string name, float value) => Values.Set(name, new(value, 0, 0, 0));
    public void Set(string name, Vector2 value) => Values.Set(name, new(value, 0, 0));
    public void Set(string name, Vector4 value) => Values.Set(name, value);
    public void Set(string name, Colour value) => Values.Set(name, value);
    public void Set(string name, Picture? picture) => Values.SetPicture(name, picture);

    protected internal override void OnEnable() => Game.Current.Module<Sight>().Join(this);

    protected internal override void OnDisable()
    {
        Game.Current.Module<Sight>().Leave(this);
        if (!WasVisible) return;
        WasVisible = false;
        Sight.Tell(Transform, sees: false);
    }
}
