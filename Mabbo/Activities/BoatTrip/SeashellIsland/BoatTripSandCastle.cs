/*
 * Builds a sand castle out of one fixed model, a pole and a flag that can turn. The template keeps
 * the flag's transform, and a tap anywhere in the touch box swings it. Each tap starts the swing
 * afresh, to the other side than the one before.
 */
namespace Mabbo.BoatTrip;

/// <summary>A castle made with the bucket. Its flag swings when it is tapped.</summary>
public class BoatTripSandCastle : AbstractTappable
{
    private const uint sand = 0xEBC07F, light = 0xF7D79C;

    private static readonly Model look = new("Sand castle", kit =>
    {
        kit.Paint(sand, .12f).At(0, 0, 0).Slab(Outline.Blob(2.0f, 1.3f, .06f), .22f, .1f, 3);
        kit.At(0, .55f, .1f).Box(2.1f, .8f, .8f, .08f, 2);
        // Five battlements from x -.84 to .84; each is .24 wide, which leaves gaps of .18.
        for (int i = -2; i <= 2; i++) kit.Paint(light, .12f).At(i * .42f, 1.02f, .1f).Box(.24f, .24f, .62f, .05f, 2);
        Tower(-1.15f, 1.25f, .5f);
        Tower(1.15f, 1.25f, .5f);
        Tower(0, 1.95f, .62f, z: .35f);
        // The gate's outline runs along the ground from left to right, then back over a half
        // circle of radius .24 around height .36, in nine points 22.5 degrees apart.
        kit.Paint(0x9A6534, .1f).At(0, .2f, -.32f).Extrude([new(-.24f, 0), new(.24f, 0), .. Enumerable.Range(0, 9).Select(i => new Vector2(0, .36f) + .24f * Outline.Angle(i * MathF.PI / 8))], .08f, .02f);
        foreach (var (x, y, z, colour) in new[] { (-1.15f, .85f, -.38f, Palette.Pink), (1.15f, .85f, -.38f, Palette.Lavender),
            (0f, 1.35f, -.22f, Palette.White) })
            kit.Paint(colour, .5f).At(x, y, z).Ball(.13f, .13f, .07f, 4);

        void Tower(float x, float height, float radius, float z = 0)
        {
            kit.Paint(sand, .12f).At(x, .1f, z).Lathe(20, new(radius * 1.1f, 0), new(radius * .88f, height), new(radius * 1.02f, height + .03f), new(radius * 1.02f, height + .16f), new(0, height + .16f));
            for (int i = 0; i < 6; i++)
            {
                var way = Outline.Angle(i * MathF.Tau / 6) * radius * .82f;
                kit.Paint(light, .12f).At(x + way.X, height + .34f, z + way.Y).Box(.2f, .2f, .2f, .05f, 2);
            }
        }
    });

    private static readonly Model pole = new("Flagpole", kit => kit.Paint(Palette.White, .45f).At(0, 0, 0).Cylinder(.05f, 1.2f, .03f, 10));
    private static readonly Model cloth = new("Flag", kit => kit.Paint(Palette.Coral, .4f).At(0, 0, 0)
        .Extrude(Outline.Fillet([new(.03f, -.26f), new(.86f, 0), new(.03f, .26f)], .05f, 3, closed: true), .06f, .025f));

    /// <summary>Its gate looks along -z.</summary>
    public static readonly Template<BoatTripSandCastle> Template = new("Sand castle", (castle, parts) =>
    {
        parts.Add(look);
        // The middle tower ends at .1 + 1.95 + .16 = 2.21, so the pole's foot sits just inside its
        // top.
        parts.Add(pole, new(0, 2.2f, .35f));
        // Its origin lies on the pole's axis, so turning it swings the cloth around the pole.
        castle.flag = parts.Add(cloth, new(0, 3.1f, .35f));
        parts.TouchBox(new(0, 1.2f, .1f), new(3.6f, 2.4f, 1.8f));
    });

    public Transform flag;

    private int direction;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_flag_on_tap, Transform);
        // A swing that is still running has to end before the flag is set straight, or it would go
        // on turning it. Straight is where the next swing starts from.
        Tween.KillAll(flag);
        flag.LocalRotation = Quaternion.Identity;
        flag.PunchRotation(new(0, direction % 2 == 0 ? 90 : -90, 0), 2.4f, vibrato: 2);
        direction = (direction + 1) % 4;
    }
}
