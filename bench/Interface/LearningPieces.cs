/*
 * Builds the round badges for learning goals, and a small plus sign. PieceShelf.All finds this
 * class by reflection and reads Pieces; nothing is modelled then, as each Piece holds its building
 * method until PieceSet calls it. Of lays the plate and runs the sign in a group in front of it,
 * so the sign methods share one space: the middle at 0, y up, z towards the viewer, the plate's
 * edge at 1.16. The kit keeps its colour from shape to shape until Paint is called again, so the
 * order of calls matters.
 */
using System.Numerics;
using Diorama;
using Mabbo.UI;
using static System.Numerics.Matrix4x4;

namespace Mabbo.Bench.Interface;

/// <summary>
/// A little scene on a round plate for everything that a child practises. Sky is for thinking, pink for feeling, butter for each other, mint
/// for doing.
/// </summary>
public sealed class LearningPieces : PieceShelf
{
    private const uint thinking = 0xA9DDF7, feeling = 0xFFC9D6, together = 0xFFE08A, doing = 0xB5E6B0;

    /// <summary>
    /// Each read makes new pieces. Where the sign is empty, the heads are the whole picture on the
    /// plate. The last entry skips Of and so has no plate: two crossed bars of .6 by .2.
    /// </summary>
    public override IEnumerable<Piece> Pieces =>
    [
        Of(LearningGoal.BuildConfidence, feeling, Medal),
        Of(LearningGoal.BuildRelations, together, kit => Heart(kit, 0, .66f, .26f)) with { Heads = [Child(Hobbins.Zindle, -.46f), Child(Friends.Harlo, .46f)] },
        Of(LearningGoal.CareForNature, doing, Sprout),
        Of(LearningGoal.CareForOthers, feeling, PlasteredHeart),
        Of(LearningGoal.CoordinateHandEye, doing, Hoops),
        Of(LearningGoal.DevelopInitiative, feeling, Rocket),
        Of(LearningGoal.ExpressingYourself, feeling, SpeechBubble),
        Of(LearningGoal.FosterCurioisity, thinking, Magnifier),
        Of(LearningGoal.KeepTrying, feeling, kit => Turns(kit, Palette.Coral, Palette.Coral, arrows: 1)),
        Of(LearningGoal.LearnCounting, thinking, Abacus),
        Of(LearningGoal.LearnSpatialAwareness, thinking, AboveAndBelow),
        Of(LearningGoal.LearnTakingTurns, together, kit => Turns(kit, Palette.Teal, Palette.Coral, arrows: 2)),
        Of(LearningGoal.LearnToCompare, thinking, Scales),
        Of(LearningGoal.LearnToCompromise, together, SharedBiscuit),
        Of(LearningGoal.LearnToFocus, thinking, Target),
        Of(LearningGoal.LearnToPredict, thinking, Row),
        Of(LearningGoal.LearnToRecreate, thinking, Plan),
        Of(LearningGoal.LogicalThinking, thinking, Wheels),
        Of(LearningGoal.ManageEmotions, feeling, SunAfterRain),
        Of(LearningGoal.MatchAndSort, thinking, Shapes),
        Of(LearningGoal.ObserveAndImitate, together, Ducks),
        Of(LearningGoal.PlayOutMemories, feeling, Camera),
        Of(LearningGoal.PlayOutRoutines, doing, Clock),
        Of(LearningGoal.PlayOutStories, feeling, Book),
        Of(LearningGoal.Practice, doing, Steps),
        Of(LearningGoal.PracticeTeamwork, together, JigsawPieces),
        Of(LearningGoal.ProblemSolving, thinking, Lock),
        Of(LearningGoal.TrainGrossMotorSkills, doing, BouncingBall),
        Of(LearningGoal.UnderstandFeelings, feeling, _ => { }) with
        {
            Heads = [Child(Hobbins.Zindle, -.44f) with { Expression = HumanExpression.Laughing }, Child(Hobbins.Tobble, .46f) with { Expression = HumanExpression.Sad }],
        },
        Of(LearningGoal.PlayTogether, together, _ => { }) with
        {
            Heads = [new(Hobbins.Zindle, HumanExpression.Laughing, new(0, .06f, .2f), .42f), new(Hobbins.Tobble, HumanExpression.Smiling, new(-.46f, -.74f, .5f), .42f), new(Friends.Velka, HumanExpression.Happy, new(.46f, -.74f, .5f), .42f)],
        },
        Of(LearningGoal.SolveChallenges, doing, Summit),
        new("learning-and", 70, 70, kit => kit.Paint(Palette.Coral, .5f).At(0, 0, 0).Box(.6f, .2f, .2f, .08f, 4).Box(.2f, .6f, .2f, .08f, 4)),
    ];

