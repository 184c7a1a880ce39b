using Silk.NET.OpenGL;

namespace Diorama;

// Toys throw their shadows into a map; whoever is lit looks there. How soft their edges are says SoftShadow.glsl.
internal sealed partial class Painter
{
    /// <summary>How far away toys are from the light.</summary>
    public void DrawShadows(in Matrix4x4 fromLight, CastList cast)
    {
        // What was drawn before may have left the depth locked: then nothing would throw a shadow.
        gpu.Mix(Blending.None);
        foreach (var batch in cast.Batches)
        {
            if (!batch.CastsShadow || batch.Material.Blending != Blending.None || batch.First < 0 || rehearsal.Skips(batch.IsShadowKnown)) continue;
            batch.IsShadowKnown = true;
            OnlyDepth(fromLight, batch.Material).Set("first", batch.First).Set("parts", batch.Mesh.PartCount);
            Face(batch.IsMirrored);
            gpu.Draw(gpu.MeshOf(batch.Mesh), batch.Count, details: false);
        }
    }

    /// <summary>
    /// Finds out where the cast throws its shadows on the kept picture of the set, which has none but its own. They are soft, so a small plate
    /// will do.
    /// </summary>
    public void FindShadows(View view, in Lighting light, Underlay set, Fields where, Plate small, bool areSoft)
    {
        small.Bind();
        gl.ClearColor(1, 1, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (!Take(where)) return;
        LookFrom(view, light);
        Matrix4x4 toShares = Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f), toSet = set.ToPicture * toShares;
        Matrix4x4.Invert(toSet, out var toWorld);
        var ground = Plane.Transform(new(Vector3.UnitY, -view.Scene.Origin.Y), toSet).Normal;
        var shader = gpu.Shader("PatchVertex", "CastShadow", areSoft ? "#define SOFT\n" : "").Use().Set("depth", secondUnit, set.Plate.Depth)
            .Set("toLight", toWorld * light.ToMap * toShares).Set("origin", set.Origin).Set("along", set.Along)
            .Set("unit", StudOnMap(light.ToMap)).Set("texel", 1f / light.Shadows.Width)
            .Set("fall", MathF.Abs(ground.Z / ground.Y) * small.Height / set.Along.W)
            .Set("shadows", shadowUnit, light.Shadows.Depth).Set("setShadows", setShadowUnit, light.SetShadows.Depth).Set("onGround", view.Mood.ShadowOnGround)
            .Set("onWalls", view.Mood.ShadowOnWalls);
        DrawPatches(shader);
    }

    /// <summary>A stud's share of the shadow map, across and in depth.</summary>
    private static Vector2 StudOnMap(Matrix4x4 light) =>
        new Vector2(new Vector3(light.M11, light.M21, light.M31).Length(), new Vector3(light.M13, light.M23, light.M33).Length()) / 2;
}
