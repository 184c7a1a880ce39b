namespace Mabbo.UI;

/// <summary>The scroll view of trays: it follows only the finger that began, and tells others of its drag, who may take an item out.</summary>
public class MultiEventMultiTouchScrollRect : ScrollView
{
    private const int nobody = -100;

    private int pid = nobody;
    private bool isDragged;

    public event Action<Finger>? onBeginDrag;
    public event Action<Finger>? onDrag;
    public event Action<Finger>? onEndDrag;

    public override void BeginDrag(Finger finger)
    {
        if (isDragged && Finger.All.Count > 1) return;
        (isDragged, pid) = (true, finger.Id);
        base.BeginDrag(finger);
        onBeginDrag?.Invoke(finger);
    }

    public override void Drag(Finger finger)
    {
        if (finger.Id != pid) return;
        base.Drag(finger);
        onDrag?.Invoke(finger);
    }

    public override void EndDrag(Finger finger)
    {
        if (!isDragged || finger.Id != pid && Finger.All.Count != 1) return;
        (isDragged, pid) = (false, nobody);
        base.EndDrag(finger);
        onEndDrag?.Invoke(finger);
    }
}
