/*
 * Measures a game's steps while a scripted hand carries bricks, and fails if the median is half a
 * millisecond or more. Run shows the wall, lets it settle for a second and hands TimeSteps a
 * callback, through which Advance moves Carry on before each step. The bricks are counted before
 * and after for the reader only; the exit code depends on time alone.
 */
using System.Collections;
using System.Numerics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>What a step costs while a child carries bricks about a large building.</summary>
public sealed class BuildingSpeed : Command
{
    private const int width = 10, rows = 6;

    public override string About => $"times a step while bricks are lifted from a wall of {width * rows} and put back";

    private sealed class Wall : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 6, -24), lookAt: new(0, 4.6f, 0));
            set.Place<BoxCollider>("Floor").With(floor => (floor.Center, floor.Size) = (new(0, -1, 0), new(60, 2, 20)));
            var board = set.Place<BrickBuildingController>("Board");
            // Ten bricks at steps of 2, and 1 more because every other row is shifted.
            board.basePlates = [set.Place(BuildingPlate.Of(2 * width + 1), new(0, 0, 0))];
            for (int i = 0; i < width * rows; i++)
            {
                // Brick 13 is x 3 in row 1 and stands at 6 - 10 + 1.5 - 1 = -3.5, midway between
                // its neighbours below at -4.5 and -2.5. So each row binds the one beneath it.
                var (x, row) = (i % width, i / width);
                board.anchoredBricks.Add(set.Place(BuildingBrick.Two(Palette.Coral).Template,
                    new(2 * x - width + 1.5f - row % 2, Bricks.Plate + row * Bricks.Height, 0)).Get<BuildComponent>()!);
            }
        }
    }

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        game.Show(new Wall());
        Play(game, 1);
        var board = Scene.Main.FindAll<BrickBuildingController>()[0];
        Console.WriteLine($"{board.AnchoredBricks.Count - 1} bricks stand");

        var hand = new Hand();
        var play = new Stack<IEnumerator>([Carry(board, hand)]);
        // TimeSteps calls this before its clock begins, so the script's own work is not in the
        // milliseconds.
        var (milliseconds, _) = TimeSteps(game, () => Advance(play));
        Console.WriteLine($"{board.AnchoredBricks.Count - 1} bricks still stand");
        return milliseconds < .5f ? 0 : 1;
    }

    /// <summary>Lifts one brick after the other with all that stands on it, carries it past the wall and puts it back.</summary>
    private static IEnumerator Carry(BrickBuildingController board, Hand hand)
    {
        // Has no end of its own: it stops wherever it is when TimeSteps has taken its last step.
        for (int turn = 0; ; turn++)
        {
            var bricks = board.AnchoredBricks.Where(brick => brick is not BasePlate).ToArray();
            // 37 and 60 share no factor, so in a whole wall all 60 bricks get their turn before
            // one comes again: 0, 37, 14, 51 and so on. The list is read anew each turn, as
            // carrying changes it.
            var home = Aim.At(bricks[turn * 37 % bricks.Length]);
            hand.Press(home);
            yield return Wait.Tick;
            yield return hand.MoveTo(() => home + new Vector2(300, 400), seconds: .5f);
            yield return hand.MoveTo(() => home, seconds: .5f);
            for (int i = 0; i < 20; i++) yield return Wait.Tick;
            hand.Lift();
            yield return Wait.Tick;
        }
    }

    private static void Advance(Stack<IEnumerator> play)
    {
        // Goes on until something other than an enumerator is yielded, which ends this step. An
        // enumerator is pushed and begun at once; a finished one is popped, and the one that
        // yielded it goes on within the same step.
        while (play.TryPeek(out var top))
        {
            if (!top.MoveNext()) play.Pop();
            else if (top.Current is IEnumerator inner) play.Push(inner);
            else return;
        }
    }
}
