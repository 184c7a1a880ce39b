/*
 * Names offsets into a picture laid out in quarters: x steps by .25 through four columns, y falls
 * from .75 to .25 over three rows, and z stays 0. Another layout of the picture needs other
 * numbers here.
 */
namespace Mabbo;

/// <summary>The faces that a figure can make, by their places in the picture of all faces.</summary>
public static class HumanExpression
{
    public static readonly Vector3 Smiling = new(0, .75f, 0);
    public static readonly Vector3 Happy = new(.25f, .75f, 0);
    public static readonly Vector3 Laughing = new(.5f, .75f, 0);
    public static readonly Vector3 Confused = new(.75f, .75f, 0);
    public static readonly Vector3 Curious = new(0, .5f, 0);
    public static readonly Vector3 Shocked = new(.25f, .5f, 0);
    public static readonly Vector3 Disappointed = new(.5f, .5f, 0);
    public static readonly Vector3 Sad = new(.75f, .5f, 0);
    public static readonly Vector3 Dizzy = new(0, .25f, 0);
    public static readonly Vector3 Crying = new(.25f, .25f, 0);
    public static readonly Vector3 Unhappy = new(.5f, .25f, 0);
    public static readonly Vector3 Huh = new(.75f, .25f, 0);
}
