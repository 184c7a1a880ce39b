namespace Mabbo.Scratch;

/// <summary>Hold the can over the earth until flowers grow; they wither when nobody looks after them.</summary>
public sealed class FlowerPatchExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        var can = set.Place(WateringCan.Template, new(-1.2f, .5f, -4.6f), yaw: 90);
        FlowerPatch[] patches =
        [
            set.Place(FlowerPatch.Of(Palette.Pink), new(-4.6f, 0, 0), yaw: 180),
            set.Place(FlowerPatch.Of(Palette.White), new(0, 0, 0), yaw: 180),
            set.Place(FlowerPatch.Of(Palette.Lavender), new(4.6f, 0, 0), yaw: 180),
        ];
        can.pouringWaterTargets = [.. patches.SelectMany(patch => patch.pouringWaterTargets)];
    }
}
