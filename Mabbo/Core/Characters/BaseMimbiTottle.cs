namespace Mabbo.Tottle;

/// <summary>The baby: it lies in something that the child carries about, and a tap on that is a tap on the baby.</summary>
public class BaseMimbiTottle : MabboTottle
{
    public BaseMimbiWrapperProp wrapperProp;

    public new event Action<ITouchable>? OnTap;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // Its own shape would keep the finger from what it lies in.
        Get<CapsuleCollider>()!.Enabled = false;
    }

    protected override void Awake()
    {
        base.Awake();
        IsTouchable = false;
        wrapperProp.OnTap += HandlePropagatedTap;
    }

    public virtual void HandlePropagatedTap(ITouchable tapped)
    {
        OnTap?.Invoke(this);
        HandleTap();
    }
}
