namespace Mabbo.UI;

/// <summary>What lies in a scroll view shrinks towards its left and right end: there is more.</summary>
public sealed class ShrinkingEnds : InterfacePart
{
    /// <summary>How far from the end things begin to shrink.</summary>
    public float reach = 150;

    private const float smallest = .55f;

    private ScrollView view;

    protected override void Awake() => view = Get<ScrollView>()!;

    protected override void LateUpdate()
    {
        foreach (var thing in view.content.Children)
        {
            float fromMiddle = MathF.Abs(thing.LocalPosition.X + view.content.LocalPosition.X - Rect.Area.Middle.X);
            float scale = Easing.Quadratic.Out(Math.Clamp((Rect.Width / 2 - fromMiddle) / reach, 0, 1));
            // Smaller it would look like dirt.
            thing.LocalScale = new(scale < smallest ? 0 : scale);
        }
    }
}
