using System.Numerics;
using Diorama;
using Mabbo.BirthdayParty;
using Mabbo.Jigsaw;

namespace Mabbo.Tests;

/// <summary>
/// Plays the jigsaw with a finger: a test taps a number of pieces, taps the picture to break it up
/// and then drags pieces together. LayFirstBeside does the joining by dragging piece (0, 0) next to
/// another one, and what has joined it comes along as one holder. xUnit builds a new instance for
/// each test, so each one begins with its own game, one second old.
/// </summary>
public sealed class PartyJigsawTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<PartyJigsawSet>(seed: 2);
    private readonly BirthdayPartyJigsawSceneController scene;

    public PartyJigsawTests()
    {
        scene = game.Find<BirthdayPartyJigsawSceneController>();
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Four_pieces_make_a_picture_and_a_tap_brings_the_next_one()
    {
        var first = scene.puzzleBoard.puzzleImage.Picture;
        game.Finger.Tap(Aim.Find("4 pieces")!);
        game.Finger.Tap(scene.puzzleBoard.puzzleImage);
        game.Run(seconds: 1.5f);
        // The order matters: (1, 1) touches the first piece only at a corner, so it can join only
        // once (1, 0) or (0, 1) belongs to the group.
        foreach (var (x, y) in new[] { (1, 0), (0, 1), (1, 1) }) LayFirstBeside(x, y);
        Assert.Equal(JigsawContainer.PlayState.Complete, scene.jigsawContainer.CurrentState);
        Assert.True(scene.confetti.confettiLeft.IsAlive);

        // First the star is admired, which hides the middle.
        game.Run(seconds: 5);
        game.Finger.Tap(Piece(0, 0));
        game.Finger.Tap(Piece(0, 0));
        game.Run(seconds: 2);
        Assert.Equal(JigsawContainer.PlayState.None, scene.jigsawContainer.CurrentState);
        Assert.NotEqual(first, scene.puzzleBoard.puzzleImage.Picture);
        game.Finger.Tap(scene.puzzleBoard.puzzleImage);
        game.Run(seconds: 1);
        Assert.Equal(JigsawContainer.PlayState.InProgress, scene.jigsawContainer.CurrentState);
    }

    [Fact]
    public void Joined_pieces_stay_whole_in_the_picture()
    {
        game.Finger.Tap(Aim.Find("9 pieces")!);
        game.Finger.Tap(scene.puzzleBoard.puzzleImage);
        game.Run(seconds: 1.5f);
        foreach (var (x, y) in new[] { (1, 0), (2, 0) }) LayFirstBeside(x, y);
        // The finger holds the leftmost of three joined pieces, so 200 pixels from the right edge
        // the other two would stick out unless the whole group is pushed back.
        game.Finger.Drag(Piece(0, 0), to: new(Screen.Width - 200, 540), seconds: .5f);
        game.Run(seconds: 1);
        Assert.Equal(3, Piece(0, 0).Holder.GetAllPieces().Count);
        Assert.InRange(Camera.Main.WorldToScreen(Piece(0, 0).Holder.Box.Most).X, 0, Screen.Width + 5);
    }

    [Fact]
    public void Joined_pieces_come_down_from_under_the_flags()
    {
        game.Finger.Tap(Aim.Find("9 pieces")!);
        game.Finger.Tap(scene.puzzleBoard.puzzleImage);
        game.Run(seconds: 1.5f);
        LayFirstBeside(1, 0);
        game.Finger.Drag(Piece(0, 0), to: new(500, Screen.Height - 20), seconds: .5f);
        game.Run(seconds: 1);
        Assert.InRange(Camera.Main.WorldToViewport(Piece(0, 0).Holder.Box.Most).Y, .5f, .885f);
    }

    private JigsawPiece Piece(int x, int y) => game.Scene.FindAll<JigsawPiece>().Find(piece => piece.Name == $"piece_{x}_{y}")!;

    private void LayFirstBeside(int x, int y)
    {
        // The factor before the sprite width comes to about 110.8 pixels per unit. The first piece
        // is dropped x cells to the left of its partner and y cells below it, where it belongs in
        // the picture; for (1, 1) that is one cell each way.
        float cell = 1080 / (2 * 17 * MathF.Tan(16 * Motion.DegreesToRadians)) * Piece(0, 0).Renderer.Sprite!.Size.X;
        game.Finger.Drag(Piece(0, 0), to: Aim.At(Piece(x, y)) - new Vector2(x, y) * cell, seconds: .2f);
        game.Run(seconds: .4f);
    }
}
