/*
 * Defines the luggage as templates that share one way of being held. Of and Camera go through
 * Furnish, which hangs the model below the prop's origin by its grip and then calls Hold. The
 * boombox already has a look of its own, so it lowers that itself and calls only Hold. The origin
 * is thus where the hand is, and grip is also the height at which the prop rests.
 */
namespace Mabbo.CampingAdventure;

/// <summary>What a family takes along into the woods. Held, each hangs low enough that one sees the face above it.</summary>
public static class CampingGear
{
    /// <summary>
    /// The brick trees are dragged at the same depth, so trees and luggage meet in one plane.
    /// </summary>
    private const float playDepth = -3.3f;

    private static readonly Model coolBox = new("Cool box", kit =>
    {
        kit.Paint(Palette.Sky).At(0, .42f, 0).Box(1.5f, .84f, 1, .14f, 3).Paint(Palette.White).At(0, .94f, 0).Box(1.6f, .28f, 1.1f, .12f, 3);
        kit.Paint(Palette.White).At(0, .44f, .5f).Extrude(Outline.Circle(.27f, 22), .08f, .03f).Paint(Palette.Sky).At(0, .44f, .55f).Extrude(Outline.Star(.21f), .06f, .02f, 1);
        kit.Paint(Palette.Navy).At(0, 0, 0).Tube([new(-.62f, .95f, 0), new(-.55f, 1.32f, 0), new(.55f, 1.32f, 0), new(.62f, .95f, 0)], .07f, 8);
    });

    private static readonly Model lantern = new("Lantern", kit =>
    {
        kit.Paint(Palette.Coral).At(0, 0, 0).Cylinder(.42f, .2f, .07f, 22, 2).At(0, .82f, 0).Lathe(22, new(.44f, 0), new(.40f, .10f), new(.16f, .26f), new(0, .28f));
        kit.Paint(0xFFE08A, .6f, .7f).At(0, .18f, 0).Cylinder(.31f, .66f, .1f, 20, 2);
        for (int i = 0; i < 4; i++)
        {
            // The half step puts the posts on the diagonals, at 45, 135, 225 and 315 degrees,
            // between the glass (.31) and the rim of the foot (.42).
            var post = .37f * Outline.Angle((i + .5f) * MathF.PI / 2);
            kit.Paint(Palette.Navy).At(post.X, .18f, post.Y).Cylinder(.04f, .68f, .02f, 8);
        }
        kit.At(0, 0, 0).Tube([new(-.3f, .98f, 0), new(-.24f, 1.36f, 0), new(.24f, 1.36f, 0), new(.3f, .98f, 0)], .045f, 8);
    });

    /// <summary>
    /// Must stay below coolBox and lantern: static fields are initialised in textual order, and Of
    /// reads the model's name at once.
    /// </summary>
    public static readonly Template<SetUpCampProp> CoolBox = Of(coolBox, grip: .6f, HoldPosition.BothHands, size: .88f),
        Lantern = Of(lantern, grip: 1.2f, HoldPosition.EitherHand),
        Teddy = Of(Toys.Teddy(), grip: .8f, HoldPosition.EitherHand, size: .95f),
        Dinosaur = Of(Toys.Dinosaur(Palette.Leaf), grip: .4f, HoldPosition.EitherHand, size: .72f, turn: 28);

    public static readonly Template<SetUpCampVodoRider> Camera =
        new("Toy camera", (camera, parts) => Furnish(camera, parts, Toys.Camera(), grip: .4f, HoldPosition.BothHands, lift: .4f, size: .8f));

    // The radio comes first: it hears a tap while it is still packed.
    public static readonly Template<SetUpCampBoombox> Boombox = new("Boombox", (radio, parts) =>
    {
        const float size = .72f, grip = .85f;
        // Has to run first, as the next lines move the innerTransform it provides. Without
        // keepPlace the radio takes on the spot's offset, turn and scale.
        Props.Boombox.Template.Begin(radio, parts);
        radio.innerTransform.SetParent(parts.Spot("Radio", new(0, -grip, 0), yaw: 180), keepPlace: false);
        radio.innerTransform.Parent!.LocalScale = new(size);
        parts.With<SetUpCampProp>(prop => Hold(prop, grip, HoldPosition.BothHands));
        // SetUpCampBoombox steps through three tracks by index, so a shorter list would throw.
        radio.musicTracks = [Music.rem_boombox_loop, Music.cmp_cozycampfire_guitar_tobble_loop, Music.cmp_lazyriver_loop];
    });

    /// <summary>A rolled-up sleeping bag.</summary>
    public static Template<SetUpCampProp> SleepingBag(uint cloth, uint lining) => Of(new("Sleeping bag", kit => kit.Group(ModelKit.PlaceOf(new(0, .46f, 0), roll: 90), () =>
    {
        // Each inner roll is thinner but longer, so its ends stick out and show the layers. The
        // group lays the drums on their side, raised by the outer radius of .46 to touch the
        // ground.
        kit.Paint(cloth, .2f).At(0, 0, 0).Drum(.46f, 1.5f, .14f, 24, 3).Paint(lining, .2f).At(0, 0, 0).Drum(.33f, 1.56f, .08f, 20, 2).Paint(cloth, .2f).At(0, 0, 0).Drum(.18f, 1.6f, .06f, 16, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(0, side * .4f, 0).Drum(.49f, .16f, .04f, 24);
    })), grip: .6f, HoldPosition.BothHands);

    private static Template<SetUpCampProp> Of(Model look, float grip, HoldPosition hands, float size = 1, float turn = 0) =>
        new(look.Name, (prop, parts) => Furnish(prop, parts, look, grip, hands, size: size, turn: turn));

    /// <param name="grip">How high above its foot it is held.</param>
    private static void Furnish(SetUpCampProp prop, Parts parts, Model look, float grip, HoldPosition hands, float lift = 0, float size = 1, float turn = 0)
    {
        // A lantern with grip 1.2 hangs 1.2 below the hand; with groundLevel 1.2 its foot then
        // rests at 0.
        parts.Add(look, new(0, lift - grip, 0), yaw: turn, scale: size);
        Hold(prop, grip, hands);
    }

    private static void Hold(SetUpCampProp prop, float grip, HoldPosition hands)
    {
        prop.holdPosition = hands;
        prop.groundLevel = grip;
        prop.draggingPlane = new(0, 0, playDepth);
        prop.dragRotation = new(0, 180, 0);
    }
}
