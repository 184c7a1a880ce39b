/*
 * Builds the tooth brushing panel and fills the fields that BrushingTeethActivity, BrushingStep
 * and BrushedFace read. The four portraits are static and shared, while the builder inside Of sets
 * up one panel: first the scaled mouth and the head, then the step, the corners of dirt, the brush
 * and the face. Its local functions use what the builder has made so far, which fixes the order:
 * Corner needs the head, Brush the mouth, and Face the step.
 */
using Mabbo.UI;
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Puts up the close-up of the mouth: a photographed face, and real eyes, teeth, dirt and brush before it.</summary>
public static class TeethBrushingCloseUp
{
    /// <summary>So small that eyes, ears and a flower in the hair are in the picture.</summary>
    private const float size = .72f;
    /// <summary>
    /// A stud is 100 units of the sheet: the EarToEar of 24.2 becomes a picture 2420 wide, about
    /// 1742 once the mouth is scaled by size.
    /// </summary>
    private const float stud = 100, middle = -185, handleRise = 13;

    private static readonly Snapshot zindle = Mouth(Hobbins.Zindle), tobble = Mouth(Hobbins.Tobble), mummy = Mouth(Hobbins.Mummy), daddy = Mouth(Hobbins.Daddy);

    private static Snapshot Mouth(Figure figure) => CloseUp.Portrait($"mouth-{figure.Name.ToLowerInvariant()}", MouthModels.Face(figure), 1600);

    public static Template<BrushingTeethActivity> Of(BathroomController scene) => new("Brushing teeth", (activity, parts) =>
    {
        parts.Sheet();
        parts.Backdrop(activity);
        // Reveal falls back on the first entry when it finds no match, so Zindle's is also the
        // default.
        activity.brushingTeethVariants =
        [
            new(TottleNames.Zindle, zindle, Palette.Coral), new(TottleNames.Tobble, tobble, Palette.Teal),
            new(TottleNames.Mummy, mummy, Palette.Berry), new(TottleNames.Daddy, daddy, Palette.Navy),
        ];

        var mouth = parts.Place("Mouth", activity, new(0, middle));
        mouth.LocalScale = new(size);
        var head = parts.Place("Head", mouth);
        var picture = activity.mouthImage = parts.Add<Image>("Face", under: head);
        // The pivot is on the lower edge, 515 below the middle of the mouth. Reveal sets the
        // height for each portrait, and the picture then grows upwards from the chin, so the
        // photographed mouth stays behind the teeth.
        picture.Rect.Pivot = new(.5f, 0);
        (picture.Rect.AnchoredPosition, picture.Rect.Width) = (new(0, -MouthModels.Chin * stud), MouthModels.EarToEar * stud);
        var step = activity.brushingStep = mouth.Add<BrushingStep>();
        // Two taps on a corner clean it: after them it looks as white as it will ever be.
        step.duration = 2.7f;
        // Once one corner is clean, Prompt picks the first that is not, so this is also the order
        // of help: upper left, upper right, lower left, lower right.
        var corners = new[] { (-1, true), (1, true), (-1, false), (1, false) };
        BathroomTeethDirt[] dirt = [.. corners.Select(corner => Corner(corner.Item1, corner.Item2))];
        var brush = step.bathroomToothbrush = Brush();
        foreach (var area in dirt) area.toothbrush = brush;
        // Step and brush get the same list. BrushedFace subscribes to each corner in Awake, so it
        // must be complete by then.
        step.dirt = brush.dirt = [.. dirt];
        activity.face = Face();
        var sparkles = step.sparklesParticleSystem = parts.Add(SceneEffects.Glitter, new(0, 0, -150), under: mouth);
        sparkles.PlaysAtOnce = false;
        sparkles.Source = Source.Box;
        sparkles.Reach = new(280, 160, 10);
        sparkles.RateOverTime = 16;
        // The step sits on the mouth itself, so StartStep shows everything under it and Hide puts
        // it away again.
        mouth.Active = false;
        // On narrow screens it lies on an ear.
        activity.closeButton = activity.Transform.Button("button-close", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));
        activity.Transform.BringForward();

        // Teeth of the left half of the screen stand at +x of their models, which look at the child.
        BathroomTeethDirt Corner(int side, bool isUpper)
        {
            // Seeds run from 0 at the upper left to 3 at the lower right. Stains add 4 and 8 to
            // them, so the twelve stains use 0 to 11 without a repeat.
            int up = isUpper ? 1 : -1, seed = (isUpper ? 0 : 2) + (side > 0 ? 1 : 0);
            // With these numbers the left and right areas meet at x = 0, while the upper and lower
            // ones each stop 35 short of the middle.
            var area = parts.Area($"{(isUpper ? "Upper" : "Lower")} {(side < 0 ? "left" : "right")} teeth", head, new(side * 160, up * 150), new(320, 230));
            area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(240, 130, 300), true));
            var corner = area.Add<BathroomTeethDirt>();
            // Undoes the offset of the area: the row starts at the middle of the mouth, around
            // which the teeth are modelled.
            var row = parts.Place("Teeth", area, new(-side * 160, -up * 150));
            parts.Toy(MouthModels.Teeth(-side, isUpper), row, stud);
            corner.dirtImagePlaque = parts.Toy(MouthModels.Teeth(-side, isUpper, film: .06f), row, stud, depth: -1).Clear(Colour.White.Fade(.62f));
            corner.dirtImagesStains = [Bit(MouthModels.Stain(seed), 0, .55f), Bit(MouthModels.Stain(seed + 4), 1, -.2f),
                Bit(MouthModels.Stain(seed + 8), 2, .2f)];
            corner.dirtImagesFood = [Bit(MouthModels.Food(seed), 1, .35f), Bit(MouthModels.Food(seed + 1), 0, -.45f)];
            var suds = corner.sudsMouthParticleSystem = parts.Add<ParticleSystem>("Suds", new(0, 0, -130), under: area);
            Foam(suds, rate: 24, reach: new(130, 60, 5));
            return corner;

