/*
 * Each stroke draws once into a tiny plate through the painter or the panes, and its outcome is
 * thrown away. The four sequences are lazy: a stroke runs only when the caller asks for the next
 * element, so the caller can stop or wait between two of them; the value is always true and means
 * nothing. Strokes share the plates and the state of the graphics card, and many rely on what an
 * earlier one in the same sequence has bound, so a sequence must be walked in its order and its
 * bindings left alone in between.
 */
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Tiny pictures in all usual ways, one stroke after the other. Nobody looks at them: it only counts that they were drawn.</summary>
internal sealed class Exercises : IDisposable
{
    /// <summary>Of pictures and of the plates that are drawn on, which are never powers of two; drivers tell these from all others.</summary>
    private const int even = 64, odd = 60;

    /// <summary>Has neither place nor colour.</summary>
    private sealed class Nobody : IRecorded
    {
        /// <summary>
        /// A new array holds only zeros, so the entry has COMMON vectors but nothing filled in.
        /// </summary>
        public void WriteDown(ThingBuffer things) => things.Add([.. new Vector4[ThingBuffer.COMMON]]);
    }

    private readonly Gpu gpu;
    private readonly GL gl;
    private readonly Painter painter;
    private readonly GpuPanes panes;
    /// <summary>
    /// Strokes go from one to the next: raw takes the samples of the kept level and is copied to
    /// kept, while small is painted first and then read by strokes into stage.
    /// </summary>
    private readonly Plate window, stage, raw, kept, small, shadow;
    private readonly Fields all = new();

    public Exercises(Gpu gpu)
    {
        (this.gpu, gl, painter, panes) = (gpu, gpu.Gl, new(gpu, new(gpu)), new(gpu));
        window = Plate.Window(gl, odd, odd);
        stage = new(gl, odd, odd);
        raw = new(gl, odd, odd, DrawingLevel.Kept.Samples);
        kept = new(gl, odd, odd);
        small = new(gl, odd, odd, depth: false);
        shadow = new(gl, even, even, colour: false, compare: true);
        all.Add(Vector2.Zero, Vector2.One);
    }

    private Underlay Below => new(kept, Matrix4x4.Identity);

    /// <summary>
    /// The one plate serves as both shadow maps. Nothing here draws into it, as only the number of
    /// reads matters, which differs between the callers.
    /// </summary>
    private Lighting LightOf(View view, int reads) => new(view.KeyLight.ToMap, shadow, shadow, reads, IsAtCorners: true);

    /// <summary>The interface, and the flat things that stand in the world.</summary>
    public IEnumerable<bool> Panes()
    {
        // Five pictures, in the world or not, plain or not, shrunk or not, make 5 * 2 * 2 * 2 = 40
        // strokes; the plates below add 4.
        var pictures = new Picture?[] { null, Flat(odd, odd), Flat(even, even), Flat(even, odd), Flat(odd, even) };
        foreach (bool isInWorld in new[] { false, true })
            foreach (var picture in pictures)
                foreach (bool isPlain in new[] { true, false })
                    foreach (bool isShrunk in new[] { false, true })
                    {
                        AimAtPane(isInWorld);
                        panes.Draw(Matrix4x4.Identity, picture, 0, 1, isShrunk: isShrunk, isPlain: isPlain);
                        yield return true;
                    }
        // Null has no size to copy, so it is skipped. Each plate lives until the caller asks for
        // the next stroke, and it is made before the aim so that stage is bound last.
        foreach (var picture in pictures.Skip(1))
        {
            using var plate = new Plate(gl, picture!.Width, picture.Height, depth: false);
            AimAtPane(isInWorld: true);
            panes.Draw(Matrix4x4.Identity, plate.Colour, 0, 1);
            yield return true;
        }
    }

    private static Picture Flat(int width, int height) => new(width, height) { IsFlat = true };

