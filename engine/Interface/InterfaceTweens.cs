/*
 * Each method hands Tweens.To a getter and a setter for one property, so what the tween writes
 * passes through that property's own setter and its side effects.
 */
namespace Diorama;

/// <summary>Tweens of the interface's things.</summary>
public static class InterfaceTweens
{
    /// <summary>
    /// The colour carries its alpha along, so this and a FadeTo on the same graphic would overwrite
    /// each other.
    /// </summary>
    public static Tween ColourTo(this Graphic graphic, Colour to, float seconds, Ease ease = default) =>
        Tweens.To(() => graphic.Colour, colour => graphic.Colour = colour, to, seconds, ease, graphic);
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds, Ease ease = default) =>
        Tweens.To(() => graphic.Alpha, value => graphic.Alpha = value, alpha, seconds, ease, graphic);
    /// <summary>
    /// Changes the group's own factor only; the colours of the graphics below it stay untouched.
    /// </summary>
    public static Tween FadeTo(this Group group, float alpha, float seconds, Ease ease = default) =>
        Tweens.To(() => group.Alpha, value => group.Alpha = value, alpha, seconds, ease, group);

    /// <summary>Moves it in relation to the point where it holds on.</summary>
    public static Tween AnchoredMoveTo(this RectTransform rect, Vector2 to, float seconds, Ease ease = default) =>
        Tweens.To(() => rect.AnchoredPosition, place => rect.AnchoredPosition = place, to, seconds, ease, rect);

    /// <summary>
    /// Size is written by way of SizeDelta: the anchors stay, and children fit themselves anew
    /// whenever it changes.
    /// </summary>
    public static Tween SizeTo(this RectTransform rect, Vector2 to, float seconds, Ease ease = default) =>
        Tweens.To(() => rect.Size, size => rect.Size = size, to, seconds, ease, rect);
}
