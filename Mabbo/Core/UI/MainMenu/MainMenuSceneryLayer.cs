namespace Mabbo.UI;

/// <summary>A strip of the landscape: tiles side by side that leave on one side and come back on the other.</summary>
public sealed class MainMenuSceneryLayer : Component
{
    public List<MainMenuSceneryLayerElement> parallaxingElements = [];
    /// <summary>Its share of the drift: near strips pass more quickly.</summary>
    public float speed = 1;

    public void SetDayTime()
    {
        foreach (var element in parallaxingElements) element.SetDayTime();
    }

    public void SetNightTime()
    {
        foreach (var element in parallaxingElements) element.SetNightTime();
    }

    public void Move(float amount)
    {
        foreach (var element in parallaxingElements) element.Transform.LocalPosition -= new Vector3(speed * amount, 0, 0);
        for (int i = 0; i < parallaxingElements.Count; i++)
        {
            var element = parallaxingElements[i];
            float x = element.Transform.LocalPosition.X;
            if (x < -element.OffScreenWidth) element.Transform.LocalPosition = Neighbour(i - 1).Transform.LocalPosition + new Vector3(element.Width, 0, 0);
            else if (x > element.OffScreenWidth) element.Transform.LocalPosition = Neighbour(i + 1).Transform.LocalPosition - new Vector3(element.Width, 0, 0);
        }

        MainMenuSceneryLayerElement Neighbour(int index) => parallaxingElements[(index + parallaxingElements.Count) % parallaxingElements.Count];
    }
}

/// <summary>One tile of a strip, with a picture for the day and one for the night.</summary>
public sealed class MainMenuSceneryLayerElement : Component
{
    public SpriteRenderer backgroundSpriteRenderer;
    public Sprite dayTime;
    public Sprite nightTime;

    public SpriteRenderer BackgroundSpriteRenderer => backgroundSpriteRenderer;
    public float Width => backgroundSpriteRenderer.Bounds.Size.X;
    public float OffScreenWidth => Width * 1.5f;

    public void SetDayTime() => backgroundSpriteRenderer.Sprite = dayTime;
    public void SetNightTime() => backgroundSpriteRenderer.Sprite = nightTime;
}
