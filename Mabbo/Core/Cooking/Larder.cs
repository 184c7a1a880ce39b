using Mabbo.Audio;

namespace Mabbo.Cooking;

/// <summary>What can lie on a cooking table: toys, photographed once and shown flat.</summary>
public static class Larder
{
    /// <summary>Of a portrait, in dots.</summary>
    public const int PHOTO_SIZE = 320;
    /// <summary>So much of the rest of its way something tips in each step.</summary>
    private const float tipping = .25f;

    /// <summary>What it is photographed as, in the order below.</summary>
    private static readonly List<Snapshot> portraits = [];

    private static readonly Model crumb = new("Crumb", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 2));

    /// <summary>What falls or splashes, in any colour.</summary>
    public static Mesh Drop => crumb.Mesh;

    private static readonly Repertoire sinking = Moving(new Clip("Sink", .6f, Sink, on: "Add-Ingredient").At(.45f, "lands"));
    private static readonly Repertoire pouring = Moving(new Clip("Pour", 1.3f, Pour, on: "Add-Ingredient").At(.05f, "pours").At(.8f, "is empty"));

    public static readonly ITemplate<Cooking2DIngredient>
        Pumpkin = Solid(Foods.Pumpkin, .54f, "sfx_ffn_sticker_pumpkin"),
        Egg = Solid(Foods.Egg, .42f, "sfx_ffn_egg_crack_pour"),
        Strawberry = Solid(Foods.Strawberry, .48f, "sfx_ffn_sticker_strawberry"),
        Banana = Solid(Foods.Banana, .32f, "sfx_ffn_banana_peel"),
        Blueberries = Solid(Foods.Blueberries, .42f, "sfx_ffn_sticker_blueberry"),
        Chocolate = Solid(Foods.Chocolate, .54f, "sfx_ffn_sticker_chocolate"),
        IceCream = Solid(Foods.IceCream(), .44f, "sfx_ffn_icecream_scoop"),
        Flour = Poured("Flour", Foods.Shaker(Palette.Sky, Palette.Butter), .52f, "sfx_ffn_flour_shake_loop", Palette.White),
        Cinnamon = Poured("Cinnamon", Foods.Shaker(Palette.Berry, Palette.Bark), .52f, "sfx_ffn_pour_cinnamon_loop", 0xB8703C),
        Sugar = Poured("Sugar", Foods.Shaker(Palette.Lavender, Palette.Pink), .52f, "sfx_ffn_pour_sugar_loop", Palette.Pink),
        Milk = Poured("Milk", Foods.OpenMilk, .6f, "sfx_ffn_pour_liquid_loop", Palette.White, drop: .09f),
        Honey = Poured("Honey", Foods.Honey, .48f, "sfx_ffn_honey_bubbles", 0xF4A62A, drop: .1f);

    private static Template<Cooking2DIngredient> Solid(Model look, float height, string sound) => Solid(look.Name, Photograph(look.Name, look), height, sound);

    private static Template<Cooking2DShakerIngredient> Poured(string name, Model look, float height, string sound, uint colour, float drop = .05f) =>
        Poured(name, Photograph(name, look), height, sound, colour, drop);

    /// <summary>Hops into the bowl and sinks; on the way its animator says that it "lands".</summary>
    /// <param name="height">On the table.</param>
    public static Template<Cooking2DIngredient> Solid(string name, Snapshot portrait, float height, string sound) =>
        new(name, (ingredient, parts) => Furnish(ingredient, parts, portrait, height, sound, sinking));

    /// <summary>Tips over the bowl; its animator says when it "pours" and when it "is empty".</summary>
    /// <param name="colour">Of what falls out, in drops of this size.</param>
    public static Template<Cooking2DShakerIngredient> Poured(string name, Snapshot portrait, float height, string sound, uint colour, float drop = .05f) =>
        new(name, (ingredient, parts) =>
        {
            Furnish(ingredient, parts, portrait, height, sound, pouring);
            ingredient.shakingDragRotation = new(0, 0, -125);
            var falling = ingredient.shakerParticles = parts.Add<ParticleSystem>("Falls out", new(0, height * .48f, 0), under: ingredient.sprite);
            (falling.Mesh, falling.StartColour, falling.PlaysAtOnce) = (crumb.Mesh, colour, false);
            falling.RateOverTime = 45;
            falling.Size = (drop * .7f, drop);
            falling.Lifetime = .3f;
            falling.Speed = (.15f, .3f);
            falling.Angle = 16;
            falling.Gravity = 4;
            (falling.Source, falling.Reach) = (Source.Ball, new(drop, drop / 2, 0));
            ingredient.onIngredientAnimationEvent = ingredient.StartParticles;
            ingredient.Get<Animator>()!.OnEvent += word =>
            {
                if (word == "pours") ingredient.IngredientPourEvent();
                else ingredient.StopParticles();
            };
        });

    /// <summary>Something that lies on other tables too.</summary>
    public static Snapshot PortraitOf(ITemplate<Cooking2DIngredient> ingredient) =>
        portraits.Find(portrait => portrait.Name == NameOf(ingredient.Name)) ?? throw new ArgumentException($"{ingredient.Name} has never been photographed");

    private static void Furnish(Cooking2DIngredient ingredient, Parts parts, Snapshot portrait, float height, string sound, Repertoire movements)
    {
        ingredient.sprite = parts.Add<SpriteRenderer>("Picture");
        ingredient.sprite.Sprite = Flat(portrait.Picture, height);
        ingredient.sprite.Order = 3;
        var size = ingredient.sprite.Sprite.Size;
        parts.With<BoxCollider>(box => box.Size = new(MathF.Max(size.X, .36f), MathF.Max(size.Y, .36f), .02f));
        parts.With<Animator>().Repertoire = movements;
        ingredient.audioPlayer = parts.With<AudioPlayer>();
        ingredient.audioPlayer.oneshotSFX = sound;
    }

    public static Sprite Flat(Picture picture, float height, Vector2? pivot = null) => new(picture, dotsPerUnit: picture.Height / height, pivot: pivot);

    private static Snapshot Photograph(string name, Model look)
    {
        var portrait = Snapshot.CutOut(NameOf(name), look, PHOTO_SIZE);
        portraits.Add(portrait);
        return portrait;
    }

    private static string NameOf(string ingredient) => $"Cooking/{ingredient.ToLowerInvariant().Replace(' ', '-')}";

    private static Repertoire Moving(Clip clip)
    {
        var movements = new Repertoire();
        movements.Add(clip);
        return movements;
    }

    /// <summary>A last little jump, then down behind the front of the bowl.</summary>
    private static void Sink(Transform ingredient, float t)
    {
        var picture = ingredient.Children[0];
        float down = Math.Clamp((t - .3f) / .7f, 0, 1);
        picture.LocalPosition = new(0, .05f * MathF.Sin(MathF.PI * MathF.Min(1, t / .4f)) - .5f * down * down, 0);
        picture.LocalEulerAngles = new(0, 0, -25 * t);
        picture.LocalScale = new(1 - .4f * down);
    }

    /// <summary>Hangs tipped over the bowl, rocks until it is empty, and is gone.</summary>
    private static void Pour(Transform ingredient, float t)
    {
        var picture = ingredient.Children[0];
        float gone = Math.Clamp((t - .88f) / .12f, 0, 1);
        // Put down there by hand, it has yet to tip.
        picture.LocalPosition = Vector3.Lerp(picture.LocalPosition, Cooking2DShakerIngredient.POURING_PLACE, tipping);
        var turn = Motion.Euler(0, 0, Cooking2DShakerIngredient.POURING_TURN + 7 * MathF.Sin(t * 40));
        picture.LocalRotation = Quaternion.Slerp(picture.LocalRotation, turn, tipping);
        picture.LocalScale = new(1 - gone);
    }
}
