namespace Diorama;

/// <summary>Loads scenes on a worker thread, wakes them on the game's, and lets them go.</summary>
internal sealed class SceneKeeper
{
    private const int stepsWithoutPicture = 5, mostPatience = 100;

    private static Task stragglers = Task.CompletedTask;

    private readonly Game game;
    private readonly List<Scene> scenes = [];
    private readonly List<Scene> leaving = [];
    private readonly List<SceneLoading> coming = [];
    private readonly List<Building> expected = [], forgotten = [];
    private string? nextExpected;
    private Scene main;
    private (int Picture, long Step) preparedAt = (-1, 0);
    private Scene? prepared;

    public SceneKeeper(Game game)
    {
        this.game = game;
        // Whoever still builds must not meet the next game.
        Task.WaitAny(stragglers);
        Permanent = main = new Scene("Permanent");
    }

    public Scene Permanent { get; }
    public IReadOnlyList<Scene> All => scenes;

    public Scene Main
    {
        get => main;
        set
        {
            if (main == value || value.IsUnloaded) return;
            main = value;
            Log.Note("scene", $"main {value.Name}");
            Scene.AnnounceMain(value);
        }
    }

    public void Open()
    {
        scenes.Add(Permanent);
        Permanent.Wake();
    }

    public SceneLoading Load(string name, Vector3 at, bool alone)
    {
        var building = expected.Find(one => one.Scene.Name == name && at == default);
        if (nextExpected == name) nextExpected = null;
        if (building == null) building = new(name, scene => Build(name, scene, at), isWaitedFor: true);
        else
        {
            expected.Remove(building);
            building.Claim();
        }
        var loading = new SceneLoading(building, alone);
        // Who comes alone sends the others away, and does not wait until they have come.
        coming.Insert(alone ? coming.FindLastIndex(static one => one.IsAlone) + 1 : coming.Count, loading);
        return loading;
    }

    public void Expect(string? name)
    {
        if (name != null && (nextExpected == name || expected.Exists(building => building.Scene.Name == name))) return;
        foreach (var building in expected) Forget(building);
        expected.Clear();
        nextExpected = name;
    }

    private void Forget(Building building)
    {
        building.GiveUp();
        forgotten.Add(building);
    }

    /// <summary>One after the other: what was forgotten makes room for what is expected now, and that shows where it leads to.</summary>
    private void TendToTheExpected()
    {
        if (forgotten.Count > 0)
        {
            if (!forgotten.TrueForAll(static building => building.Done.IsCompleted)) return;
            foreach (var building in forgotten)
            {
                building.PutAway();
                Discard(building.Scene);
            }
            forgotten.Clear();
            // So much room is not left lying about; with a menu on the stage it takes less than a picture.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            Machine.GiveBackRoom();
        }
        if (nextExpected != null) BeginExpected(nextExpected);
        else if (expected is [.., { Done.IsCompletedSuccessfully: true, Scene.LeadsTo: { } next }]) nextExpected = next;
    }

    private void BeginExpected(string name)
    {
        nextExpected = null;
        expected.Add(new(name, scene => Build(name, scene, default), isWaitedFor: false));
    }

    /// <summary>Builds a set here and now and puts it in the place of all others.</summary>
    public Scene Show(SceneSet set)
    {
        var scene = new Scene(SceneSet.NameOf(set.GetType()));
        Build(set, scene, default);
        while (!PrepareOn(scene)) { }
        Receive(scene, alone: true);
        return scene;
    }

    private void Build(string name, Scene scene, Vector3 at)
    {
        var set = SceneSet.Find(name) ?? throw new KeyNotFoundException($"There is no scene \"{name}\"");
        Build((SceneSet)Activator.CreateInstance(set)!, scene, at);
    }

    private void Build(SceneSet set, Scene scene, Vector3 at)
    {
        Dice.Apart(scene.Name, () => set.BuildInto(scene));
        scene.StandAt(at);
        // Without a window nobody sees that something stands still.
        if (!game.Options.Headless)
        {
            PhysicsRehearsal.Play();
            foreach (var component in scene.FindAll<Component>(withInactive: true))
            {
                Building.Breathe();
                Kind.Of(component.GetType()).MakeReady();
            }
        }
        foreach (var module in game.Modules)
        {
            Building.Breathe();
            module.Bake(scene);
        }
    }

