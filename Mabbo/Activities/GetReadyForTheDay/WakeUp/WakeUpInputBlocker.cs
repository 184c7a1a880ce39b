namespace Mabbo.GetReadyForTheDay;

/// <summary>A sleeping room keeps its secrets: whatever is touched behind this only stirs.</summary>
public sealed class WakeUpInputBlocker : AbstractTappable
{
    public static readonly Template<WakeUpInputBlocker> Template = new("Sleeping room", (_, parts) =>
    {
        // Curtains and boombox, the toys, and a wardrobe on each side: only the beds are left free.
        foreach (var (x, width, height) in new[] { (0f, 3.6f, 9f), (0, 6.2f, 2.5f), (-10.8f, 13, 9), (10.8f, 13, 9) })
            parts.TouchBox(new(x, height / 2, 0), new(width, height, .2f));
    });

    protected override void HandleTap() { }

    protected override void HandleTouchBegin(Finger finger)
    {
        if (!PhysicsWorld.RayCast(Camera.Main.RayThrough(finger.Position), out var hit,
            wanted: area => area.Get<AbstractTouchable>() is BaseProp or AbstractTappable and not WakeUpInputBlocker)) return;
        Sounds.Play(SFX.emb_brick_click, hit.Collider);
        hit.Collider.Rock(lean: 3, hop: .35f);
    }
}
