namespace Mabbo.ShoppingTrip;

/// <summary>Hides a toy somewhere along the way: a teddy for Zindle, a dinosaur for Tobble.</summary>
public class AisleStyleToyController : Component
{
    public AisleStyleZindle zindle;
    public ITemplate<AisleStyleSequenceItem> teddyTemplate, dinoTemplate;
    public List<AttachPoint> attachPoints = [];

    private Camera mainCamera = null!;
    private AisleStyleSequenceItem? currentToy;

    public AisleStyleSequenceItem? Current => currentToy;

    protected override void Awake() => mainCamera = Camera.Main;

    /// <returns>None if all its places are in the picture.</returns>
    public AisleStyleSequenceItem? SetupToyForFig(AisleStyleTottle fig)
    {
        var place = attachPoints.Where(point => !mainCamera.IsPointInViewport(point.Transform.Position)).RandomElement();
        if (place == null) return null;
        currentToy = Create(fig == zindle ? teddyTemplate : dinoTemplate, at: place.Transform.Position);
        place.Attach(currentToy);
        currentToy.OnCollect += HandleToyCollected;
        return currentToy;
    }

    public void CleanupToy()
    {
        if (currentToy is not { } toy) return;
        currentToy = null;
        toy.Discard();
    }

    private void HandleToyCollected(AisleStyleSequenceItem toy) => currentToy = null;
}
