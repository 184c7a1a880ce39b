using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>What the darkroom keeps of one scene: pictures of its set, and the toys that rest in them.</summary>
internal sealed class KeptScene : IDisposable
{
    /// <summary>For so many pictures the eye has to rest before it gets a sketch, and before a proper picture is worth its while.</summary>
    private const int shortRest = 3, longRest = 20;

    private readonly Gpu gpu;
    private readonly Painter painter;
    private readonly Easel easel;
    private readonly StageSet set;
    private readonly Album album;
    private readonly Gaze gaze;
    private readonly RestingCast resting;

    /// <summary>A kept picture is softer in the distance than what is drawn in a moment: so long one turns into the other.</summary>
    private const float fadeSeconds = .4f;
    /// <summary>Studs: farther off the two no longer lie on each other.</summary>
    private const float fadeWay = 1.5f;

    private float leftAt = float.NegativeInfinity;

    /// <summary>The eye has travelled away: until it stands where the picture was made, one would see near things jump against far ones.</summary>
    private bool hasLeft;

    public KeptScene(Gpu gpu, Painter painter, Easel easel, Tray tray, StageSet set)
    {
        (this.gpu, this.painter, this.easel, this.set) = (gpu, painter, easel, set);
        (album, gaze) = (new(set.Scene, set.Still), new(gpu));
        resting = new(gpu, painter, easel, tray, set, album);
        Photographer = new(gpu, painter, easel, set, album, resting);
    }

    public Scene Scene => set.Scene;
    public Photographer Photographer { get; }
    public bool HasBegun => Photographer.IsBusy || album.Top != null;

    /// <summary>What is being photographed is not what is seen now: it can wait until the eye comes back, or rests elsewhere.</summary>
    public bool IsEyeAway { get; private set; }

    /// <summary>Somebody has come to rest with this picture.</summary>
    public bool HasGrown => resting.HasGrown;

    /// <inheritdoc cref="RestingCast.IsOutdated"/>
    public bool IsOutdated => resting.IsOutdated;

    /// <summary>Those who rest in the picture; null where nobody can, or while it still changes.</summary>
    public RestingCast? Resting => DrawingLevel.Now.Samples == 1 && album.Faded == null ? resting : null;

    /// <summary>Whether a kept picture can stand for the set, seen from here; if not, a new one is begun as soon as the eye rests.</summary>
    public bool Covers(View view)
    {
        gaze.Follow(view.Eye);
        album.TurnTo(view.Eye);
        if (gaze.HasRested(shortRest) && (album.Top == null || hasLeft && !album.Top.IsFrom(view.Eye))) album.PutOnTop(Sketch(view));
        var top = album.Top;
        bool isRight = top is { IsSketch: false } && top.Gone == set.Still.Gone.Count && top.Light == Scene.Mood && Film.Fits(top.Plate, easel.Canvas);
        bool isHere = top?.IsFrom(view.Eye) == true;
        IsEyeAway = top != null && Photographer.IsAwayFrom(view.Eye);
        if (IsEyeAway && gaze.HasRested(longRest))
        {
            Photographer.GiveUp();
            IsEyeAway = false;
        }
        // A shake comes back: only an eye that has come to rest elsewhere is worth another picture.
        if (top == null || isHere && !isRight || !isHere && gaze.HasRested(longRest)) Photographer.Ask(view, Scene.Mood);
        else if (isRight && isHere && !Photographer.IsBusy && album.MissingLight is { } light) Photographer.AskForLater(view, light);
        bool hadLeft = hasLeft;
        hasLeft = !isHere && (hasLeft || top == null || !Film.Reaches(view.Eye, top.Eye, Scene));
        if (hasLeft && !hadLeft) leftAt = Time.Now;
        if (hadLeft && !hasLeft && top is { IsSketch: false }) album.Fade(Sketch(view));
        return top != null && Film.Fits(top.Plate, easel.Canvas) && !hasLeft;
    }

    /// <summary>
    /// The light in which all is seen from there. Until the set has been drawn in a new one figures keep the old one, too: they change together.
    /// </summary>
    public Mood LightFrom(Viewpoint eye)
    {
        album.TurnTo(eye);
        return hasLeft || album.Top == null ? Scene.Mood : album.Top.Light;
    }

    /// <summary>Where the eye comes to rest the set is drawn once as it was drawn on the way, until the proper picture is finished.</summary>
    private Print Sketch(View seen)
    {
        var level = DrawingLevel.Now;
        var (width, height) = Film.SizeFor(easel.Canvas);
        var plate = new Plate(gpu.Gl, width, height);
        var view = Film.ViewFrom(seen.Eye, Scene.Mood, seen, easel.Canvas);
        var toMap = set.Shadow.Follow(view, level.ShadowSize).ToMap;
        gpu.Things.Send(set);
        plate.Bind();
        gpu.Mix(Blending.None);
        gpu.Gl.Clear(Plate.DEPTH_AND_STENCIL);
        painter.FillWithSky(view);
        set.Draw(view, new(toMap, set.Shadow.Map, set.Shadow.Map, level.ShadowReads, level.LightsCorners, IsSteady: true));
        return new(plate, seen.Eye, Scene.Mood, set.Still.Gone.Count, IsSketch: true);
    }

    /// <summary>How the picture lies under the present one.</summary>
    /// <param name="withResting">With those who rest in it.</param>
    public Underlay Under(View view, bool withResting) =>
        Film.Under(view, easel.Canvas, (withResting ? resting.Picture : null) ?? album.Top!.Plate, album.Top!.Eye);

    public void Lay(Underlay film, View view)
    {
        Film.Lay(film, album.Top!.Eye, view, easel.Canvas, painter);
        if (album.Faded is not { } sketch) return;
        if (LeftSince(album.FadesSince) is > 0 and var left) painter.Dissolve(Film.Under(view, easel.Canvas, sketch.Plate, sketch.Eye), left);
        else album.Fade(null);
    }

    public bool Remember(View before)
    {
        if (album.LastIn(before.Mood) is not { } print) return false;
        easel.Canvas.BindFlat();
        painter.Lay(Film.Under(before, easel.Canvas, print.Plate, print.Eye));
        return true;
    }

    /// <summary>Over a set that is drawn because the eye has just left the place of the picture.</summary>
    public void FadeOut(View view, in Lighting light, Fields shaded)
    {
        if (view.Slide != 0 || album.Top is not { IsSketch: false } top || top.Light != view.Mood || !Film.Fits(top.Plate, easel.Canvas)) return;
        float left = MathF.Min(LeftSince(leftAt), 1 - Vector3.Distance(view.Eye.Position, top.Eye.Position) / fadeWay);
        if (left <= 0) return;
        painter.FindShadows(view, light, Under(view, withResting: false), shaded, easel.Soft, areSoft: false);
        Film.Fade(top, view, easel.Canvas, painter, easel.Soft, left);
    }

    private static float LeftSince(float time) => 1 - (Time.Now - time) / fadeSeconds;

    /// <summary>Somebody has left the set: only the picture on top can still be mended.</summary>
    public void HandleSetChanged()
    {
        album.ForgetOthers();
        Photographer.GiveUpWhatIsForLater();
    }

    public void Dispose()
    {
        Photographer.Dispose();
        resting.Dispose();
        album.Dispose();
    }
}
