using Mabbo.Audio;

namespace Mabbo.Effects;

/// <summary>Somebody sits behind it and greets the child when it opens.</summary>
public class RezivEzuviTappableWindowOrDoor : TappableWindowOrDoor
{
    /// <summary>The window of a <see cref="Buildings.House"/> without a sash, to be placed at <see cref="Buildings.HouseHinges"/> of the house.</summary>
    /// <param name="resident">Somebody small enough to look out.</param>
    public static Template<RezivEzuviTappableWindowOrDoor> InHouse(Figure resident) => new("Window", (window, parts) =>
    {
        window.swingingTransform = parts.Add(Buildings.HouseSash());
        window.OpenRotation = new(0, -118, 0);
        (window.openSFX, window.closeSFX) = (Sound(SFX.emb_brick_window_open), Sound(SFX.emb_brick_window_close));
        // The head shows just above the flower box.
        Vector3 behind = Buildings.BehindHouseWindow - Buildings.HouseHinges, chin = new(0, 1.3f - resident.Size.Height + 1.3f * resident.Size.Head, 0);
        window.attachPoint = parts.Add<AttachPoint>("Behind the window", behind + chin);
        window.attachPoint.attachedItem = parts.Add(resident.As<MabboTottle>((somebody, _) =>
        {
            somebody.Get<MeshRenderer>()!.ContactShade = 0;
            // Nobody is pulled out through a window.
            somebody.IsDraggable = false;
        }), under: window.attachPoint);

        AudioPlayer Sound(string id)
        {
            var player = parts.With<AudioPlayer>();
            player.oneshotSFX = id;
            return player;
        }
    });

    private const float waveChance = .85f;

    public AttachPoint attachPoint;

    protected override void Start() => OnOpen += HandleOnOpen;

    private void HandleOnOpen(TappableWindowOrDoor window)
    {
        if (attachPoint.Attached is not MabboTottle somebody) return;
        if (Dice.Value <= waveChance) somebody.WaveAt();
        else somebody.Cheer();
    }
}
