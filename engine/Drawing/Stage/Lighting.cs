namespace Diorama;

/// <summary>Where the key light comes from, and the ground on which it throws shadows: so far to all sides of its middle.</summary>
internal readonly record struct KeyLight(Vector3 Sun, Vector3 Middle, float Reach)
{
    /// <summary>From the world to a map of its shadows.</summary>
    public Matrix4x4 ToMap => Matrix4x4.CreateLookAtLeftHanded(Middle + Sun * 40, Middle, Vector3.UnitY)
        * Matrix4x4.CreateOrthographicLeftHanded(2 * Reach, 2 * Reach, 5, 75);

    /// <summary>The same light, and its ground lies nearly where that of the other one does.</summary>
    public bool StandsFor(KeyLight other) =>
        (Sun, Reach) == (other.Sun, other.Reach) && Vector3.Distance(Middle, other.Middle) < Reach * .25f;
}

/// <summary>What a stroke has to know of the light, besides the mood of its view: which shadows fall and how carefully they are drawn.</summary>
/// <param name="ToMap">From the world to the maps.</param>
/// <param name="Shadows">The map of all shadows.</param>
/// <param name="SetShadows">The map of those that the set throws.</param>
/// <param name="Reads">Each shadow is read at so many by so many places: the more, the softer its edge. From five on it grows softer with distance.</param>
/// <param name="IsAtCorners">Dense models are lit at the corners of their triangles, not at every pixel.</param>
/// <param name="IsSteady">No lamp flickers. What is kept is drawn piece by piece, or each piece would have another light.</param>
internal readonly record struct Lighting(Matrix4x4 ToMap, Plate Shadows, Plate SetShadows, int Reads, bool IsAtCorners, bool IsSteady = false)
{
    /// <summary>All is lit: it lies beyond the map, where nobody knows of shadows.</summary>
    /// <param name="map">Any that there is.</param>
    public static Lighting WithoutShadows(Plate map, DrawingLevel level) =>
        new(new() { M41 = 4, M44 = 1 }, map, map, level.ShadowReads, level.LightsCorners);
}
