/*
 * Checks three parts of the jigsaw: when two groups of pieces join, how tabs and notches are
 * spread over the cells, and which values a piece's renderer gets. Board builds a group from a
 * text of cells, both for the input and for the expected result of a join. The cutting tests use
 * SetupContacts, which maps each cell to its four sides, while the drawing test hands the compiler
 * sides written by hand, so that chance plays no part in it.
 */
using System.Numerics;
using Diorama;
using Quillamar.JigsawPuzzle.Core;
using Quillamar.JigsawPuzzle.Graphics;
using static Quillamar.JigsawPuzzle.Graphics.Provider;

namespace Mabbo.Tests;

public sealed class JigsawTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Each cell is two digits, x and then y, so coordinates run from 0 to 9: "20 21" gives the
    /// cells (2, 0) and (2, 1).
    /// </summary>
    private static JigsawBoard Board(string cells) =>
        new([.. cells.Split(' ').Select(cell => (IJigsawPiece)new JigsawPiece { Coordinate = new(cell[0] - '0', cell[1] - '0') })]);

    /// <summary>
    /// x and y tell how far the first moved piece lies from the first resting one. Cell 00 belongs
    /// to the left of 10 and so needs -1, 0. For "20 21" beside "00 10" it is 2, 0, since 1, 0
    /// would put it on top of cell 10.
    /// </summary>
    [Theory]
    [InlineData("00", "10", -1, 0, true)]
    [InlineData("00", "10", 0, 0, false)] // on top of it
    [InlineData("00", "10", 0, 1, false)]
    [InlineData("11", "10", 0, 1, true)]
    [InlineData("01", "10", -1, 1, false)] // corner to corner
    [InlineData("10", "00", 1, 0, true)]
    [InlineData("10", "00", -1, 0, false)] // on the wrong side
    [InlineData("20 21", "00 10", 2, 0, true)]
    [InlineData("20 21", "00 10", 1, 0, false)]
    public void Groups_join_only_where_they_were_neighbours_in_the_picture(string moved, string resting, int x, int y, bool fits)
    {
        JigsawBoard one = Board(moved), other = Board(resting);
        Assert.Equal(fits, new JigsawCore([.. Board("00").AllPieces]).TryFit(one, other, new(x, y), out var merged));
        if (fits) Assert.True(Board($"{resting} {moved}").Equals(merged));
    }

    [Fact]
    public void Every_tab_meets_a_notch_and_the_border_is_straight()
    {
        var contacts = JigsawGraphics.SetupContacts(new(5, 5));
        Assert.Equal(25, contacts.Count);
        // A tab and its notch have opposite values and add up to 0. Two sides without a cut would
        // do so too, so None inside the picture is turned into 1 and fails. A side with no
        // neighbour has to be None.
        foreach (var (cell, sides) in contacts)
            foreach (var (side, contact) in sides)
                if (contacts.TryGetValue(cell + side, out var neighbour))
                    Assert.Equal(0, contact == ContactOrientation.None ? 1 : (int)contact + (int)neighbour[-side]);
                else Assert.Equal(ContactOrientation.None, contact);
    }

    [Fact]
    public void On_each_side_of_a_piece_chance_cuts_tabs_and_notches()
    {
        var cuts = JigsawGraphics.SetupContacts(new(9, 9)).Values.SelectMany(sides => sides).Where(cut => cut.Value != ContactOrientation.None);
        // Four sides times two kinds of cut. With 144 inner edges it is practically impossible
        // that chance leaves one out.
        Assert.Equal(8, cuts.Distinct().Count());
    }

    [Fact]
    public void A_piece_shows_its_cell_and_half_a_cell_more_beside_each_tab()
    {
        var renderer = game.Scene.Create(new Template<SpriteRenderer>("Piece", (_, _) => { }));
        Picture picture = new(90, 90), tab = new(4, 4), notch = new(4, 4);
        Dictionary<GridVector, ContactOrientation> sides = new()
        {
            [GridVector.Up] = ContactOrientation.Out, [GridVector.Right] = ContactOrientation.In, [GridVector.Down] = ContactOrientation.None,
                [GridVector.Left] = ContactOrientation.Out,
        };
        var compiler = new StandardSpriteCompiler();
        compiler.Apply(new(new() { [new(1, 0)] = sides }, picture, new(1 / 3f), [tab], [notch]), renderer, new(1, 0), 30);

        Assert.Equal([GridVector.Up, GridVector.Left], compiler.GetExtendedDirections());
        // One tab on each axis, up and left, adds half a cell to the width and to the height.
        Assert.Equal(new Vector3(1.5f, 1.5f, 1), renderer.Transform.LocalScale);
        // The cell starts at 1/3 of the picture, and the tab on its left moves the start back by
        // half a cell: 1/3 - 1/6.
        Assert.Equal(1 / 6f, renderer.GetVector("_MainTex_Offset").X, tolerance: 1e-5f);
        // One and a half cells of 1/3 each.
        Assert.Equal(.5f, renderer.GetVector("_MainTex_Scale").Y, tolerance: 1e-5f);
        // A straight side gets no mask at all.
        Assert.Equal((tab, notch, null, tab),
            (renderer.GetPicture("_MaskUp"), renderer.GetPicture("_MaskRight"), renderer.GetPicture("_MaskDown"), renderer.GetPicture("_MaskLeft")));
    }
}
