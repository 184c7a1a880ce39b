namespace Diorama;

/// <summary>Tweens of how things look.</summary>
public static class RendererTweens
{
    public static Tween ColourTo(this Renderer thing, Colour to, float seconds, Ease ease = default) =>
        Tweens.To(() => thing.Colour, colour => thing.Colour = colour, to, seconds, ease, thing);

    /// <summary>How much it covers what is behind it, for sprites, lines and clear plastic.</summary>
    public static Tween FadeTo(this Renderer thing, float alpha, float seconds, Ease ease = default) =>
        Tweens.To(() => thing.Colour.A, value => thing.Colour = thing.Colour with { A = value }, alpha, seconds, ease, thing);

    /// <summary>A number that its shader knows by name.</summary>
    public static Tween ValueTo(this Renderer thing, string name, float to, float seconds, Ease ease = default) =>
        Tweens.To(() => thing.GetFloat(name), value => thing.Set(name, value), to, seconds, ease, thing);

    public static Tween ColourTo(this Renderer thing, string name, Colour to, float seconds, Ease ease = default) =>
        Tweens.To(() => thing.GetColour(name), value => thing.Set(name, value), to, seconds, ease, thing);

    /// <summary>Where a print lies on it.</summary>
    public static Tween PrintTo(this Renderer thing, Vector2 offset, float seconds, Ease ease = default, string name = "_MainTex") =>
        Tweens.To(() => new Vector2(thing.GetVector(name + "_Offset").X, thing.GetVector(name + "_Offset").Y), value => thing.Set(name + "_Offset", value),
            offset, seconds, ease, thing);

    public static Tween FieldOfViewTo(this Camera camera, float degrees, float seconds, Ease ease = default) =>
        Tweens.To(() => camera.FieldOfView, value => camera.FieldOfView = value, degrees, seconds, ease, camera);
}
