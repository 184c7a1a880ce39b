using SkiaSharp;

namespace Mabbo.Cooking;

/// <summary>Bowl, cup and spoon of a cooking table.</summary>
public static class Crockery
{
    /// <summary>Tipped towards the viewer, so that one sees what is in it.</summary>
    private const float tip = -14;

    private static readonly Snapshot
        bowl = Portray("bowl", Foods.MixingBowl()),
        cup = Portray("cup", Foods.MixingCup()),
        spoon = Snapshot.CutOut("Cooking/spoon", Foods.WoodenSpoon, size: 560, yaw: 180);

    private static readonly Repertoire stirring = new();

    static Crockery() => stirring.Add(new("Mix", 1.5f, Stir, on: "Mix"));

    /// <summary>The opening of a dish in its picture, as parts of the picture's width from its upper left.</summary>
    private readonly record struct Mouth(float X, float Y, float RadiusX, float RadiusY);

    internal static readonly ITemplate<MixingDish>
        Bowl = new Template<MixingDish>("Mixing bowl", (_, parts) => AddBowl(parts)),
        Cup = new Template<MixingDish>("Mixing cup", (dish, parts) =>
        {
            dish.room = .7f;
            AddDish(parts, cup, width: 1, new(.412f, .169f, .381f, .153f));
        });

    internal static readonly Template<MixingSpoon> Spoon = new("Mixing spoon", AddSpoon);

    /// <summary>What a dish needs to be the bowl.</summary>
    /// <param name="under">What moves when the bowl is tipped; its touch area stays where it is.</param>
    public static Mixture AddBowl(Parts parts, Transform? under = null) => AddDish(parts, bowl, width: 1.24f, new(.5f, .206f, .442f, .19f), under);

    /// <summary>What makes any kind of mixing spoon the wooden one.</summary>
    public static void AddSpoon(MixingSpoon spoon, Parts parts)
    {
        const float height = 1.02f, foot = .16f;
        spoon.mixerSprite = parts.Add<SpriteRenderer>("Picture");
        spoon.mixerSprite.Sprite = Larder.Flat(Crockery.spoon.Picture, height, pivot: new(.5f, foot));
        (spoon.mixerSprite.Order, spoon.mixerSprite.Masking) = (1, Masking.OutsideMasks);
        spoon.animator = parts.With<Animator>();
        spoon.animator.Repertoire = stirring;
        (spoon.mixingCurve, spoon.dragRotation, spoon.maxXDistanceFromBowl) = (Curve.Linear(0, 18, 1, -18), new(0, 0, 24), .4f);
        // Its foot is in the bowl, where fingers mean the bowl.
        parts.SolidBox(new(0, height * (.76f - foot), 0), new(.28f, height * .5f, .02f));
    }

    private static Snapshot Portray(string name, Model look) =>
        Snapshot.CutOut($"Cooking/{name}", set => set.Place(look).LocalEulerAngles = new(tip, 0, 0), size: 640);

    private static Mixture AddDish(Parts parts, Snapshot portrait, float width, Mouth mouth, Transform? under = null)
    {
        var picture = portrait.Picture;
        float height = width * picture.Height / picture.Width, top = height - mouth.Y * width;
        Vector2 foot = new(mouth.X, 0);
        parts.Add<SpriteRenderer>("Picture", under: under).Sprite = Larder.Flat(picture, height, foot);
        parts.Add<SpriteMask>("Front", under: under).Sprite = Larder.Flat(WithoutMouth(picture, mouth), height, foot);
        var mixture = parts.Add<Mixture>("Mixture", new(0, top, -.01f), under: under);
        mixture.mouth = new Vector2(mouth.RadiusX, mouth.RadiusY) * width;
        parts.SolidBox(new((.5f - mouth.X) * width, height / 2, 0), new(width, height, .02f));
        return mixture;
    }

    /// <summary>What hides the things that have sunk into it, and the foot of a spoon that leans through its wall.</summary>
    private static Picture WithoutMouth(Picture dish, Mouth mouth) => new(dish.Width, dish.Height, canvas =>
    {
        using var rubber = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        float width = dish.Width;
        canvas.Clear(SKColors.White);
        canvas.DrawRect(0, 0, width, mouth.Y * width, rubber);
        canvas.DrawOval(mouth.X * width, mouth.Y * width, mouth.RadiusX * width, mouth.RadiusY * width, rubber);
    });

    /// <summary>Three times round the bowl, gently in and out.</summary>
    private static void Stir(Transform spoon, float t)
    {
        var picture = spoon.Children[0];
        float turn = t * 3 * MathF.Tau, strength = MathF.Min(1, MathF.Min(t, 1 - t) * 8);
        // It rests on the right. In a cup it keeps away from that side.
        float room = spoon.Get<MixingSpoon>()!.Room, middle = (room - 1) * .33f;
        var way = new Vector3(middle - .17f * room * MathF.Sin(turn), -.05f * (1 - MathF.Cos(turn)), 0) * strength;
        picture.LocalPosition = way;
        picture.LocalEulerAngles = new(0, 0, -70 * way.X);
    }
}
