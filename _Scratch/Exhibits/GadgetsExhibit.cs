using Mabbo.Audio;
using Mabbo.Gadgets;

namespace Mabbo.Scratch;

/// <summary>Scenery that answers to a tap: a bush, a tree, curtains and a window with somebody behind it.</summary>
public sealed class GadgetsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Bush, new(-7, 0, 0), yaw: 180);
        set.Place(Tree, new(-3, 0, 2), yaw: 180);
        set.Place(Window, new(2, 1.8f, 1));
        set.Place(Curtains, new(7, 0, 1));
    }

    private static readonly Template<TappableBush> Bush = new("Bush", (bush, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = Plants.Bush().Mesh;
        bush.leafsParticleSystem = parts.Add<ParticleSystem>("Leaves", new(0, 1.2f, .5f));
        (bush.leafsParticleSystem.Mesh, bush.leafsParticleSystem.PlaysAtOnce, bush.leafsParticleSystem.Loops) = (Plants.Grass().Mesh, false, false);
        (bush.leafsParticleSystem.Duration, bush.leafsParticleSystem.RateOverTime, bush.leafsParticleSystem.Gravity) = (.3f, 40, 6);
    });

    private static readonly Template<TappableTree> Tree = new("Tree", (tree, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = Plants.Tree().Mesh;
        tree.rotationMultiplier = 3;
    });

    private static readonly Template<RezivEzuviTappableWindowOrDoor> Window = new("Window", (window, parts) =>
    {
        parts.Add(new Model("Window frame", kit => kit.Paint(Palette.White).At(0, .2f, .4f).Box(3, .3f, .5f, .1f, 2).At(0, -1.5f, .4f).Box(3, 1.6f, .5f, .1f, 2)
            .At(-1.3f, 0, .4f).Box(.4f, 2, .5f, .1f, 2).At(1.3f, 0, .4f).Box(.4f, 2, .5f, .1f, 2)), new(0, .7f, 0));
        window.swingingTransform = parts.Add(Buildings.HouseSash(), new(.85f, 0, 0), yaw: 180);
        window.OpenRotation = new(0, 62, 0);
        window.openSFX = window.closeSFX = parts.With<AudioPlayer>();
        window.openSFX.oneshotSFX = "sfx_emb_brick_window_open";
        window.attachPoint = parts.Add<AttachPoint>("Seat", new(0, -1.4f, 1.2f), yaw: 180);
        window.attachPoint.attachedItem = parts.Add(Hobbins.Mimbi.As<MabboTottle>(), under: window.attachPoint);
    });

    private static readonly Template<TappableCurtains> Curtains = new("Curtains", (curtains, parts) =>
    {
        parts.Add(new Model("Rod", kit => kit.Paint(Palette.Wood).At(0, 4.9f, 0).Box(5.6f, .16f, .16f, .075f, 2)));
        (curtains.curtainL_closed, curtains.curtainR_closed) = (Hang(-1, 0), Hang(1, 0));
        (curtains.curtainL_open, curtains.curtainR_open) = (Hang(-1, -1), Hang(1, 1));
        curtains.curtainL_open.Active = curtains.curtainR_open.Active = false;
        curtains.curtainOpenSFX = curtains.curtainsCloseSFX = parts.With<AudioPlayer>();

        // Each hangs at its outer edge, to which it is drawn.
        Transform Hang(int side, int tied)
        {
            var hook = parts.Spot(tied == 0 ? "Drawn" : "Gathered", new(side * 2.6f, 4.8f, 0));
            parts.Add(Rooms.Curtain(2.5f, 4.2f, Palette.Teal, Palette.White, tied), new(-side * 1.25f, 0, 0), under: hook);
            return hook;
        }
    });
}
