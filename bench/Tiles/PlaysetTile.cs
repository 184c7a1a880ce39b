using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>
/// A playset's small set for its tile on the menu: one big thing, one or two figures, one colour of its own. Everything stands between
/// x = -3.4 and 3.4, up to a height of 5. What is placed with <see cref="Show"/> or <see cref="Pose{T}"/> leans out of the tile's frame.
/// </summary>
public abstract class PlaysetTile : SceneSet
{
    /// <summary>Things on this layer are photographed once more alone, to be laid over the frame.</summary>
    public static readonly int Leaning = Layers.Named("Leaning");

    private SetBuilder set = null!;

    protected sealed override void Build(SetBuilder builder)
    {
        set = builder;
        set.Camera(at: new(0, 4.3f, -14), lookAt: new(0, 2.35f, 0), fieldOfView: 28.6f);
        set.Light(Mood);
        Fill();
    }

    protected abstract Mood Mood { get; }

    protected abstract void Fill();

    /// <summary>Ground with studs at the back and at the sides.</summary>
    protected void Ground(uint colour, float smoothFrom = 0) => Behind(new Model("Ground", kit =>
        kit.Paint(colour, .2f).Lawn(16, 14, (x, z) => z > smoothFrom || MathF.Abs(x) > 3)), 0, 0, yaw: 0);

    /// <summary>Part of the set: it stays inside the frame.</summary>
    protected void Behind(Model model, float x, float z, float y = 0, float yaw = 180, float scale = 1) => set.Place(model, new(x, y, z), yaw, scale);

    protected void Show(Model model, float x, float z, float y = 0, float yaw = 180, float scale = 1) => set.Place(model, new(x, y, z), yaw, scale).SetLayerBelow(Leaning);

    protected void Pose(Figure figure, string trigger, float moment, float x, float z, float y = 0, float yaw = 180) =>
        set.Pose(figure, trigger, moment, new(x, y, z), yaw).Transform.SetLayerBelow(Leaning);
}
