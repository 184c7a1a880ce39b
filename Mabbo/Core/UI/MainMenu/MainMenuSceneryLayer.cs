namespace Mabbo.UI;

/// <summary>A strip of the landscape: tiles side by side that leave on one side and come back on the other.</summary>
public class MainMenuSceneryLayer : Component
{
    public List<MainMenuSceneryLayerElement> parallaxingElements = [];
    /// <summary>Its share of the drift: near strips pass more quickly.</summary>
    public float speed = 1;

    public virtual void SetDayTime()
    {
        foreach (var element in parallaxingElements) element.SetDayTime();
    }

    public virtual void SetNightTime()
    {
        foreach (var element in parallaxingElements) element.SetNightTime();
    }

    public virtual void Move(float amount)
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
public class MainMenuSceneryLayerElement : Component
{
    public SpriteRenderer backgroundSpriteRenderer;
    public Sprite dayTime;
    public Sprite nightTime;

    public SpriteRenderer BackgroundSpriteRenderer => backgroundSpriteRenderer;
    public float Width => backgroundSpriteRenderer.Bounds.Size.X;
    public float OffScreenWidth => Width * 1.5f;

    public virtual void SetDayTime() => backgroundSpriteRenderer.Sprite = dayTime;
    public virtual void SetNightTime() => backgroundSpriteRenderer.Sprite = nightTime;
}

/// <summary>Clouds do not leave: they are wound round like a cloth.</summary>
public sealed class MainMenuSceneryLayerClouds : MainMenuSceneryLayer
{
    private Vector2 cloudOffset;

    public override void Move(float amount)
    {
        parallaxingElements[0].BackgroundSpriteRenderer.Set("_MainTex_Offset", cloudOffset);
        cloudOffset.X += speed * amount;
        cloudOffset -= new Vector2(MathF.Floor(cloudOffset.X), MathF.Floor(cloudOffset.Y));
    }
}

public sealed class MainMenuSceneryLayerElementClouds : MainMenuSceneryLayerElement;
