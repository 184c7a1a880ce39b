namespace Mabbo.BirthdayParty;

/// <summary>Looks at the party where most of the guests stand close together, from so near that they fill the picture.</summary>
public sealed class GroupPicture : Component
{
    /// <summary>From the first guest to the last one.</summary>
    private const float widest = 7.6f;
    /// <summary>In the picture a hat has room above one guest, and an arm on either side of many.</summary>
    private const float narrowestView = 6.8f, arms = 2.4f;
    /// <summary>So many studs away the lens sees one stud across.</summary>
    private const float perStud = 1.62f;
    private const float chest = 2.2f;

    public MabboTottle[] guests = [];
    public RenderTexturePhotoEffect photos;

    // After all have moved.
    protected override void LateUpdate()
    {
        int most = 0;
        foreach (var first in guests)
        {
            float left = first.Transform.Position.X;
            var (count, right, nearest) = (0, left, float.MaxValue);
            foreach (var guest in guests)
            {
                var place = guest.Transform.Position;
                if (!IsThere(guest) || place.X < left || place.X > left + widest) continue;
                (count, right, nearest) = (count + 1, MathF.Max(right, place.X), MathF.Min(nearest, place.Z));
            }
            if (count <= most) continue;
            most = count;
            float view = MathF.Max(narrowestView, right - left + arms);
            Transform.Position = new Vector3((left + right) / 2, chest, nearest) - Transform.Forward * view * perStud;
        }
    }

    private bool IsThere(MabboTottle guest) => guest.Transform.IsActive && guest.IsVisible && guest.Transform != photos.photographer;
}
