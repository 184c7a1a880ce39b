namespace Mabbo;

/// <summary>A hole in a room's back wall: its left edge and width in studs, its first and last row of bricks.</summary>
public readonly record struct Opening(int Left, int Width, int Bottom, int Top)
{
    public float Height => (Top - Bottom + 1) * Bricks.Height;
    public Vector3 Middle => new(Left + Width / 2f, Bottom * Bricks.Height + Height / 2, Rooms.Back);
}

/// <summary>Rooms are open towards the viewer, like a doll's house. They are built in the set's own measures: the back wall stands at z = 5.</summary>
public static class Rooms
{
    public const float Back = 5, Top = rows * Bricks.Height;
    private const int half = 16, rows = 8;

    /// <summary>The colours of walls and floor.</summary>
    /// <param name="Tiled">A wall of bricks and square tiles (kitchen, bathroom); any other room has a smooth wall and planks.</param>
    public readonly record struct Decor(uint Wall, uint Lower, uint Floor, uint FloorToo, bool Tiled = false)
    {
        public static readonly Decor Nursery = new(0xC9CFF6, 0xA9AEEA, 0xE6B27C, 0xDDA56C);
        public static readonly Decor Kitchen = new(0xC6F0EE, 0x9FDCDA, 0xFFF3DC, 0xF3C98E, Tiled: true);
        public static readonly Decor Bathroom = new(0xB2EEF4, 0x63D3DE, 0xF0FAFF, 0x9AE3EB, Tiled: true);
        public static readonly Decor Parlour = new(0xFBE3C8, 0xF2C6A0, 0xC98F5A, 0xBE844F);
        public static readonly Decor Surgery = new(0xBFEAD8, 0x6FCBB4, 0xFFEFD6, 0xF9D2A4, Tiled: true);
    }

    /// <summary>Back wall with a darker lower part, skirting and rail, and a floor.</summary>
    public static ModelKit Room(this ModelKit kit, Decor decor, params Opening[] openings)
    {
        bool Open(int x, int row) => openings.Any(o => x - half >= o.Left && x - half < o.Left + o.Width && row >= o.Bottom && row <= o.Top);
        uint Paint(int _, int row) => row < 2 ? decor.Lower : decor.Wall;
        if (decor.Tiled) kit.Group(-half, 0, Back, 0, () => kit.Wall(half * 2, rows, 1, Open, Paint));
        // Behind bricks, a board closes the joints.
        float face = decor.Tiled ? Back + .07f : Back, cell = decor.Tiled ? Bricks.Height : .4f;
        for (int row = 0; row < rows; row++)
            for (int x = 0; x < half * 2; x++)
                if (!Open(x, row)) kit.Paint(Paint(x, row), .3f).At(x + .5f - half, (row + .5f) * Bricks.Height, face, pitch: -90).Sheet(1, Bricks.Height, cell);

        kit.Paint(Palette.White);
        foreach (var (from, to) in Gaps(openings, row: 0)) kit.At((from + to) / 2, .22f, Back - .12f).Box(to - from, .45f, .26f, .1f, 2);
        foreach (var (from, to) in Gaps(openings, row: 2)) kit.At((from + to) / 2, 2.42f, Back - .06f).Box(to - from, .16f, .2f, .07f, 2);
        int across = decor.Tiled ? 2 : 5;
        // Between two tiles one would see through the floor.
        kit.Paint(decor.FloorToo, .3f).At(0, -.1f, Back - 8).Sheet(half * 2, 16, 2);
        for (int z = 0; z < 8; z++)
            for (int x = -1; x <= half * 2 / across; x++)
                kit.Paint((x + z) % 2 == 0 ? decor.Floor : decor.FloorToo, .35f)
                    .At((x + .5f + (decor.Tiled ? 0 : z % 2 * .5f)) * across - half, -.2f, Back - 1 - z * 2).Box(across - Bricks.Gap, .4f, 2 - Bricks.Gap, .05f);
        return kit;
    }

