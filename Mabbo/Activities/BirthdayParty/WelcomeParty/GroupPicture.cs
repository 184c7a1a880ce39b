namespace Mabbo.BirthdayParty;

/// <summary>Looks at the party where most of the guests stand close together, from so near that they fill the picture.</summary>
public sealed class GroupPicture : Component
{
    private readonly record struct Group(int Count, float Left, float Right, float Nearest);

    /// <summary>From the first guest to the last one, and so far beside them somebody would be cut in half.</summary>
    private const float widest = 7.6f, beside = 2.6f;
    /// <summary>In the picture a hat has room above one guest, and an arm on either side of many.</summary>
    private const float narrowestView = 6.8f, arms = 2.8f;
    /// <summary>So many studs away the lens sees one stud across.</summary>
    private const float perStud = 1.62f;
    private const float chest = 2.2f;

    public MabboTottle[] guests = [];
    public RenderTexturePhotoEffect photos;

    // After all have moved.
    protected override void LateUpdate()
    {
        Group group = default;
        foreach (var first in guests)
            if (first.Transform.Position.X is var left && Gather(left, left + widest) is var other && other.Count > group.Count) group = other;
        if (group.Count == 0) return;
        while (Gather(group.Left - beside, group.Right + beside) is var all && all.Count > group.Count) group = all;
        float view = MathF.Max(narrowestView, group.Right - group.Left + arms);
        Transform.Position = new Vector3((group.Left + group.Right) / 2, chest, group.Nearest) - Transform.Forward * view * perStud;
    }

    private Group Gather(float from, float to)
    {
        var group = new Group(0, to, from, float.MaxValue);
        foreach (var guest in guests)
            if (guest.Transform.Position is var place && IsThere(guest) && place.X >= from && place.X <= to)
                group = new(group.Count + 1, MathF.Min(group.Left, place.X), MathF.Max(group.Right, place.X), MathF.Min(group.Nearest, place.Z));
        return group;
    }

    private bool IsThere(MabboTottle guest) => guest.Transform.IsActive && guest.IsVisible && guest.Transform != photos.photographer;
}
