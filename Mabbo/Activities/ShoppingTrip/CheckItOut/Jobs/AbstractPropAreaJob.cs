using Mabbo.Composable;

namespace Mabbo.ShoppingTrip;

/// <summary>A job for what lies in a certain area. What a child taps there has its turn first.</summary>
public abstract class AbstractPropAreaJob : AbstractJob
{
    public ColliderEvents propArea;
    public List<BaseProp> propsInArea = [];

    public override bool IsReady => propsInArea.Count > 0;
    /// <summary>Something lies there that nobody holds.</summary>
    public bool CanWork => NextProp != null;

    /// <summary>The next one that nobody holds.</summary>
    protected BaseProp? NextProp => propsInArea.Find(prop => prop is { IsAttached: false, IsDragging: false });

    protected override void Awake()
    {
        propArea.OnTriggerEnterEvent += HandleEnter;
        propArea.OnTriggerExitEvent += HandleExit;
    }

    protected virtual bool IsWanted(BaseProp prop) => true;

    protected abstract void TellTap(BaseProp prop);

    private void HandleEnter(Collider other)
    {
        if (!other.TryGetComponent<BaseProp>(out var prop) || propsInArea.Contains(prop) || !IsWanted(prop)) return;
        propsInArea.Add(prop);
        prop.OnTap += HandleTap;
    }

    private void HandleExit(Collider other)
    {
        if (!other.TryGetComponent<BaseProp>(out var prop) || !propsInArea.Remove(prop)) return;
        prop.OnTap -= HandleTap;
    }

    private void HandleTap(ITouchable touchable)
    {
        if (touchable is not BaseProp prop || !propsInArea.Remove(prop)) return;
        propsInArea.Insert(0, prop);
        TellTap(prop);
    }
}
