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

    /// <summary>Whoever is no longer next to the target goes; then its missing neighbours come.</summary>
    private IEnumerator UpdateNeighbours(int target)
    {
        loadingScenesInProgress = true;
        int left = target == 0 ? SceneCount - 1 : target - 1, right = (target + 1) % SceneCount;
        for (int i = 0; i < SceneCount && unloadScenesOnTransitions; i++)
        {
            if (DataOf(i) == null || i == left || i == target || i == right) continue;
            yield return loadHandles[i]!.Scene!.Unload();
            transitions[i] = null;
        }
        for (int i = 0; i < SceneCount; i++)
            if (DataOf(i) == null && (i == left || i == target || i == right)) yield return LoadScene(i);
        loadingScenesInProgress = false;
    }
}
