namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Something soft to sit on, or a shelf: it gives a little under a finger. Who comes then, the scene decides.</summary>
public sealed class EntertainingMimbiFurniture : AbstractTappable
{
    public static Template<EntertainingMimbiFurniture> Of(string name, Model model, string sound, Vector3 squash, params Bounds[] touchAreas) =>
        new(name, (thing, parts) =>
    {
        parts.Add(model, yaw: 180);
        // Not where somebody sits: he wants to be touched himself.
        foreach (var area in touchAreas) parts.TouchBox(area.Middle, area.Size);
        (thing.tapSound, thing.squash) = (sound, squash);
    });

    public string tapSound;
    public Vector3 squash;

    protected override void HandleTap()
    {
        Sounds.Play(tapSound, this);
        Transform.BlendPunchScale(squash, seconds: .5f, vibrato: 5);
    }
}
