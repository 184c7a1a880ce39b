namespace Diorama;

/// <summary>What the main camera looks at: one scene, or two that slide past each other.</summary>
internal sealed class Outlook(StageSets sets, Darkroom darkroom)
{
    private readonly View.Store store = new();

    /// <summary>From left to right.</summary>
    public List<View> Views { get; } = [];

    /// <summary>What belongs to the eye and not to a scene, while two of them slide past.</summary>
    public View? Shared { get; private set; }

    /// <param name="width">Of the picture, in pixels.</param>
    public void Turn(int width)
    {
        Views.Clear();
        store.Clear();
        Shared = null;
        var eye = Camera.Main.Viewpoint;
        if (Camera.Main.IsTravelling && sets.Standing is { Count: > 1 } scenes) TurnBetween(scenes, eye, width);
        else Views.Add(From(sets.Before(eye), eye, width));
    }

    /// <summary>The wide nothing between two scenes is never seen: their pictures stand side by side. Beyond the last one the first one follows.</summary>
    private void TurnBetween(List<Scene> scenes, Viewpoint eye, int width)
    {
        int right = scenes.FindIndex(scene => scene.SeenFrom.Position.X > eye.Position.X);
        Scene before = scenes[right <= 0 ? ^1 : right - 1], after = scenes[Math.Max(right, 0)];
        float gap = right > 0 ? after.SeenFrom.Position.X - before.SeenFrom.Position.X : Camera.GapBetweenScenes;
        float way = right != 0 ? (eye.Position.X - before.SeenFrom.Position.X) / gap : 1 - (after.SeenFrom.Position.X - eye.Position.X) / gap;
        way = Math.Clamp(way, 0, 1);
        bool isBetween = way is > 0 and < 1;
        if (way < 1) Views.Add(From(before, Camera.Main.ViewOf(before), width, -2 * way, hasShared: !isBetween));
        if (way > 0) Views.Add(From(after, Camera.Main.ViewOf(after), width, 2 * (1 - way), hasShared: !isBetween));
        if (isBetween) Shared = From(way < .5f ? before : after, eye, width, hasOwn: false);
    }

    private View From(Scene scene, Viewpoint eye, int width, float slide = 0, bool hasOwn = true, bool hasShared = true)
    {
        // By whole pixels: then a kept picture can be copied as it is.
        slide = MathF.Round(slide / 2 * width) / width * 2;
        var light = Camera.Main.Sky == null ? darkroom.LightOf(scene, eye) : scene.Mood;
        var view = store.Lend(scene, eye, Camera.Main.Near, Camera.Main.Far, Screen.Aspect, Camera.Main.Mask, slide, light);
        (view.HasOwn, view.HasShared) = (hasOwn, hasShared);
        return view;
    }
}
