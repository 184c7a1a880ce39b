using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>Standing, sitting, walking, being carried: what everything else begins and ends with.</summary>
internal sealed class Everyday : FigureClips
{
    protected override void Write()
    {
        var idling = Keep(new("Idling", 6, (figure, t) =>
        {
            // Breathes twice while the weight goes from one foot to the other; no two figures do so together.
            t += figure.Get("OwnTime");
            float breath = Swing(t, 2), weight = Swing(t);
            return HaveIdea(figure, Stand with
            {
                Hips = new(0, 2 * weight, 2.5f * weight), Torso = new(1.2f * breath, -2 * weight, -3.5f * weight), Head = new(-1 - breath, 0, 3 * Swing(t, 1, .08f)),
                ArmRight = new(5 + 3 * Swing(t, 2, .1f), 9 + 1.5f * breath), ArmLeft = new(5 - 3 * Swing(t, 2, .1f), 9 + 1.5f * breath),
                Tail = new(0, 7 * Swing(t, 1, .2f), 3 * breath),
            });
        }, loops: true) { Rank = -1 });
        var sitting = Sitting(idling);
        Holding(sitting, "Sitting-Holding");
        Holding(idling);

        var walking = Keep(new("Walking", 1.4f / 2, Walk, null, "WalkSpeed", loops: true) { SpeedBy = "WalkSpeed" });
        Holding(walking);

        Stance("Pushing", "IsHoldingWheelbarrow", 3, t => Stand with
        {
            Torso = new(7 + Swing(t), 0, 0), Head = new(-7, 0, 4 * Swing(t, 1, .1f)), Touches = new() { Bar = 1 }, Tail = new(0, 8 * Swing(t), 0),
        }, needs: Limbs.Arms);
        Keep(new("Walking-Pushing", walking.Seconds, (figure, t) => Walk(figure, t) with
        {
            // Leans into it; what is pushed runs straight on, so the body does not sway.
            Hips = new(6, -4 * Swing(t), 0), Torso = new(13 + 2 * Swing(t, 2), 4 * Swing(t), 0), Head = new(-15 + 2.5f * Swing(t, 2, .1f), 0, 3 * Swing(t)), Touches = new() { Bar = 1 },
        }, when: "WalkSpeed IsHoldingWheelbarrow", loops: true) { SpeedBy = "WalkSpeed", Needs = Limbs.Arms });
        // With a tower in the hands: small steps, and the body always goes where the tower leans.
        foreach (var (name, tower, hands) in new (string, string, Grasp)[] { ("Balancing", "IsBalancing", new() { Front = 1 }), ("Stack", "IsHoldingStack", new() { Offer = 1 }) })
            Keep(new($"Walking-{name}", walking.Seconds, (_, t) =>
            {
                float step = Swing(t), sway = Swing(t, 1, .12f), through = Swing(t, 1, -.25f);
                return Stand with
                {
                    Crouch = .10f + .04f * Swing(t, 2), Hips = new(0, -5 * step, 5 * sway), Torso = new(-7, 5 * step, -9 * sway), Head = new(-5, 0, 11 * Swing(t, 1, .2f)), LegRight = new(19 * step, 7), LegLeft = new(-19 * step, 7), RaiseRight = .14f * MathF.Max(0, through), RaiseLeft = .14f * MathF.Max(0, -through),
                    Touches = hands, Tail = new(8, -20 * sway, 0), Ears = 5 * Swing(t, 2),
                };
            }, when: $"WalkSpeed {tower}", loops: true) { SpeedBy = "WalkSpeed", Face = HumanExpression.Curious, Needs = Limbs.Arms, Rank = 1 });

        var hanging = Stance("Hanging", "IsInAir !IsIdle", 1.5f, t => new()
        {
            // Dangles from the finger and paddles with the feet.
            Hips = new(-4 + 3 * Swing(t, 2), 0, 3 * Swing(t)), Torso = new(-3, 0, -4 * Swing(t, 1, .1f)), Head = new(5, 0, 5 * Swing(t, 1, .2f)),
            ArmRight = new(18 + 10 * Swing(t, 2), 64 + 9 * Swing(t, 2, .25f)), ArmLeft = new(18 - 10 * Swing(t, 2), 64 - 9 * Swing(t, 2, .25f)),
            LegRight = new(6 + 24 * Swing(t, 2), 8), LegLeft = new(6 - 24 * Swing(t, 2), 8), Tail = new(12, 10 * Swing(t, 2), 0), Lift = .02f,
        }, HumanExpression.Happy);
        Holding(hanging);

        Keep(new("RightArmLift", 1, (figure, _) => new() { ArmRight = Lifted(figure.Get("RightArmLiftAmount")) }, loops: true, layer: 1) { Covers = Limbs.RightArm, FadesInWith = "RightArmLiftAmount" });
        Keep(new("LeftArmLift", 1, (figure, _) => new() { ArmLeft = Lifted(figure.Get("LeftArmLiftAmount")) }, loops: true, layer: 2) { Covers = Limbs.LeftArm, FadesInWith = "LeftArmLiftAmount" });
        Keep(new("HeadRotation", 1, (figure, _) => new()
        {
            Neck = new(-90 * figure.Get("HeadRotationVerticalAmount"), 90 * figure.Get("HeadRotationHorizontalAmount")),
        }, loops: true, layer: 3) { Covers = Limbs.Neck });
    }

