namespace Mabbo.SnowDay;

/// <summary>Something that is pressed into the snow: a print or a trail.</summary>
public abstract class SnowMark : Component, ISnowStampsDecal
{
    public PressedSnow snow;

    /// <summary>Puts all of it into the relief.</summary>
    public abstract void Press();

    public void Remove()
    {
        snow.Remove(this, slowly: true);
        Tweens.After(PressedSnow.COVER_SECONDS, Transform.Destroy, this);
    }

    protected override void Awake()
    {
        snow.Add(this);
        Press();
    }

    protected override void OnDestroy() => snow.Remove(this, slowly: false);
}
