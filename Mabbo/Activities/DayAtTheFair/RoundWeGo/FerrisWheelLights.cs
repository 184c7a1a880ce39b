namespace Mabbo.DayAtTheFair;

/// <summary>Bulbs all around the rim. While the wheel turns, the light runs from one to the next.</summary>
public sealed class FerrisWheelLights : Component
{
    private const int groups = 3;
    private const float changesASecond = 7;

    private static readonly Colour lit = Colour.Hex(Palette.Butter), resting = Colour.Hex(Palette.Tangerine);

    /// <param name="places">Where its bulbs are, one after the other.</param>
    public static Template<FerrisWheelLights> On(FerrisWheel wheel, params Vector3[] places) => new("Lights", (lights, parts) =>
    {
        lights.ferrisWheel = wheel;
        lights.bulbs = [.. Enumerable.Range(0, groups).Select(group => parts.Add(new Model($"Bulbs {group + 1}", kit =>
        {
            kit.Paint(Palette.Butter, .7f, glow: .5f).Tinted().AsDetail();
            for (int i = group; i < places.Length; i += groups) kit.At(places[i]).Ball(.16f, 4);
        })).Get<MeshRenderer>()!)];
    });

    public FerrisWheel ferrisWheel;
    public MeshRenderer[] bulbs = [];

    private int shown = -1;

    protected override void Update()
    {
        int now = ferrisWheel.IsRotating ? (int)(Time.Now * changesASecond) % groups : 0;
        if (now == shown) return;
        shown = now;
        for (int i = 0; i < groups; i++) bulbs[i].Colour = i == now ? lit : resting;
    }
}
