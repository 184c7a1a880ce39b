/*
 * Shows the shapes of brick in a row at the back and printed bricks in two rows before them. Build
 * works out the places, and Put makes each brick and turns a running number into a colour. Put
 * returns the renderer, so that a picture can be set on it.
 */
namespace Mabbo.Scratch;

/// <summary>Every form of brick in many colours, and the pictures that can be printed on them.</summary>
public sealed class BricksExhibit : Exhibit
{
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Pink, Palette.Tangerine, Palette.Lavender,
        Palette.White, Palette.Berry, Palette.Navy];

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 8, -21), lookAt: new(0, 1.9f, 0));
        set.Place(Meadow.Ground);
        BrickShape[] kinds =
        [
            new(2, 2), new(4, 2), new(1, 1), new(2, 1), new(3, 2, Bricks.Plate), new(2, 2, Form: BrickForm.Tile),
            new(2, 2, Form: BrickForm.Round), new(1, 1, Form: BrickForm.Round), new(2, 2, Form: BrickForm.Slope), new(4, 1, Form: BrickForm.Arch),
        ];
        // Marks the left edge of the next brick. A first brick of width 2 is centred at -11.6, and
        // the next one begins at -10.25, after a gap of .35.
        float x = -12.6f;
        for (int i = 0; i < kinds.Length; i++)
        {
            x += kinds[i].Width / 2f;
            for (int row = 0; row < (kinds[i].Form == BrickForm.Slope ? 1 : 2); row++) Put(set, kinds[i], new(x, row * kinds[i].Height, 3), i + row * 3);
            x += kinds[i].Width / 2f + .35f;
        }

        Picture[] pictures =
        [
            Decals.Star(), Decals.Heart(Palette.White), Decals.Flower(), Decals.Sun(), Decals.Leaf(), Decals.Wave(), Decals.Arrow(), Decals.Smile(),
            Decals.Moon(),
            Decals.Dots(1), Decals.Dots(2), Decals.Dots(3), Decals.Dots(4), Decals.Dots(5), Decals.Dots(6),
        ];
        // Eight bricks to a row: number 9 has column 1 and row 1, so it lies at x -5, one brick
        // up.
        for (int i = 0; i < pictures.Length; i++)
            Put(set, new(2, 1), new(-7 + i % 8 * 2, i / 8 * Bricks.Height, -2), i * 7 + (i < 9 ? 3 : 5)).Set("_MainTex", pictures[i]);
    }

    private static MeshRenderer Put(SetBuilder set, BrickShape kind, Vector3 at, int colour)
    {
        var renderer = set.Place(kind.Model, at, yaw: 180).Get<MeshRenderer>()!;
        // The remainder lets callers count past the last colour, but not below zero.
        renderer.Colour = colours[colour % colours.Length];
        return renderer;
    }
}
