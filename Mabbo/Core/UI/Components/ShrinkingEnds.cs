namespace Mabbo.UI;

/// <summary>What lies in a scroll view shrinks towards its left and right end: there is more.</summary>
public sealed class ShrinkingEnds : InterfacePart
{
    /// <summary>How far from the end things begin to shrink.</summary>
    public float reach = 150;

    private const float smallest = .55f;
    /// <summary>From the right end to the thing that lies in it while nobody scrolls, in reaches.</summary>
    private const float restsAt = .5f;

    /// <summary>The size that a thing has by itself, which changes as it pops up, and the one that it got here.</summary>
    private readonly Dictionary<Transform, (Vector3 Own, Vector3 Here)> sizes = [];
    private ScrollView view;

    protected override void Awake() => view = Get<ScrollView>()!;

    /// <summary>Sets the things so far apart that one of them lies in the right end: where a gap is, nobody looks for more.</summary>
    public void Space(RowLayout row)
    {
        float usual = row.spacing.X, wider = 0, at = row.padding.Left, rest = Rect.Width - restsAt * reach;
        int before = 0;
        foreach (RectTransform thing in row.Transform.Children)
        {
            float wanted = before > 0 ? (rest - at - thing.Width / 2) / before : 0;
            if (wanted > -usual / 2) wider = wanted;
            at += thing.Width + usual;
            before++;
        }
        if (at - usual + row.padding.Right > Rect.Width) row.spacing.X += wider;
        // A finger between two things means the nearer one.
        foreach (var thing in row.Transform.Children) thing.Get<Graphic>()?.Reach = row.spacing.X / 2;
    }

    /// <summary>A thing that springs back from a finger does so from its own size: else it would become smaller with each tap.</summary>
    protected override void Update()
    {
        foreach (var thing in view.content.Children)
            if (sizes.TryGetValue(thing, out var last) && last.Own != last.Here && Tween.IsMoving(thing)) thing.LocalScale += last.Own - last.Here;
    }

    protected override void LateUpdate()
    {
        foreach (var thing in view.content.Children)
        {
            float fromMiddle = MathF.Abs(thing.LocalPosition.X + view.content.LocalPosition.X - Rect.Area.Middle.X);
            float scale = Easing.Quadratic.Out(Math.Clamp((Rect.Width / 2 - fromMiddle) / reach, 0, 1));
            // Smaller it would look like dirt.
            if (scale < smallest) scale = 0;
            var own = sizes.TryGetValue(thing, out var last) && last.Here == thing.LocalScale ? last.Own : thing.LocalScale;
            thing.LocalScale = scale * own;
            sizes[thing] = (own, thing.LocalScale);
        }
    }
}
