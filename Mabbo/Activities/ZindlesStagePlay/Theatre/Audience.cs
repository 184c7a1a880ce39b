/*
 * Cuts cardboard heads with ears, trim and perhaps a hat, and seats nine of them before the stage.
 * Seat chooses the guests, dims their colours, and gets a template from Of, whose model is drawn
 * by Cut. Each guest is listed with the crowd controller and holds a reference to it, so that
 * swaying starts there, whether by itself or by a tap.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>One who watches: a head of cardboard, seen from behind.</summary>
public class Spectator : AbstractTappable
{
    private const float depth = .22f, gap = 2.25f;
    private const int seats = 9;

    private enum Ears { Round, Pointed, Long, Bunny }

    /// <summary>
    /// Set by Seat as the guest is placed; a tap needs it.
    /// </summary>
    public StagePlayCrowdController crowd;

    protected override void HandleTap() => crowd.HandleTapped(Transform);

    private static Template<Spectator> Of(uint fur, Ears ears, uint trim, bool hasHat) => new("Spectator", (_, parts) =>
    {
        // The key holds every value that Cut reads, so whatever else comes to change the look
        // belongs in it too.
        var look = Model.Shared("Spectator", (fur, ears, trim, hasHat), kit => Cut(kit, fur, ears, trim, hasHat));
        // On boards with so few corners, shade would smear.
        look.Mesh.IsShaded = true;
        parts.Add(look);
    });

    private static void Cut(ModelKit kit, uint fur, Ears ears, uint trim, bool hasHat)
    {
        uint inner = Palette.Mix(fur, Palette.Cocoa, .25f);
        // The sign of side mirrors both place and roll, so one set of numbers makes a pair of
        // ears.
        foreach (int side in new[] { -1, 1 })
            switch (ears)
            {
                case Ears.Round:
                    kit.Paint(fur, .3f).At(side * .80f, 1.66f, .10f).Extrude(Outline.Circle(.46f), depth, .08f);
                    break;
                case Ears.Pointed:
                    kit.Paint(fur, .3f).At(side * .52f, 1.72f, .05f, roll: -side * 16).Extrude(Outline.Fillet([new(-.34f, 0), new(.34f, 0), new(0, .74f)], .14f, 3, closed: true), depth, .08f);
                    break;
                case Ears.Long:
                    kit.Paint(inner, .3f).At(side * .88f, 1.0f, -.06f, roll: side * 14).Extrude(Outline.Oval(.24f, .56f), depth, .08f);
                    break;
                case Ears.Bunny:
                    kit.Paint(fur, .3f).At(side * .34f, 2.2f, .05f, roll: -side * 9).Extrude(Outline.Oval(.21f, .62f), depth, .08f);
                    break;
            }
        kit.Paint(fur, .3f).At(0, 1.08f, 0).Extrude(Outline.Oval(.94f, .80f, 32), depth, .09f, 3);
        kit.Paint(trim, .35f).At(0, -.42f, .08f).Extrude(Outline.RoundRect(1.9f, 1.5f, .55f, 5), depth, .09f);
        // The head reaches up to 1.08 + .80 = 1.88, so a hat that begins at 1.86 sits on it
        // without a gap. Tufts would be in its way, and round-eared guests have them only when
        // bareheaded.
        if (hasHat) kit.Paint(trim, .4f).At(0, 1.86f, -.04f).Extrude(Outline.Fillet([new(-.36f, 0), new(.36f, 0), new(0, .95f)], .09f, 2, closed: true), depth, .08f).Paint(Palette.Sunflower).At(0, 2.84f, -.04f).Ball(.15f, 3);
        else if (ears == Ears.Round) kit.Paint(inner, .3f).At(.14f, 1.98f, .04f, roll: -22).Extrude(Outline.Oval(.15f, .34f), depth, .07f).At(-.10f, 2.0f, .02f, roll: 14).Extrude(Outline.Oval(.15f, .38f), depth, .07f);
    }

    /// <summary>They sit in two rows before the stage, and those with hats where nothing stands behind them.</summary>
    public static void Seat(SetBuilder set, StagePlayCrowdController crowd)
    {
        (uint Fur, Ears Ears, uint Trim, bool HasHat)[] guests =
        [
            (Palette.Honey, Ears.Round, Palette.Teal, false), (Palette.Stone, Ears.Pointed, Palette.Berry, true),
            (Palette.Bark, Ears.Long, Palette.Sky, false), (Palette.Cream, Ears.Bunny, Palette.Lavender, false),
            (Palette.Fur, Ears.Round, Palette.Sunflower, false), (Palette.Tangerine, Ears.Pointed, Palette.Navy, false),
        ];
        for (int i = 0; i < seats; i++)
        {
            // Steps of 5 through six guests go round in the order 2, 1, 0, 5, 4, 3, so all have a
            // seat before any comes twice. With another number of guests, the step must share no
            // divisor with it.
            var (fur, ears, trim, hasHat) = guests[(i * 5 + 2) % guests.Length];
            // The middle seat, 4, is at x 0 and the outer ones at -9 and 9. Odd seats are .18
            // lower and .5 further from the stage, which makes the second row.
            var seat = new Vector3((i - (seats - 1) / 2f) * gap, -1.45f - .18f * (i % 2), -6.2f - .5f * (i % 2));
            crowd.crowdMembers.Add(set.Place(Of(Dim(fur), ears, Dim(trim), hasHat), seat).With(guest => guest.crowd = crowd));
        }
    }

    /// <summary>In the hall it is dark.</summary>
    private static uint Dim(uint colour) => Palette.Mix(colour, 0x4A2A5E, .38f);
}
