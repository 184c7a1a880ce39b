using Mabbo.AI;
using Mabbo.Audio;

namespace Mabbo.BirthdayParty;

/// <summary>A window whose wing swings out into the garden. Whoever stands on the chest before it then waves or cheers.</summary>
public sealed class WelcomePartyWindowOrDoor : RezivEzuviTappableWindowOrDoor
{
    private const float chestHeight = .75f;

    private static readonly Model chest = new("Toy chest", kit =>
    {
        // Behind white sleeves a white one looks like wings.
        kit.Paint(Palette.Lavender).At(0, chestHeight * .42f, 0).Box(2.7f, chestHeight * .84f, 1.3f, .1f, 2).Paint(Palette.Butter).At(0, chestHeight * .87f, 0).Box(2.9f, chestHeight * .26f, 1.45f, .09f, 2);
        kit.Paint(Palette.White).At(0, chestHeight * .42f, -.64f).Extrude(Outline.Heart(.2f), .08f, .01f, 1);
    });

    /// <summary>For a hole in the wall; its place is the hole's lower left corner.</summary>
    public static Template<WelcomePartyWindowOrDoor> Of(Opening hole) => new("Window", (window, parts) =>
    {
        window.swingingTransform = parts.Add(Wing(hole.Width, hole.Height));
        window.OpenRotation = new(0, -70, 0);
        (window.openSFX, window.closeSFX) = (Sound(SFX.emb_brick_window_open), Sound(SFX.emb_brick_window_close));
        Vector3 before = new(hole.Width / 2f, -hole.Bottom * Bricks.Height, -1.5f);
        // Whoever is called away from it hops down before it, not into it.
        parts.Add(chest, before).Add<WalkObstacle>(lid => lid.size = new(2.9f, 1.45f));
        window.attachPoint = parts.Add<AttachPoint>("On the chest", before + new Vector3(0, chestHeight, 0), yaw: 180);

        AudioPlayer Sound(string id) => parts.With<AudioPlayer>(player => player.oneshotSFX = id);
    });

    private static Model Wing(float width, float height) => Model.Shared("Window wing", (width, height), kit =>
    {
        kit.Paint(Palette.White);
        foreach (float x in new[] { .22f, width / 2, width - .22f }) kit.At(x, height / 2, .1f).Box(.18f, height - .3f, .16f, .07f, 2);
        foreach (float y in new[] { .22f, height / 2, height - .22f }) kit.At(width / 2, y, .1f).Box(width - .3f, .18f, .16f, .07f, 2);
        kit.Paint(Palette.Sunflower).At(width - .3f, height / 2, -.04f).Ball(.1f, 3);
    });
}
