namespace Diorama;

/// <summary>Something that a finger can land on: a collider, a picture of the interface.</summary>
public interface ITouchArea : IPart
{
    /// <summary>The point of the screen where a finger would aim.</summary>
    Vector2 ScreenMiddle { get; }
}

/// <summary>Where a finger has to land to touch a thing. Scripts and tests aim with it.</summary>
public static class Aim
{
    /// <summary>The middle of its touch area or of the first one below it; without any, the place where it stands.</summary>
    public static Vector2 At(IPart part) =>
        part.Transform.InChildren<ITouchArea>() is { } area ? area.ScreenMiddle : Camera.Main.WorldToScreen(part.Transform.Position).XY();

    /// <summary>The thing of this name; of several the first on screen, and "NAME#2" the second.</summary>
    public static Transform? Find(string name)
    {
        Transform? hidden = null;
        foreach (var (known, thing) in Named(includeHidden: true))
        {
            if (known == name && IsOnScreen(thing)) return thing;
            if (known == name || thing.Name == name) hidden ??= thing;
        }
        return hidden;
    }

    /// <summary>Everything on screen that a script can name, in the order of the scenes. Pure parts of a model are left out.</summary>
    public static IEnumerable<(string Name, Transform Thing)> Named(bool includeHidden = false)
    {
        var counts = new Dictionary<string, int>();
        var visible = Scene.FindAllAnywhere<Transform>().Where(thing => thing.Components.Count > 0 && thing.Get<Camera>() == null && IsOnScreen(thing)).ToList();
        foreach (var thing in visible)
        {
            int count = counts[thing.Name] = counts.GetValueOrDefault(thing.Name) + 1;
            yield return (count == 1 ? thing.Name : $"{thing.Name}#{count}", thing);
        }
        if (!includeHidden) yield break;
        foreach (var thing in Scene.FindAllAnywhere<Transform>())
            if (!counts.ContainsKey(thing.Name)) yield return (thing.Name, thing);
    }

    public static bool IsOnScreen(Transform thing)
    {
        if (thing.InChildren<ITouchArea>() == null && Camera.Main.WorldToScreen(thing.Position).Z <= 0) return false;
        var point = At(thing);
        return point.X >= 0 && point.Y >= 0 && point.X <= Screen.Width && point.Y <= Screen.Height;
    }
}