            Renderer Bit(Model look, int tooth, float higher)
            {
                // Positions follow the sheet, not the model, so side keeps its sign here. At the
                // upper left, tooth 1 with .35 gives x = -175 and y = 197. A positive "higher"
                // moves up the screen: towards the gum in the upper row, away from it in the
                // lower.
                var at = MouthModels.Between(tooth);
                return parts.Toy(look, row, stud, new(side * at.X * stud, (up * 1.62f + higher) * stud), depth: -108).Clear(Colour.White);
            }
        }

        BrushedFace Face()
        {
            var alive = head.Add<BrushedFace>();
            alive.brushing = step;
            foreach (int side in new[] { -1, 1 })
            {
                // The left eye must come first: BrushedFace treats index 0 as the left one, and
                // pairs eyes, shines and brows by index.
                var at = MouthModels.Eye with { X = side * MouthModels.Eye.X };
                var eye = parts.Toy(MouthModels.OpenEye(-side, hasLashes: false), alive.Transform, stud, at * stud);
                alive.eyes.Add(eye.Get<MeshRenderer>()!);
                // Just in front of the eye, whose half depth is .5. BrushedFace moves only x and
                // y, so this distance stays.
                alive.shines.Add(parts.Add(MouthModels.Shine, new(0, 0, .52f), under: eye));
                alive.brows.Add(parts.Toy(MouthModels.EyeBrow, alive.Transform, stud, (at + MouthModels.Brow * new Vector2(side, 1)) * stud));
            }
            return alive;
        }

        BathroomToothbrush Brush()
        {
            var area = parts.Area("Toothbrush", mouth, new(330, -200), new(260, 190));
            area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(150, 90, 300), true));
            var one = area.Add<BathroomToothbrush>();
            (one.bathroomController, one.clampBoundaries) = (scene, new(340, 240));
            // It points up, clear of the arrow in the corner.
            parts.Area("Handle", area, new(430, 90), new(700, 170)).LocalEulerAngles = new(0, 0, handleRise);
            var group = one.toothBrushGroup = parts.Place("Group", area);
            var body = parts.Place("Body", group);
            // Tilted like the Handle area, so that both lie along the same line. The animation
            // moves only this body, and its swing adds to wherever the area and group are.
            body.LocalEulerAngles = new(0, 0, handleRise);
            one.bristles = parts.Toy(MouthModels.BrushHead, body, stud, depth: -190);
            // Separate from the bristles because Reveal colours this renderer alone for the owner.
            activity.toothBrushImage = parts.Toy(MouthModels.BrushHandle, body, stud, depth: -190).Get<Renderer>()!;
            one.brushingAnimation = body.Add<Animator>();
            // Both clips set the whole position around zero, so neither leaves an offset behind
            // for the other.
            one.brushingAnimation.Repertoire.Add(new("Resting", 2, (thing, t) => thing.LocalPosition = new(0, 5 * Beat.Swing(t), 0), loops: true));
            one.brushingAnimation.Repertoire.Add(new("Scrubbing", .34f, (thing, t) => thing.LocalPosition = new(34 * Beat.Swing(t), 12 * Beat.Swing(t, 2), 0),
                when: "IsScrubbing", loops: true));
            var foam = one.foamToothBrushParticleSystem = parts.Add<ParticleSystem>("Foam", new(0, 20, -230), under: area);
            Foam(foam, rate: 30, reach: new(80, 30, 5));
            return one;
        }
    });

    private static void Foam(ParticleSystem foam, float rate, Vector3 reach)
    {
        foam.Mesh = WashingModels.Bubble.Mesh;
        foam.PlaysAtOnce = false;
        foam.RateOverTime = rate;
        foam.Source = Source.Ball;
        foam.Reach = reach;
        foam.Direction = -Vector3.UnitY;
        foam.Angle = 90;
        foam.Speed = (.1f, .5f);
        foam.Gravity = .6f;
        foam.Size = (.22f, .68f);
        // At a rate of 30, no more than about 66 bubbles (30 × 2.2) are alive at once.
        foam.Lifetime = (1, 2.2f);
    }
}
