namespace Mabbo.SnowDay;

/// <summary>Something that is pressed into the snow.</summary>
public interface ISnowStampsDecal : IPart
{
    /// <summary>Snow covers it little by little, until nothing is left.</summary>
    void Remove();
}
