/*
 * Plays the jigsaw as a child would, with fingers on the screen, and checks what joins, what makes
 * way and what the events report. The constructor connects board and container and writes the
 * controller's events into diary. A test then calls Begin to choose a number and break up the
 * picture, moves pieces with Lay, and looks at diary, the holders or the boxes of the pieces.
 * Joined pieces share a holder, so dragging one of them moves the whole part.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Jigsaw;

namespace Mabbo.Tests;

public sealed class JigsawPlayTests : IDisposable
{
    private sealed class TableSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            // CellOf counts on this distance of 17; change both together.
            set.Camera(at: new(0, 0, -17), lookAt: default);
            set.Jigsaw(new(), [new(1024, 1024) { Name = "first" }, new(1024, 1024) { Name = "second" }], middle: default);
        }
    }

    /// <summary>
    /// Answers that the scene is shown, which InitNewGame asks for.
    /// </summary>
    private sealed class Here : IActiveSceneCheck
    {
        public bool IsActiveScene => true;
    }

    /// <summary>
    /// The fixed seed repeats the same chance in each run, so the places the tests start from stay
    /// the same.
    /// </summary>
    private readonly TestGame game = TestGame.Open<TableSet>(seed: 3);
    private readonly JigsawContainer container;
    private readonly JigsawPuzzleController controller;
    private readonly List<string> diary = [];

    /// <summary>
    /// Connects the board to the container by hand. Completing a puzzle and starting the next one
    /// are left unconnected, so a finished picture stays where it is unless a test adds those two
    /// handlers.
    /// </summary>
    public JigsawPlayTests()
    {
        container = game.Find<JigsawContainer>();
        controller = container.controller;
        container.puzzleBoard.OnDifficultySelected += container.SetDifficulty;
        container.puzzleBoard.OnPuzzleSet += container.CreatePuzzle;
        controller.OnPiecesJoined += () => diary.Add("joined");
        controller.OnPuzzleComplete += () => diary.Add("complete");
        // Written only when no hand holds anything any more.
        controller.OnInteractionComplete += () => { if (!controller.IsInteracting) diary.Add("let go"); };
        container.HandleTransitionIn();
        // Lets the board finish coming in before a test taps it.
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Searches anew at each call, because the pieces exist only after Begin.
    /// </summary>
    private List<JigsawPiece> Pieces => game.Scene.FindAll<JigsawPiece>();
    private JigsawPiece Piece(int x, int y) => Pieces.Find(piece => piece.Name == $"piece_{x}_{y}")!;

    /// <summary>
    /// Taps the button with this number, then the picture, and waits until the pieces have spread.
    /// The number must be one the board offers, such as 4, 9 or 25.
    /// </summary>
    private void Begin(int pieces)
    {
        game.Finger.Tap(Aim.Find($"{pieces} pieces")!);
        game.Finger.Tap(container.puzzleBoard.puzzleImage);
        game.Run(seconds: 1.5f);
    }

    /// <summary>Drags a piece, with all that is joined to it, so far that it lies this many cells beside another one.</summary>
    private void Lay(JigsawPiece moved, JigsawPiece resting, Vector2 cells)
    {
        // The offset is where the moved piece lies as seen from the resting one, x to the right
        // and y upwards: (-1, 0) is directly to its left.
        game.Finger.Drag(moved, to: Aim.At(resting) + cells * CellOf(moved), seconds: .2f);
        // Gives snapping and making way time to finish before the test looks.
        game.Run(seconds: .4f);
    }

    /// <summary>
    /// The size of a cell in screen pixels. At distance 17, with 16 degrees above and below the
    /// middle, the 1080 rows show 2 * 17 * tan 16° = 9.75 units, about 111 pixels for each; the
    /// sprite's width is one cell.
    /// </summary>
    private static float CellOf(JigsawPiece piece) => 1080 / (2 * 17 * MathF.Tan(16 * Motion.DegreesToRadians)) * piece.Renderer.Sprite!.Size.X;

    [Theory]
    [InlineData(4)]
    [InlineData(25)]
    public void A_child_joins_all_pieces_and_they_lie_without_gaps(int count)
    {
        Begin(count);
        Assert.Equal(count, Pieces.Count);
        int side = (int)MathF.Sqrt(count);
        var last = Piece(0, 0);
        for (int i = 1; i < count; i++)
        {
            var next = Piece(i % side, i / side);
            // Drags the whole joined part to the next piece, a little beside the right place. At
            // the end of a row, as from (1, 0) to (0, 1) with four pieces, the two do not touch by
            // an edge, but (0, 0) in the same part does.
            Lay(last, next, last.Piece.Coordinate - next.Piece.Coordinate + new Vector2(.2f, -.1f));
            last = next;
        }

        // Each of the count - 1 drags must join exactly once.
        Assert.Equal(count - 1, diary.Count(word => word == "joined"));
        Assert.Equal(["joined", "complete", "let go"], diary[^3..]);
        var first = Piece(0, 0).Transform.LocalPosition;
        foreach (var piece in Pieces)
        {
            var place = piece.Renderer.Sprite!.Size * piece.Piece.Coordinate;
            // The drops were .2 cells off, so this holds only if snapping sets the exact place.
            Assert.InRange(Vector2.Distance(place, (piece.Transform.LocalPosition - first).XY()), 0, .001f);
        }
    }

    [Fact]
    public void A_picture_that_was_laid_from_its_corners_is_complete_with_the_last_piece()
    {
        Begin(4);
        var corner = Piece(0, 0);
        // Leaves room to the right and above for the rest of the picture.
        game.Finger.Drag(corner, to: new Vector2(830, 400), seconds: .2f);
        // (1, 1) shares no edge with the corner, so (1, 0), which comes next, meets two separate
        // neighbours at once.
        foreach (var (x, y) in new[] { (1, 1), (1, 0), (0, 1) }) Lay(Piece(x, y), corner, new(x, y));
        Assert.Contains("complete", diary);
    }

    [Fact]
    public void A_piece_stays_under_its_finger_when_another_hand_joins_something_to_it()
    {
        Begin(4);
        var held = Piece(1, 0);
        // Finger 1 is never lifted, while Lay uses the game's own finger as the other hand.
        InputFeed.Down(Aim.At(held), finger: 1);
        game.Run(steps: 2);
        InputFeed.Move(Aim.At(held) + new Vector2(60, 0), finger: 1);
        game.Run(steps: 2);
        // Measured after the move, when the piece has followed its finger. The join may shift the
        // piece that arrives, but not this one.
        var place = Aim.At(held);
        Lay(Piece(0, 0), held, new(-1, 0));
        Assert.Contains("joined", diary);
        Assert.InRange(Vector2.Distance(place, Aim.At(held)), 0, 5);
    }

    [Fact]
    public void What_is_joined_stays_under_both_hands_that_hold_it_and_before_what_a_third_one_drops()
    {
        Begin(4);
        var (left, right) = (Piece(0, 0), Piece(1, 0));
        Lay(left, right, new(-1, 0));
        Vector2[] places = [Aim.At(left), Aim.At(right)];
        // Both hands press at 0 and then go up together in strides of 20 pixels, with steps
        // between so that the part can follow.
        for (int way = 0; way <= 200; way += 20)
        {
            for (int hand = 1; hand <= 2; hand++)
                if (way == 0) InputFeed.Down(places[hand - 1], finger: hand);
                else InputFeed.Move(places[hand - 1] + new Vector2(0, way), finger: hand);
            game.Run(steps: 2);
        }
        // The part follows the hands once, about 200 pixels; adding both movements would give 400.
        Assert.Equal(200, Aim.At(left).Y - places[0].Y, tolerance: 40f);

        game.Finger.Drag(Piece(1, 1), to: new(300, 300));
        // The first two hands still hold the part after the third has let go.
        Assert.True(controller.IsInteracting);
        Assert.True(left.Renderer.Order > Piece(1, 1).Renderer.Order);
    }

    [Fact]
    public void A_piece_that_wobbles_when_it_is_joined_lies_straight()
    {
        Begin(4);
        var piece = Piece(0, 0);
        // Starts the tilting just before the drag, so that the join falls into it. The piece must
        // not keep the angle it had at that moment.
        controller.WobbleHolderPieces();
        Lay(piece, Piece(1, 0), new(-1, 0));
        Assert.Contains("joined", diary);
        game.Run(seconds: 1);
        Assert.Equal(0, piece.Transform.LocalEulerAngles.Length(), tolerance: .1f);
    }

    [Fact]
    public void What_is_joined_hops_together_at_a_tap_and_lies_flush_with_what_joins_it_meanwhile()
    {
        Begin(4);
        var (left, right) = (Piece(0, 0), Piece(1, 0));
        Lay(left, right, new(-1, 0));
        float apart = Vector3.Distance(left.look.Position, right.look.Position);
        game.Finger.Tap(left);
        game.Run(seconds: .1f);
        // The hop moves the look inside the piece, so the height is read from its local position.
        // After .1 seconds both are in the air.
        Assert.All([left, right], piece => Assert.True(piece.look.LocalPosition.Y > .1f));
        Assert.All([left, right], piece => Assert.Equal(piece.look.Rotation, piece.shadow.Transform.Rotation));
        // An unchanged distance shows that the two turn as one body and not each about its own
        // middle.
        Assert.Equal(apart, Vector3.Distance(left.look.Position, right.look.Position), tolerance: .001f);

        // Joins a third piece soon after the tap. In the end each look must be back exactly at
        // rest, or the seams would show.
        Lay(Piece(0, 1), left, new(0, 1));
        game.Run(seconds: 1);
        Assert.Equal(2, diary.Count(word => word == "joined"));
        Assert.All(Pieces, piece => Assert.Equal((Vector3.Zero, Quaternion.Identity), (piece.look.LocalPosition, piece.look.LocalRotation)));
    }

    [Theory]
    [InlineData(4)]
    [InlineData(25)]
    public void A_piece_finds_its_place_from_nearly_half_a_cell_away(int count)
    {
        Begin(count);
        // The right place is at -1, so the drop is .4 cells off. Two sizes of puzzle show that the
        // reach grows with the cell.
        Lay(Piece(0, 0), Piece(1, 0), new(-1.4f, 0));
        Assert.Contains("joined", diary);
    }

    [Fact]
    public void A_piece_in_a_wrong_place_stays_there()
    {
        Begin(4);
        // The true place is on the left. Neither the wrong side nor a drop right on top may join,
        // so four holders remain.
        Lay(Piece(0, 0), Piece(1, 0), new(1, 0));
        Lay(Piece(0, 0), Piece(1, 0), new(0, 0));
        Assert.DoesNotContain("joined", diary);
        Assert.Equal(4, controller.Holders.Count);
    }

    [Fact]
    public void A_loose_piece_comes_out_on_top_of_what_is_dropped_onto_it()
    {
        Begin(4);
        Lay(Piece(0, 0), Piece(1, 0), new(-1, 0));
        Lay(Piece(0, 0), Piece(1, 1), new(0, 0));
        // The join has left 3 holders of 4, and dropping the pair on a piece that does not fit
        // must not change that.
        Assert.Equal(3, controller.Holders.Count);
        Assert.True(Piece(1, 1).Renderer.Order > Piece(0, 0).Renderer.Order);
    }

    [Fact]
    public void A_piece_dropped_half_outside_far_outside_or_under_the_hint_comes_back()
    {
        Begin(9);
        // In turn: across the lower border, far to the left, beyond the upper right corner, and
        // under the hint.
        foreach (var place in new Vector2[] { new(960, 5), new(-2500, 300), new(1920, 3000), Aim.At(container.jigsawHintPanel.hintImage) })
        {
            game.Finger.Drag(Piece(0, 0), to: place);
            game.Run(seconds: 1);
            var point = Aim.At(Piece(0, 0));
            // The piece must end at least 60 pixels from each border, with no interface element
            // over its middle.
            Assert.True(new Area(new(60), Screen.Size - new Vector2(120)).Contains(point) && Interfaces.At(point) == null, $"{place} led to {point}");
        }
    }

    [Fact]
    public void What_comes_back_into_the_picture_slides_under_nothing_that_is_joined()
    {
        Begin(9);
        Lay(Piece(1, 0), Piece(0, 0), new(1, 0));
        Lay(Piece(1, 2), Piece(0, 2), new(1, 0));
        foreach (int row in new[] { 0, 2 })
        {
            // Both pairs are dropped at the same place on the upper border, so the second one
            // would come to lie on the first.
            game.Finger.Drag(Piece(0, row), to: new Vector2(960, 1075));
            game.Run(seconds: 1);
        }
        AssertLieApart(Piece(0, 0), Piece(0, 2));
    }

    [Fact]
    public void What_snaps_to_a_piece_beside_joined_ones_goes_under_none_of_them()
    {
        Begin(9);
        Lay(Piece(1, 0), Piece(0, 0), new(1, 0));
        // (2, 2) does not fit there and stays loose. One cell to its left, where (1, 2) is laid
        // next, already lies (1, 0), so the new pair would cover it.
        Lay(Piece(2, 2), Piece(1, 0), new(1, 0));
        Lay(Piece(1, 2), Piece(2, 2), new(-1, 0));
        Assert.Equal(2, diary.Count(word => word == "joined"));
        game.Run(seconds: 1);
        AssertLieApart(Piece(0, 0), Piece(2, 2));
    }

    /// <summary>
    /// Each wrong piece is laid on the side where its column does not belong, so it cannot join by
    /// chance.
    /// </summary>
    [Theory]
    [InlineData(2, -1)]
    [InlineData(0, 1)]
    public void A_piece_that_does_not_fit_makes_room_for_what_is_joined_beside_it(int column, int side)
    {
        Begin(9);
        var (joined, wrong) = (Piece(1, 0), Piece(column, 2));
        Lay(wrong, joined, new(side, 0));
        Lay(Piece(1, 1), joined, new(0, 1));
        Assert.Contains("joined", diary);
        game.Run(seconds: 1);
        // Lying flush is not enough here; the gap asks for visible room.
        AssertLieApart(joined, wrong, gap: .1f);
    }

    [Fact]
    public void Of_two_joined_parts_the_smaller_one_makes_way()
    {
        Begin(9);
        var (part, pair) = (Piece(1, 0), Piece(2, 2));
        Lay(part, Piece(0, 0), new(1, 0));
        Lay(Piece(1, 2), pair, new(-1, 0));
        // Puts (2, 2) on the cell above part, where (1, 1) belongs, and (1, 2) above (0, 0).
        Lay(pair, part, new(0, 1));
        var place = part.Transform.Position;
        // Now part has three pieces against two, so the pair must move and part stay within .5 of
        // its place.
        Lay(Piece(1, 1), part, new(0, 1));
        Assert.Equal(3, diary.Count(word => word == "joined"));
        game.Run(seconds: 1);
        AssertLieApart(part, pair);
        Assert.Equal(0, Vector3.Distance(place, part.Transform.Position), tolerance: .5f);
    }

    [Fact]
    public void Of_two_pairs_one_makes_way()
    {
        Begin(9);
        var (piece, pair) = (Piece(1, 0), Piece(2, 2));
        Lay(Piece(1, 2), pair, new(-1, 0));
        Lay(pair, piece, new(0, 1));
        // The join makes it two against two. Either may move, so only the distance between them is
        // checked.
        Lay(Piece(1, 1), piece, new(0, 1));
        Assert.Equal(2, diary.Count(word => word == "joined"));
        game.Run(seconds: 1);
        AssertLieApart(piece, pair);
    }

    /// <summary>
    /// For each axis takes the distance of the middles less half of both sizes: boxes 2 wide with
    /// middles 3 apart leave 1. Being free on one axis is enough, hence the larger value. The boxes
    /// are those of the whole joined parts, and the default of -.01 lets them touch.
    /// </summary>
    private static void AssertLieApart(JigsawPiece first, JigsawPiece second, float gap = -.01f)
    {
        var (one, other) = (first.Holder.Box, second.Holder.Box);
        var apart = Vector3.Abs(one.Middle - other.Middle) - (one.Size + other.Size) / 2;
        Assert.True(MathF.Max(apart.X, apart.Y) > gap, $"{one} and {other}");
    }

    [Fact]
    public void What_is_joined_comes_out_from_under_the_hint_and_under_buttons()
    {
        Begin(9);
        var arrow = container.puzzleView.Add("Arrow").Add<Image>();
        arrow.Rect.Pin(Side.LowerRight, -30, 30, 256, 256);
        // Makes the arrow known as an element that pieces must not lie under.
        game.Scene.Create<UIBlockingController>("Buttons", default).uiElements = [arrow];
        Lay(Piece(1, 2), Piece(2, 2), new(-1, 0));
        Assert.Contains("joined", diary);
        foreach (var corner in new[] { container.jigsawHintPanel.hintImage.Rect, arrow.Rect })
        {
            game.Finger.Drag(Piece(2, 2), to: corner.ScreenMiddle);
            game.Run(seconds: 1);
            var box = Piece(2, 2).Box;
            // The point of the piece's box on the screen that is nearest to the element's middle.
            // If even this one lies outside the element, the two do not overlap.
            var nearest = Vector2.Clamp(corner.ScreenMiddle, Camera.Main.WorldToScreen(box.Least).XY(), Camera.Main.WorldToScreen(box.Most).XY());
            Assert.False(corner.Contains(nearest), corner.Name);
        }
    }

    [Fact]
    public void A_loose_piece_slides_off_what_is_joined_below_it()
    {
        Begin(4);
        var (joined, loose) = (Piece(0, 0), Piece(1, 1));
        Lay(loose, Piece(1, 0), new(-1, 0));
        // Lands on the same cell as the loose piece and joins, so that the loose one lies
        // underneath.
        Lay(joined, Piece(1, 0), new(-1, 0));
        Assert.Contains("joined", diary);
        // It must have moved most of a width away, but not across the table.
        Assert.InRange(Vector3.Distance(joined.Transform.Position, loose.Transform.Position), .7f * joined.Box.Size.X, 2 * joined.Box.Size.X);
    }

    [Fact]
    public void A_piece_comes_out_from_under_the_one_that_is_dropped_onto_it()
    {
        Begin(9);
        var (upper, lower) = (Piece(0, 0), Piece(2, 2));
        var place = lower.Transform.Position;
        Lay(upper, lower, new(.1f, -.2f));
        game.Run(seconds: 1);
        // Compares with the old place of the lower piece: the dropped one stays there and the
        // covered one moves.
        Assert.InRange(Vector3.Distance(place, upper.Transform.Position), 0, .5f);
        foreach (var other in Pieces)
            if (other != lower) AssertLieApart(lower, other, gap: .1f);
    }

    [Fact]
    public void Whatever_makes_way_for_what_is_joined_finds_a_free_place_of_its_own()
    {
        Begin(9);
        var (joined, one, other) = (Piece(1, 0), Piece(2, 2), Piece(0, 2));
        Lay(one, joined, new(0, 1));
        // Lays the second piece across the first, so that both are in the way when (1, 1) joins.
        // Each needs a place free of the other as well.
        Lay(other, one, new(-.4f, 0));
        Lay(Piece(1, 1), joined, new(0, 1));
        Assert.Contains("joined", diary);
        game.Run(seconds: 1);
        foreach (var moved in new[] { one, other })
            foreach (var piece in Pieces)
                if (piece != moved) AssertLieApart(moved, piece, gap: .1f);
    }

    [Fact]
    public void Whatever_makes_way_beside_the_frame_stays_on_the_felt()
    {
        Begin(9);
        var (joined, wrong) = (Piece(1, 0), Piece(2, 2));
        // Puts the joined piece 1.4 cells from the frame at .065 of the width. The wrong one to
        // its left then has its middle .4 cells from the frame and reaches .1 over it.
        game.Finger.Drag(joined, to: new Vector2(.065f, .5f) * Screen.Size + new Vector2(1.4f * CellOf(joined), 0), seconds: .2f);
        Lay(wrong, joined, new(-1, 0));
        Lay(Piece(1, 1), joined, new(0, 1));
        Assert.Contains("joined", diary);
        game.Run(seconds: 1);
        AssertLieApart(joined, wrong, gap: .1f);
        Assert.InRange(Camera.Main.WorldToViewport(wrong.Box.Least).X, .064f, 1);
    }

    [Fact]
    public void A_picture_falls_into_pieces_when_a_child_pulls_at_one()
    {
        // No number is chosen here, so the puzzle has the 9 pieces it starts with.
        game.Finger.Drag(container.puzzleBoard.puzzleImage, to: new Vector2(.1f, .5f) * Screen.Size, seconds: .2f);
        game.Run(seconds: 1.5f);
        Assert.Equal(9, Pieces.Count);
    }

    [Fact]
    public void Another_number_chosen_while_the_board_leaves_is_for_the_next_puzzle()
    {
        game.Finger.Tap(container.puzzleBoard.puzzleImage);
        // Comes after the tap but before the pieces are out: this puzzle keeps 9, while 25 is
        // already stored.
        container.SetDifficulty(new(25, Colour.White));
        game.Run(seconds: 1.5f);
        Assert.Equal(9, Pieces.Count);
        Assert.Equal(25, StoredSettings.GetInt("mabbo.jigsaw.puzzle.difficulty"));
    }

    [Fact]
    public void A_finished_picture_that_is_tapped_on_its_way_goes_and_the_next_one_is_offered()
    {
        // Adds the two connections the constructor leaves out, so that the game goes on by itself.
        controller.OnPuzzleComplete += container.CompletePuzzle;
        controller.OnReadyForNewGame += () => container.InitNewGame(null, new Here());
        Begin(4);
        foreach (var (x, y) in new[] { (1, 0), (0, 1), (1, 1) }) Lay(Piece(0, 0), Piece(x, y), new(-x, -y));
        Assert.Equal(JigsawContainer.PlayState.Complete, container.CurrentState);
        game.Finger.Tap(Piece(0, 0));
        game.Run(seconds: 2);
        Assert.Equal((JigsawContainer.PlayState.None, "second"), (container.CurrentState, container.puzzleBoard.puzzleImage.Picture!.Name));
        // The tap must not stop the finished picture on its way to the finish point.
        Assert.Equal(container.finishPoint.Position.X, controller.LastHolder!.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void The_hint_grows_and_shrinks_with_each_tap_and_is_gone_with_the_puzzle()
    {
        var hint = container.jigsawHintPanel;
        hint.OnExpand += () => diary.Add("large");
        hint.OnContract += () => diary.Add("small");
        Begin(9);
        game.Finger.Tap(hint);
        game.Run(seconds: 1);
        Assert.Equal(1200, hint.Rect.Height, tolerance: .1f);
        Assert.InRange(Vector2.Distance(hint.Rect.ScreenMiddle, Screen.Size / 2), 0, 1);
        // A tap beside the large hint, near the corner of the screen, makes it small again.
        game.Finger.Tap(new Vector2(60, 60));
        game.Run(seconds: 1);
        Assert.Equal(256, hint.Rect.Height, tolerance: .1f);
        game.Finger.Tap(hint);
        // Leaving while the hint is large must shrink it too, which gives the last "small".
        container.HandleTransitionAway();
        game.Run(seconds: 1);
        Assert.Equal(["large", "small", "large", "small"], diary);
        Assert.False(container.puzzleView.Active);
    }

    /// <summary>
    /// A square of n by n pieces has 2 * n * (n - 1) inner edges: 2 * 5 * 4 = 40 for 25 pieces.
    /// </summary>
    [Theory]
    [InlineData(25, 40)]
    [InlineData(4, 4)]
    [InlineData(9, 12)]
    public void The_sketch_has_as_many_cuts_as_the_puzzle(int pieces, int cuts)
    {
        game.Finger.Tap(Aim.Find($"{pieces} pieces")!);
        Assert.Equal(cuts, container.puzzleBoard.buttonPanel.jigsawUiOverlay.overlays.Count(cut => cut.Transform.Active));
        Assert.Equal(pieces, JigsawContainer.DifficultyLevel.Level);
    }
}
