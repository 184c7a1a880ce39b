/*
 * Builds three balloons on strings from one table of places, so each string ends where its balloon
 * hangs. The template also puts the balloons into a list, and HandleTap goes through it to make
 * them all swing and squash at once, whichever of them was hit.
 */
namespace Mabbo.BirthdayParty;

/// <summary>Three balloons tied to a nail in the wall: they bump into each other when they are tapped.</summary>
public sealed class WallBalloons : AbstractTappable
{
    /// <summary>
    /// Measured from the nail, which is the origin of the whole.
    /// </summary>
    private static readonly (Vector3 At, uint Colour)[] places =
        [(new(-.72f, .95f, 0), Palette.Coral), (new(.68f, 1.15f, .1f), Palette.Sunflower), (new(-.05f, 1.75f, .35f), Palette.Teal)];

    private static readonly Model strings = new("Strings", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0);
        // The middle point has only a fifth of the sideways way but .6 of the height: the string
        // leaves the nail steeply and then bends outwards.
        foreach (var (at, _) in places) kit.Tube(ModelKit.Curve(Vector3.Zero, at * new Vector3(.2f, .6f, 1), at, 8), .03f, 5, 1);
        kit.Paint(Palette.Berry).Ball(.13f, 3);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .22f, .06f, 0, roll: side * 24).Ball(.2f, .11f, .1f, 4);
    });

    public static readonly Template<WallBalloons> Template = new("Balloons on the wall", (balloons, parts) =>
    {
        parts.Add(strings);
        foreach (var (at, colour) in places)
        {
            var balloon = parts.Add(Toys.Balloon, at, yaw: 180, scale: 1.1f);
            balloon.Get<MeshRenderer>()!.Colour = Colour.Hex(colour);
            balloons.balloons.Add(balloon);
        }
    });

    private readonly List<Transform> balloons = [];

    protected override void HandleTap()
    {
        Sounds.Play(SFX.rem_balloon_on_tap, Transform);
        for (int i = 0; i < balloons.Count; i++)
        {
            // Neighbours in the list turn opposite ways.
            balloons[i].BlendPunchRotation(new(0, 0, i % 2 == 0 ? 16 : -16), seconds: 1.1f, vibrato: 4);
            balloons[i].BlendPunchScale(new(.08f, -.1f, .08f), seconds: .7f, vibrato: 5);
        }
    }
}
