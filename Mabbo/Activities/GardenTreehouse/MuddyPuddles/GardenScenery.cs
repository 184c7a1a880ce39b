using Mabbo.Audio;

namespace Mabbo.GardenTreehouse;

/// <summary>What answers to a finger in the garden without being part of the play.</summary>
public static class GardenScenery
{
    private const float windowOpen = -118;

    private static readonly Template<RezivEzuviTappableWindowOrDoor> Window = new("Window", (window, parts) =>
    {
        window.swingingTransform = parts.Add(Buildings.HouseSash());
        window.OpenRotation = new(0, windowOpen, 0);
        (window.openSFX, window.closeSFX) = (Sound("sfx_emb_brick_window_open"), Sound("sfx_emb_brick_window_close"));
        window.attachPoint = parts.Add<AttachPoint>("Behind the window", Buildings.BehindHouseWindow - Buildings.HouseHinges + new Vector3(0, .34f, 0));
        window.attachPoint.attachedItem = parts.Add(Hobbins.Mimbi.As<MabboTottle>((baby, _) => baby.Get<MeshRenderer>()!.ContactShade = 0), under: window.attachPoint);

        AudioPlayer Sound(string id)
        {
            var player = parts.With<AudioPlayer>();
            player.oneshotSFX = id;
            return player;
        }
    });

    /// <summary>The brick house. Its lights are on, and behind its window sits the smallest of the family.</summary>
    public static readonly Template<MuddyPuddleTappableHouse> House = new("House", (house, parts) =>
    {
        parts.Add(Buildings.House(hasSash: false));
        house.houseSprites = [Buildings.HousePanes(lit: true, hasSash: false), Buildings.HousePanes(lit: false, hasSash: false)];
        house.houseRenderer = parts.Add(house.houseSprites[0]).Get<MeshRenderer>()!;
        parts.With<BoxCollider>(box => (box.Center, box.Size) = (new(0, 2.8f, 0), new(8, 5.6f, 5)));
        parts.Add(Window, Buildings.HouseHinges);
        parts.Still();
    });

    public static readonly Template<DriftingCloud> Cloud = new("Cloud", (_, parts) => parts.With<MeshRenderer>().Mesh = Toys.Cloud().Mesh);

    /// <summary>Squashes and loses leaves.</summary>
    public static Template<TappableBush> Rustling(Model model) => new(model.Name, (bush, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        bush.leafsParticleSystem = parts.Add(GardenEffects.Leaves, new(0, 1.2f, .4f));
    });

    /// <summary>Whatever sways on a stem.</summary>
    public static Template<TappableTree> Swaying(Model model, float lean) => new(model.Name, (tree, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        tree.flowerParticleSystem = parts.Add(GardenEffects.Petals, new(0, model.Mesh.Bounds.Most.Y * .75f, 0));
        tree.rotationMultiplier = lean;
    });
}
