/*
 * Builds the templates of the ingredients that recipes are made of. Solid and Poured each take a
 * plain template from the larder, let it set up the ingredient, then add the colour and the touch
 * and drop sounds which the panel's activity looks up on it. They differ in what the animator's
 * events set off: a solid thing sounds at any event, a poured one only at the word "pours".
 */
using Mabbo.Audio;
using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>What lies on the tray of the smoothie panel.</summary>
public static class SmoothieIngredients
{
    /// <summary>
    /// These must stand above the templates: static fields are initialised in the order of the
    /// text, and a template built earlier would be given a null portrait.
    /// </summary>
    private static readonly Snapshot
        orange = Portray(Foods.Orange), pineapple = Portray(Foods.Pineapple), raspberry = Portray(Foods.Raspberry), carrot = Portray(Foods.Carrot),
        apple = Portray(Foods.Apple()), iceCubes = Portray(Foods.IceCubes), yoghurt = Portray(Foods.Yoghurt);

    /// <summary>
    /// Each template is one shared instance, and the activity finds a recipe by comparing its first
    /// ingredient by reference. A second template with the same name would not match.
    /// </summary>
    public static readonly ITemplate<Cooking2DIngredient>
        Strawberry = Solid("Strawberry", Larder.PortraitOf(Larder.Strawberry), .48f, 0xFF7F9C, SFX.sho_smoothie_strawberry),
        Banana = Solid("Banana", Larder.PortraitOf(Larder.Banana), .32f, 0xFFE894, SFX.sho_smoothie_banana),
        Blueberries = Solid("Blueberries", Larder.PortraitOf(Larder.Blueberries), .42f, 0x8571DB, SFX.sho_smoothie_blueberry),
        Pumpkin = Solid("Pumpkin", Larder.PortraitOf(Larder.Pumpkin), .5f, 0xF58F38, SFX.sho_smoothie_pumpkin),
        Orange = Solid("Orange", orange, .46f, 0xFFA630, SFX.sho_smoothie_orange),
        Pineapple = Solid("Pineapple", pineapple, .62f, 0xFFD548, SFX.sho_smoothie_pineapple),
        Raspberry = Solid("Raspberry", raspberry, .46f, 0xE34F86, SFX.sho_smoothie_raspberry),
        Carrot = Solid("Carrot", carrot, .6f, 0xFF8A38, SFX.sho_smoothie_carrot),
        Apple = Solid("Apple", apple, .48f, 0xDDE77E, SFX.sho_smoothie_apple),
        IceCubes = Solid("Ice cubes", iceCubes, .42f, 0xDDF3FF, SFX.sho_smoothie_icecube_drop, SFX.sho_smoothie_icecube_tap),
        IceCream = Solid("Ice cream", Larder.PortraitOf(Larder.IceCream), .44f, 0xFFC3DA, SFX.sho_icecream_scoop),
        Yoghurt = Poured("Yoghurt", yoghurt, .48f, SFX.sho_smoothie_yoghurt_pour, Palette.White, drop: .1f),
        Milk = Poured("Milk", Larder.PortraitOf(Larder.Milk), .58f, SFX.sho_pour_liquid_loop, Palette.White, drop: .09f),
        Honey = Poured("Honey", Larder.PortraitOf(Larder.Honey), .48f, SFX.sho_honey_bubbles_loop, 0xF4A62A, drop: .1f),
        Cinnamon = Poured("Cinnamon", Larder.PortraitOf(Larder.Cinnamon), .52f, SFX.sho_pour_cinnamon_loop, 0xB8703C, drop: .05f);

    /// <summary>
    /// The picture's path follows from the model's name, so a model called "Ice cubes" leads to
    /// "ShoppingTrip/ice-cubes"; renaming a model changes the path.
    /// </summary>
    private static Snapshot Portray(Model look) => Snapshot.CutOut($"ShoppingTrip/{look.Name.ToLowerInvariant().Replace(' ', '-')}", look, Larder.PHOTO_SIZE);

    /// <summary>It is heard when it lands.</summary>
    private static Template<Cooking2DIngredient> Solid(string name, Snapshot portrait, float height, uint pulp, string sound,
        string touch = SFX.sho_smoothie_ingredient_ontap)
    {
        var plain = Larder.Solid(name, portrait, height, sound);
        return new(name, (ingredient, parts) =>
        {
            // This has to run first, since the lines below use the audio player and the animator
            // that the ingredient has by then.
            plain.Begin(ingredient, parts);
            parts.With<SmoothieColour>().colour = pulp;
            var drop = AddSounds(parts, touch);
            (drop.audioPlayer, ingredient.audioPlayer) = (ingredient.audioPlayer, null);
            // The landing sound's player was moved from the ingredient to the drop sound above, so
            // it is this event that plays it. The event's word is ignored.
            ingredient.Get<Animator>()!.OnEvent += _ => drop.PlayAudio();
        });
    }

    /// <summary>It is heard for as long as it pours.</summary>
    private static Template<Cooking2DShakerIngredient> Poured(string name, Snapshot portrait, float height, string sound, uint colour, float drop)
    {
        var plain = Larder.Poured(name, portrait, height, sound, colour, drop);
        return new(name, (ingredient, parts) =>
        {
            // Here the ingredient keeps its own audio player for the pouring sound, whereas Solid
            // hands it over.
            plain.Begin(ingredient, parts);
            parts.With<SmoothieColour>().colour = colour;
            var arrival = AddSounds(parts, SFX.sho_smoothie_ingredient_ontap);
            ingredient.Get<Animator>()!.OnEvent += word =>
            {
                if (word == "pours") arrival.PlayAudio();
            };
        });
    }

    /// <summary>
    /// Tap and drag share one player and so one sound. The drop sound is returned unplayed, because
    /// each caller ties it to different animator events.
    /// </summary>
    private static SmoothieDropSound AddSounds(Parts parts, string touch)
    {
        var player = parts.Add<AudioPlayer>("Touch");
        player.oneshotSFX = touch;
        parts.With<SmoothieIngredientTapAudio>().tapAudioPlayer = player;
        parts.With<SmoothieIngredientDragAudio>().dragAudioPlayer = player;
        return parts.With<SmoothieDropSound>();
    }
}

/// <summary>What comes of an ingredient under the spoon.</summary>
public sealed class SmoothieColour : Component
{
    /// <summary>
    /// Both builders replace the white. The activity reads this without a null check when it stirs
    /// an ingredient in, so whatever goes into a recipe must carry this component. The nth
    /// ingredient is mixed in with weight 1/n, the second for instance with one half.
    /// </summary>
    public Colour colour = Colour.White;
}
