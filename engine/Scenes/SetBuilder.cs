namespace Diorama;

/// <summary>
/// The words in which a set says what stands where. Places count from the middle of the scene, and so do those that it reads from its
/// things: only a finished set goes where the scene is wanted.
/// </summary>
public sealed class SetBuilder(Scene scene)
{
    private readonly List<Task> meanwhile = [];

    public Scene Scene => scene;

    /// <summary>
    /// Does something for each that takes time and touches no scene. If somebody waits for the scene it is done beside the building; the scene
    /// is ready when both are.
    /// </summary>
    public void Meanwhile<T>(IEnumerable<T> each, Action<T> work)
    {
        var share = Building.Share;
        if (share.MaxDegreeOfParallelism > 1) meanwhile.Add(Task.Run(() => Parallel.ForEach(each, share, work)));
        else
            foreach (var one in each)
            {
                Building.Breathe();
                work(one);
            }
    }

    internal void Finish() => Task.WaitAll(meanwhile);

    /// <summary>Where the scene is best looked at from.</summary>
    public void Camera(Vector3 at, Vector3 lookAt, float fieldOfView = 32) =>
        scene.Viewpoint = new(at, Motion.LookRotation(lookAt - at), fieldOfView);

    /// <summary>The scene's light and its sky.</summary>
    public void Light(Mood mood) => scene.Mood = mood;

    /// <summary>Into this the scene's light may turn: its sky is painted now, not when that happens.</summary>
    public void LightLater(Mood mood) => scene.LaterMoods.Add(mood);

    /// <summary>A thing with one component, in the middle of the scene.</summary>
    public T Place<T>() where T : Component, new() => Place<T>(typeof(T).Name);

    public T Place<T>(string name, Vector3 at = default, float yaw = 0, Transform? under = null) where T : Component, new() =>
        Thing(name, at, yaw, 1, under, InterfacePart.Leads<T>()).Add<T>();

    public T Place<T>(ITemplate<T> template, Vector3 at = default, float yaw = 0, float scale = 1, Transform? under = null) where T : class =>
        template.Furnish(Thing(template.Name, at, yaw, scale, under, template.IsFlat));

    /// <summary>A place without anything to see.</summary>
    public Transform Spot(string name, Vector3 at = default, float yaw = 0, Transform? under = null) => Thing(name, at, yaw, 1, under);

    private Transform Thing(string name, Vector3 at, float yaw, float scale, Transform? under, bool isFlat = false)
    {
        Building.Breathe();
        return Transform.Make(name, scene, under, isFlat, at, yaw, scale);
    }
}
