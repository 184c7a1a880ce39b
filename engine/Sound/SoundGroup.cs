namespace Diorama;

/// <summary>All that sounds under one id: its takes, of which each play chooses one, and how they are played.</summary>
public sealed class SoundGroup(string id, params IReadOnlyList<Take> takes)
{
    public string Id { get; } = id;

    /// <summary>None for an id that is silent by design.</summary>
    public IReadOnlyList<Take> Takes { get; } = takes;

    public bool Loops { get; init; }

    /// <summary>The takes are the parts of one long piece: each goes on where the one before ends, and after the last comes the first.</summary>
    public bool IsInParts { get; init; }

    public float Volume { get; init; } = 1;

    /// <summary>The bus it belongs to; see <see cref="Sounds.Bus"/>.</summary>
    public string Bus { get; init; } = "Effects";

    /// <summary>It steps back while something on this bus is heard.</summary>
    public string? YieldsTo { get; init; }

    /// <summary>How often a call for it is heard at all.</summary>
    public float Chance { get; init; } = 1;

    /// <summary>Each play is this much higher or lower, as a part of its pitch: no two steps sound alike.</summary>
    public float Spread { get; init; }

    /// <summary>How many may play at once; the oldest makes room.</summary>
    public int Most { get; init; } = 6;

    /// <summary>What a take is late by: for ids that follow something else.</summary>
    public float Delay { get; init; }
}

/// <summary>
/// Knows the sounds of a game by their ids. The engine finds it by its type, in the rooms that the game names and in each playset that is
/// opened.
/// </summary>
public abstract class SoundBank
{
    /// <summary>Null for an id that it does not know. The same id always gets the same group.</summary>
    protected internal abstract SoundGroup? Find(string id);

    /// <summary>The first scene of this playset has come: make ready what will be wanted. Called on a worker thread.</summary>
    protected internal virtual void Prepare(string playset) { }

    /// <summary>Something that <see cref="Sounds.Announce"/> was told: the bank may set buses for it.</summary>
    protected internal virtual void HandleEvent(string name, Transform? from) { }
}
