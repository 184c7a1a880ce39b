/*
 * Turns a few numbers per kind into a template for a flower: its drawn blossom, its bobbing, its
 * burst of petals and the ball that catches touches. Of draws the look and sets up the parts, and
 * Floating supplies the movements shared by the six kinds. HookAFlowerSet takes the position in
 * All for the id, so a new kind must keep both in line.
 */
using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>Six kinds of flowers that swim, told apart by colour and by the shape of their petals.</summary>
public static class WaterLilies
{
    /// <summary>One of each kind, in the order of their letters.</summary>
    public static readonly Template<HookAFlowerFlowerProp>[] All =
    [
        Of("Red lily", SequenceItemID.A, Palette.Coral, Palette.Sunflower, petals: 7, width: .23f, length: .36f),
        Of("Yellow lily", SequenceItemID.B, Palette.Sunflower, Palette.Coral, petals: 11, width: .13f, length: .38f),
        Of("Blue lily", SequenceItemID.C, Palette.Sky, Palette.White, petals: 5, width: .33f, length: .34f),
        Of("Violet lily", SequenceItemID.D, Palette.Lavender, Palette.Butter, petals: 9, width: .17f, length: .38f),
        Of("White lily", SequenceItemID.E, Palette.White, Palette.Pink, petals: 8, width: .19f, length: .37f),
        Of("Pink lily", SequenceItemID.F, Palette.Berry, Palette.White, petals: 6, width: .27f, length: .35f),
    ];

    private static Template<HookAFlowerFlowerProp> Of(string name, SequenceItemID id, uint colour, uint heart, int petals, float width, float length)
    {
        var look = new Model(name, kit =>
        {
            // The petals of a wreath stand 360 / petals degrees apart, and the upper wreath is
            // shifted by half a step. With 9 petals that is 40 and 20 degrees, so the upper ones
            // fill the gaps between the lower ones.
            kit.Paint(Palette.Leaf, .4f).At(0, .07f, 0).Ball(.30f, .10f, .30f, 3);
            // Two wreaths: one lies open, the other one stands up around the heart.
            foreach (var (lift, root, height, size, shift) in new[] { (20f, .36f, .17f, 1f, 0f), (52, .25f, .33f, .86f, .5f) })
                for (int i = 0; i < petals; i++)
                    kit.Paint(lift > 30 ? Palette.Mix(colour, Palette.White, .18f) : colour, .6f)
                        .At(ModelKit.PlaceOf(new(0, height, root), pitch: -lift) * ModelKit.PlaceOf(default, yaw: (i + shift) * 360 / petals)).Ball(width * size, .075f, length * size, lift > 30 ? 2 : 3);
            kit.Paint(heart, .6f).At(0, .44f, 0).Ball(.23f, .20f, .23f, 5);
        });
        return new(name, (flower, parts) =>
        {
            flower.id = id;
            // Two nested spots, because the clips overwrite position and angles of the outer one.
            // A spin on that same spot would be lost; on the inner one it adds to the bobbing.
            var bobbing = parts.Spot("Bobbing");
            flower.spinGroup = parts.Spot("Blossom", under: bobbing);
            parts.Add(look, under: flower.spinGroup);
            flower.animator = bobbing.Add<Animator>();
            flower.animator.Repertoire = floating;
            flower.disappearParticleSystem = parts.Add(FlowerEffects.Petals(colour), new(0, .3f, 0));
            flower.hookPositionOffset = new(0, -.86f, 0);
            (flower.draggingPlane, flower.groundLevel) = (new(0, 0, HookAFlowerSet.PlayAt), FlowerStream.LEVEL);
            parts.With<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (.72f, new(0, .3f, 0), true));
        });
    }

    /// <summary>
    /// Static fields are filled from top to bottom, so this one is not yet set while All is made.
    /// It works because Of reads it inside the lambda that builds a flower; read outside, it would
    /// still be null.
    /// </summary>
    private static readonly Repertoire floating = Floating();

    private static Repertoire Floating()
    {
        var all = new Repertoire();
        // Puts height and tilt back to zero, so a flower that stops floating does not stay
        // crooked.
        all.Add(new Clip("Resting", 1, (thing, _) => Show(thing, 0, default), loops: true));
        all.Add(new Clip("Floating", 2.6f, (thing, t) => Show(thing, .06f * Beat.Swing(t), new(5 * Beat.Swing(t, 1, .2f), 0, 6 * Beat.Swing(t, 1, .45f))),
            when: "IsFloating", loops: true));
        return all;

        static void Show(Transform thing, float rise, Vector3 turn) => (thing.LocalPosition, thing.LocalEulerAngles) = (new(0, rise, 0), turn);
    }
}
