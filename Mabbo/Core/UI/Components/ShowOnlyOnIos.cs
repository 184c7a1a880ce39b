namespace Mabbo.UI;

/// <summary>Things for another kind of device: here they stay away.</summary>
public class ShowOnlyOnIos : Component
{
    protected override void Awake() => Transform.Active = false;
}
