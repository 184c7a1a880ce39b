namespace Mabbo.DayAtTheFair;

/// <summary>The slide around the tower. A tap on it sends a ball down.</summary>
public sealed class SlideChute : AbstractTappable
{
    private const int pieces = 30, mostBalls = 4;
    /// <summary>Where balls come round from behind the tower: as parts of the slide, for who looks at its top and for who stands below.</summary>
    private const float highUp = .09f, halfWay = .45f;
    private const float thickness = .4f, width = 2;

    public static readonly Template<SlideChute> Template = new("Slide", (_, parts) =>
    {
        parts.Add(SlideTower.SlideTrack);
        parts.Still();
        for (int i = 0; i < pieces; i++)
        {
            Vector3 from = SlideTower.OnSlide(i * SlideTower.SLIDE_LENGTH / pieces), to = SlideTower.OnSlide((i + 1) * SlideTower.SLIDE_LENGTH / pieces);
            var piece = parts.Spot($"Touch area {i + 1}", (from + to) / 2);
            piece.LocalRotation = Motion.LookRotation(to - from);
            piece.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(width, thickness, Vector3.Distance(from, to)), true));
        }
    });

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        if (Scene.FindAll<SlideBall>().Count >= mostBalls) return;
        float from = Camera.Main.Transform.Position.Y > Transform.Position.Y + SlideTower.TOP ? highUp : halfWay;
        Create(Dice.Pick(SlideBall.All), under: Transform.Parent).Roll([.. SlideTower.Slide(from, 1).Select(point => Transform.Position + point)]);
    }
}
