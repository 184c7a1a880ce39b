namespace Mabbo.AttachPoints;

/// <summary>A point that belongs to somebody who wants to know what happens there.</summary>
public abstract class OwnedAttachPoint<TOwner> : AttachPoint where TOwner : class
{
    protected TOwner? Target { get; private set; }

    protected override void Awake()
    {
        Target = InParents<TOwner>();
        if (Target == null) Log.Error($"Required {typeof(TOwner).Name} not found in ({Transform.Root.Name})", about: this);
    }

    public bool TryGetTarget<T>([NotNullWhen(true)] out T? found) where T : class => (found = Target as T) != null;
}

/// <summary>A place on somebody: a head for a hat, a lap for a plate.</summary>
public class PropAttachPoint : OwnedAttachPoint<IAttachTarget>
{
    protected override void TellAttached(IAttachable item) => Target?.HandlePropAttached(item, this);
    protected override void TellDetached(IAttachable item) => Target?.HandlePropDetached(item, this);
    protected override void TellReserved(IAttachable item) => Target?.HandlePropReserved(item, this);
    protected override void TellUnreserved(IAttachable item) => Target?.HandlePropUnreserved(item, this);
}
