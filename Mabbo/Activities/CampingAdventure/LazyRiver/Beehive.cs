/*
 * Moves the bees on flat loops around the hive, all driven by one running clock. A tap only raises
 * the haste; Update lets it die away and turns it into both the speed and the width of the loops.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Hangs in a tree with its bees about it. A tap makes it swing, and the bees whirl.</summary>
public class Beehive : AbstractTappable
{
    private static readonly Model bee = new("Bee", kit =>
    {
        kit.Paint(Palette.Sunflower, .5f).At(0, 0, 0).Ball(.13f, .11f, .11f, 4).Paint(Palette.Cocoa, .4f).At(.03f, 0, 0).Ball(.035f, .118f, .118f, 4).At(-.13f, .01f, 0).Ball(.07f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .7f).At(0, .13f, side * .07f, pitch: side * 30).Ball(.07f, .09f, .03f, 3);
    });

    public static readonly Template<Beehive> Template = new("Beehive", (hive, parts) =>
    {
        hive.hive = parts.Add(Toys.Beehive, yaw: 180);
        hive.bees = [.. Enumerable.Range(0, 3).Select(_ => parts.Add(bee))];
        // It reaches forward, before the crown of its tree.
        parts.TouchBox(new(0, -.6f, -.7f), new(1.9f, 1.9f, 2));
    });

    private const float calm = 1.6f, calmsDown = 1.2f, startled = 9;

    public Transform hive;
    public Transform[] bees = [];

    private float time, haste;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.cmp_incidentals_beehive_ontap, Transform);
        hive.PunchRotation(new(0, 0, 24), seconds: 1.2f, vibrato: 4);
        haste = startled;
    }

    protected override void Update()
    {
        // Each step takes off a share of what is left, so the bees calm quickly at first and then
        // ever more slowly.
        haste = Motion.Lerp(haste, 0, Time.StepSeconds * calmsDown);
        // Summed up step by step, so a change of haste alters the speed without making the bees
        // jump: 1.6 at rest, 10.6 right after a tap.
        time += (calm + haste) * Time.StepSeconds;
        for (int i = 0; i < bees.Length; i++)
        {
            // The bees start 2.1 radians apart, about a third of a circle, and each is faster than
            // the one before. At haste 9 the loop widens from .75 to 1.11.
            float turn = time * (1 + .23f * i) + i * 2.1f, wide = .75f + .04f * haste;
            bees[i].LocalPosition = new(wide * MathF.Cos(turn), -.55f + .3f * MathF.Sin(turn * 1.7f + i), wide * .7f * MathF.Sin(turn) - .2f);
            // It looks where it flies.
            bees[i].LocalScale = new(MathF.Sin(turn) > 0 ? 1 : -1, 1, 1);
        }
    }
}
