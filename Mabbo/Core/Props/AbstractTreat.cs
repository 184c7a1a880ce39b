namespace Mabbo.Props;

/// <summary>Makes a prop something to eat or drink, with crumbs or drops in two colours.</summary>
public abstract class AbstractTreat : Component
{
    private const float vanishing = .25f;

    public Colour color1 = Colour.White;
    public Colour color2 = Colour.Black;

    private BaseProp? prop;

    /// <summary>Nothing is left of it and it has left the hand.</summary>
    public event Action<Transform>? OnConsumed;

    public abstract bool IsConsumed { get; }

    protected override void Awake()
    {
        prop = Get<BaseProp>();
        prop?.OnDetached += HandleDetached;
    }

    public void InvokeOnConsumed(Transform thing) => OnConsumed?.Invoke(thing);

    /// <summary>An empty plate or glass shrinks away; of all else nothing is left to be seen.</summary>
    public void ClearAway()
    {
        if (Transform.LocalScale == Vector3.Zero) Transform.Destroy();
        else this.ScaleTo(0, vanishing).OnComplete(Transform.Destroy);
    }

    private void HandleDetached(IAttachable item, AttachPoint point)
    {
        if (IsConsumed) InvokeOnConsumed(item.Transform);
    }
}
