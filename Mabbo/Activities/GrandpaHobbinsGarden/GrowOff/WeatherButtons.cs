/*
 * Sets up the two weather buttons and changes how they look later. Place puts both on one canvas
 * and hands each controller its pair of sprites and its button. Shows and Invites are extensions
 * for a button that stands already, and both need an Image on its object.
 */
using Mabbo.UI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Rain and sun, within reach of a thumb at the upper right.</summary>
internal static class WeatherButtons
{
    public static Transform Place(SetBuilder set, GrowOffRainController rain, GrowOffSunshineController sunshine)
    {
        // The sunshine controller's sprite fields carry rain in their names as well, but take the
        // sun pictures.
        var canvas = set.Place<Canvas>("Weather").Transform;
        (rain.rainButtonSprite, rain.rainPressedSprite) = (Pieces.Picture("button-rain"), Pieces.Picture("button-rain-pressed"));
        (sunshine.rainButtonSprite, sunshine.rainPressedSprite) = (Pieces.Picture("button-sun"), Pieces.Picture("button-sun-pressed"));
        sunshine.sunButton = Cap(canvas, "button-sun", 0);
        rain.rainButton = Cap(canvas, "button-rain", 1);
        return canvas;
    }

    /// <summary>
    /// Places count leftwards from the right edge: 0 lies EDGE away from it, 1 a further BIG + GAP.
    /// </summary>
    private static Button Cap(Transform canvas, string piece, int place) =>
        canvas.Piece(piece, new(Style.BIG), Side.UpperRight, new(-Style.EDGE - place * (Style.BIG + Style.GAP), -Style.EDGE)).Transform.Add<Button>();

    /// <summary>Down as long as its weather lasts.</summary>
    public static void Shows(this Button button, Picture picture) => button.Get<Image>()!.Picture = picture;

    /// <summary>Shakes its head: here I am!</summary>
    public static void Invites(this Button button)
    {
        button.PlayFlat(SFX.emb_prompt);
        var image = button.Get<Image>()!;
        // A wobble still under way is finished and the picture set upright first, so that a quick
        // second call does not start from a tilt.
        Tween.CompleteAll(image.Rect);
        image.Rect.LocalRotation = Quaternion.Identity;
        image.Wobble();
    }
}
