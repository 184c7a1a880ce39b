namespace Mabbo.CampingAdventure;

/// <summary>A clearing at dusk: the fire in the middle, logs to sit on around it, and the forest behind.</summary>
public sealed class CozyCampfireSet : SceneSet
{
    private const float seatHeight = .8f;
    private static readonly Vector3 fire = new(0, 0, -1.6f);

    private static readonly Model clearing = new("Clearing", kit => kit
        .Paint(0x6AA574, .2f).Lawn(52, 26, (x, z) => z < 9 && x * x / 46 + (z + 2.6f) * (z + 2.6f) / 22 > 1)
        .Patch(fire.X, fire.Z, 5.4f, 4, 0xD9A876).Hills(0x4E9C55, 0x3F8D5C));

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.55f, 0));
        set.Light(Moods.Campfire(fire + new Vector3(0, 1.5f, -.1f)));
        set.Title("CampingAdventure/CfF_header");
        set.Loops(ambience: SFX.cmp_ambience_camping_night_loop, music: Music.cmp_cozycampfire_loop);
        set.Place(clearing);

        var scene = set.Place<CozyCampfireSceneController>();
        foreach (var (figure, x, z, yaw) in new[] { (Hobbins.Zindle, -5.2f, .2f, 138f), (Hobbins.Tobble, -2.3f, 1.5f, 158), (Hobbins.Mummy, 2.5f, 1.5f, 202), (Hobbins.Daddy, 5.2f, .2f, 222) })
        {
            set.Place(Stones.Log(2.6f), new(x, 0, z + .2f), yaw: yaw - 180);
            var seat = set.Place<AttachPoint>($"{figure.Name}'s seat", new(x, seatHeight, z), yaw);
            seat.shouldTriggerSit = true;
            var member = set.Figure<MabboTottle>(figure, new(x, seatHeight, z), yaw);
            seat.attachedItem = member;
            member.AddAttachPoint(seat);
            scene.tottles.Add(member);
        }
        set.Place(SceneEffects.Fire, fire + new Vector3(0, .25f, 0), yaw: 180);
        set.Place(SceneEffects.Sparks, fire + new Vector3(0, 1.2f, 0));
        for (int i = 0; i < 10; i++)
        {
            var a = Outline.Angle(i * MathF.Tau / 10);
            set.Place(Stones.Rock(.5f + .1f * (i % 2)), new(fire.X + a.X * 1.45f, .05f, fire.Z + a.Y * 1.15f), yaw: i * 77);
        }
        set.Place(Buildings.Tent(), new(-8.2f, 0, 4.2f), yaw: 146, scale: 1.1f);
        set.Place(TappableTree.Of(Plants.Fir()), new(8.6f, 0, 4.2f), scale: 1.25f);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(6.3f, 0, 6.4f));
        set.Place(TappableTree.Of(Plants.Fir()), new(-2.6f, 0, 8), scale: .9f);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(.4f, 0, 9.5f), scale: 1.1f);
        set.Place(NightSky.Moon, new(6.4f, 6.9f, 6.6f), yaw: 180);
    }
}
