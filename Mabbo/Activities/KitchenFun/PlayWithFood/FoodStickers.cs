/*
 * One table of dishes supplies both the photographs and the sticker templates for playing with
 * food. Each row pairs a flat model with its sound, a file name and a size, and its snapshot is
 * made as the row is built. Photos takes these snapshots out of the rows, while All wraps each
 * row's picture in a template for a PlayWithFoodSticker. Both walk the table from top to bottom,
 * so the dish at place i is the same in either.
 */
using Mabbo.Stickers;

namespace Mabbo.KitchenFun;

/// <summary>All that can lie on the plate, in the order of the tray: something to build on comes first, then eyes, noses, mouths and hair.</summary>
public static class FoodStickers
{
    /// <summary>One dish, photographed onto paper, and how it sounds.</summary>
    private sealed record Helping(Model Dish, string Sound, string File, float Size = 200)
    {
        /// <summary>
        /// The initializer runs once for each row, so Photos and All share one Snapshot instead of
        /// each making its own.
        /// </summary>
        public Snapshot Photo { get; } = Snapshot.Sticker($"KitchenFun/stickers/{File}", Dish, yaw: 174);
    }

    /// <summary>
    /// The order of the rows is the order of Photos and All, so moving a row moves the dish in
    /// both. It must stay above Photos: static fields are filled from top to bottom, and Photos
    /// reads it at once.
    /// </summary>
    private static readonly Helping[] menu =
    [
        new(FlatFoods.Pizza, SFX.ffn_sticker_pizza, "pizza", 520),
        new(FlatFoods.Cucumber, SFX.ffn_sticker_cucumber, "cucumber", 150),
        new(FlatFoods.Tomato, SFX.ffn_sticker_tomato, "tomato", 160),
        new(FlatFoods.Banana, SFX.ffn_sticker_banana, "banana", 290),
        new(FlatFoods.Pasta, SFX.ffn_sticker_pasta, "pasta", 300),
        new(FlatFoods.Toast, SFX.ffn_sticker_toast, "toast", 430),
        new(FlatFoods.FriedEgg, SFX.ffn_sticker_friedegg, "fried-egg", 210),
        new(FlatFoods.Blueberry, SFX.ffn_sticker_blueberry, "blueberry", 110),
        new(FlatFoods.Strawberry, SFX.ffn_sticker_strawberry, "strawberry", 170),
        new(FlatFoods.Splat, SFX.ffn_sticker_splat, "splat", 170),
        new(FlatFoods.Pancake, SFX.ffn_sticker_pancake, "pancake", 470),
        new(FlatFoods.Cherry, SFX.ffn_sticker_cherrytop_01, "cherry", 130),
        new(FlatFoods.Orange, SFX.ffn_sticker_orange, "orange", 190),
        new(FlatFoods.Carrot, SFX.ffn_sticker_carrot, "carrot", 240),
        new(FlatFoods.Lettuce, SFX.ffn_sticker_lettuce, "lettuce", 330),
        new(FlatFoods.Cheese, SFX.ffn_sticker_cheese, "cheese", 220),
        new(FlatFoods.Raspberry, SFX.ffn_sticker_raspberry, "raspberry", 130),
        new(FlatFoods.Blackberry, SFX.ffn_sticker_blackberry, "blackberry", 130),
        new(FlatFoods.Sprinkles, SFX.ffn_sticker_sprinkles_01, "sprinkles", 230),
        new(FlatFoods.BeansOnToast, SFX.ffn_sticker_beanstoast, "beans-on-toast", 360),
        new(FlatFoods.Baguette, SFX.ffn_sticker_baguette, "baguette", 330),
        new(FlatFoods.Cookie, SFX.ffn_sticker_cookie, "cookie", 180),
        new(FlatFoods.Apple, SFX.ffn_sticker_apple, "apple", 200),
        new(FlatFoods.Corn, SFX.ffn_sticker_corn, "corn", 240),
        new(FlatFoods.CheeseSandwich, SFX.ffn_sticker_sandwich_01, "cheese-sandwich", 260),
        new(FlatFoods.CherryOnCream, SFX.ffn_sticker_cherrytop_02, "cherry-on-cream", 150),
        new(FlatFoods.Cherries, SFX.ffn_sticker_cherries, "cherries", 200),
        new(FlatFoods.Pineapple, SFX.ffn_sticker_pineapple, "pineapple", 270),
        new(FlatFoods.SugarStars, SFX.ffn_sticker_sprinkles_02, "sugar-stars", 230),
        new(FlatFoods.TomatoSandwich, SFX.ffn_sticker_sandwich_02, "tomato-sandwich", 260),
        new(FlatFoods.Chocolate, SFX.ffn_sticker_chocolate, "chocolate", 200),
        new(FlatFoods.Lollipop, SFX.ffn_sticker_lollipop, "lollipop", 240),
        new(FlatFoods.Pumpkin, SFX.ffn_sticker_pumpkin, "pumpkin", 250),
        new(FlatFoods.CarrotCake, SFX.ffn_sticker_carrotcake, "carrot-cake", 240),
        new(FlatFoods.Jelly, SFX.ffn_sticker_jelly, "jelly", 230),
        new(FlatFoods.PumpkinPie, SFX.ffn_sticker_pumpkinpie, "pumpkin-pie", 260),
        new(FlatFoods.JamSandwich, SFX.ffn_sticker_sandwich_03, "jam-sandwich", 260),
    ];

    /// <summary>
    /// Copied into an array once, unlike All, which is worked out anew each time.
    /// </summary>
    public static readonly Snapshot[] Photos = [.. menu.Select(helping => helping.Photo)];

    /// <summary>
    /// Select is lazy: each walk through the result calls Sticker.Of again for each row, so whoever
    /// needs the same templates twice keeps them in a list. File serves here as the first argument
    /// and above as the end of the snapshot's path, so renaming one changes both.
    /// </summary>
    public static IEnumerable<ITemplate<Sticker>> All =>
        menu.Select(helping => Sticker.Of<PlayWithFoodSticker>(helping.File, helping.Photo.Picture, sticker => sticker.soundGroup = helping.Sound,
            helping.Size));
}
