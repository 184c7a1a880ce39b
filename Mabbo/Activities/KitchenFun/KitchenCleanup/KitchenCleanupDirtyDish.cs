/*
 * A dish acts by one flag, IsClean: Detach copies it into returnToOrigin, and while that is false
 * Release and ReturnToOriginalPosition do nothing, so a dirty dish stays where it is let go. Init
 * gives it colour and dirt, and SetClean later fades the dirt out and sets the flag. On its way
 * home a dish may hold a reservation in keptPoint, which a new drag, an attachment or another
 * flight gives up. While it is dragged, it opens the door of a free cupboard that is near it on
 * the screen.
 */
namespace Mabbo.KitchenFun;

/// <summary>How a dish is held.</summary>
public enum DishType { None = 0, Cup = 1, Plate = 2, Pot = 3, Teapot = 4 }

/// <summary>A dish under a crust of yesterday's sauce. Dirty, it stays where it is put down; clean, it flies to a cupboard.</summary>
public class KitchenCleanupDirtyDish : BaseProp
{
    private const string dirtColorId = "_SecondaryTexColor", dishColorId = "_Color", dirtOffsetId = "_SecondaryTex_Offset";

    /// <summary>Tilted in the sink.</summary>
    public Transform group;
    public Vector3 bottomOffset;
    /// <summary>How far its handle is turned away from its side. In the cupboard it shows that.</summary>
    public float turn;
    public Renderer[] dishRenderers = [];
    public ParticleSystem sparkles;
    public DishType dishType;

    /// <summary>A squared distance on the screen.</summary>
    private float doorOpenDistance;
    /// <summary>The cupboard that is kept for it while it flies.</summary>
    private AttachPoint? keptPoint;

    public DishType Type => dishType;
    public bool IsClean { get; private set; }
    public KitchenCleanupCupboardAttachPoint? OriginPoint => originalPoint as KitchenCleanupCupboardAttachPoint;
    public bool IsInCupboard => AttachPoint is KitchenCleanupCupboardAttachPoint;

    /// <summary>Its way into the sink.</summary>
    internal Routine? WayToSink;

    protected override void Awake()
    {
        base.Awake();
        // Squared once here, to be compared with squared distances: a screen 1000 wide gives 150,
        // and 150 times 150 is 22500.
        doorOpenDistance = MathF.Pow(.15f * Screen.Width, 2);
    }

    public void Init(Colour colour)
    {
        // Drawn once for all renderers, so the dirt lies alike on each of them but differs from
        // dish to dish.
        Vector2 offset = new(Utils.SignedRandomValue, Utils.SignedRandomValue);
        foreach (var look in dishRenderers)
        {
            look.Set(dirtColorId, look.GetColour(dirtColorId).Fade(1));
            look.Set(dishColorId, colour);
            look.Set(dirtOffsetId, offset);
        }
    }

    public void SetClean()
    {
        foreach (var look in dishRenderers) look.Set(dirtColorId, look.GetColour(dirtColorId).Fade(0));
        IsClean = true;
        sparkles.Play();
    }

    public void SetBottomStackOffset() => group.LocalEulerAngles = bottomOffset;
    public void ResetBottomStackOffset() => group.LocalRotation = Quaternion.Identity;

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        FreeKeptPoint();
        ResetBottomStackOffset();
    }

    public override void Detach()
    {
        // Taken anew at each detaching, so a dish that was washed since the last time now flies
        // home.
        returnToOrigin = IsClean;
        base.Detach();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        // If this is the point it had reserved, the reservation is only forgotten, not cancelled.
        FreeKeptPoint(except: point);
        base.HandleAttachedToPoint(point);
        if (IsInCupboard) group.LocalEulerAngles = new(0, -turn, 0);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is PropHoldPoint) sparkles.Stop();
        ResetBottomStackOffset();
    }

    public override void Release()
    {
        if (returnToOrigin) base.Release();
    }

    protected override void ReturnToOriginalPosition()
    {
        if (!returnToOrigin) return;
        Sounds.Play(SFX.emb_item_transition, Transform);
        // The origin point may have changed since the last flight, so an older reservation goes
        // first. One already held on the new point is used again; if the point can't be reserved,
        // keptPoint stays null and the base flight is still called.
        FreeKeptPoint(except: originalPoint);
        // Nothing else takes its place meanwhile.
        if (originalPoint is { } home && (home.IsReservedFor(this) || home.IsAvailable && home.ReserveFor(this))) keptPoint = home;
        base.ReturnToOriginalPosition();
    }

    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        FreeKeptPoint();
        // Only the nearest point counts: if that is a place in the sink or a taken cupboard, no
        // door opens, even with a free cupboard in range.
        var nearest = DistanceUtils.GetNearestObjectByScreenDistance(position, attachPoints, Camera.Main, doorOpenDistance);
        if (nearest is KitchenCleanupCupboardAttachPoint { IsAvailable: true } cupboard) cupboard.Door.Open();
        return base.ModifyDragPositionAndRotation(position, rotation);
    }

    private void FreeKeptPoint(AttachPoint? except = null)
    {
        // The field is emptied in either case, also when the reservation itself is left standing.
        if (keptPoint != except) keptPoint?.CancelReservationFor(this);
        keptPoint = null;
    }
}
