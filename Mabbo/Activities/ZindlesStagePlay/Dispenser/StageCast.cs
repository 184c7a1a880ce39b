namespace Mabbo.ZindlesStagePlay;

/// <summary>Who is on the stage. There is only one of each, out of whichever world's chest somebody came.</summary>
public sealed class StageCast
{
    private readonly List<string> present = [];

    public event Action? OnChanged;

    public bool Has(string name) => present.Contains(name);

    public void Enter(string name)
    {
        present.Add(name);
        OnChanged?.Invoke();
    }

    public void Leave(string name)
    {
        present.Remove(name);
        OnChanged?.Invoke();
    }
}
