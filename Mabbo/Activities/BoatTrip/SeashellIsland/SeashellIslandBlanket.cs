namespace Mabbo.BoatTrip;

/// <summary>A chequered picnic blanket on which one lies and is covered with sand.</summary>
public class SeashellIslandBlanket : AbstractTappable
{
    private const int columns = 5, rows = 7;
    private const float square = .56f;

    private static readonly Model look = new("Picnic blanket", kit =>
    {
        for (int x = 0; x < columns; x++)
            for (int z = 0; z < rows; z++)
                kit.Paint((x % 2 + z % 2) switch { 0 => Palette.Teal, 1 => 0x7AD3C6, _ => Palette.White }, .12f)
                    .At((x - (columns - 1) / 2f) * square, .035f, (z - (rows - 1) / 2f) * square).Box(square + .01f, .07f, square + .01f, .025f, 2);
    });

    /// <summary>Whoever lies there looks along its +z.</summary>
    public static readonly Template<SeashellIslandBlanket> Template = new("Picnic blanket", (blanket, parts) =>
    {
        parts.Add(look);
        parts.TouchBox(new(0, .1f, 0), new(columns * square, .3f, rows * square));
        blanket.attachPoint = parts.Add<AttachPoint>("Place to lie", new(0, .07f, -.7f));
        blanket.attachPoint.BecomeSeat();
    });

    public AttachPoint attachPoint;

    // Whoever lies on it would be squeezed along.
    protected override bool GivesWay => attachPoint.Attached == null;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        if (attachPoint.Attached == null) this.Hop(height: .2f, seconds: .4f);
    }
}
