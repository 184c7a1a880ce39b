namespace Mabbo.GetReadyForTheDay;

/// <summary>A sleeping room keeps its secrets: nothing behind this can be touched.</summary>
public sealed class WakeUpInputBlocker : AbstractTappable
{
    public static Template<WakeUpInputBlocker> Of(float width, float height) => new("Sleeping room", (_, parts) =>
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, height / 2, 0), new(width, height, .2f), true)));

    protected override void HandleTap() { }
}
