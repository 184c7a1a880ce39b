namespace Mabbo.Props;

/// <summary>Takes photos of the scene.</summary>
public interface IPhotographer
{
    /// <param name="position">Where the finished picture flies out.</param>
    void TakePhoto(Vector3 position);
}

/// <summary>A camera lying about: a tap takes a photo. In a figure's hand it is the figure who takes it.</summary>
public class VodoRiderCamera : BaseProp
{
    public IPhotographer vodoRiderController;

    protected override void HandleTap()
    {
        base.HandleTap();
        if (AttachPoint is not PropHoldPoint) TakePhoto(this);
    }

    public void TakePhoto(ITouchable _) => vodoRiderController.TakePhoto(Transform.Position);
}