    /// <summary>
    /// Whoever stands about for a while tries a boot, rocks on the toes, scratches a cheek or looks for the own tail, each in an order of its
    /// own.
    /// </summary>
    private static Pose HaveIdea(Animator figure, Pose pose)
    {
        float passes = figure.NormalisedTime(), t = passes % 1, on = Stay(t, .28f, .36f, .60f, .70f);
        if (passes < 1 || on == 0) return pose;
        switch (((int)passes * 3 + (int)(figure.Get("OwnTime") * 256)) % 5)
        {
            case 0:
                pose.LegRight += new Limb(36 * on, 6 * on + 9 * Swing(t, 12) * on);
                pose.Torso.Tilt -= 6 * on;
                pose.Head += new Bend(17 * on, 7 * on);
                break;
            case 1:
                pose.Crouch += -.09f * Bounce(t, 9) * on;
                pose.Torso.Nod += 4 * Swing(t, 9) * on;
                pose.ArmRight.Forward -= 22 * on;
                pose.ArmLeft.Forward -= 22 * on;
                break;
            case 2:
                pose.TouchRight.Cheek = on;
                pose.ArmRight += new Limb(60 * on, 8 * on);
                pose.Head += new Bend(3 * Swing(t, 24) * on, 0, 13 * on);
                break;
            case 3:
                // Only as far as the child still sees a face; whoever looks that way already turns no farther, like an owl.
                on *= FacesChild(figure);
                pose.Torso += new Bend(0, -26 * on);
                pose.Head += new Bend(9 * on, MathF.Min(0, -30 - 90 * figure.Get("HeadRotationHorizontalAmount")) * on);
                pose.Tail.Turn += 22 * Swing(t, 9) * on;
                break;
        }
        return pose;
    }

    /// <summary>1 for whoever is turned to the viewer, 0 from half a quarter turn on.</summary>
    private static float FacesChild(Animator figure) => Motion.InverseLerp(45, 15,
        Motion.Angle(figure.Transform.Forward, (Camera.Main.Transform.Position - figure.Transform.Position) with { Y = 0 }));

    /// <summary>The higher, the farther aside: what it holds is beside the face.</summary>
    private static Limb Lifted(float amount) => new(10 + 88 * amount, 8 + 20 * amount * amount);

    private static Pose Walk(Animator figure, float t)
    {
        float speed = figure.Get("WalkSpeed"), run = Math.Clamp((speed - 1) / 1.5f, 0, 1);
        float step = Swing(t), reach = 31 + 15 * run;
        // The weight goes over to one foot first, and then the other one comes through the air.
        float aside = Swing(t, 1, .21f), through = Swing(t, 1, -.25f), raise = .17f + .10f * run;
        // Whoever runs leaves the ground between two steps.
        float flight = run * .22f * MathF.Pow(MathF.Abs(Swing(t, 1, .25f)), 1.5f);
        return new()
        {
            Lift = flight, Right = .07f * aside, Hips = new(2 + 5 * run, -7 * step, 5 * aside), Torso = new(2 + 7 * run, 12 * step, 2 * aside), Head = new(-3 - 9 * run + 2.5f * Swing(t, 2), -4 * step, -5 * Swing(t, 1, .26f)),
            LegRight = new(reach * step, 2), LegLeft = new(-reach * step, 2), RaiseRight = raise * MathF.Max(0, through), RaiseLeft = raise * MathF.Max(0, -through),
            ArmRight = new(-(30 + 26 * run) * step + 10 * run, 13 + 8 * run), ArmLeft = new((30 + 26 * run) * step + 10 * run, 13 + 8 * run),
            Tail = new(4 * Swing(t, 2) + 14 * run, -12 * aside, 0), Ears = 10 * run + 4 * Swing(t, 2),
        };
    }
}

/// <summary>Ears, tails and eyes that live a little by themselves.</summary>
internal sealed class Twitches : FigureClips
{
    /// <summary>How far round eyes roll back until only their lids are seen.</summary>
    private const float shut = 118;

    protected override void Write()
    {
        Keep(new("EarFlick", .45f, (_, t) => new() { EarRight = 34 * Throw(t, 0, .45f) + 20 * Throw(t, .45f, .85f), EarLeft = 16 * Throw(t, .2f, .7f) }, "FlickEar", layer: 4) { Covers = Limbs.Ears, Adds = true });
        Keep(new("TailWagging", 1.1f, (_, t) => new() { Tail = new(6 * Throw(t, 0, 1), 26 * Swing(t, 3) * Stay(t, 0, .15f, .7f, 1), 0) }, "TailWag", layer: 5) { Covers = Limbs.Tail, Adds = true });
        foreach (var (name, when) in new[] { ("EyesClosed", "!EyesOpen"), ("EyesAsleep", "IsSleeping") })
            Keep(new(name, 1, (_, _) => new() { Ears = shut }, when: $"HasRoundEyes {when}", loops: true, layer: 6) { Covers = Limbs.Ears, Adds = true });
        Keep(new("EyesBlinking", .24f, (_, t) => new() { Ears = shut * Stay(t, 0, .35f, .6f, 1) }, "EyeBlink", "EyesOpen !IsSleeping", layer: 6) { Covers = Limbs.Ears, Adds = true });
    }
}