    /// <summary>Frame, bars and sill for an opening; the painted sky shows through. Without bars there is room for a wing that opens.</summary>
    public static ModelKit RoomWindow(this ModelKit kit, Opening hole, uint frame = Palette.White, uint sill = Palette.White, bool hasBars = true)
    {
        float width = hole.Width, height = hole.Height, x = hole.Middle.X, y = hole.Middle.Y;
        kit.Paint(frame);
        foreach (int side in new[] { -1, 1 })
            kit.At(x + side * (width / 2 - .08f), y, Back).Box(.34f, height + .2f, .5f, .12f, 2)
                .At(x, y + side * (height / 2 - .08f), Back).Box(width + .2f, .34f, .5f, .12f, 2);
        if (hasBars) kit.At(x, y, Back + .1f).Box(.18f, height, .2f, .08f, 2).Box(width, .18f, .2f, .08f, 2);
        return kit.Paint(sill).At(x, y - height / 2 - .06f, Back - .35f).Box(width + .9f, .24f, .9f, .1f, 2);
    }

    public static ModelKit CurtainRod(this ModelKit kit, float x, float y, float length)
    {
        kit.Paint(Palette.Wood).At(x, y, Back - .95f).Box(length, .16f, .16f, .075f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(x + side * length / 2, y, Back - .95f).Ball(.2f, 3);
        return kit;
    }

    /// <summary>A curtain of round folds that hangs from its place; <paramref name="tied"/> pulls it in and towards one side (-1 to -x, 1 to +x).</summary>
    public static Model Curtain(float width, float height, uint cloth = Palette.Sunflower, uint stripe = Palette.Tangerine, int tied = 0) => Model.Shared("Curtain", (width, height, cloth, stripe, tied), kit =>
    {
        int folds = (int)(width / .42f);
        kit.At(0, 0, 0).Deform(p => tied == 0 ? p : p with { X = Gather(p) }, () =>
        {
            for (int i = 0; i < folds; i++)
            {
                float x = (i + .5f) * width / folds - width / 2, z = .05f * (i % 2);
                kit.Paint(i % 3 == 1 ? stripe : cloth, .2f).At(0, 0, 0).Tube(ModelKit.Path(8, t => new(x, -height * t, z)), width / folds * .56f, 8, 2);
            }
        });
        if (tied != 0) kit.Paint(Palette.Coral).At(Gather(new(0, -height * .62f, 0)), -height * .62f, .02f).Box(width * .44f, .2f, .74f, .09f, 2);

        float Gather(Vector3 p)
        {
            float pull = MathF.Exp(-MathF.Pow((p.Y / height + .62f) / .34f, 2)) * .66f;
            return p.X * (1 - pull) + tied * width * .5f * pull;
        }
    });

    /// <summary>A flat round rug of coloured rings.</summary>
    public static Model Rug(float radius, params uint[] rings) => Model.Shared("Rug", (radius, string.Join(' ', rings)), kit =>
    {
        for (int i = 0; i < rings.Length; i++)
        {
            float outer = radius * (1 - i / (float)rings.Length), high = .07f + .012f * i;
            Vector2[] flat = [.. Enumerable.Range(1, 5).Select(k => new Vector2(outer * (1 - k / 5f), high))];
            kit.Paint(rings[i], .15f).At(0, 0, 0).Lathe(Math.Max(44, (int)(radius * 14)), [new(outer, 0), new(outer, high * .6f), new(outer - .06f, high), .. flat]);
        }
    });

    /// <summary>The stretches of the back wall that a row of bricks covers.</summary>
    private static IEnumerable<(float From, float To)> Gaps(Opening[] openings, int row)
    {
        float from = -half;
        foreach (var hole in openings.Where(o => row >= o.Bottom && row <= o.Top).OrderBy(o => o.Left))
        {
            if (hole.Left > from) yield return (from, hole.Left);
            from = hole.Left + hole.Width;
        }
        if (from < half) yield return (from, half);
    }
}
