namespace Mabbo;

/// <summary>Who is joined to whom. Vertices and neighbours keep the order in which they came; joined twice, they are neighbours twice.</summary>
public sealed class Graph<T>(bool isDirected) where T : notnull
{
    private readonly Dictionary<T, List<T>> adjacencyList = [];
    private readonly List<T> vertices = [];

    public IReadOnlyList<T> Vertices => vertices;

    public void AddVertex(T vertex)
    {
        if (adjacencyList.TryAdd(vertex, [])) vertices.Add(vertex);
    }

    public void AddEdge(T from, T to)
    {
        AddVertex(from);
        AddVertex(to);
        adjacencyList[from].Add(to);
        if (!isDirected) adjacencyList[to].Add(from);
    }

    // Waits for its first user.
    public IEnumerable<T> GetNeighbors(T vertex) => adjacencyList.TryGetValue(vertex, out var neighbours) ? neighbours : [];

    /// <summary>All that can be reached, the nearest first.</summary>
    public IEnumerable<T> BreadthFirstSearch(T start)
    {
        if (!adjacencyList.ContainsKey(start)) yield break;
        HashSet<T> visited = [start];
        Queue<T> queue = new([start]);
        while (queue.TryDequeue(out var vertex))
        {
            yield return vertex;
            foreach (var neighbour in adjacencyList[vertex])
                if (visited.Add(neighbour)) queue.Enqueue(neighbour);
        }
    }

    /// <summary>All that can be reached, each way to its end first.</summary>
    public IEnumerable<T> DepthFirstSearchIterative(T start)
    {
        if (!adjacencyList.ContainsKey(start)) yield break;
        HashSet<T> visited = [];
        Stack<T> stack = new([start]);
        while (stack.TryPop(out var vertex))
        {
            if (!visited.Add(vertex)) continue;
            yield return vertex;
            PushNeighbours(stack, vertex, visited);
        }
    }

    /// <summary>The first neighbour comes off the stack first.</summary>
    internal void PushNeighbours(Stack<T> stack, T vertex, HashSet<T> visited)
    {
        foreach (var neighbour in Enumerable.Reverse(adjacencyList[vertex]))
            if (!visited.Contains(neighbour)) stack.Push(neighbour);
    }
}
