/*
 * Turns a view's mood into quads for the sky, the ground, the lamps and the water, with shaders
 * doing the shaping. Sky and halos switch the depth test off and always on again at their end,
 * whatever it was before; contacts and mirrors leave it as they find it. Blending stays as each
 * method last set it, so whoever draws next has to choose its own. Lamps are placed relative to
 * their scene, whose origin is added before a shader gets them.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

// What light, shade and water do around the toys: the sky, dark spots on the ground, glowing lamps, mirrors.
internal sealed partial class Painter
{
    /// <summary>
    /// Shared with the patches of the other passes, which store a middle and a half size here. Each
    /// user clears it first, so its content holds only until the next one fills it.
    /// </summary>
    private readonly List<Vector4> spots = [];
    /// <summary>
    /// Runs parallel to the spots: both need the same count and order when they are drawn.
    /// </summary>
    private readonly List<float> radii = [];

    /// <summary>
    /// The material's own shader comes first, then the mood's painting, then a gradient. Without
    /// the depth test OpenGL writes no depth either, so the sky cannot hide what is drawn later.
    /// </summary>
    public void FillWithSky(View view, Material? sky = null)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        string turned = view.IsUpsideDown ? "#define UPSIDE_DOWN\n" : "";
        if (sky != null && gpu.CoverShader(sky, "ScreenVertex", turned) is { } own) Cover(own, sky, sky.Values, null, view.Aspect);
        else if (view.Mood.Backdrop is { } painting)
        {
            // As high as the picture, and cut off evenly at its sides.
            float width = Math.Min(1, view.Aspect * painting.Height / painting.Width) / view.Share.X, height = 1 / view.Share.Y;
            // A painting twice as wide as high, in a whole view of 16:9, gives a width of .89 and
            // starts at .055, which cuts both sides alike.
            gpu.Shader("ScreenVertex", "Copy", turned).Use().Set("picture", mainUnit, gpu.TextureOf(painting))
                .Set("origin", new Vector2((1 - width) / 2 - view.Slide / 2 * width, .5f + height / 2)).Set("along", new Vector4(width, 0, 0, -height));
            gpu.DrawQuads();
        }
        else
        {
            Span<Vector4> colours = stackalloc Vector4[5];
            // Colours after the fifth are dropped. Three colours give 2 here and four quads below.
            int last = Math.Min(colours.Length, view.Mood.Sky.Count) - 1;
            for (int i = 0; i <= last; i++) colours[i] = view.Mood.Sky[i];
            // The sky ends where the ground of the far distance begins.
            float horizon = .5f - view.Ahead.Y / MathF.Max(.2f,
                new Vector2(view.Ahead.X, view.Ahead.Z).Length()) / MathF.Tan(view.Eye.FieldOfView * Motion.DegreesToRadians / 2) / 2;
            // A level look puts the horizon at .5 and the span at 1 and .38; looking down raises
            // it.
            gpu.Shader("GradientVertex", "Gradient", turned).Use().Set("colours", colours).Set("last", last)
                .Set("span", new Vector2(Math.Max(1, horizon + .1f), horizon - .12f));
            gpu.DrawQuads(last + 2);
        }
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Soft dark spots under what stands or hovers, and the shadows that it throws away from lamps.</summary>
    public void DrawContacts(View view, List<MeshRenderer> standing)
    {
        spots.Clear();
        radii.Clear();
        foreach (var renderer in standing)
        {
            var place = renderer.Transform.Position;
            // Full on the ground or below it, .7 at half a unit above, gone from about 1.67. After
            // sixteen spots the rest of the list gets none.
            float ground = view.GroundAt(place), strength = 1 - .6f * MathF.Max(0, place.Y - ground + renderer.Lift);
            if (strength <= 0 || spots.Count == 16) continue;
            spots.Add(new(place.X, ground, place.Z, strength));
            radii.Add(renderer.ContactShade);
        }
        if (spots.Count > 0) DrawSpots(view);
    }

    /// <summary>One of them.</summary>
    public void DrawContact(View view, Vector3 place, float radius)
    {
        spots.Clear();
        radii.Clear();
        spots.Add(new(place, 1));
        radii.Add(radius);
        DrawSpots(view);
    }

    private void DrawSpots(View view)
    {
        var all = CollectionsMarshal.AsSpan(spots);
        gpu.Mix(Blending.Multiply);
        gpu.Shader("GroundVertex", "Contact").Use().Set("view", view.ToPicture).Set("slope", view.Mood.Slope).Set("spots", all)
            .Set("radii", CollectionsMarshal.AsSpan(radii));
        gpu.DrawQuads(all.Length);
        // Every lamp draws all spots once more, multiplied onto what is already there.
        foreach (var lamp in view.Mood.Lamps)
        {
            gpu.Shader("LampShadowVertex", "LampShadow").Use().Set("view", view.ToPicture).Set("spots", all)
                .Set("lamp", new Vector4(lamp.Place + view.Scene.Origin, lamp.Reach))
                .Set("colour", lamp.Colour).Set("others", view.Mood.GroundLight);
            gpu.DrawQuads(all.Length);
        }
    }

    public void DrawHalos(View view)
    {
        if (view.Mood.Lamps.Count == 0) return;
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.Add);
        // Taken from the eye's rotation, so that halos face whoever looks.
        Vector3 right = Vector3.Transform(Vector3.UnitX, view.Eye.Rotation), up = Vector3.Transform(Vector3.UnitY, view.Eye.Rotation);
        foreach (var lamp in view.Mood.Lamps)
        {
            if (lamp.Halo <= 0) continue;
            gpu.Shader("HaloVertex", "Halo").Use().Set("view", view.ToPicture).Set("right", right).Set("up", up)
                .Set("lamp", new Vector4(lamp.Place + view.Scene.Origin, lamp.Halo)).Set("colour", lamp.At(Time.Now) * .14f * view.Mood.Glow);
            gpu.DrawQuads();
        }
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Mirrors a picture in a stretch of water, as if it all stood upright at one depth.</summary>
    public void Mirror(View view, Underlay picture, Vector4 area, float standing, bool onlyWhatStands)
    {
        gpu.Mix(Blending.Cover);
        // Replaces the factors that were just set, so that the shader's colour is weighted by its
        // alpha here.
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        // The mood must have water. The sides keep to the view's part of a sliding picture: a
        // slide of -1 leaves 0 to .5.
        gpu.Shader("MirrorVertex", "Mirror", onlyWhatStands ? "#define MASKED\n" : "").Use().Set("view", view.ToPicture).Set("eye", view.Eye.Position)
            .Set("level", view.Mood.Water!.Level + view.Scene.Origin.Y).Set("time", Time.Now).Set("area", area).Set("standing", standing)
            .Set("sides", new Vector2(MathF.Max(0, view.Slide / 2), MathF.Min(1, 1 + view.Slide / 2)))
            .Set("origin", picture.Origin).Set("along", picture.Along)
            .Set("depth", secondUnit, picture.Plate.Depth).Set("picture", mainUnit, picture.Plate.Colour);
        // Among waves nobody sees single pixels.
        picture.Plate.MixesPixels = false;
        gpu.DrawQuads();
        picture.Plate.MixesPixels = true;
    }
}
