/*
 * Gives a tappable incidental the body, the clips and the touch box of a ladybird, and leaves its
 * behaviour to the class that calls Furnish. The clips reach the model by its place in the tree
 * that Furnish builds, so the two have to change together.
 */
namespace Mabbo.Incidentals;

/// <summary>What any ladybird looks like, and how it moves.</summary>
public static class LadybirdBody
{
    /// <summary>It looks along +x.</summary>
    private static readonly Model look = new("Ladybird", kit =>
    {
        kit.Paint(Palette.Coral, .8f).At(0, .42f, 0).Ball(.62f, .46f, .48f, 6);
        kit.Paint(Palette.Cocoa).At(.56f, .40f, 0).Ball(.28f, 5).At(0, .22f, 0).Ball(.60f, .18f, .46f, 4);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (var (x, y, z, size) in new[] { (-.30f, .56f, .36f, .12f), (.12f, .60f, .36f, .13f), (-.08f, .34f, .45f, .11f) }) kit.Paint(Palette.Cocoa).At(x, y, side * z).Ball(size, size, .07f, 3);
            foreach (float x in new[] { -.3f, 0, .3f }) kit.At(x, .08f, side * .36f).Ball(.09f, .12f, .09f, 2);
            kit.Paint(Palette.White).At(.68f, .48f, side * .17f).Ball(.10f, 3).Paint(Palette.Navy).At(.75f, .49f, side * .20f).Ball(.05f, 2);
            kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(.62f, .62f, side * .08f), new(.70f, .84f, side * .12f), new(.86f, .88f, side * .16f)), .025f, 6).At(.87f, .88f, side * .16f).Ball(.05f, 2);
        }
    });

    private static readonly Repertoire movements = Movements();

    public static void Furnish(AbstractTappableIncidental ladybird, Parts parts)
    {
        ladybird.group = parts.Spot("Body");
        ladybird.billboard = parts.Spot("Look", under: ladybird.group);
        parts.Add(look, under: ladybird.billboard);
        parts.With<Animator>().Repertoire = movements;
        parts.TouchBox(new(0, .5f, 0), new(1.6f, 1.2f, 1));
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        // The absolute value makes two hops of .05 in each round of .4 seconds, while the roll
        // sways once to 4 degrees and once to -4.
        all.Add(new Clip("Trotting", .4f, (bug, t) => Show(bug, .05f * MathF.Abs(MathF.Sin(t * MathF.Tau)), 4 * MathF.Sin(t * MathF.Tau)), loops: true));
        // Height is 0 at both ends and 1.1 halfway. The roll ends after one whole turn, so the bug
        // lands upright.
        all.Add(new Clip("Rolling", .8f, (bug, t) => Show(bug, 1.1f * MathF.Sin(t * MathF.PI), -360 * Easing.Sinusoidal.InOut(t)), on: "Tap"));
        return all;

        // Follows Body and Look down to the model, and moves just that.
        static void Show(Transform bug, float height, float roll) =>
            (bug.Children[0].Children[0].Children[0].LocalPosition, bug.Children[0].Children[0].Children[0].LocalEulerAngles) =
            (new(0, height, 0), new(0, 0, roll));
    }
}
