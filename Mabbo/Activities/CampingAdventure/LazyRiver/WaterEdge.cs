/*
 * Moves a ring of foam beads along a hull by setting their places each frame. Update advances one
 * shared phase by the inherited scrollSpeed and derives each bead from it; the base's Awake and
 * Update are not run.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Beads of foam that run along both sides of a canoe, from its bow to its stern.</summary>
public class WaterEdge : TextureScroller
{
    private const int beadsOnASide = 7;
    private const float half = 3, breadth = 1.02f;

    private static readonly Model bead = new("Bead of foam", kit => kit.Paint(0xF4FDFF, .5f).At(0, 0, 0).Ball(.26f, .07f, .13f, 3));

    public static readonly Template<WaterEdge> Template = new("Water edge", (edge, parts) =>
        edge.beads = [.. Enumerable.Range(0, beadsOnASide * 2).Select(_ => parts.Add(bead))]);

    public Transform[] beads = [];

    private float way;

    protected override void Awake() { }

    protected override void Update()
    {
        way = Motion.Repeat(way + scrollSpeed.X * Time.StepSeconds, 1);
        for (int i = 0; i < beads.Length; i++)
        {
            // Even and odd beads take opposite sides, staggered by .37 of a gap. The extra .2
            // keeps bulge above 0 at the tips, as the fractional power needs.
            float t = Motion.Repeat((i / 2 + .37f * (i % 2)) / beadsOnASide + way, 1), x = half * (1 - 2 * t),
                bulge = 1 - MathF.Pow(MathF.Abs(x) / (half + .2f), 2.6f);
            beads[i].LocalPosition = new(x, .03f, (i % 2 == 0 ? -1 : 1) * breadth * MathF.Pow(bulge, .7f));
            beads[i].LocalScale = new(.5f + .6f * MathF.Sin(MathF.PI * t));
        }
    }
}
