namespace Mabbo.BoatTrip;

/// <summary>
/// The boat that carries everybody from the harbour to the islands. It sails along +z; its waterline is at 0 and its deck 2 above. Places
/// aboard are told as one sees them from the quay: x towards the bow, z away from the viewer.
/// </summary>
public static class TripBoat
{
    public const float Deck = 2.06f;

    private const uint paint = Palette.Coral, glass = 0x2B4A86;

    public static readonly Vector3 WindowHinge = Aboard(-3.72f, 3.42f, -1.12f), BellHook = Aboard(1.85f, 5.0f, -.25f);

    /// <summary>The middles of the two port holes.</summary>
    public static readonly Vector3[] PortHoles = [Aboard(-.55f, 1.08f, -1.5f), Aboard(1.75f, 1.08f, -1.5f)];

    public static readonly Model Hull = new("Boat", kit => kit.Group(0, 0, 0, -90, () =>
    {
        Vector2[] plan = Outline.Fillet([new(2.6f, -1.5f), new(5.5f, 0), new(2.6f, 1.5f), new(-3.9f, 1.5f), new(-4.6f, .9f), new(-4.6f, -.9f),
            new(-3.9f, -1.5f)], .7f, 5, closed: true);
        kit.Deform(Flare, () =>
        {
            kit.Paint(paint).At(0, -.5f, 0).Slab(plan, 2.5f, .12f, 2);
            kit.Paint(Palette.White).At(Matrix4x4.CreateScale(1.012f, 1, 1.03f) * Matrix4x4.CreateTranslation(0, .04f, 0)).Slab(plan, .3f, .1f, 2);
        });
        kit.Paint(Palette.Wood, .35f).At(Matrix4x4.CreateScale(.97f, 1, .92f) * Matrix4x4.CreateTranslation(0, 1.96f, 0)).Slab(plan, .1f, .04f);
        kit.Paint(Palette.White).At(Matrix4x4.CreateScale(1, 1.5f, 1) * Matrix4x4.CreateTranslation(0, 2.1f, 0)).Tube([.. plan.Append(plan[0]).Select(p => new Vector3(p.X, 0, p.Y))], .17f, 10, 0);
        foreach (var hole in PortHoles)
            kit.Paint(Palette.Sunflower).At(hole.Z, hole.Y, -1.40f, yaw: 180).Extrude(Outline.Circle(.74f, 32), .22f, .1f, 2, back: false).Paint(glass, .8f).At(hole.Z, hole.Y, -1.47f, yaw: 180).Extrude(Outline.Circle(.56f, 28), .14f, .05f, back: false);

        Cabin(kit);
        // The wheel on its stand, for somebody who looks ahead.
        kit.Paint(Palette.Wood, .4f).At(1.32f, Deck, 0).Cylinder(.16f, 1.15f, .05f, 12);
        kit.Group(1.16f, 3.28f, 0, 55, () =>
        {
            kit.Paint(Palette.Bark, .5f).At(0, 0, 0, pitch: 90).Tube(ModelKit.Ring(.46f, .46f, 0, 18), .075f, 8, 0);
            for (int i = 0; i < 4; i++) kit.At(0, 0, 0, roll: i * 45).Box(1.3f, .09f, .09f, .04f);
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Ball(.13f, 3);
        });
        kit.Add(Buildings.Flag(Palette.Teal, 2.2f), 4.75f, Deck, 0);
    }));

    /// <summary>What the bell hangs on, a part of the boat's thing like the hull.</summary>
    public static readonly Model BellPost = new("Bell post", kit => kit.Group(0, 0, 0, -90, () =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Tube([new(1.85f, Deck, .6f), new(1.85f, 5.0f, .6f), new(1.85f, 5.35f, .35f), new(1.85f, 5.1f, -.25f)], .09f, 10);
        kit.Paint(Palette.Sunflower).At(1.85f, Deck, .6f).Cylinder(.2f, .16f, .06f, 14);
    }));

    /// <summary>One wing of the cabin's window, built around its hinge.</summary>
    public static readonly Model Window = new("Boat window", kit => kit.Group(0, 0, 0, -90, () =>
    {
        kit.Paint(Palette.Sky, .9f).At(.66f, 0, 0).Extrude(Outline.RoundRect(1.22f, 1.12f, .2f), .08f, .03f);
        kit.Paint(Palette.Teal).At(.66f, 0, 0).Tube(Frame(1.26f, 1.16f), .085f, 8, 0).Box(.1f, 1.1f, .1f, .04f).Box(1.2f, .1f, .1f, .04f);
        kit.Paint(Palette.Sunflower).At(1.16f, 0, -.13f).Ball(.08f, 3);
    }));

    /// <summary>A place as a part of the boat's thing.</summary>
    public static Vector3 Aboard(float x, float y, float z) => new(-z, y, x);

    private static void Cabin(ModelKit kit)
    {
        const float middle = -3.06f, width = 2.3f, depth = 1.9f, height = 2.55f;
        kit.Paint(Palette.Butter).At(middle, Deck + height / 2, .05f).Box(width, height, depth, .22f, 3);
        kit.Paint(paint).At(middle, Deck + .22f, .05f).Box(width + .1f, .34f, depth + .1f, .12f, 2);
        kit.Paint(Palette.Teal).At(middle, Deck + height + .1f, .05f).Box(width + .7f, .36f, depth + .6f, .17f, 3);
        // One looks into a warm room.
        kit.Paint(Palette.White).At(middle, 3.42f, -.92f).Extrude(Outline.RoundRect(1.62f, 1.52f, .32f), .16f, .06f);
        kit.Paint(0xE58A4E, .2f, .3f).At(middle, 3.42f, -.98f).Extrude(Outline.RoundRect(1.28f, 1.18f, .2f), .1f, .03f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .15f).At(middle + side * .47f, 3.58f, -1.03f, roll: side * 9).Ball(.16f, .46f, .06f, 4);
        kit.Paint(Palette.Teal).At(middle, 2.90f, -1.08f).Lathe(16, new(.10f, 0), new(.17f, .2f), new(.19f, .24f), new(0, .22f)).Add(Plants.Flower(Palette.Pink, .2f), middle, 3.08f, -1.08f, yaw: 180, scale: .75f);
        kit.Paint(Palette.White).At(middle - .5f, Deck + height + .2f, .2f).Cylinder(.42f, 1.15f, .1f, 20, 2).Paint(paint).At(middle - .5f, Deck + height + .62f, .2f).Cylinder(.45f, .42f, .08f, 20, 2);
    }

    /// <summary>Wider towards the deck, and the bow leans forward.</summary>
    private static Vector3 Flare(Vector3 p)
    {
        float up = Math.Clamp(p.Y / 2, -.3f, 1);
        return p with { X = p.X * (.93f + .07f * up), Z = p.Z * (.84f + .16f * up) };
    }

    private static Vector3[] Frame(float width, float height)
    {
        var line = Outline.RoundRect(width, height, .22f);
        return [.. line.Append(line[0]).Select(p => new Vector3(p.X, p.Y, 0))];
    }
}
