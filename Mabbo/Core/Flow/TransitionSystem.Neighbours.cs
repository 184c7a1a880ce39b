namespace Mabbo;

// Which scenes of the ring are there.
public sealed partial class TransitionSystem
{
    /// <summary>A scene that wakes says where it belongs.</summary>
    public void RegisterData(TransitionData data)
    {
        if (data.sceneIndex < 0) data.sceneIndex = Array.IndexOf(sceneNames, data.Scene.Name);
        if (data.sceneIndex < 0 || data.sceneIndex >= SceneCount)
        {
            Log.Error($"{data.Scene.Name} has no place in the ring of {Scene.Name}", about: data);
            return;
        }
        transitions[data.sceneIndex] = data;
        UpdateFloatTransitionValue();
    }

    private SceneLoading LoadScene(int index) =>
        loadHandles[index] = Scene.Load(sceneNames[index], at: Scene.Origin + Vector3.UnitX * (index * loopTransitionDistance));

    private int LeftOf(int index) => index == 0 ? SceneCount - 1 : index - 1;
    private int RightOf(int index) => (index + 1) % SceneCount;

    /// <summary>
    /// Whoever is no longer next to the target goes, and its missing neighbours come, one after the other: whoever plays meanwhile needs the
    /// machine too.
    /// </summary>
    private IEnumerator UpdateNeighbours(int target)
    {
        loadingScenesInProgress = true;
        int[] near = [.. new SortedSet<int> { LeftOf(target), target, RightOf(target) }];
        for (int i = 0; i < SceneCount && unloadScenesOnTransitions; i++)
        {
            if (DataOf(i) == null || near.Contains(i)) continue;
            yield return loadHandles[i]!.Scene!.Unload();
            transitions[i] = null;
        }
        foreach (int missing in near.Where(i => DataOf(i) == null)) yield return LoadScene(missing);
        loadingScenesInProgress = false;
    }
}
