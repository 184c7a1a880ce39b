/*
 * Adds the safe area's insets to a layout's padding, counting each time from the padding that
 * Awake stored before the first area was applied, so that insets do not pile up.
 */
namespace Mabbo.UI;

/// <summary>Gives a layout so much more padding that its first and last things keep clear of notches.</summary>
public class SafeAreaScrollPadding : Quillamar.UI.SafeArea
{
    private Diorama.Layout layout;
    private Padding originalPadding;
    private Area screenRect;

    protected override void Awake()
    {
        layout = Get<Diorama.Layout>()!;
        originalPadding = layout.padding;
        screenRect = new(Vector2.Zero, Screen.Size);
        ApplySafeArea(SafeZone.Area);
    }

    protected override void ApplySafeArea(Area safeArea)
    {
        if (safeArea == lastSafeArea || safeArea == screenRect) return;
        lastSafeArea = safeArea;
        // Low holds the insets at the left and bottom, high those at the right and top. On a
        // screen 2000 wide, an area ending at 1900.5 leaves 99.5, cut to 99; a negative inset
        // becomes 0.
        Vector2 low = Whole(safeArea.Low), high = Whole(Screen.Size - safeArea.High);
        var padding = layout.padding;
        if (IsHorizontal) padding = padding with { Left = originalPadding.Left + low.X, Right = originalPadding.Right + high.X };
        if (IsVertical) padding = padding with { Bottom = originalPadding.Bottom + low.Y, Top = originalPadding.Top + high.Y };
        layout.padding = padding;

        static Vector2 Whole(Vector2 inset) => Vector2.Max(Vector2.Zero, new(MathF.Truncate(inset.X), MathF.Truncate(inset.Y)));
    }
}
