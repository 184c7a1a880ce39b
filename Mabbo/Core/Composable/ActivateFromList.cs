/*
 * Perform drops things that no longer exist, lets Choose pick one by activationType and passes it
 * to Show, while Activate goes to Show by index. Both paths leave their pick in currentActive,
 * from which Choose goes on or avoids a repeat.
 */
namespace Mabbo.Composable;

public enum ActivationType { NonRepeatingRandom, TrueRandom, Iterative }

/// <summary>Shows one thing of a list at a time.</summary>
public class ActivateFromList : Component, IPerformable
{
    public ActivationType activationType;
    public List<Transform> gameObjects = [];

    private Transform? currentActive;

    public virtual void Perform()
    {
        gameObjects.RemoveAll(thing => !thing.Exists());
        if (gameObjects.Count == 0) Log.Warning("There is nothing to choose from", this);
        else Show(Choose());
    }

    public void Activate(int index)
    {
        if (index >= 0 && index < gameObjects.Count) Show(gameObjects[index]);
        else Log.Error($"Index {index} is out of range in {Name} gameObjects list.", about: this);
    }

    private Transform Choose()
    {
        switch (activationType)
        {
            case ActivationType.Iterative:
                // IndexOf gives -1 if nothing was shown yet or the last one is gone, so -1 + 1
                // starts at 0; with three things, (2 + 1) % 3 wraps to 0.
                return gameObjects[(gameObjects.IndexOf(currentActive!) + 1) % gameObjects.Count];
            case ActivationType.TrueRandom:
                return Dice.Pick(gameObjects);
            case ActivationType.NonRepeatingRandom:
                var others = gameObjects.FindAll(thing => thing != currentActive);
                // Empty when the only thing left is already showing; it is then shown again.
                return others.Count > 0 ? Dice.Pick(others) : gameObjects[0];
            default:
                throw new ArgumentOutOfRangeException(nameof(activationType), activationType, null);
        }
    }

    private void Show(Transform chosen)
    {
        chosen.Active = true;
        foreach (var other in gameObjects)
            if (other != chosen) other.Active = false;
        currentActive = chosen;
    }
}
