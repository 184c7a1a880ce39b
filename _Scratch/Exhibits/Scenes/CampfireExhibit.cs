/*
 * Builds a campsite at dusk around one anchor, the fire. The mood's light, the bare patch of
 * ground, the ring of stones, the logs and the three effects are all offset from that point, so
 * they move with it. The seats, tent, trees and figures have fixed coordinates and do not follow.
 * Build places the scenery first, then the effects, and last the figures with the things they
 * hold.
 */
namespace Mabbo.Scratch;

/// <summary>An evening by the fire.</summary>
public sealed class CampfireExhibit : Exhibit
{
    private static readonly Vector3 fire = new(0, 0, -1.6f);

    private static readonly Model clearing = new("Clearing", kit => kit
        .Paint(0x6AA574, .2f).Lawn(40, 26, (x, z) => z < 9 && x * x / 42 + (z + 2.6f) * (z + 2.6f) / 20 > 1)
        .Patch(fire.X, fire.Z, 5.4f, 4, 0xD9A876).Hills(0x4E9C55, 0x3F8D5C));

    public override Mood Mood => Moods.Campfire(fire + new Vector3(0, 1.5f, -.1f));

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.55f, 0));
        set.Place(clearing);
        for (int i = 0; i < 10; i++)
        {
            Vector2 a = Outline.Angle(i * MathF.Tau / 10);
            // Ten stones, 36 degrees apart, form an oval that is wider than deep. Sizes alternate
            // between .5 and .6, and steps of 77 degrees keep neighbours from looking alike.
            set.Place(Stones.Rock(.5f + .1f * (i % 2)), new(fire.X + a.X * 1.45f, .05f, fire.Z + a.Y * 1.15f), yaw: i * 77);
        }
        for (int i = 0; i < 4; i++) set.Place(Stones.Log(1.5f, .17f), fire + new Vector3(0, .05f, 0), yaw: i * 90 + 29);
        set.Place(Stones.Log(), new(-2.3f, 0, 1.7f), yaw: -20);
        set.Place(Stones.Log(), new(2.5f, 0, 1.7f), yaw: 20);
        set.Place(Stones.Log(2.6f), new(5.3f, 0, .3f), yaw: 44);
        set.Place(Buildings.Tent(), new(-7.3f, 0, 3.4f), yaw: 146, scale: 1.1f);
        set.Place(Plants.Fir(), new(8.6f, 0, 4.2f), scale: 1.25f);
        set.Place(Plants.Fir(Palette.Leaf), new(6.3f, 0, 6.4f));
        set.Place(Plants.Fir(), new(-2.6f, 0, 8), scale: .9f);
        set.Place(Plants.Fir(Palette.Leaf), new(.4f, 0, 9.5f), scale: 1.1f);
        set.Place(Plants.Bush(Palette.Fern, Palette.Lavender), new(8.4f, 0, -.6f), yaw: 180, scale: .9f);
        set.Place(NightSky.Moon, new(6.4f, 6.9f, 6.6f), yaw: 180);
        foreach (var (x, y, size) in new[] { (-1.9f, 7.3f, .24f), (-10.0f, 6.2f, .28f), (2.6f, 6.9f, .2f), (9.4f, 7.0f, .26f), (-4.3f, 5.3f, .18f),
            (4.1f, 5.8f, .17f) })
            set.Place(NightSky.Star(), new(x, y, 6.6f), yaw: 180, scale: size);
        set.Place(Toys.RainCloud, new(-5.6f, 6.05f, 3), yaw: 180);
        set.Place(Toys.Stick, new(7.0f, .5f, -1.4f), yaw: 160);

        // Fire, sparks and smoke sit above one another at .25, 1.2 and 2.7 over the anchor.
        set.Place(SceneEffects.Fire, fire + new Vector3(0, .25f, 0), yaw: 180);
        set.Place(SceneEffects.Smoke(), fire + new Vector3(.1f, 2.7f, .3f));
        set.Place(SceneEffects.Sparks, fire + new Vector3(0, 1.2f, 0));
        // Height of a sitter on a log. Each sitter's x and z stay close to those of a log above,
        // so move the two together.
        const float seat = .8f;
        var mummy = set.Extra(Hobbins.Mummy, new(2.5f, seat, 1.5f), 202, "", "IsSitting", "IsPlayingGuitar");
        set.Give(mummy, "Both hands hold", Toys.Guitar, turn: new(0, 0, -14), scale: 1.25f);
        set.Extra(Hobbins.Daddy, new(5.2f, seat, .2f), 222, "Sitting-Laughing", "IsSitting");
        set.Extra(Hobbins.Tobble, new(-2.3f, seat, 1.5f), 158, "Sitting-Cheering", "IsSitting");
        // She stands on the ground, so she has y 0 and no sitting flag.
        var zindle = set.Extra(Hobbins.Zindle, new(-3.9f, 0, -.9f), 150, "Cheering");
        set.Give(zindle, "Right hand holds", Toys.Stick, turn: new(70, 0, 0));
    }
}
