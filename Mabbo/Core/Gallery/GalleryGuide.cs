/*
 * Turns the right and left keys into a step through the exhibits, then loads the gallery again.
 */
namespace Mabbo;

/// <summary>Leads from exhibit to exhibit.</summary>
public sealed class GalleryGuide : Component
{
    private bool isLeaving;

    protected override void Start() => Log.Note("exhibit", GallerySet.Shown.Name);

    protected override void Update()
    {
        if (Keys.Pressed("Right")) Turn(1);
        else if (Keys.Pressed("Left")) Turn(-1);
    }

    private void Turn(int by)
    {
        // One step per guide: further presses while the scene loads are ignored.
        if (isLeaving) return;
        isLeaving = true;
        int now = Exhibit.All.ToList().IndexOf(GallerySet.Shown);
        // Adding the count keeps the index from going negative: of five, 0 leads back to 4.
        GallerySet.Shown = Exhibit.All[(now + by + Exhibit.All.Count) % Exhibit.All.Count];
        Scene.LoadAlone("Gallery");
    }
}
