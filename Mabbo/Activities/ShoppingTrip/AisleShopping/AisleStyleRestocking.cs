using Mabbo.Effects;
using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>Nobody waits long for what is on the list: if none of it is in sight, there is some on the next shelf around the corner.</summary>
public class AisleStyleRestocking : Component
{
    /// <summary>In pictures from the left edge: what one can reach now or soon, and what nobody sees yet.</summary>
    private const float leaving = .1f, coming = 1.3f, unseen = 1.07f, farthest = 1.8f;
    private const float pause = .5f;

    public ToggleableParallaxingController passing;
    public AisleStyleChecklistController list;
    public AisleStyleSequenceSetup setup;

    private float nextLook;

    protected override void Update()
    {
        if (!passing.isScrolling || Time.Now < nextLook) return;
        nextLook = Time.Now + pause;
        SequenceItemID[] missing = [.. list.Missing];
        var places = setup.shelfAttachPointCollection.AttachPoints;
        if (missing.Length == 0 || places.Any(place => Holds(place, missing) && IsBetween(place, leaving, coming))) return;
        var next = places.Where(place => IsBetween(place, unseen, farthest)
            && (place.IsAvailable || place.Attached is AisleStyleSequenceItem { IsDragging: false }))
            .MinBy(place => place.Transform.Position.X);
        if (next != null) setup.Renew(next, missing.RandomElement());
    }

    private static bool Holds(AttachPoint place, SequenceItemID[] ids) => place.Attached is AisleStyleSequenceItem item && ids.Contains(item.ID);
    private static bool IsBetween(AttachPoint place, float left, float right) =>
        Camera.Main.WorldToViewport(place.Transform.Position).X is var x && x > left && x < right;
}
