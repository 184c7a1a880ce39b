namespace Mabbo.Scratch;

/// <summary>A round wipe opens on a flower bed and closes again; a veil lies over everything for a moment.</summary>
public sealed class WipesExhibit : Exhibit
{
    private sealed class Curtain : Component
    {
        protected override void Start()
        {
            var wipe = Get<Overlay>()!;
            wipe.ValueTo("_Amount", 1, seconds: 1.2f, Ease.InOutSine).Loops(-1, Loop.ThereAndBack);
        }
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        for (int i = -4; i <= 4; i++) set.Place(Plants.Sunflower(), new(i * 1.8f, 0, i % 2), yaw: 180);
        var wipe = set.Place<Overlay>();
        wipe.Material = Material.Wipe;
        wipe.Set("_Color", new Colour(.1f, .7f, .65f));
        wipe.Transform.Add<Curtain>();
        var veil = set.Place<Overlay>();
        veil.Colour = new(1, .8f, .3f, .15f);
    }
}
