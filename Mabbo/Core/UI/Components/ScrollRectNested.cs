namespace Mabbo.UI;

/// <summary>A scroll view inside another one that scrolls the other way: the first movement of a finger decides whose it is.</summary>
public class ScrollRectNested : ScrollView
{
    public ScrollView parentScrollRect;

    private bool shouldRouteEventToParent;

    public override void BeginDrag(Finger finger)
    {
        var way = Vector2.Abs(finger.Position - finger.PressPosition);
        shouldRouteEventToParent = !scrollsHorizontally && way.X > way.Y || !scrollsVertically && way.X < way.Y;
        if (shouldRouteEventToParent) parentScrollRect.BeginDrag(finger);
        else base.BeginDrag(finger);
    }

    public override void Drag(Finger finger)
    {
        if (shouldRouteEventToParent) parentScrollRect.Drag(finger);
        else base.Drag(finger);
    }

    public override void EndDrag(Finger finger)
    {
        if (shouldRouteEventToParent) parentScrollRect.EndDrag(finger);
        else base.EndDrag(finger);
        shouldRouteEventToParent = false;
    }
}
