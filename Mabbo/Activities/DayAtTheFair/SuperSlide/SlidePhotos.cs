using Mabbo.UI;

namespace Mabbo.DayAtTheFair;

/// <summary>How everybody looks on the slide: high up in the first bend, and shortly before the end.</summary>
internal static class SlidePhotos
{
    private static readonly Figure[] riders = [Hobbins.Zindle, Hobbins.Tobble, Friends.Velka, Friends.Fennick, Hobbins.Daddy];

    /// <summary>How far down the rider is, as a part of the whole slide, and from where he is seen.</summary>
    private static readonly (string Name, float Way, Vector3 From)[] places =
        [("high", .272f, new(-4.9f, 1.5f, -4.4f)), ("low", .945f, new(1.6f, 1.9f, -6.4f))];

    private static readonly Snapshot[] all = [.. riders.SelectMany(rider => places.Select(place => Of(rider, place.Name, place.Way, place.From)))];

    public static Picture[] Of(string rider) => [.. all.Where(photo => photo.Name.Contains($"-{rider}-")).Select(photo => photo.Picture)];

    private static Snapshot Of(Figure rider, string name, float way, Vector3 from)
    {
        var (here, ahead) = (SlideTower.OnSlide(way * SlideTower.SLIDE_LENGTH), SlideTower.OnSlide((way + .01f) * SlideTower.SLIDE_LENGTH));
        float size = rider.Size.Height / Hobbins.Zindle.Size.Height;
        var (eye, middle) = (here + from * size, here + new Vector3(0, 1.25f * size, 0));
        // By then the spin has come round to where it began.
        return Snapshot.View($"DayAtTheFair/slide-{rider.Name}-{name}", set =>
        {
            set.Light(Fairground.Light);
            set.Place(SlideTower.Tower);
            set.Place(SlideTower.SlideTrack);
            set.Place(FairTents.BigTop(Palette.Berry), new(9, 0, 7), yaw: 180);
            set.Place(SkyBalloon.Of(Palette.Berry, Palette.Butter), new(10.5f, 8, 9));
            set.Place(DriftingCloud.Template, new(8, 11.5f, 8));
            set.Figure<Rider>(rider, here).Transform.Rotation = Motion.LookRotation(ahead - here);
            set.Place(Fairground.Ground(set));
        }, new(eye, Motion.LookRotation(middle - eye), 28), RenderTexturePhoto.WIDTH, RenderTexturePhoto.HEIGHT, after: 3);
    }

    private sealed class Rider : MabboTottle
    {
        protected override void SetInitialState() => TrySetState(new SlidingState(SlidingState.SlideType.Spinning));
    }
}
