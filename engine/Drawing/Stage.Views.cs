namespace Diorama;

// What the main camera looks at: one scene, or two that slide past each other.
internal sealed partial class Stage
{
    private readonly View.Store viewStore = new();
    private readonly List<View> views = [];

    /// <summary>What belongs to the eye and not to a scene, while two of them slide past.</summary>
    private View? shared;

    /// <summary>Scenes with something to see in them, from left to right.</summary>
    private List<Scene> Standing =>
        [.. shows.Values.Where(show => show.Scene.IsAwake && !show.Set.IsEmpty).Select(show => show.Scene).OrderBy(scene => scene.SeenFrom.Position.X)];

    private Scene SceneBefore(Viewpoint eye)
    {
        Scene? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var show in shows.Values)
        {
            float distance = Vector3.DistanceSquared(show.Scene.SeenFrom.Position, eye.Position);
            if (!show.Scene.IsAwake || show.Set.IsEmpty || distance >= least) continue;
            (nearest, least) = (show.Scene, distance);
        }
        return nearest ?? Scene.Main;
    }

    private List<View> Views()
    {
        views.Clear();
        viewStore.Clear();
        shared = null;
        var eye = Camera.Main.Viewpoint;
        if (!Camera.Main.IsTravelling)
        {
            views.Add(ViewFrom(SceneBefore(eye), eye));
            return views;
        }

        // The wide nothing between two scenes is never seen: their pictures stand side by side. Beyond the last one the first one follows.
        var scenes = Standing;
        int right = FirstBeyond(scenes, eye.Position.X);
        if (scenes.Count < 2)
        {
            views.Add(ViewFrom(SceneBefore(eye), eye));
            return views;
        }
        Scene before = scenes[right <= 0 ? ^1 : right - 1], after = scenes[Math.Max(right, 0)];
        float gap = right > 0 ? after.SeenFrom.Position.X - before.SeenFrom.Position.X : Camera.GapBetweenScenes;
        float way = right > 0 || right < 0 ? (eye.Position.X - before.SeenFrom.Position.X) / gap : 1 - (after.SeenFrom.Position.X - eye.Position.X) / gap;
        way = Math.Clamp(way, 0, 1);
        bool isBetween = way is > 0 and < 1;
        if (way < 1) views.Add(ViewFrom(before, before.SeenFrom, -2 * way, hasShared: !isBetween));
        if (way > 0) views.Add(ViewFrom(after, after.SeenFrom, 2 * (1 - way), hasShared: !isBetween));
        if (isBetween) shared = ViewFrom(way < .5f ? before : after, eye, hasOwn: false);
        return views;
    }

    private static int FirstBeyond(List<Scene> scenes, float x) => scenes.FindIndex(scene => scene.SeenFrom.Position.X > x);
}
