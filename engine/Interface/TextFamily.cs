namespace Diorama;

/// <summary>Texts beside each other. When one of them must shrink, all do: their letters are equally large.</summary>
public sealed class TextFamily
{
    private readonly List<Text> members = [];

    internal void Join(Text text) => members.Add(text);

    /// <summary>What is left of the usual size in whoever has shrunk most.</summary>
    internal float Shrinkage
    {
        get
        {
            float smallest = 1;
            for (int i = members.Count - 1; i >= 0; i--)
            {
                if (!members[i].Exists() || members[i].Family != this) members.RemoveAt(i);
                else if (members[i].Transform.IsActive) smallest = MathF.Min(smallest, members[i].Shrinkage);
            }
            return smallest;
        }
    }
}