    /// <summary>
    /// The picture takes its name from the last part of the goal's map path, so a changed path
    /// renames it. 240 units are 2.4 here, which leaves .04 around a plate of radius 1.16. The
    /// shift of .28 lets a sign count z from a ground of its own, in front of the plate's middle.
    /// </summary>
    private static Piece Of(LearningGoal goal, uint plate, Action<ModelKit> sign) => new(Path.GetFileName(LearningGoalView.MapPath(goal)), 240, 240, kit =>
    {
        kit.Paint(plate, .3f).At(0, 0, 0).Extrude(Outline.Circle(1.16f, 56), .34f, .13f, 6);
        kit.Group(CreateTranslation(0, 0, .28f), () => sign(kit));
    });

    /// <summary>
    /// Heads are placed by PieceSet and not by the sign's group, so the .28 shift does not reach
    /// them and z = .4 counts from the plate's middle. Callers change the expression using with.
    /// </summary>
    private static Head Child(Figure figure, float x) => new(figure, HumanExpression.Smiling, new(x, -.66f, .4f), .58f);

    private static void Heart(ModelKit kit, float x, float y, float size, uint colour = Palette.Coral) =>
        kit.Paint(colour, .5f).At(x, y, .1f).Extrude(Outline.Heart(size), .26f, size * .08f, 4);

    private static void Star(ModelKit kit, float x, float y, float z, float size, uint colour = Palette.Sunflower) =>
        kit.Paint(colour, .5f).At(x, y, z).Extrude(Outline.Star(size), .2f, .07f, 4);