    private void AimAtPane(bool isInWorld)
    {
        (isInWorld ? stage : window).Bind();
        if (isInWorld) gl.Enable(EnableCap.DepthTest);
        else gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.Cover);
        gpu.HidesBacks = false;
        // Four equal corners are enough for the one pane that is drawn, and they are sent only
        // while the count is below zero.
        if (panes.Changes < 0) panes.Send(new PaneVertex[4]);
    }

    /// <summary>The materials that the game has for flat things, but for those that are known.</summary>
    public IEnumerable<bool> Covers(HashSet<string> known)
    {
        // Add is both test and note: a name passes only if it was not in the caller's set. As this
        // is lazy, names not yet reached when the caller stops stay unknown and come up next time.
        foreach (string name in ShaderText.Covers().Where(known.Add))
        {
            var material = new Material(name);
            var text = gpu.TextOf(material)!;
            foreach (int side in new[] { even, odd })
            {
                Picture shown = Flat(side, side), other = new(even, even);
                small.Bind();
                gl.Disable(EnableCap.DepthTest);
                gpu.Mix(Blending.None);
                // Materials that use time are not tried on a plate. The stroke is counted even
                // when nothing was drawn.
                if (!text.UsesTime && gpu.CoverShader(material, "ScreenVertex") is { } onPlate)
                    painter.Cover(onPlate, material, material.Values, picture => picture == "_MainTex" ? shown : other, aspect: 1);
                yield return true;
                AimAtPane(isInWorld: true);
                if (gpu.CoverShader(material, "PaneVertex") is not { } inWorld) continue;
                // Only _MainTex changes its size, 64 and then 60; other pictures stay at 64.
                painter.Take(inWorld, material, material.Values, picture => picture == "_MainTex" ? shown : other, aspect: 1);
                panes.Draw(0, 1);
                yield return true;
            }
        }
    }

    /// <summary>What lies over whole pictures, now and then or always.</summary>
    public IEnumerable<bool> Passes(View view)
    {
        gl.Enable(EnableCap.DepthTest);
        // AimAtPane turns this off, so it is set again here.
        gpu.HidesBacks = true;
        foreach (bool areSoft in new[] { false, true })
        {
            painter.FindShadows(view, LightOf(view, reads: 1), Below, all, small, areSoft);
            yield return true;
        }
        stage.BindFlat();
        painter.Lay(small, all, Blending.Multiply);
        yield return true;
        painter.Smooth(kept, all);
        yield return true;
        stage.BindFlat();
        painter.Lay(Below);
        yield return true;
        // OpenGL does not define reading a plate while drawing into it, so small is the target
        // here and is read only once stage is bound again.
        small.Bind();
        painter.Darken(Colour.Black, [Vector4.One], aspect: 1);
        yield return true;
        stage.BindFlat();
        painter.Cover(small);
        yield return true;
        painter.Dissolve(kept, left: .5f);
        yield return true;
        painter.Dissolve(Below, left: .5f);
        yield return true;
        // Both eyes are the same, so nothing shifts between the two views.
        painter.Dissolve(kept, Parallax.Of(view.Eye, view.Eye, view.Aspect, Vector2.One), view, distance: 1, small, left: .5f);
        yield return true;
        window.Bind();
        painter.Smooth(stage, all);
        yield return true;
        painter.Smooth(stage, all, isClear: true);
        yield return true;
        painter.Lay(stage, all, Blending.Cover);
        yield return true;
    }

    /// <summary>The kept picture of a set in this light, then the toys in front of it and those that rest in it.</summary>
    public IEnumerable<bool> Light(View view)
    {
        // The strokes below need a thing to draw, so this goes first.
        gpu.Things.Send(new Nobody());
        gl.Enable(EnableCap.DepthTest);
        raw.Bind();
        painter.FillWithSky(view);
        yield return true;
        // TryPlastic is a sequence too; its strokes are handed on singly so that the caller can
        // still pause between them.
        foreach (bool _ in painter.TryPlastic(view, LightOf(view, DrawingLevel.Kept.ShadowReads), mostPrints: 0, withClear: false)) yield return true;
        foreach (var what in new[] { ClearBufferMask.ColorBufferBit, ClearBufferMask.DepthBufferBit })
        {
            raw.CopyTo(kept, what);
            yield return true;
        }
        stage.Bind();
        foreach (bool _ in painter.TryPlastic(view, LightOf(view, DrawingLevel.Now.ShadowReads), mostPrints: 2, withClear: true)) yield return true;
        foreach (bool _ in painter.TryPlastic(view, LightOf(view, RestingPicture.SHADOW_READS), mostPrints: 2, withClear: false)) yield return true;
        painter.DrawContact(view, view.Focus, radius: 1);
        yield return true;
        painter.DrawHalos(view);
        yield return true;
        small.Bind();
        painter.Blur(view, kept.Colour, kept.Depth, Vector2.One);
        yield return true;
        stage.Bind();
        painter.Develop(view, kept, small.Colour);
        yield return true;
        // Without water there is nothing to mirror, and the last two strokes fall away.
        if (view.Mood.Water == null) yield break;
        foreach (bool onlyWhatStands in new[] { false, true })
        {
            painter.Mirror(view, Below, Vector4.One, standing: 0, onlyWhatStands);
            yield return true;
        }
    }

    public void Dispose()
    {
        foreach (var plate in new[] { stage, raw, kept, small, shadow }) plate.Dispose();
        panes.Dispose();
    }
}
