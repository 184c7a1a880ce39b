namespace Diorama;

/// <summary>What something changes: a part of the picture, and a part of the shadow map.</summary>
internal readonly record struct Place(Frame Seen, Frame Dark)
{
    public static readonly Place None = new(Frame.None, Frame.None);

    public bool IsEmpty => Seen.IsEmpty;

    /// <summary>The smallest one that holds both.</summary>
    public Place With(Place other) => new(Seen.With(other.Seen), Dark.With(other.Dark));
}

/// <summary>A toy that rests, and what changes in the kept picture with it.</summary>
/// <param name="Covered">Where in the picture it stands, with the dark spot below it.</param>
/// <param name="Shaded">Where in the picture its shadow can fall.</param>
/// <param name="Place">Where it is, or its shadow can fall.</param>
internal sealed record Sleeper(MeshRenderer Model, Frame Covered, Fields Shaded, Place Place)
{
    /// <param name="toMap">From the world to the shadow map.</param>
    /// <param name="film">The picture that it is to rest in.</param>
    public static Sleeper Lay(MeshRenderer model, View view, in Matrix4x4 toMap, Plate film, Plate shadow)
    {
        // In studs: so much wider is a soft shadow.
        const float soft = .25f;
        var bounds = model.Bounds;
        Frame covered = view.PlaceOf(bounds), seen = Frame.None;
        var shaded = new Fields();
        for (int i = 0; model.CastsShadow && i < View.SHADOWS; i++)
        {
            var way = view.ShadowOf(bounds, i);
            var place = view.PlaceOf(new(way.Least - new Vector3(soft), way.Most + new Vector3(soft)));
            shaded.Add(place);
            seen = seen.With(place);
        }
        if (model.ContactShade > 0)
        {
            var foot = model.Transform.Position with { Y = view.GroundAt(model.Transform.Position) };
            Spot(foot, model.ContactShade);
            // Lamps draw the shade under it out into a long shadow, which grows wider.
            const float longest = 5, widest = 1.5f;
            const int pieces = 5;
            foreach (var lamp in view.Mood.Lamps)
            {
                var away = Vector3.Normalize((foot - lamp.Place - view.Scene.Origin + new Vector3(.001f, 0, 0)) with { Y = 0 });
                for (int i = 0; i <= pieces; i++) Spot(foot + away * longest * i / pieces, widest);
            }
        }
        covered = covered.Grown(film, RestingPicture.RIM);
        return new(model, covered, shaded, new(seen.With(covered), Frame.Of(bounds, toMap).Grown(shadow, 2)));

        void Spot(Vector3 middle, float radius)
        {
            var around = new Vector3(radius, radius / 4, radius);
            covered = covered.With(view.PlaceOf(new(middle - around, middle + around)));
        }
    }
}
