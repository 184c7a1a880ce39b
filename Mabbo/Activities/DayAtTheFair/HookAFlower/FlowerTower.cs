/*
 * Builds a tower whose attach points are stacked on a pole, and makes it sway when tapped. The
 * type parameter of Of decides how its places behave, while the look depends only on the two
 * colours. The same foot height and spacing serve the places and the rings of the model, so
 * flowers and rings stay aligned.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A pole on a round foot for five flowers, one above the other.</summary>
public class FlowerTower : BaseProp
{
    public const int PLACES = 5;
    private const float foot = .42f, apart = .88f;

    public List<AttachPoint> places = [];

    /// <typeparam name="T">What the flowers sit on.</typeparam>
    public static Template<FlowerTower> Of<T>(string name, uint colour, uint top) where T : AttachPoint, new() => new(name, (tower, parts) =>
    {
        parts.Add(Look(colour, top), yaw: 180);
        for (int i = 0; i < PLACES; i++)
        {
            // The list runs from the bottom up, at heights .42, 1.30, 2.18, 3.06 and 3.94.
            var place = parts.Spot($"Place {i + 1}", new(0, foot + apart * i, 0));
            // HookAFlowerDraggableAttachPoint fetches a collider in Awake and switches it on and
            // off, so a place needs one of its own.
            place.Add<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (.6f, new(0, .3f, 0), true));
            tower.places.Add(place.Add<T>());
        }
        // Reaches from y = -.1 to 5.3, past the lowest and the highest place.
        parts.TouchBox(new(0, PLACES * apart / 2 + .4f, 0), new(1.5f, PLACES * apart + 1, 1.2f));
    });

    protected override void Awake()
    {
        base.Awake();
        IsDraggable = false;
    }

    /// <summary>It sways with all its flowers.</summary>
    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, this);
        Transform.BlendPunchRotation(new(0, 0, 4), seconds: .8f, vibrato: 5);
    }

    private static Model Look(uint colour, uint top) => Model.Shared("Tower", (colour, top), kit =>
    {
        kit.Paint(colour, .55f).At(0, 0, 0).Cylinder(.95f, .26f, .1f, 32, 3).Paint(Palette.White, .5f).At(0, .24f, 0).Cylinder(.66f, .18f, .07f, 28, 3);
        kit.Paint(Palette.White, .5f).At(0, .3f, 0).Cylinder(.1f, PLACES * apart + .35f, .05f, 12, 2);
        // Starts at 1 because the lowest place rests on the foot and needs no ring.
        for (int i = 1; i < PLACES; i++) kit.Paint(colour, .5f).At(0, foot + apart * i - .05f, 0).Cylinder(.2f, .09f, .04f, 16, 2);
        kit.Paint(top, .7f).At(0, PLACES * apart + .98f, 0).Extrude(Outline.Star(.48f), .24f, .09f, 3);
    });
}
