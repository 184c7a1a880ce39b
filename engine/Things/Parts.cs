namespace Diorama;

/// <summary>What a template's recipe puts its thing together with. Places are relative to the thing.</summary>
public class Parts(Transform thing)
{
    public Transform Thing => thing;

    /// <summary>Another component on the thing itself.</summary>
    public T With<T>(Action<T>? before = null) where T : Component, new() => thing.Add(before);

    /// <summary>Where fingers feel the thing, and others notice it; nothing bumps into it.</summary>
    public BoxCollider TouchBox(Vector3 at, Vector3 size) => With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (at, size, true));

    /// <summary>What others bump into, and fingers feel.</summary>
    public BoxCollider SolidBox(Vector3 at, Vector3 size) => With<BoxCollider>(box => (box.Center, box.Size) = (at, size));

    /// <summary>A thing made by another template, hung below this one.</summary>
    public T Add<T>(ITemplate<T> template, Vector3 at = default, float yaw = 0, float scale = 1, Transform? under = null) where T : class =>
        template.Furnish(Child(template.Name, at, yaw, scale, under, template.IsFlat));

    /// <summary>A new thing with one component, hung below this one.</summary>
    public T Add<T>(string name, Vector3 at = default, float yaw = 0, float scale = 1, Transform? under = null) where T : Component, new() =>
        Child(name, at, yaw, scale, under, InterfacePart.Leads<T>()).Add<T>();

    /// <summary>A place without anything to see.</summary>
    public Transform Spot(string name, Vector3 at = default, float yaw = 0, Transform? under = null) => Child(name, at, yaw, 1, under);

    /// <summary>The thing never moves: it is drawn with the set, though it has components.</summary>
    public void Still() => thing.Still = true;

    private Transform Child(string name, Vector3 at, float yaw, float scale, Transform? under, bool isFlat = false) =>
        Transform.Make(name, thing.Scene, under ?? thing, isFlat, at, yaw, scale);
}
