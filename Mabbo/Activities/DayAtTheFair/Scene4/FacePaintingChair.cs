using Mabbo.AI;
using Mabbo.Audio;

namespace Mabbo.DayAtTheFair;

/// <summary>Seats one after the other. A tap calls the next one; the brick beside it begins the painting, and so does whoever sits there.</summary>
public class FacePaintingChair : AbstractTappable
{
    private const string FACE_PAINT_MUSIC_ID = Music.daf_paintyfaces_painting_loop;
    private const float jumpTime = .25f, showsItsFace = .5f;

    public AttachPoint seatAttachPoint;
    public FacePaintingPanel facePaintingPanel;
    public TottleQueue tottleQueue;
    public FacePaintingBrick facePaintingBrick;
    public RenderTexturePhotoEffect photoEffect;
    /// <summary>Whoever sits here looks there, and jumps there when it is painted.</summary>
    public Transform standingLocation;
    /// <summary>One for each of those who are painted: there they hide neither the chair nor each other.</summary>
    public List<AgentBounds> celebrationPlaces = [];
    /// <summary>When all are painted, they run about here.</summary>
    public AgentBounds postPaintingBounds;

    public AttachPoint SeatAttachPoint => seatAttachPoint;
    public Transform? SeatedTransform => seatAttachPoint.Attached?.Transform;

    protected override void Awake()
    {
        seatAttachPoint.OnItemAttached += HandleOnItemAttached;
        seatAttachPoint.OnItemDetached += HandleOnItemDetached;
        facePaintingPanel.OnClose += OnFacePaintingClosed;
        facePaintingBrick.OnTap += StartFacePainting;
        base.Awake();
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not FacePaintingTottle sitter) return;
        sitter.OnTap += HandleSitterTap;
        sitter.Head.SetObjectOfInterest(standingLocation, overrideCurrent: true);
        // Whoever a finger has taken out of the line leaves a gap there.
        tottleQueue.ResolveQueue(shouldRun: true);
    }

    private void HandleOnItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is not FacePaintingTottle sitter) return;
        sitter.OnTap -= HandleSitterTap;
        sitter.Head.LookAround();
    }

    /// <summary>Whoever is painted already waves or laughs, as everywhere: the child has just closed the mirror.</summary>
    private void HandleSitterTap(ITouchable touchable)
    {
        if (touchable is not FacePaintingTottle { IsFacePainted: false } sitter) return;
        sitter.IsTapHandled = true;
        StartFacePainting(sitter);
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.daf_chair_squeak, Transform);
        Transform.BlendPunchScale(new(.04f, -.08f, .04f), seconds: .5f, vibrato: 5);
        CallNext();
        // Whoever sits there waits to be painted: that begins at the brick.
        if (SeatedTransform != null) facePaintingBrick.Wobble();
    }

    private void CallNext()
    {
        if (!seatAttachPoint.IsAvailable || !tottleQueue.TryDequeueTottle(out var next)) return;
        tottleQueue.ResolveQueue(shouldRun: true);
        next.WhenIdle(() => next.JumpToAttachPoint(seatAttachPoint, jumpTime, Utils.JumpCurve));
    }

    public void StartFacePainting(ITouchable tapped)
    {
        if (SeatedTransform == null)
        {
            CallNext();
            return;
        }
        if (seatAttachPoint.Attached is not FacePaintingTottle sitter)
        {
            ColorLogger.LogWarning("FacePaintingChair: Attempted to start face painting without a tottle attached.", ColorLogger.Color.Orange);
            return;
        }
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Play(FACE_PAINT_MUSIC_ID);
        facePaintingPanel.Open(sitter);
        // A photo would lie between the mirror and the face in it, also while it leaves: the mirror takes its place at once.
        photoEffect.RemovePictures();
    }

    public void OnFacePaintingClosed()
    {
        Sounds.Stop(FACE_PAINT_MUSIC_ID);
        if (seatAttachPoint.Attached is FacePaintingTottle sitter) sitter.StartRoutine(HopOff(sitter));
    }

    private IEnumerator HopOff(FacePaintingTottle sitter)
    {
        // For the photo.
        yield return Wait.Seconds(showsItsFace);
        yield return sitter.LeaveSeat(standingLocation, jumpTime);
        yield return Wait.Until(() => sitter.IsIdle);
        var guests = Scene.FindAll<FacePaintingTottle>();
        sitter.celebrationPlace ??= celebrationPlaces.Find(place => !guests.Exists(guest => guest.celebrationPlace == place)) ?? celebrationPlaces[^1];
        yield return sitter.ShowItself();
        // Nobody roars behind a photo.
        yield return Wait.Until(() => !photoEffect.IsShowing);
        sitter.CelebratePainting();
    }

    /// <summary>Points to the brick while somebody sits here, and to itself while somebody waits for the seat.</summary>
    public void TryTriggerCallToAction()
    {
        if (seatAttachPoint.IsAvailable && tottleQueue.FirstInQueue == null) return;
        this.PlayFlat(SFX.emb_prompt);
        if (seatAttachPoint.IsAvailable) this.Wobble();
        else facePaintingBrick.Wobble();
    }
}
