namespace Mabbo.Effects;

/// <summary>Three pieces of land side by side: the one that has passed joins the row again at its other end.</summary>
public class ParallaxingLayer : Component
{
    /// <summary>
    /// Wide enough that two pieces fill the picture at this distance: some 1.1 times the distance from the camera, and half as much again for
    /// the widest screens.
    /// </summary>
    public float elementWidth = 15;
    /// <summary>Left, middle and right.</summary>
    public List<ParallaxingElement> parallaxingElements = [];
    public ParallaxingController? parallaxingController;

    private float minPoint, maxPoint;

    /// <summary>How fast this layer is, compared with the others.</summary>
    public float ElementMultiplier { get; set; }

    public virtual void SetData(ParallaxingController controller) => parallaxingController = controller;

    protected override void Start()
    {
        (minPoint, maxPoint) = (-1.5f * elementWidth, 1.5f * elementWidth);
        for (int i = 0; i < parallaxingElements.Count; i++) parallaxingElements[i].Transform.LocalPosition = new((i - 1) * elementWidth, 0, 0);
    }

    // Waits for its first user.
    public void ResetElements()
    {
        foreach (var element in parallaxingElements) element.ResetElement();
    }

    public void MoveElements()
    {
        if (parallaxingController == null) return;
        var way = new Vector3(ElementMultiplier * Time.StepSeconds * parallaxingController.SceneMultiplier, 0, 0);
        foreach (var element in parallaxingElements) element.Transform.LocalPosition += way;
    }

    public void RepositionElements()
    {
        int count = parallaxingElements.Count;
        for (int i = 0; i < count; i++)
        {
            var element = parallaxingElements[i];
            float x = element.Transform.LocalPosition.X;
            if (x < minPoint)
            {
                element.Transform.LocalPosition = parallaxingElements[(i + count - 1) % count].Transform.LocalPosition + new Vector3(elementWidth, 0, 0);
                element.IterateLoopDown();
            }
            else if (x > maxPoint)
            {
                element.Transform.LocalPosition = parallaxingElements[(i + 1) % count].Transform.LocalPosition - new Vector3(elementWidth, 0, 0);
                element.IterateLoopUp();
            }
            else continue;
            element.SetGroupVisible(element.IsRepeating || element.RepeatingLoopIndex == 0);
            element.ShowRandomElements();
        }
    }
}
