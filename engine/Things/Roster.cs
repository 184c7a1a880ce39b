namespace Diorama;

/// <summary>Everybody who has something to do in one phase of the step, in order.</summary>
internal sealed class Roster
{
    private readonly Hooks hook;
    private readonly Action<Component> call;
    private readonly Predicate<Component> hasLeft;
    private readonly List<Component> line = [];
    private readonly List<Component> joining = [];

    public Roster(Hooks hook, Action<Component> call)
    {
        (this.hook, this.call) = (hook, call);
        hasLeft = component =>
        {
            if (component.isListening) return false;
            component.enlisted &= ~hook;
            return true;
        };
    }

    public void Join(Component component)
    {
        if (!component.kind.Has(hook) || (component.enlisted & hook) != 0) return;
        component.enlisted |= hook;
        joining.Add(component);
    }

    public void Run()
    {
        line.RemoveAll(hasLeft);
        // Newcomers are few: each is put in its place.
        foreach (var newcomer in joining)
        {
            int place = line.Count;
            while (place > 0 && Component.InOrder(newcomer, line[place - 1]) < 0) place--;
            line.Insert(place, newcomer);
        }
        joining.Clear();

        // Whoever joins from now on waits for the next step.
        foreach (var component in line)
            if (component.isListening && component.isStarted) Log.Guard(component, call);
    }
}
