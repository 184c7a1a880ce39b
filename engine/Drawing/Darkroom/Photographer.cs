using System.Diagnostics;

namespace Diorama;

/// <summary>Makes the kept pictures of one scene, a little at a time. What is seen now comes before what may be wanted later.</summary>
internal sealed class Photographer(Gpu gpu, Painter painter, Easel easel, StageSet set, Album album, RestingCast resting) : IDisposable
{
    private sealed record Order(View Seen, Mood Light, bool IsForLater);

    private Order? order;
    private IEnumerator<bool>? steps;

    public bool IsBusy => order != null;

    /// <summary>His picture is not only wanted, but begun.</summary>
    public bool IsAtWork { get; private set; }

    /// <summary>Another light falls, and until he has made something of it all that is seen keeps the old one.</summary>
    public bool IsAwaited => order is { IsForLater: false } && album.Top is { } top && top.Light != order.Light;

    /// <summary>He makes a picture that is not taken from there.</summary>
    public bool IsAwayFrom(Viewpoint eye) => order != null && !Gaze.IsSame(eye, order.Seen.Eye);

    /// <summary>Asks for a picture of what is seen now. One that is made in another light gives way to it.</summary>
    public void Ask(View seen, Mood light)
    {
        if (order != null && order.Light != light) GiveUp();
        if (order == null) Begin(new(seen.Copy(), light, IsForLater: false));
        else if (order.IsForLater) order = order with { IsForLater = false };
    }

    /// <summary>Asks for a picture in another light, if he has nothing else to do.</summary>
    public void AskForLater(View seen, Mood light)
    {
        if (order == null) Begin(new(seen.Copy(), light, IsForLater: true));
    }

    private void Begin(Order next)
    {
        order = next;
        steps = Make(next).GetEnumerator();
    }

    /// <summary>Works for so long; true when there is nothing left to do.</summary>
    public bool Work(double milliseconds)
    {
        var clock = Stopwatch.StartNew();
        while (steps != null && clock.Elapsed.TotalMilliseconds < milliseconds)
        {
            IsAtWork = true;
            bool isOver = !steps.MoveNext();
            gpu.Gl.Finish();
            if (isOver) GiveUp();
        }
        return steps == null;
    }

    private IEnumerable<bool> Make(Order wanted)
    {
        // Somebody waits for this light: at first he gets a sketch of it.
        if (IsAwaited)
        {
            using var sketch = new Exposure(gpu, painter, set, wanted.Seen, wanted.Light, easel.Canvas, isSketch: true);
            foreach (bool _ in sketch.Make(album, Keep)) yield return false;
            yield return false;
        }
        using var exposure = new Exposure(gpu, painter, set, wanted.Seen, wanted.Light, easel.Canvas);
        foreach (bool _ in exposure.Make(album, Keep)) yield return false;
        // Whoever comes here next needs the set's shadows at once, and soon room for those who rest.
        yield return false;
        var level = DrawingLevel.Now;
        foreach (bool _ in set.Shadow.Prepare(exposure.View, level.ShadowSize)) yield return false;
        if (level.Samples > 1) yield break;
        foreach (bool _ in resting.TakeRoom()) yield return false;
    }

    private void Keep(Print print)
    {
        if (order!.IsForLater) album.PutBelow(print);
        else album.PutOnTop(print);
    }

    /// <summary>In a set that has changed nothing is made for later.</summary>
    public void GiveUpWhatIsForLater()
    {
        if (order is { IsForLater: true }) GiveUp();
    }

    public void GiveUp()
    {
        steps?.Dispose();
        (order, steps, IsAtWork) = (null, null, false);
    }

    public void Dispose() => GiveUp();
}
