using Mabbo.Stickers;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// A room in which somebody lives already: whoever knocks sees him for a moment, or the sticker that has moved in answers for him. At night a
/// finger puts the light out, and the next one puts it on again.
/// </summary>
public class BugHotelRoom : AbstractTappable
{
    private const float size = .48f, comesOut = .45f, staysOut = 2.2f, crawls = .7f, slipsIn = .35f;
    /// <summary>Where it looks out, and the crack beside the post into which it crawls, head first.</summary>
    private static readonly Vector3 place = new(0, .02f, .95f), beforeCrack = new(.8f, .02f, .85f), crack = new(1.45f, .02f, .7f);

    /// <summary>Stands on the middle of the room's floor and faces +z.</summary>
    public static Template<BugHotelRoom> Of(Model lodger, string voice) => new("Hotel room", (room, parts) =>
    {
        (room.lodger, room.voice) = (parts.Add(lodger, place), voice);
        parts.TouchBox(new(0, BugHotelHouse.RoomSize.Y / 2, 0), BugHotelHouse.RoomSize);
    });

    public Transform lodger;
    public string voice;
    public StickerGame stickerGame;

    private Routine? visit;

    /// <summary>At night.</summary>
    public event Action? OnLightSwitched;

    public bool IsNight { get; set; }
    public bool IsLit { get; set; } = true;

    protected override void Start() => lodger.Active = false;

    protected override void HandleTap()
    {
        if (IsNight)
        {
            IsLit = !IsLit;
            Sounds.Play(SFX.emb_clickselect_02, Transform);
            OnLightSwitched?.Invoke();
        }
        if (stickerGame.FindOver(Transform.ToWorld(place).Add(y: size)) is { } guest) guest.Signal();
        else StartRoutine(ref visit, LookOut());
    }

    private IEnumerator LookOut()
    {
        Tween.KillAll(lodger);
        (lodger.Active, lodger.LocalPosition, lodger.LocalScale) = (true, place, Vector3.Zero);
        Sounds.Play(voice, Transform);
        lodger.ScaleTo(size, comesOut, Ease.OutBack);
        yield return Wait.Seconds(staysOut);
        yield return lodger.LocalMoveTo(beforeCrack, crawls, Ease.InQuad);
        lodger.LocalMoveTo(crack, slipsIn, Ease.Linear);
        yield return lodger.ScaleTo(0, slipsIn, Ease.InQuad);
        lodger.Active = false;
    }
}
