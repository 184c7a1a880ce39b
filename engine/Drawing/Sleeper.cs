namespace Diorama;

/// <summary>A toy that rests, and what changes in the kept picture with it.</summary>
/// <param name="Covered">Where in the picture it stands, with the dark spot below it.</param>
/// <param name="Seen">Where it is, or its shadow can fall.</param>
/// <param name="Shaded">Where in there its shadow can fall.</param>
/// <param name="Dark">Where it is in the shadow map.</param>
internal sealed record Sleeper(MeshRenderer Model, Frame Covered, Frame Seen, Fields Shaded, Frame Dark)
{
    /// <param name="film">The picture that it is to rest in.</param>
    public static Sleeper Lay(MeshRenderer model, View view, Plate film, Plate shadow)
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
        return new(model, covered, seen.With(covered), shaded, view.PlaceInLight(bounds).Grown(shadow, 2));

        void Spot(Vector3 middle, float radius)
        {
            var around = new Vector3(radius, radius / 4, radius);
            covered = covered.With(view.PlaceOf(new(middle - around, middle + around)));
        }
    }
}
