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
        if (parallaxingElements.Count == 0) return;
        // Each is laid beside the one before: moved one by one, they would come apart in time.
        float x = parallaxingElements[0].Transform.LocalPosition.X - speed * amount, around = parallaxingElements.Sum(element => element.Width);
        foreach (var element in parallaxingElements)
        {
            if (x < -element.OffScreenWidth) x += around;
            else if (x > element.OffScreenWidth) x -= around;
            element.Transform.LocalPosition = element.Transform.LocalPosition with { X = x };
            x += element.Width;
        }
    }
}

/// <summary>One tile of a strip, with a picture for the day and one for the night.</summary>
public sealed class MainMenuSceneryLayerElement : Component
{
    public SpriteRenderer backgroundSpriteRenderer;
    public Sprite dayTime;
    public Sprite nightTime;

    public SpriteRenderer BackgroundSpriteRenderer => backgroundSpriteRenderer;
    /// <summary>In the strip's own units, however large the land is shown.</summary>
    public float Width => backgroundSpriteRenderer.Sprite!.Size.X;
    public float OffScreenWidth => Width * 1.5f;

    public void SetDayTime() => backgroundSpriteRenderer.Sprite = dayTime;
    public void SetNightTime() => backgroundSpriteRenderer.Sprite = nightTime;
}
