/*
 * Checks how bricks with equal pictures share one material, how presets act on single values, and
 * how the two positions of a sky gradient are kept apart. Each test builds its objects in the
 * permanent scene while an empty TestGame runs, sets fields or properties, and reads the result
 * back from the renderer or the camera. PlasticMaterialManager is reached statically, so the test
 * that counts its entries also destroys its bricks.
 */
using System.Numerics;
using Diorama;
using Mabbo.Materials;
using static Mabbo.Materials.VantroPlasticMaterial;

namespace Mabbo.Tests;

public sealed class PlasticTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The callback goes to Add, so a test can set the plain fields as starting values and use the
    /// properties for later changes.
    /// </summary>
    private static VantroPlasticMaterial Brick(Action<VantroPlasticMaterial>? before = null)
    {
        var thing = Scene.Permanent.Create<MeshRenderer>("brick").Transform;
        return thing.Add(before);
    }

    [Fact]
    public void Bricks_with_the_same_pictures_share_a_material_and_keep_their_colours()
    {
        var print = new Picture(4, 4);
        VantroPlasticMaterial red = Brick(b => (b.decal, b.color) = (print, 0xff0000)), blue = Brick(b => (b.decal, b.color) = (print, 0x0000ff));
        var shared = PlasticMaterialManager.GetSharedMaterialData((print, null, null));
        Assert.Equal(2, shared.Count);
        Assert.Same(red.renderer!.Material, blue.renderer!.Material);
        Assert.Equal((0xff0000u, 0x0000ffu), (red.renderer.Colour.ToHex(), blue.renderer.Colour.ToHex()));

        // Blue leaves the shared entry, whose count falls from 2 to 1, and gets an entry without a
        // picture, which makes 2 in the manager.
        blue.Decal = null;
        Assert.Equal((1, 2), (shared.Count, PlasticMaterialManager.Count));
        Assert.Equal(0x0000ffu, blue.renderer.Colour.ToHex());
        red.Transform.Destroy();
        blue.Transform.Destroy();
        // The entries are counted only after a step has run, when both bricks are gone.
        game.Run(steps: 1);
        Assert.Equal(0, PlasticMaterialManager.Count);
    }

    [Fact]
    public void A_preset_changes_the_shine_and_leaves_the_rest()
    {
        var face = Brick(b => b.smoothness = .2f);
        // The .2 given beforehand is not what is read here; .7 is.
        Assert.Equal(.7f, face.Smoothness);
        face.Preset = MaterialPreset.TottleFace;
        face.Preset = MaterialPreset.SatinRubber;
        Assert.Equal((new Vector2(.25f), new Vector2(0, .75f)), (face.DecalTiling, face.DecalOffset));
        Assert.Equal((.1f, Colour.Clear), (face.renderer!.GetFloat("_Smoothness"), face.renderer.GetColour("_SpecularColor2")));
        // A value set under a preset is kept and shows once the preset is None.
        face.Smoothness = .4f;
        face.Preset = MaterialPreset.None;
        Assert.Equal(.4f, face.Smoothness);
    }

    [Fact]
    public void Nothing_is_written_that_is_there_already()
    {
        var brick = Brick(b => b.bumpAmount = 0);
        Assert.False(brick.renderer!.Values.Has("_BumpAmount"));
        int changes = brick.renderer.Values.Changes;
        // This is only .00005 away from .7, too little to count as a change.
        brick.Smoothness = .70005f;
        Assert.Equal(changes, brick.renderer.Values.Changes);
    }

    /// <summary>
    /// The position that is set stops .001 short of the other: 1.5 becomes 1.099 below 1.1, and -1
    /// becomes .901 above .9.
    /// </summary>
    [Theory]
    [InlineData(1.5f, null, 1.099f, 1.1f)]
    [InlineData(null, -1f, .9f, .901f)]
    public void The_two_colours_of_a_sky_never_cross(float? end, float? start, float expectedEnd, float expectedStart)
    {
        var sky = Scene.Permanent.Create<Camera>("eye").Transform.Add<GradientSkyboxMaterial>();
        if (end != null) sky.TopColorEndPosition = end.Value;
        if (start != null) sky.BottomColorStartPosition = start.Value;
        Assert.Equal(expectedEnd, sky.TopColorEndPosition, .00001f);
        Assert.Equal(expectedStart, sky.BottomColorStartPosition, .00001f);
        Assert.Same(sky.SkyMaterial, sky.Get<Camera>()!.Sky);
    }
}
