/*
 * Models a plane, a cloud puff, half a curtain and the rim of a bar. Pieces hands out building
 * methods, and PieceSet runs them later. Sizes are given in screen units while the modelling is in
 * hundredths of them, so a width of 1380 is 13.8 in Curtain.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>What flies and fills while a playset is on its way.</summary>
public sealed class LoadingPieces : PieceShelf
{
    public override IEnumerable<Piece> Pieces =>
    [
        new("plane", 300, 230, Plane) { Heads = [new(Hobbins.Tobble, HumanExpression.Laughing, new(.12f, .03f, -.18f), .56f)] },
        new("puff", 420, 300, kit =>
        {
            kit.Paint(0xFFFFFF, .2f);
            foreach (var (x, y, radius) in new[] { (-1.2f, -.35f, .72f), (-.45f, .22f, 1.0f), (.55f, .05f, .95f), (1.25f, -.4f, .68f), (.1f, -.55f, .7f) })
                kit.At(x, y, 0).Ball(radius, radius, radius * .6f, 8);
        }),
        new("curtain", 1380, 1200, Curtain),
        new("load-rim", 700, 84, kit => kit.Paint(Palette.White).Hoop(Outline.RoundRect(6.74f, .58f, .29f, 12), .13f)),
    ];

    /// <summary>It flies to the left, with its pilot looking out.</summary>
    private static void Plane(ModelKit kit)
    {
        // Narrows the body towards the tail at the right. Where p.X is 1.1, the height factor is 1
        // - .28 * 1 = .72; left of .1 the Clamp gives 0 and the height stays whole.
        kit.Paint(Palette.Coral, .5f).At(.05f, -.28f, 0).Deform(p => p with { Y = p.Y * (1 - .28f * Math.Clamp(p.X - .1f, 0, 1.4f)), Z = p.Z * (1 - .3f * Math.Clamp(p.X, 0, 1.4f)) },
            () => kit.Box(2.3f, .82f, .8f, .36f, 8));
        kit.Paint(Palette.White, .5f).At(-1.06f, -.28f, 0).Ball(.2f, .36f, .34f, 8);
        kit.Paint(Palette.Sunflower, .5f).At(-1.26f, -.28f, .05f).Ball(.13f, 8);
        foreach (int side in new[] { -1, 1 }) kit.At(-1.24f, -.28f + side * .36f, .06f, roll: side * 8).Box(.1f, .62f, .18f, .05f, 4);
        kit.Paint(Palette.Teal, .5f).At(1.02f, .12f, 0, roll: -14).Box(.42f, .66f, .16f, .08f, 5);
        kit.At(1.0f, -.2f, .2f, roll: -4).Box(.42f, .12f, .5f, .06f, 4);
        // The near wing comes towards the viewer.
        kit.At(.02f, -.42f, .5f, roll: -3).Box(.82f, .18f, .9f, .09f, 5);
        kit.Paint(Palette.Butter, .5f).At(-.36f, -.66f, .3f).Ball(.17f, .17f, .1f, 6);
    }

    /// <summary>The left half of a toy theatre's curtain: round folds with a golden hem. It is higher than any screen.</summary>
    private static void Curtain(ModelKit kit)
    {
        const int folds = 12;
        const float width = 13.8f, top = 6, bottom = -6, hem = -4.3f;
        for (int i = 0; i < folds; i++)
        {
            // The twelve folds are 1.15 apart and at least .64 in radius, so neighbours overlap
            // and no gap opens. Odd ones are thinner and .3 nearer to the viewer.
            float x = (i + .5f) * width / folds - width / 2, z = i % 2 * .3f, sway = i * 2.4f, radius = i % 2 == 0 ? .71f : .64f;
            kit.Paint(Palette.Coral, .2f).At(0, 0, 0).Tube(ModelKit.Path(24, t => Along(top + (bottom - top) * t)), radius, 24, 4);
            kit.Paint(Palette.Sunflower, .5f).At(Along(hem)).Cylinder(radius * 1.1f, .15f, .07f, 24, 4);
            kit.At(Along(bottom)).Cylinder(radius * 1.06f, hem - bottom - .12f, .07f, 24, 4);

            // Tube, hem and the golden part below it ask this one curve for their place, so the
            // gold stays on its fold.
            Vector3 Along(float y) => new(x + .06f * MathF.Sin(sway + y * .35f), y, z);
        }
    }
}
