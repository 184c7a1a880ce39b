/*
 * Stacks count pancakes, each turned and shifted a little so that the pile looks uneven; zero
 * gives an empty model.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>Pancakes in a pile, with butter on top of two or more.</summary>
    public static Model Pancakes(int count = 3) => Model.Shared("Pancakes", count, kit =>
    {
        for (int i = 0; i < count; i++)
            kit.At(.03f * MathF.Sin(i * 2.4f), i * .16f, .03f * MathF.Cos(i * 2.4f), yaw: i * 57)
                .Paint(0xF7CF86, .3f).Lathe(24, new(0, 0), new(.40f, .005f), new(.52f, .04f), new(.55f, .09f), new(.52f, .14f), new(.47f, .16f))
                .Paint(0xD58F42, .4f).Lathe(24, new(.475f, .155f), new(.44f, .175f), new(.25f, .185f), new(0, .19f));
        // The top pancake ends at count * .16 + .03, so the butter's underside sinks in by .005:
        // for three, .505 against .51.
        if (count > 1) kit.Paint(Palette.Butter, .6f).At(0, count * .16f + .10f, 0, yaw: 29).Box(.26f, .15f, .26f, .05f, 2);
    });
}
