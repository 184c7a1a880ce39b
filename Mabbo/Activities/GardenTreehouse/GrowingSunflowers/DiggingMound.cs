/*
 * Gives an inherited mound its look and its touch box, and reveals it at the start. The flower bed
 * makes its mound untouchable and passes its own taps on through ForceHandleTap, so that a tap
 * reaches the mound only once.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>A mound of earth.</summary>
public class DiggingMound : AbstractMound
{
    private static readonly Model earth = new("Mound", kit =>
    {
        kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(1.3f, .78f, .95f, 7).At(.75f, 0, .25f).Ball(.6f, .42f, .6f, 5).At(-.8f, 0, .2f).Ball(.55f, .38f, .6f, 5);
        kit.Paint(Palette.Mud, .2f).At(-.35f, .60f, .45f).Ball(.2f, .15f, .18f, 4).At(.45f, .42f, .68f).Ball(.15f, .12f, .13f, 4).At(.15f, .78f, .1f).Ball(.17f, .1f, .15f, 4);
    });

    public static readonly Template<DiggingMound> Template = new("Mound", (mound, parts) =>
    {
        HeapUp(mound, parts, earth, Palette.Chestnut);
        parts.TouchBox(new(0, .3f, 0), new(1.6f, .5f, 1));
    });

    protected override void Start() => Reveal();

    /// <summary>Somebody tapped what it belongs to.</summary>
    public virtual void ForceHandleTap() => HandleTap();
}
