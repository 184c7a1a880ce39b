/*
 * Keeps numbers and pictures in two short lists of name and value, searched from the front. A
 * setter overwrites the entry of that name or appends one, so a name stands at most once in each
 * list. Both setters raise the same count, and only when something was added or differs.
 */
using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>Amounts, colours and pictures by the names that shaders know them by ("_Color", "_MainTex"). What was never written is zero.</summary>
public sealed class Values
{
    private readonly List<(string Name, Vector4 Value)> numbers = [];
    /// <summary>
    /// Null until the first SetPicture; the span of a null list is empty, so searches then simply
    /// find nothing.
    /// </summary>
    private List<(string Name, Picture? Value)>? pictures;

    /// <summary>Grows with each change.</summary>
    public int Changes { get; private set; }

    internal bool HasNoPictures => pictures == null;
    internal IEnumerable<string> PictureNames => pictures?.Select(static picture => picture.Name) ?? [];

    public bool Has(string name) => numbers.Exists(n => n.Name == name);

    public bool TryGet(string name, out Vector4 value)
    {
        foreach (var (known, found) in CollectionsMarshal.AsSpan(numbers))
            if (ReferenceEquals(known, name) || known == name)
            {
                value = found;
                return true;
            }
        value = default;
        return false;
    }

    public Vector4 Get(string name) => TryGet(name, out var value) ? value : default;

    public void Set(string name, Vector4 value)
    {
        // By reference, so that the write lands in the list itself and not in a copy. Adding waits
        // until after the loop, since growth would move the entries.
        foreach (ref var number in CollectionsMarshal.AsSpan(numbers))
            if (ReferenceEquals(number.Name, name) || number.Name == name)
            {
                if (number.Value == value) return;
                number.Value = value;
                Changes++;
                return;
            }
        // A new name counts even with zero: Get returns the same as before, but Has turns true and
        // Changes goes up by one.
        numbers.Add((name, value));
        Changes++;
    }

    public Picture? GetPicture(string name) => TryGetPicture(name, out var picture) ? picture : null;

    /// <summary>
    /// True with a null picture if null was set under this name; GetPicture cannot tell that from a
    /// missing name.
    /// </summary>
    public bool TryGetPicture(string name, out Picture? picture)
    {
        foreach (var (known, found) in CollectionsMarshal.AsSpan(pictures))
            if (ReferenceEquals(known, name) || known == name)
            {
                picture = found;
                return true;
            }
        picture = null;
        return false;
    }

    public void SetPicture(string name, Picture? picture)
    {
        foreach (ref var known in CollectionsMarshal.AsSpan(pictures))
            if (ReferenceEquals(known.Name, name) || known.Name == name)
            {
                if (known.Value == picture) return;
                known.Value = picture;
                Changes++;
                return;
            }
        (pictures ??= []).Add((name, picture));
        Changes++;
    }
}