    private static void Medal(ModelKit kit)
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(side < 0 ? Palette.Berry : Palette.Coral).At(side * .2f, -.48f, 0, roll: side * 16).Box(.3f, .8f, .1f, .04f, 2);
        kit.Paint(Palette.Sunflower, .6f).At(0, .16f, .12f).Extrude(Outline.Petals(12, .56f, .66f, 6), .24f, .08f, 4);
        Star(kit, 0, .16f, .26f, .42f, Palette.White);
    }

    private static void Sprout(ModelKit kit)
    {
        // The profile starts and ends at x = 0, which closes the pot below and above. These two
        // points stay out of the Fillet, so the rounding leaves the axis alone. The last lies at
        // .6, under the rim's .66, which makes a hollow; on the plate that is -.72 + .6 = -.12,
        // and the stem starts just under it at -.15.
        kit.Paint(Palette.Coral, .4f).At(0, -.72f, .2f).Lathe(32, [new(0, 0), .. Outline.Fillet([new(.3f, 0), new(.42f, .5f), new(.5f, .5f), new(.5f, .66f), new(.4f, .66f)], .04f, 3, closed: false), new(0, .6f)]);
        kit.Paint(Palette.Leaf, .4f).At(0, 0, .2f).Tube(ModelKit.Curve(new(0, -.15f, 0), new(.06f, .15f, 0), new(0, .4f, 0), 10), .06f, 12);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .33f, .38f, .24f, roll: side * 28).Ball(.36f, .17f, .1f, 8);
    }

    private static void PlasteredHeart(ModelKit kit)
    {
        Heart(kit, 0, .1f, .78f);
        // System.Numerics applies the left matrix first: the plaster turns by .6 radians about its
        // own middle and then moves. The other way round, its offset would turn as well. Unlike
        // these radians, roll is given in degrees.
        kit.Group(CreateRotationZ(.6f) * CreateTranslation(.02f, .02f, .3f), () =>
        {
            kit.Paint(Palette.Cream).At(0, 0, 0).Extrude(Outline.RoundRect(.9f, .3f, .15f, 6), .1f, .04f, 3);
            kit.Paint(Palette.Peach).At(0, 0, .05f).Extrude(Outline.RoundRect(.28f, .24f, .05f, 3), .08f, .02f, 2);
        });
    }

    /// <summary>Rings over a stick: the eye leads the hand.</summary>
    private static void Hoops(ModelKit kit)
    {
        kit.Paint(Palette.Wood, .3f).At(0, -.62f, .1f).Box(1.2f, .2f, .4f, .08f, 4);
        kit.At(0, 0, .1f).Capsule(.09f, 1.2f, 6);
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal];
        for (int i = 0; i < 3; i++) kit.Paint(colours[i], .6f).At(0, -.42f + i * .25f, .1f).Tube(ModelKit.Ring(.42f - i * .07f, .3f - i * .05f, 0, 32), .13f, 14);
        kit.Paint(Palette.Lavender, .6f).At(CreateRotationZ(.35f) * CreateTranslation(.34f, .62f, .1f)).Tube(ModelKit.Ring(.24f, .16f, 0, 32), .09f, 14);
    }

    /// <summary>
    /// The rocket is built upright, flame below and nose above, and the group then leans it .6
    /// radians to the right as one thing. Parts are therefore placed in the upright space.
    /// </summary>
    private static void Rocket(ModelKit kit) => kit.Group(CreateRotationZ(-.6f) * CreateTranslation(0, .04f, .2f), () =>
    {
        kit.Paint(Palette.Tangerine, .5f).At(0, -.74f, 0).Ball(.16f, .28f, .14f, 6).Paint(Palette.Butter).At(0, -.68f, .08f).Ball(.09f, .18f, .1f, 6);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral, .5f).At(side * .32f, -.4f, 0, roll: side * 24).Ball(.15f, .32f, .1f, 6);
        kit.Paint(Palette.White, .6f).At(0, 0, 0).Ball(.34f, .7f, .3f, 12);
        kit.Paint(Palette.Coral, .6f).At(0, .48f, 0).Ball(.24f, .28f, .22f, 10);
        // The navy ball reaches z = .34 and the hull about .30 here, so a rim shows; the smaller
        // sky ball reaches .37 and lies in it as glass.
        kit.Paint(Palette.Navy, .6f).At(0, .1f, .24f).Ball(.17f, .17f, .1f, 8).Paint(Palette.Sky).At(0, .1f, .28f).Ball(.11f, .11f, .09f, 8);
    });

    private static void SpeechBubble(ModelKit kit)
    {
        kit.Paint(Palette.White, .4f).At(0, .08f, 0).Extrude(Outline.RoundRect(1.5f, 1.02f, .42f, 10), .24f, .09f, 4);
        // Without a Paint the tail keeps the bubble's white. Its upper edge at about -.3 lies
        // inside the bubble, which ends at .08 - .51 = -.43, so the two join without a gap.
        kit.At(-.34f, -.5f, 0, roll: -24).Extrude(Outline.Fillet([new(-.16f, .2f), new(0, -.3f), new(.22f, .2f)], .04f, 3, closed: true), .22f, .06f, 3);
        Heart(kit, 0, .13f, .36f);
    }

    private static void Magnifier(ModelKit kit) => kit.Group(CreateRotationZ(.7f) * CreateTranslation(-.08f, .1f, .1f), () =>
    {
        kit.Paint(Palette.Ice, .9f).At(0, .16f, 0).Extrude(Outline.Circle(.48f, 36), .1f, .03f, 3);
        kit.Paint(Palette.Coral, .6f).At(0, .16f, .05f).Hoop(Outline.Circle(.5f, 36), .1f);
        kit.Paint(Palette.Wood, .4f).At(0, -.72f, .05f).Capsule(.13f, .74f, 6);
        kit.Paint(Palette.White, .4f).At(-.16f, .34f, .12f, roll: 40).Ball(.16f, .06f, .03f, 6);
    });

    private static void Turns(ModelKit kit, uint one, uint other, int arrows)
    {
        for (int i = 0; i < arrows; i++)
        {
            // One arrow sweeps 4.9 radians, about 281 degrees. Two sweep 2.3 each and start half a
            // turn apart, which leaves 3.14 - 2.3 = .84 between them for the arrowhead.
            float from = i * MathF.PI + .5f, sweep = arrows == 1 ? 4.9f : 2.3f;
            kit.Paint(i == 0 ? one : other, .5f).At(0, 0, .12f).Tube(ModelKit.Path(32, t => new(.58f * Outline.Angle(from + sweep * t), 0)), .13f, 14);
            var end = .58f * Outline.Angle(from + sweep);
            // The head's outline points along x, and the way onwards on the circle is a quarter
            // turn ahead of the angle reached. With two arrows the first ends at .5 + 2.3 = 2.8,
            // so its head turns by 2.8 + 1.57 = 4.37 before it moves to the end of the line.
            kit.At(CreateRotationZ(from + sweep + MathF.PI / 2) * CreateTranslation(end.X, end.Y, .12f)).Extrude(Outline.Fillet([new(-.06f, -.34f), new(.42f, 0), new(-.06f, .34f)], .06f, 4, closed: true), .24f, .08f, 4);
        }
        if (arrows == 1) Star(kit, 0, 0, .1f, .3f);
    }

    private static void Abacus(ModelKit kit)
    {
        kit.Paint(Palette.Wood, .3f).At(0, 0, .08f).Hoop(Outline.RoundRect(1.36f, 1.2f, .16f, 6), .09f);
        (uint Colour, int Count)[] rows = [(Palette.Coral, 1), (Palette.Sunflower, 2), (Palette.Teal, 3)];
        for (int row = 0; row < 3; row++)
        {
            float y = .36f - row * .36f;
            kit.Paint(Palette.White).At(0, y, .06f).Box(1.3f, .05f, .05f, .02f);
            // Beads start at -.46 and are .3 apart, twice their radius of .15, so neighbours just
            // touch. The last row has three, at -.46, -.16 and .14.
            for (int bead = 0; bead < rows[row].Count; bead++) kit.Paint(rows[row].Colour, .6f).At(-.46f + bead * .3f, y, .12f).Ball(.15f, .17f, .15f, 8);
        }
    }

    private static void AboveAndBelow(ModelKit kit)
    {
        kit.Paint(Palette.Wood, .3f).At(0, .02f, .2f).Box(1.3f, .14f, .5f, .05f, 3);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .54f, -.34f, .2f).Box(.14f, .66f, .4f, .04f, 3);
        // The ball rests on the board: .36 - .27 = .09, and the board's upper side is at .02 + .07
        // = .09. Change one and the other must follow.
        kit.Paint(Palette.Coral, .6f).At(-.2f, .36f, .2f).Ball(.27f, 10);
        kit.Paint(Palette.Sunflower, .6f).At(.04f, -.42f, .2f).Box(.44f, .44f, .4f, .08f, 4);
    }

    private static void Scales(ModelKit kit)
    {
        kit.Paint(Palette.Navy, .4f).At(0, -.5f, .1f).Extrude(Outline.Fillet([new(-.34f, -.2f), new(.34f, -.2f), new(0, .5f)], .08f, 4, closed: true), .3f, .08f, 4);
        // Beam and balls are built level and tilted together, so the balls stay on the beam. A
        // positive turn lowers the left end, where the larger ball lies.
        kit.Group(CreateRotationZ(.2f) * CreateTranslation(0, .02f, .16f), () =>
        {
            kit.Paint(Palette.Sunflower, .5f).At(0, 0, 0).Box(1.66f, .14f, .36f, .06f, 4);
            kit.Paint(Palette.Coral, .6f).At(-.52f, .34f, 0).Ball(.28f, 10);
            kit.Paint(Palette.Teal, .6f).At(.58f, .2f, 0).Ball(.14f, 8);
        });
    }

    private static void SharedBiscuit(ModelKit kit)
    {
        // The broken edge, from below to above. Both halves use the same points, so they fit. The
        // range [1..^1] drops its two ends, as the arc's own ends at (0, -.66) and (0, .66) take
        // their place.
        Vector2[] zigzag = [new(0, -.6f), new(.1f, -.3f), new(-.08f, 0), new(.1f, .3f), new(0, .6f)];
        foreach (int side in new[] { -1, 1 })
            kit.Group(CreateRotationZ(side * -.1f) * CreateTranslation(side * .14f, 0, .08f), () =>
            {
                Vector2[] round = [.. Enumerable.Range(0, 17).Select(i => .66f * Outline.Angle(-MathF.PI / 2 + i * MathF.PI / 16))];
                // The outline runs counterclockwise on both sides. The right half goes up the arc
                // and down the zigzag. Mirroring the arc in x turns its direction round, so the
                // left half reverses it, comes down the arc and then climbs the zigzag.
                Vector2[] half = side > 0 ? [.. round, .. zigzag[1..^1].Reverse()] : [.. round.Select(p => p with { X = -p.X }).Reverse(), .. zigzag[1..^1]];
                kit.Paint(Palette.Honey, .25f).At(0, 0, 0).Extrude(half, .26f, .05f, 3);
                foreach (var (x, y) in new[] { (.3f, .3f), (.44f, -.06f), (.24f, -.34f) }) kit.Paint(Palette.Mud, .5f).At(side * x, y, .12f).Ball(.09f, .08f, .07f, 5);
            });
    }

    private static void Target(ModelKit kit)
    {
        uint[] colours = [Palette.Coral, Palette.White, Palette.Coral];
        for (int i = 0; i < 3; i++) kit.Paint(colours[i], .4f).At(0, 0, i * .06f).Extrude(Outline.Circle(.82f - i * .28f, 40), .16f, .04f, 3);
        kit.Paint(Palette.Wood, .4f).At(0, 0, .3f).Tube([new(0, 0, 0), new(.4f, .42f, .2f)], .05f, 10);
        // The rolls of -42 and 48 are 90 degrees apart, so the two bars cross. The longer one
        // follows the shaft, which rises at about 46 degrees.
        kit.Paint(Palette.Teal, .5f).At(.44f, .46f, .5f, roll: -42).Box(.14f, .34f, .12f, .05f, 3).At(.44f, .46f, .5f, roll: 48).Box(.1f, .26f, .1f, .04f, 3);
    }

    /// <summary>Red, yellow, red: what comes next?</summary>
    private static void Row(ModelKit kit)
    {
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Coral];
        for (int i = 0; i < 3; i++) kit.Paint(colours[i], .6f).At(-.72f + i * .46f, -.02f, .14f).Ball(.21f, 10);
        kit.Paint(Palette.White, .4f).At(.7f, -.02f, .08f).Hoop(Outline.Circle(.2f, 28), .05f);
        kit.Paint(Palette.Navy, .4f).At(-.02f, -.42f, .06f).Box(1.7f, .1f, .2f, .04f, 3);
    }

    private static void Plan(ModelKit kit)
    {
        kit.Group(CreateRotationZ(.1f) * CreateTranslation(-.4f, .12f, 0), () =>
        {
            kit.Paint(Palette.Navy, .2f).At(0, 0, 0).Extrude(Outline.RoundRect(.8f, 1.1f, .08f, 4), .08f, .03f, 2);
            // The drawing and the tower below must agree: both have three parts that grow narrower
            // upwards, .5, .38 and .26 here and .72, .56 and .40 there.
            for (int i = 0; i < 3; i++) kit.Paint(Palette.Ice).At(0, -.26f + i * .26f, .06f).Hoop(Outline.RoundRect(.5f - i * .12f, .22f, .04f, 3), .025f);
        });
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal];
        for (int i = 0; i < 3; i++) kit.Paint(colours[i], .6f).At(.44f, -.44f + i * .32f, .2f).Box(.72f - i * .16f, .3f, .4f, .06f, 4);
    }

    private static void Wheels(ModelKit kit)
    {
        Signs.Cog(kit, -.28f, .22f, .5f, 9, Palette.Coral);
        Signs.Cog(kit, .4f, -.32f, .38f, 7, Palette.Teal, turn: .3f);
    }

    private static void SunAfterRain(ModelKit kit)
    {
        kit.Paint(Palette.Sunflower, .5f).At(.3f, .3f, 0).Extrude(Outline.Petals(10, .46f, .58f, 6), .18f, .06f, 4);
        kit.Paint(Palette.White, .3f);
        foreach (var (x, y, radius) in new[] { (-.46f, -.1f, .28f), (-.08f, .04f, .38f), (.36f, -.1f, .3f), (-.1f, -.2f, .3f) }) kit.At(x, y, .24f).Ball(radius, radius, .2f, 8);
        foreach (float x in new[] { -.4f, 0, .36f }) kit.Paint(Palette.Sky, .7f).At(x, -.62f, .2f).Ball(.07f, .12f, .07f, 6);
    }

    private static void Shapes(ModelKit kit)
    {
        kit.Paint(Palette.Coral, .5f).At(0, .4f, .08f).Extrude(Outline.Fillet([new(-.38f, -.28f), new(.38f, -.28f), new(0, .4f)], .08f, 4, closed: true), .3f, .08f, 4);
        kit.Paint(Palette.Sunflower, .5f).At(-.42f, -.36f, .08f).Extrude(Outline.Circle(.34f, 32), .3f, .08f, 4);
        kit.Paint(Palette.Teal, .5f).At(.42f, -.36f, .08f).Extrude(Outline.RoundRect(.62f, .62f, .08f, 4), .3f, .08f, 4);
    }

    private static void Ducks(ModelKit kit)
    {
        Duck(-.32f, .02f, 1);
        Duck(.56f, -.3f, .56f);

        // The duck is scaled first and moved afterwards, so x and y are places on the plate and do
        // not shrink. The other way round, the small one at x = .56 would land at .56 * .56 = .31.
        // It looks to the left, with the beak at -.5.
        void Duck(float x, float y, float size) => kit.Group(CreateScale(size) * CreateTranslation(x, y, .2f), () =>
        {
            kit.Paint(Palette.Sunflower, .6f).At(.06f, -.28f, 0).Ball(.5f, .32f, .3f, 10).At(.46f, -.1f, 0, roll: 40).Ball(.2f, .1f, .14f, 6).At(-.2f, .2f, .04f).Ball(.29f, 10);
            kit.At(.14f, -.24f, .24f, roll: -10).Ball(.24f, .15f, .12f, 8);
            kit.Paint(Palette.Tangerine, .5f).At(-.5f, .14f, .08f).Ball(.15f, .07f, .12f, 6);
            kit.Paint(Palette.Cocoa, .8f).At(-.28f, .28f, .3f).Ball(.045f, 5);
        });
    }

    private static void Camera(ModelKit kit)
    {
        kit.Paint(Palette.Coral, .5f).At(-.4f, .42f, .08f).Box(.3f, .2f, .2f, .06f, 3);
        kit.Paint(Palette.Teal, .5f).At(0, 0, .1f).Extrude(Outline.RoundRect(1.44f, .92f, .2f, 8), .36f, .1f, 5);
        kit.Paint(Palette.White, .5f).At(0, -.02f, .3f).Extrude(Outline.Circle(.34f, 36), .18f, .05f, 4);
        kit.Paint(Palette.Navy, .9f).At(0, -.02f, .4f).Ball(.24f, .24f, .08f, 10);
        kit.Paint(Palette.Butter, .5f).At(.5f, .26f, .28f).Ball(.1f, .07f, .05f, 5);
    }

    private static void Clock(ModelKit kit)
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower, .6f).At(side * .42f, .6f, 0).Ball(.22f, .18f, .16f, 8);
            kit.Paint(Palette.Coral, .5f).At(side * .4f, -.66f, 0).Ball(.11f, 6);
        }
        kit.Paint(Palette.Coral, .5f).At(0, 0, .08f).Extrude(Outline.Circle(.7f, 44), .34f, .1f, 5);
        kit.Paint(Palette.White, .3f).At(0, 0, .2f).Extrude(Outline.Circle(.54f, 40), .16f, .03f, 3);
        // Both hands start at -.02, just past the middle: .16 - .18 and .12 - .14. The long one
        // points up and the short one to the right, which reads three o'clock. A new length needs
        // a new middle.
        kit.Paint(Palette.Cocoa, .3f).At(0, .16f, .32f).Box(.08f, .36f, .05f, .03f, 2).At(.12f, 0, .32f).Box(.28f, .08f, .05f, .03f, 2);
    }

    private static void Book(ModelKit kit)
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Berry, .4f).At(side * .4f, -.14f, 0, roll: side * 7).Extrude(Outline.RoundRect(.86f, 1.0f, .08f, 4), .1f, .04f, 2);
            kit.Paint(Palette.White, .2f).At(side * .38f, -.1f, .1f, roll: side * 7).Extrude(Outline.RoundRect(.74f, .88f, .05f, 4), .12f, .04f, 3);
            // Lines, page and cover share one roll and so stay parallel. The middle of the lines
            // at .17 lies just above the page's front at .1 + .06 = .16, so they show as thin
            // bars.
            for (int i = 0; i < 3; i++) kit.Paint(Palette.Sand).At(side * .38f, -.28f + i * .16f, .17f, roll: side * 7).Box(.46f, .05f, .03f, .01f);
        }
        Star(kit, 0, .46f, .26f, .4f);
    }

    private static void Steps(ModelKit kit)
    {
        uint[] colours = [Palette.Teal, Palette.Sunflower, Palette.Coral];
        // Each block's middle lies half its height above -.56, so all stand on one line: heights
        // .3, .6 and .9 give middles -.41, -.26 and -.11.
        for (int i = 0; i < 3; i++) kit.Paint(colours[i], .5f).At(-.46f + i * .46f, -.56f + (i + 1) * .15f, .16f).Box(.44f, (i + 1) * .3f, .4f, .05f, 3);
        Star(kit, .46f, .62f, .16f, .32f);
        kit.Paint(Palette.Navy, .6f).At(-.46f, -.08f, .2f).Ball(.18f, 8);
    }

    private static void JigsawPieces(ModelKit kit)
    {
        Piece(-.4f, Palette.Coral, hasKnob: true);
        Piece(.4f, Palette.Sky, hasKnob: false);

        void Piece(float x, uint colour, bool hasKnob)
        {
            kit.Paint(colour, .5f).At(x, 0, .06f).Extrude(Outline.RoundRect(.76f, .8f, .08f, 4), .26f, .06f, 3);
            // No hole is cut. The knob reaches from -.09 to .29, over the gap and onto the
            // neighbour, and lies a little nearer to the viewer, so it seems to lock in. Its x is
            // fixed, so it suits the left piece, and it takes the colour set just before.
            if (hasKnob) kit.At(.1f, 0, .1f).Extrude(Outline.Circle(.19f, 24), .28f, .06f, 3);
            kit.Paint(colour, .5f).At(x, .44f, .06f).Extrude(Outline.Circle(.17f, 24), .26f, .06f, 3);
        }
    }

    private static void Lock(ModelKit kit)
    {
        kit.Paint(Palette.White, .6f).At(-.3f, .34f, .06f).Hoop(Outline.RoundRect(.56f, .8f, .28f, 8), .09f);
        kit.Paint(Palette.Sunflower, .5f).At(-.3f, -.2f, .1f).Extrude(Outline.RoundRect(.96f, .8f, .16f, 6), .34f, .1f, 4);
        kit.Paint(Palette.Cocoa, .3f).At(-.3f, -.14f, .26f).Ball(.1f, .1f, .05f, 6).At(-.3f, -.28f, .26f).Box(.09f, .24f, .06f, .03f, 2);
        kit.Group(CreateRotationZ(-.3f) * CreateTranslation(.56f, .02f, .3f), () =>
        {
            kit.Paint(Palette.Coral, .6f).At(0, .3f, 0).Hoop(Outline.Circle(.19f, 24), .08f).At(0, -.2f, 0).Capsule(.07f, .68f, 4);
            kit.At(.12f, -.44f, 0).Box(.2f, .1f, .1f, .03f, 2).At(.11f, -.26f, 0).Box(.16f, .1f, .1f, .03f, 2);
        });
    }

    private static void BouncingBall(ModelKit kit)
    {
        foreach (var (x, y) in new[] { (-.82f, .1f), (-.7f, -.18f), (-.54f, -.42f), (-.34f, -.6f) }) kit.Paint(Palette.White, .4f).At(x, y, .1f).Ball(.06f, 5);
        kit.Group(CreateRotationZ(-.4f) * CreateTranslation(.2f, .12f, .3f), () =>
        {
            kit.Paint(Palette.Coral, .7f).At(0, 0, 0).Ball(.54f, 14);
            // The band is slightly larger than the ball, .545 and .56 against .54, or it would
            // disappear inside it. Its low height of .18 makes it a belt.
            kit.Paint(Palette.White, .7f).At(0, 0, 0).Ball(.545f, .18f, .56f, 14);
            kit.Paint(Palette.Sunflower, .7f).At(0, .42f, .12f).Ball(.26f, .15f, .3f, 8);
        });
    }

    private static void Summit(ModelKit kit)
    {
        kit.Paint(Palette.Stone, .2f).At(-.04f, -.16f, .04f).Extrude(Outline.Fillet([new(-.84f, -.46f), new(.84f, -.46f), new(.04f, .56f)], .1f, 4, closed: true), .4f, .05f, 3);
        kit.Paint(Palette.Snow, .3f).At(0, .2f, .16f).Extrude(Outline.Fillet([new(-.24f, -.1f), new(-.08f, -.02f), new(.04f, -.12f), new(.16f, -.02f), new(.28f, -.1f), new(.02f, .3f)], .03f, 3, closed: true), .34f, .03f, 2);
        kit.Paint(Palette.White, .4f).At(0, .6f, .2f).Capsule(.035f, .56f, 4);
        // The flag's left edge is at .2 - .18 = .02, inside the pole's radius of .035, so the two
        // touch.
        kit.Paint(Palette.Coral, .5f).At(.2f, .74f, .2f).Extrude(Outline.Fillet([new(-.18f, -.15f), new(.22f, 0), new(-.18f, .15f)], .03f, 3, closed: true), .08f, .03f, 2);
    }
}
