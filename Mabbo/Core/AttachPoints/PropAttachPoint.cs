namespace Mabbo.AttachPoints;

/// <summary>A point on something that wants to know what is put there.</summary>
public class PropAttachPoint : AttachPoint
{
    private IAttachTarget? target;

    protected override void Awake()
    {
        target = InParents<IAttachTarget>();
        if (target == null) Log.Error($"Required IAttachTarget not found in ({Transform.Root.Name})", about: this);
    }

    public bool TryGetTarget<T>([NotNullWhen(true)] out T? found) where T : class => (found = target as T) != null;

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        target?.HandlePropAttached(item, this);
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        target?.HandlePropDetached(item, this);
        return true;
    }

    public override bool ReserveFor(IAttachable item)
    {
        if (!base.ReserveFor(item)) return false;
        target?.HandlePropReserved(item, this);
        return true;
    }

    public override bool CancelReservationFor(IAttachable item)
    {
        if (!base.CancelReservationFor(item)) return false;
        target?.HandlePropUnreserved(item, this);
        return true;
    }
}
