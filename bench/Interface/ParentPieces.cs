/*
 * Makes each tab of the parent centre twice, at rest and selected, and a small arrow; Tab draws
 * the cap and sets the given sign on it, so a sign need not know the state.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>The parent centre's tabs, and the arrow that folds an answer open.</summary>
public sealed class ParentPieces : PieceShelf
{
    private const uint rest = 0x5468C8;

    public override IEnumerable<Piece> Pieces =>
    [
        .. Tab("settings", kit => Signs.Cog(kit, 0, 0, .26f, 8, Plastic.MILK, hole: Palette.Navy)),
        .. Tab("help", Question),
        .. Tab("information", kit => kit.Paint(Plastic.MILK).At(0, -.1f, .05f).Capsule(.075f, .42f, 5).At(0, .27f, .05f).Ball(.09f, 6)),
        .. Tab("credits", kit => kit.Paint(Plastic.MILK).At(0, .05f, 0).Extrude(Outline.Heart(.32f), .2f, .04f, 3)),
        new("fold", 64, 64, kit => kit.Paint(Palette.Teal, .5f).At(0, 0, 0).Tube([new(-.18f, .08f, 0), new(0, -.1f, 0), new(.18f, .08f, 0)], .055f, 10, 4)) { HasShadow = false },
    ];

    private static IEnumerable<Piece> Tab(string name, Action<ModelKit> sign)
    {
        foreach (bool isSelected in new[] { false, true })
            yield return new($"tab-{name}{(isSelected ? "-selected" : "")}", 112, 112, kit =>
            {
                Plastic.Cap(kit, 112, 112, isSelected ? Plastic.GO : rest, 0, corner: .5f);
                kit.Group(Matrix4x4.CreateTranslation(0, 0, .26f), () => sign(kit));
            });
    }

    /// <summary>
    /// One tube makes hook and stem. Up to t = .8 the angle runs from .95 to -.55 of pi and ends
    /// near (-.03, -.11); after that t draws a straight stem from (0, -.11), so the two meet.
    /// Change one part and the other must follow.
    /// </summary>
    private static void Question(ModelKit kit) => kit.Paint(Plastic.MILK)
        .At(0, .1f, .05f).Tube(ModelKit.Path(20, t => t < .8f ? new(.17f * Outline.Angle(MathF.PI * (.95f - 1.5f * t / .8f)) + new Vector2(0, .06f), 0) : new(0, -.11f - (t - .8f) * .4f, 0)), .06f, 12, 4)
        .At(0, -.3f, .05f).Ball(.08f, 6);
}
