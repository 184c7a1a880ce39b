using System.Numerics;
using Diorama;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>What somebody has in hand during a movement, held as in play.</summary>
/// <param name="During">Parts of the names of those movements.</param>
/// <param name="Hand">Which hand of a body holds it.</param>
/// <param name="At">Where it is, seen from the hand.</param>
/// <param name="Seconds">What is thrown is in hand for so long.</param>
internal sealed record ThingInHand(string[] During, ITemplate<IPart> Thing, Func<FigureBody, Transform> Hand, Vector3 At = default, Vector3 Turn = default,
    float Scale = 1, float Seconds = float.PositiveInfinity)
{
    private static readonly Model
        rod = new("Rod", kit => kit.Paint(Palette.Coral).At(0, -.42f, 0).Cylinder(.13f, .84f, .06f, 14, 3).Paint(Palette.Wood).At(0, .4f, 0).Cylinder(.05f, 2.5f, .02f, 8)),
        snowball = new("Snowball", kit => kit.Paint(Palette.White).At(0, 0, 0).Ball(.26f, 3));

    private static readonly ThingInHand[] known =
    [
        new(["Eating-Holding", "Drinking-Holding", "Catching", "Shaking", "Unwrapping"], Toys.Present(size: .8f), body => body.BothHands, new(0, -.3f, .12f)),
        new(["TakingPhoto"], Toys.Camera(), body => body.BothHands),
        new(["Drinking"], DrinkVessel.Glass, body => body.RightHand, Scale: 1.15f),
        new(["Eating"], Foods.Apple(), body => body.RightHand),
        new(["Fishing"], rod, body => body.RightHand),
        new(["FryingFood"], Foods.FryingPan(), body => body.LeftHand, Turn: new(0, -48, 0)),
        new(["PlayingGuitar"], Toys.Guitar, body => body.BothHands, Turn: new(0, 0, -14), Scale: 1.2f),
        new(["Pouring", "Watering"], Toys.WateringCan(), body => body.RightHand),
        new(["Digging"], Toys.Paddle, body => body.BothHands),
        new(["Snowball"], snowball, body => body.RightHand, Seconds: .65f),
        new(["ShakeHeld"], Toys.Ball(.28f), body => body.RightHand),
        new(["Throwing"], Toys.Ball(.28f), body => body.RightHand, Seconds: .5f),
        new(["Serving"], Foods.Plate(), body => body.RightHand),
        new(["Throw-"], Toys.Present(size: .8f), body => body.BothHands, new(0, -.3f, .12f), Seconds: .3f),
        new(["-Holding"], Toys.Present(size: .8f), body => body.BothHands, new(0, -.3f, .12f)),
    ];

    /// <summary>What belongs to a movement.</summary>
    public static ThingInHand? For(FigureClip clip) => known.FirstOrDefault(thing => thing.During.Any(clip.Name.Contains));

    /// <summary>Puts it into the hand.</summary>
    public Transform Give(FigureBody body)
    {
        var held = Scene.Permanent.Create(Thing, under: Hand(body)).Transform;
        (held.LocalPosition, held.LocalEulerAngles, held.LocalScale) = (At, Turn, new(Scale));
        return held;
    }

    public bool IsHeldAt(float seconds) => seconds <= Seconds;
}
