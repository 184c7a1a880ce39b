using Mabbo.Audio;
using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>A stamp that lies on the snow. A tap presses it down; then it steps aside, and its print is there to be seen.</summary>
public class SnowStampsSticker : Sticker
{
    public Image image;
    /// <summary>Snow that squeezes out while it prints.</summary>
    public ParticleSystem particles;
    public ITemplate<SnowStampsDecal> stampPressTemplate;
    /// <summary>Somebody admires the print.</summary>
    public AudioPlayer VOAudioPlayer;
    /// <summary>What it says when it is pressed.</summary>
    public string catchphrase = "";

    private const string printingSound = SFX.sno_stamp_printing;
    private const float firstLookSeconds = 2, lookSeconds = 1.5f;
    private const float stepAside = 1.5f, bump = 5, glideSeconds = .5f, returnSeconds = .35f;
    /// <summary>From the middle of the page to where a whole stamp still lies on the snow: shares of its width and height.</summary>
    private const float toTheSide = .33f, down = .3f;
    /// <summary>So far from the middle of the picture it turns back, as a share of its width.</summary>
    private const float turning = .25f;

    private Camera mainCamera = null!;
    private Body rigidBody = null!;
    private Sequence? press;
    private Routine? looking;
    private float lastSide;

    public event Action<SnowStampsDecal>? OnSnowDecalAdded;
    public event Action<SnowStampsSticker, bool>? OnVisibilityChanged;

    public bool IsStamping { get; private set; }
    /// <summary>It lies where the snow is.</summary>
    public bool IsVisible { get; private set; } = true;

    protected override string SoundGroup => SFX.emb_item_spawn;

    private bool IsFree => !IsDragging && !IsLeaving;

    protected override void Awake()
    {
        base.Awake();
        // A stamp and its print look the same way for ever.
        IsLongPressable = false;
        mainCamera = Camera.Main;
        rigidBody = Get<Body>()!;
    }

    protected override void OnEnable() => StartRoutine(ref looking, KeepLooking());
    protected override void OnDisable() => looking = null;

    public override void Disable()
    {
        // Who is carried off prints no more.
        press?.Kill();
        base.Disable();
        rigidBody.Freeze = Freeze.None;
    }

    public override void Signal()
    {
        if (!IsLeaving && !IsStamping) Wobble();
    }

    public override void HandlePlacement()
    {
        lastSide = 0;
        // On the frame its print would be cut off.
        ReturnToSnow();
        if (hasBeenDropped) return;
        hasBeenDropped = true;
        Wobble();
    }

    protected override void HandleTap()
    {
        if (!IsFree || IsStamping) return;
        IsTouchable = false;
        IsStamping = true;
        // Whoever lies in its way makes room: pushed back, it would hide its own print.
        rigidBody.IsKinematic = true;
        particles.Play();
        if (catchphrase != "") this.Say(catchphrase);
        this.PlayFlat(printingSound);
        var seen = mainCamera.WorldToViewport(Transform.Position);
        // Pressed again it goes on the same way: back it would lie on the print before. Where it turns, it first steps into the gaps between its prints.
        float inwards = seen.X > .5f ? -1 : 1;
        bool turnsBack = lastSide == -inwards && MathF.Abs(seen.X - .5f) > turning;
        if (lastSide == 0 || turnsBack) lastSide = inwards;
        var aside = new Vector3(turnsBack ? 0 : lastSide * stepAside, seen.Y > .5f ? -stepAside : stepAside, 0);
        press = new Sequence(this);
        press.Append(this.ScaleTo(.95f, .1f))
            .Append(this.ScaleTo(.87f, .75f, Ease.InExpo).OnComplete(Print))
            .Append(this.ScaleTo(1, .75f, Ease.InExpo).OnComplete(() => particles.Stop()))
            .Append(this.MoveBy(aside, .75f, Ease.Linear).OnComplete(() => IsTouchable = true))
            .OnComplete(() =>
            {
                if (this.IsShown) VOAudioPlayer.PlayAudio2D();
            })
            .OnKill(() =>
            {
                IsStamping = rigidBody.IsKinematic = false;
                particles.Stop();
            });
    }

    /// <summary>Two stamps that meet bounce apart, but not off the snow.</summary>
    protected override void HandleContactEnter(Contact contact)
    {
        if (!IsFree || IsStamping) return;
        this.PlayFlat(SFX.sno_stamp_bump);
        var away = Transform.Position - contact.Other.Transform.Position;
        if (away.Length() > 1e-5f) rigidBody.AddImpulse(away.Normalised() * bump);
        Tweens.After(glideSeconds, ReturnToSnow, this);
    }

    private void ReturnToSnow()
    {
        if (!IsFree || IsStamping) return;
        var (place, page) = (Transform.LocalPosition, Game.StickerContainer);
        float side = page.Width * toTheSide;
        var onSnow = place with { X = Math.Clamp(place.X, -side, side), Y = MathF.Max(place.Y, -page.Height * down) };
        if (onSnow == place) Game.BringOut(this);
        else this.LocalMoveTo(onSnow, returnSeconds, Ease.OutQuad).While(() => IsFree && !IsStamping).OnComplete(() => Game.BringOut(this));
    }

    private void Print() =>
        OnSnowDecalAdded?.Invoke(Create(stampPressTemplate, at: Transform.Position, before: print => print.snow = ((SnowStampsGame)Game).drawOnSurface.snow));

    private void Wobble()
    {
        // Meanwhile it can only be dragged.
        TouchInput.SetInteractive(false);
        TouchInput.isDraggable = true;
        this.PlayFlat(SoundGroup);
        float seconds = .75f * Dice.Range(.25f, .75f), side = Dice.Value <= .5f ? -1 : 1;
        this.PunchRotation(new(0, 0, side * 10), seconds, vibrato: 7).OnKill(() =>
        {
            if (!IsLeaving) TouchInput.SetInteractive(true);
        });
    }

    private IEnumerator KeepLooking()
    {
        yield return Wait.Seconds(firstLookSeconds);
        while (true)
        {
            CheckStampPosition();
            yield return Wait.Seconds(lookSeconds);
        }
    }

    private void CheckStampPosition()
    {
        if (!IsFree || IsStampPositionValid() is var isValid && isValid == IsVisible) return;
        IsVisible = isValid;
        OnVisibilityChanged?.Invoke(this, isValid);
    }

    /// <summary>Under the tray there is no snow.</summary>
    private bool IsStampPositionValid()
    {
        var (place, page) = (Transform.LocalPosition, Game.StickerContainer);
        float middle = page.AnchoredPosition.Y;
        return MathF.Abs(place.X) <= page.Width / 2 && place.Y >= middle - page.Height / 2 && place.Y <= middle + page.Height / 3;
    }
}
