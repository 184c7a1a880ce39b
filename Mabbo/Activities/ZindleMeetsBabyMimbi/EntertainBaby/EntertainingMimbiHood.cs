namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// The pram's hood: it is up over the baby, and before whoever hides behind it. Else its hoops fold together like a fan, and one sees over the pram
/// who sits and stands there.
/// </summary>
public sealed class EntertainingMimbiHood : Component
{
    private const int count = 8;
    /// <summary>In degrees, from the lowest hoop on.</summary>
    private const float lowest = 183.6f, apart = 13.3f, lowestFolded = 188, apartFolded = 3.6f;
    private const float foldingTime = .18f, still = .001f;

    public static readonly Template<EntertainingMimbiHood> Template = new("Hood", (hood, parts) =>
    {
        hood.hoops = [.. Enumerable.Range(0, count).Select(i => parts.Add(Hoop(i)))];
        hood.Spread();
    });

    public Transform[] hoops;
    /// <summary>It is up as long as somebody is there, or on his way.</summary>
    public List<AttachPoint> shelters = [];

    private float folded, speed;

    protected override void Update()
    {
        float goal = shelters.Exists(place => !place.IsAvailable) ? 0 : 1;
        if (MathF.Abs(goal - folded) < still) return;
        folded = Motion.SmoothDamp(folded, goal, ref speed, foldingTime);
        Spread();
    }

    private void Spread()
    {
        for (int i = 0; i < count; i++)
            hoops[i].LocalEulerAngles = new(0, 0, Motion.Lerp(lowest - i * apart, lowestFolded - i * apartFolded, folded));
    }

    /// <summary>Lying on its side. Each is a little wider than the one before, so that they lie over each other.</summary>
    private static Model Hoop(int i) => new($"Hoop {i + 1}", kit => kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.White, .4f).At(0, 0, 0).Tube(
    [
        new(.42f, 0, -.84f - i * .014f), new(.8f, 0, -.84f - i * .008f), new(1.16f, 0, -.8f), new(1.4f, 0, -.62f), new(1.48f, 0, -.3f), new(1.5f, 0, 0),
        new(1.48f, 0, .3f), new(1.4f, 0, .62f), new(1.16f, 0, .8f), new(.8f, 0, .84f), new(.42f, 0, .84f),
    ], .2f, 9, 2));
}
