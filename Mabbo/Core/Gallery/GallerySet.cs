/*
 * Builds the gallery around the exhibit in Shown, which is static and so outlives the reload that
 * GalleryGuide starts after changing it.
 */
namespace Mabbo;

/// <summary>One exhibit at a time; the arrow keys lead to its neighbours.</summary>
public sealed class GallerySet : SceneSet
{
    private static Exhibit? shown;

    /// <summary>The exhibit that the next gallery opens with.</summary>
    public static Exhibit Shown
    {
        get
        {
            // The first read settles the choice: the exhibit named in the options, else the first
            // by name. An unknown name throws.
            if (shown == null) Shown = Asked() ?? Exhibit.All[0];
            return shown!;
        }
        set
        {
            // Subscribes only while nothing is shown, so changing exhibits adds no further
            // handlers.
            if (shown == null) Game.OnClosing += () => shown = null;
            shown = value;
        }
    }

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
        set.Light(Shown.Mood);
        set.Place<GalleryGuide>();
        Shown.Build(set);
        // Comes after the exhibit's Build, which may have set a camera of its own.
        set.Scene.Viewpoint = set.Scene.Viewpoint.AsWideIn(Screen.Aspect);
    }

    private static Exhibit? Asked()
    {
        if (Game.Current.Options.Exhibit is not { } name) return null;
        return Exhibit.All.FirstOrDefault(exhibit => exhibit.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new KeyNotFoundException($"There is no exhibit \"{name}\"; there are {string.Join(", ", Exhibit.All.Select(exhibit => exhibit.Name))}");
    }
}
