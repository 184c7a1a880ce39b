using Mabbo.Audio;
using Mabbo.SequenceGame;

namespace Mabbo.SnowDay;

/// <summary>A snowflake as large as a hand, with a note of its own. A tap lets it hop into the gap where it belongs.</summary>
public class SnowflakeProp : BaseProp, ISequenceItem
{
    private const float hopHeight = .5f, hopTime = .5f;
    private const float swayAngle = 9, swaySpeed = .9f, floatHeight = .035f, noWidth = .36f, noTime = .9f;

    public AudioPlayer highlightSound;
    public SequenceItemID id;
    public Vector3 shakeRotation = new(0, 0, 33);
    /// <summary>Sways in the air, whatever else moves the flake.</summary>
    public Transform body;
    /// <summary>What one sees of it.</summary>
    public Transform look;

    private float phase;

    /// <summary>It does not belong into the gap that comes next.</summary>
    public event Action? OnWrong;

    public SequenceItemID ID => id;

    public void SetID(SequenceItemID newId) => id = newId;

    protected override void Start()
    {
        base.Start();
        phase = Dice.Range(0, MathF.Tau);
    }

    protected override void Update()
    {
        phase += swaySpeed * Time.StepSeconds;
        body.LocalRotation = Motion.Euler(0, 2 * swayAngle * MathF.Sin(phase * 1.3f), swayAngle * MathF.Sin(phase));
        body.LocalPosition = new(0, floatHeight * MathF.Sin(phase * 1.7f), 0);
    }

    public void Ping()
    {
        if (this.IsShown) highlightSound.PlayAudio2D();
    }

    public void Highlight()
    {
        Tween.CompleteAll(this);
        this.PunchScale(new(.15f), seconds: .33f, vibrato: 3, elasticity: .25f);
        Ping();
    }

    /// <summary>It is six times the same all round: only from side to side one sees that it shakes its head.</summary>
    public void SayNo()
    {
        this.PlayFlat(SFX.sno_snowflake_notyet);
        Tween.CompleteAll(look);
        look.PunchPosition(new(noWidth, 0, 0), noTime, vibrato: 6);
        OnWrong?.Invoke();
    }

    /// <summary>Here, take me!</summary>
    public void Beckon()
    {
        Highlight();
        Tween.CompleteAll(look);
        look.LocalJumpTo(look.LocalPosition, hopHeight, count: 3, seconds: 1.5f);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        Ping();
    }

    // It hops there.
    protected override bool SitsDownInHaste(AttachPoint place) => false;

    protected override void HandleDragEnd(Finger finger)
    {
        // Thrown on the fly, it still goes where the finger meant.
        var place = finger.FindPlaceFor(finger.PlaceOn(DraggingPlane, dragOffset, before: Transform.Position), attachPoints);
        if (IsAttached || place?.CanAttach(this) != true || !this.TryHopToAttachPoint(place, hopHeight, hopTime / 2)) base.HandleDragEnd(finger);
    }

    protected override void HandleTap()
    {
        // In its place it only rings.
        if (AttachPoint is SnowflakeSequenceAttachPoint || !IsDraggable)
        {
            Highlight();
            return;
        }
        // Still on its way there, too: whether it is right one hears when it arrives.
        if (attachPoints.Exists(slot => slot.IsReservedFor(this)))
        {
            Ping();
            return;
        }
        var next = attachPoints.OfType<SnowflakeSequenceAttachPoint>()
            .FirstOrDefault(slot => slot is { IsAvailable: true, IsEnabled: true, Transform.IsActive: true });
        if (next != null && next.ID == id)
        {
            this.PlayFlat(SFX.sno_snowflake_swish_on_tap);
            this.TryHopToAttachPoint(next, hopHeight, hopTime);
            return;
        }
        SayNo();
        Tween.CompleteAll(this);
        this.PunchRotation(shakeRotation, seconds: .33f, vibrato: 3, elasticity: .25f);
    }
}