    /// <summary>Scenes that are built wake, in the order in which they were asked for.</summary>
    public void ReceiveComing()
    {
        TendToTheExpected();
        for (int i = 0; i < coming.Count; i++)
            if (IsSettled(coming[i])) coming.RemoveAt(i--);
    }

    /// <summary>Whether a scene has come, or never will.</summary>
    private bool IsSettled(SceneLoading loading)
    {
        // Runs that must repeat exactly wait for the worker.
        if (game.Options.Repeatable) Task.WaitAny(loading.Building.Done);
        if (!loading.Building.Done.IsCompleted)
        {
            loading.Progress = Math.Min(.8f, loading.Progress + .02f);
            return false;
        }
        var scene = loading.Building.Scene;
        try
        {
            if (loading.IsCancelled) throw new OperationCanceledException($"Scene \"{loading.Name}\" is no longer wanted");
            loading.Building.Done.GetAwaiter().GetResult();
            loading.Progress = .9f;
            if (!IsPrepared(scene)) return false;
            Receive(scene, loading.IsAlone);
            loading.Complete(scene);
        }
        catch (Exception failure)
        {
            if (loading.IsCancelled) Log.Info(failure.Message);
            else if (failure is KeyNotFoundException) Log.Error(failure.Message);
            else Log.Error($"Scene \"{loading.Name}\" cannot be loaded: {failure.Message}", failure);
            Discard(scene);
            loading.Fail(failure);
        }
        return true;
    }

    /// <summary>A slice of the work between two pictures, however many steps lie between them; all at once in runs that must repeat exactly.</summary>
    private bool IsPrepared(Scene scene)
    {
        if (game.Options.Repeatable)
        {
            while (!PrepareOn(scene)) { }
            return true;
        }
        if (scene == prepared) return true;
        if (game.PictureTimes.Count == preparedAt.Picture && Time.RealStep < preparedAt.Step + stepsWithoutPicture) return false;
        preparedAt = (game.PictureTimes.Count, Time.RealStep);
        // To wake takes time too: it has the next picture for itself.
        if (PrepareOn(scene)) prepared = scene;
        return false;
    }

    private bool PrepareOn(Scene scene) => game.Modules.All(module => module.Prepare(scene));

    private void Receive(Scene scene, bool alone)
    {
        prepared = null;
        scenes.Add(scene);
        if (alone)
        {
            var others = scenes.Where(s => s != scene && s != Permanent).ToList();
            foreach (var other in others) LetGo(other);
            Main = scene;
        }
        // A scene wakes and starts with the main camera at its own place, even where nobody sees it yet.
        var camera = game.MainCamera;
        var (position, rotation, fieldOfView) = (camera.Transform.LocalPosition, camera.Transform.LocalRotation, camera.FieldOfView);
        camera.Viewpoint = scene.SeenFrom;
        Scene.Waking = scene;
        scene.Wake();
        Birth.RunStarts();
        Scene.Waking = null;
        if (!alone) (camera.Transform.LocalPosition, camera.Transform.LocalRotation, camera.FieldOfView) = (position, rotation, fieldOfView);
    }

    public void Leave(Scene scene) => leaving.Add(scene);

    public void RunLeaves()
    {
        for (int i = 0; i < leaving.Count; i++) LetGo(leaving[i]);
        leaving.Clear();
    }

    public void Close()
    {
        // Nobody who closes the window wants to wait for those who still build.
        Expect(null);
        foreach (var loading in coming) Forget(loading.Building);
        stragglers = Task.WhenAll(forgotten.Select(static building => building.Done));
        Task.WaitAny([stragglers], mostPatience);
        for (int i = scenes.Count - 1; i >= 0; i--) Discard(scenes[i]);
        scenes.Clear();
    }

    private void LetGo(Scene scene)
    {
        if (!scenes.Remove(scene)) return;
        Discard(scene);
        if (main == scene) Main = scenes.Count > 1 ? scenes[^1] : Permanent;
    }

    private void Discard(Scene scene)
    {
        scene.Vanish();
        game.Each(module => module.Release(scene));
    }
}
