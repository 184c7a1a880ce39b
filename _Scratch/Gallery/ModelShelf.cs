/*
 * Gathers models from the public static fields and methods of a class by reflection and sets them
 * out in rows, the tallest at the back. Build tries Arrange with a callback that does nothing
 * until the rows end far enough back, then runs it once more with the same scale and start to
 * place the models. That last run also notes the front edge and height of each row, from which the
 * steps of the floor are built.
 */
using System.Reflection;

namespace Mabbo.Scratch;

/// <summary>Shows all models of a class of the scenery kit, the tall ones at the back. New models appear by themselves.</summary>
public abstract class ModelShelf(Type kit) : Exhibit
{
    private const float eye = -20, farthest = 8, nearest = -1, front = -6.5f, tallest = 6, gap = .6f, step = .55f;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 8.4f, eye), lookAt: new(0, 2.3f, 0));
        // The list is made once and used for every try; without ToList each pass would call the
        // recipes again and get new models.
        var models = Models().OrderByDescending(model => model.Mesh.Bounds.Size.Y).ToList();

        // As large and as near as they fit, in rows that rise towards the back.
        float scale = tallest / models[0].Mesh.Bounds.Size.Y, back = nearest;
        // Arrange answers the z behind which all rows end, and the camera looks from -20, so less
        // than -6.5 is too near. The start moves back from -1 to 8 in steps of one; past 8
        // everything shrinks by 5 percent and the start returns to -1.
        while (Arrange(models, scale, back, (_, _, _) => { }) < front)
            if (++back > farthest) (scale, back) = (scale * .95f, nearest);
        var steps = new Dictionary<float, float>();
        Arrange(models, scale, back, (model, at, depth) =>
        {
            // The edge lies in the middle of the gap of .5 between two rows. Models of one row
            // share z and depth, so they write the same entry again.
            steps[at.Z - depth / 2 - .25f] = at.Y;
            var bounds = model.Mesh.Bounds;
            // Turned round, its middle lies on the other side.
            set.Place(model, at + new Vector3(bounds.Middle.X, -bounds.Least.Y, bounds.Middle.Z) * scale, yaw: 180, scale);
        });
        set.Place(new Model("Steps", kit =>
        {
            kit.Paint(0xFFE9C9, .25f).At(0, -.02f, 4).Sheet(60, 34, .5f).Hills(0x9FDB92, 0x8FD28A, 21);
            foreach (var (edge, top) in steps)
                if (top > 0) kit.Paint(0xFFF0D8, .25f).At(0, top / 2, edge / 2 + 10).Box(50, top, 20 - edge + .5f, .12f, 3);
        }));
    }

    /// <summary>Finds a place for each; answers how far to the front they reach.</summary>
    private static float Arrange(List<Model> models, float scale, float back, Action<Model, Vector3, float> place)
    {
        float z = back;
        var rows = new List<(List<Model> Row, float Z, float Depth)>();
        for (int next = 0; next < models.Count;)
        {
            float width = .84f * (z - eye), used = 0;
            var row = new List<Model>();
            // The first model is taken even if it is too wide; otherwise next would stand still
            // and the loop would not end.
            while (next < models.Count && (row.Count == 0 || used + Width(models[next]) <= width))
            {
                used += Width(models[next]);
                row.Add(models[next++]);
            }
            float depth = row.Max(model => model.Mesh.Bounds.Size.Z * scale);
            rows.Add((row, z - depth / 2, depth));
            z -= depth + .5f;
        }
        for (int i = 0; i < rows.Count; i++)
        {
            var (row, middle, depth) = rows[i];
            float x = -row.Sum(Width) / 2;
            foreach (var model in row)
            {
                // Row 0 is at the back and highest: of four rows they stand at 1.65, 1.1, .55 and
                // 0.
                place(model, new(x + Width(model) / 2, (rows.Count - 1 - i) * step, middle), depth);
                x += Width(model);
            }
        }
        return z;

        float Width(Model model) => model.Mesh.Bounds.Size.X * scale + gap;
    }

    /// <summary>
    /// Recipes count only if every parameter has a default, which is then passed; one without
    /// parameters counts too.
    /// </summary>
    private IEnumerable<Model> Models()
    {
        foreach (var field in kit.GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is Model model) yield return model;
        foreach (var recipe in kit.GetMethods(BindingFlags.Public | BindingFlags.Static))
            if (recipe.ReturnType == typeof(Model) && recipe.GetParameters().All(p => p.HasDefaultValue))
                yield return (Model)recipe.Invoke(null, [.. recipe.GetParameters().Select(p => p.DefaultValue)])!;
    }
}
