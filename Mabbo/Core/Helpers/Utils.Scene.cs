using System.Net.NetworkInformation;

namespace Mabbo;

// Things of a scene, and what is around the app.
public static partial class Utils
{
    /// <summary>What a game without a window takes for the truth, so that its tests do not depend on the machine.</summary>
    public static bool hasInternetConnection = true;

    public static bool HasInternetAvailable => Game.Current.Options.Headless ? hasInternetConnection : NetworkInterface.GetIsNetworkAvailable();

    // Waits for its first user.
    /// <summary>They leave their parent at once, and the stage at the end of the step.</summary>
    public static void DestroyAllChildren(Transform parent)
    {
        while (parent.Children.Count > 0)
        {
            var child = parent.Children[0];
            child.SetParent(null);
            child.Destroy();
        }
    }

    // Waits for its first user.
    /// <summary>Makes a new one where another thing stands, on its own in that one's scene.</summary>
    public static T SpawnObjectInScene<T>(ITemplate<T> template, Transform at) where T : class, IPart
    {
        var made = at.Scene.Create(template, at: at.Position);
        made.Transform.Rotation = at.Rotation;
        return made;
    }
}
