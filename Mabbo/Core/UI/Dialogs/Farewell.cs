namespace Mabbo.UI;

/// <summary>What is still seen of a message that has been answered: its board shrinks and is gone. Nobody can touch it any more.</summary>
public sealed class Farewell : InterfacePart
{
    private const float seconds = .15f, smallest = .8f;

    /// <summary>Takes the pictures of a view that is about to vanish.</summary>
    public static void Of(InterfacePart view, Transform? panel)
    {
        if (panel == null || !view.Transform.IsActive || view.Get<Canvas>() is not { } canvas) return;
        var farewell = view.Scene.Create<Farewell>("Farewell");
        farewell.Transform.Add<Canvas>(copy => copy.Order = canvas.Order);
        var group = farewell.Transform.Add<Group>();
        group.CatchesFingers = false;
        foreach (var picture in view.Transform.Children.ToArray()) picture.SetParent(farewell.Transform);
        Tweens.Run(1, 0, seconds, left =>
        {
            group.Alpha = left;
            panel.LocalScale = new(smallest + (1 - smallest) * left);
        }, Ease.InQuad, farewell).Unscaled().OnComplete(farewell.Transform.Destroy);
    }
}
