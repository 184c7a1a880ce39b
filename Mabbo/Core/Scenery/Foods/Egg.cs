/*
 * Turns an egg about its upright axis, blunt end down: it is widest at .25 of its .73 height.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Egg = new("Egg", kit => kit.Paint(0xFFE9CF, .6f)
        .At(0, 0, 0).Lathe(34, new(0, 0), new(.13f, .02f), new(.24f, .10f), new(.295f, .25f), new(.285f, .40f), new(.22f, .57f), new(.13f, .68f), new(.05f, .725f), new(0, .73f)));
}
