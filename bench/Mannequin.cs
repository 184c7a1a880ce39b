using Diorama;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>A figure without a will of its own: it only lends its body.</summary>
internal sealed class Mannequin : Component, IFigureRole
{
    private FigureBody body = null!;

    public void TakeBody(FigureBody given) => body = given;

    public static FigureBody Of(Figure figure) => Scene.Permanent.Create(figure.As<Mannequin>()).body;
}
