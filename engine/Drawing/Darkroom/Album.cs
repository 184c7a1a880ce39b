namespace Diorama;

/// <summary>A kept picture: from where and in which light it shows a set.</summary>
/// <param name="Gone">How many things had left the set by then.</param>
/// <param name="IsSketch">Drawn in a moment, until the proper one is finished.</param>
internal sealed record Print(Plate Plate, Viewpoint Eye, Mood Light, int Gone, bool IsSketch = false)
{
    public bool IsFrom(Viewpoint eye) => Gaze.IsSame(eye, Eye);
}

/// <summary>
/// The kept pictures of one scene. On top lies the one that counts now; below it the same in the other lights that the scene knows, and those from
/// where the eye has rested before: whoever lights a candle there or comes back waits for nothing.
/// </summary>
internal sealed class Album(Scene scene, StillSet set) : IDisposable
{
    /// <summary>So many pictures from other places are kept.</summary>
    private const int mostElsewhere = 2;

    private readonly List<Print> others = [];
    private Mood? firstLight;

    public Print? Top { get; private set; }

    /// <summary>The sketch that the one on top has replaced, while it fades away.</summary>
    public Print? Faded { get; private set; }
    public float FadesSince { get; private set; }

    /// <summary>The first of the lights that the scene is known to have and that there is no picture in.</summary>
    public Mood? MissingLight
    {
        get
        {
            if (Top is not { } top || scene.LaterMoods.Count == 0) return null;
            foreach (var light in scene.LaterMoods)
                if (IsMissing(light)) return light;
            return IsMissing(firstLight!) ? firstLight : null;

            bool IsMissing(Mood light) => top.Light != light && Find(top.Eye, light) == null;
        }
    }

    /// <summary>Puts the picture on top that was taken from there in the present light. Where there is none, at least the light is to be right.</summary>
    public void TurnTo(Viewpoint eye)
    {
        if (Top == null || Top.Light == scene.Mood && Top.IsFrom(eye)) return;
        var found = Find(eye, scene.Mood) ?? (Top.Light != scene.Mood ? Find(Top.Eye, scene.Mood) : null);
        if (found == null) return;
        others.Remove(found);
        PutOnTop(found);
    }

    private Print? Find(Viewpoint eye, Mood light)
    {
        // Counted, since it is asked for every picture and must leave no garbage behind.
        for (int i = 0; i < others.Count; i++)
            if (others[i].Light == light && others[i].IsFrom(eye)) return others[i];
        return null;
    }

    /// <summary>What was on top until the light changed.</summary>
    public Print? LastIn(Mood light) => others.FindLast(print => print.Light == light);

    /// <summary>What was on top may soon be wanted again; what is no longer useful is thrown away.</summary>
    public void PutOnTop(Print print)
    {
        var last = Top;
        if (Top is { IsSketch: true } sketch && !print.IsSketch && sketch.Light == print.Light && sketch.IsFrom(print.Eye)) Fade(sketch);
        else if (Top != null) others.Add(Top);
        Top = print;
        firstLight ??= print.Light;
        // What was seen last is the most likely to be wanted again.
        int elsewhere = 0;
        for (int i = others.Count - 1; i >= 0; i--)
        {
            var other = others[i];
            bool isInThisLight = other.Light == print.Light;
            bool isUseful = !other.IsSketch && other.Gone == set.Gone.Count && (other.Plate.Width, other.Plate.Height) == (print.Plate.Width, print.Plate.Height)
                && (other.IsFrom(print.Eye) ? !isInThisLight && (other.Light == firstLight || scene.LaterMoods.Contains(other.Light))
                    : isInThisLight && ++elsewhere <= mostElsewhere);
            // The old light has yet to fade.
            if (isUseful || other == last && !isInThisLight) continue;
            other.Plate.Dispose();
            others.RemoveAt(i);
        }
    }

    /// <summary>Until now this was seen; null when nothing is left of it.</summary>
    public void Fade(Print? sketch)
    {
        Faded?.Plate.Dispose();
        (Faded, FadesSince) = (sketch, Time.Now);
    }

    /// <summary>One that may be wanted later.</summary>
    public void PutBelow(Print print) => others.Add(print);

    /// <summary>Only the one on top can still be mended.</summary>
    public void ForgetOthers()
    {
        foreach (var print in others) print.Plate.Dispose();
        others.Clear();
        Fade(null);
    }

    public void Dispose()
    {
        ForgetOthers();
        Top?.Plate.Dispose();
    }
}
