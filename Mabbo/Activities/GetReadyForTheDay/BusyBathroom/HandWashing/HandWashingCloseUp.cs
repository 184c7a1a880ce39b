/*
 * Builds the whole close-up in code and wires its parts to each other. The hands come first, then
 * the towel, the water and the soap, since the steps made after them take these as shared objects.
 * What must last through several steps hangs under the hands or the activity; what belongs to one
 * step hangs under that step and goes on and off with it.
 */
using Mabbo.UI;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Puts up the close-up of the hands: the steps on the left, the hands under the tap, and on the right what the next step needs.</summary>
public static class HandWashingCloseUp
{
    /// <summary>
    /// The hands lie aside to the left and right of the middle, at -215 and 215, and the pair
    /// starts at below, from where Reveal slides it up to 0.
    /// </summary>
    private const float hand = 112, aside = 215, hands = -70, needs = 560, cap = 250, below = -900;

    public static Template<HandWashingActivity> Of(BathroomController scene) => new("Washing hands", (activity, parts) =>
    {
        parts.Sheet();
        parts.Backdrop(activity);
        // Off to the left by 500, until Reveal slides it to 0.
        var menu = parts.Place("Steps", activity, new(-500, 0));
        var pair = parts.Place("Hands", activity, new(0, below));
        (activity.menuPanelTransform, activity.handsTransform) = (menu, pair);
        activity.closeButton = activity.Transform.Button("button-close", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));

        var controller = activity.handsController = pair.Add<HandsController>();
        // Left first: HandGestures takes index 0 for the left side and any other for the right.
        controller.hands = [Hand("Left hand", -1), Hand("Right hand", 1)];
        controller.handsAnimator = HandGestures.For(pair, controller.hands);

        var towel = Towel(parts, activity);
        towel.destinationTransform = parts.Place("Between the hands", pair, new(0, hands));
        var water = pair.Add("Water").Add<BathroomWaterOnHands>();
        water.towel = towel;
        // Two patterns for each hand, with seeds 1 and 2 on the left, 3 and 4 on the right.
        water.waterImages = [.. controller.hands.SelectMany((one, i) => Enumerable.Range(1, 2).Select(seed => Spots(one, WashingModels.Drops(seed + 2 * i))))];
        foreach (var drops in water.waterImages) drops.Transform.Active = false;

        // Built into an array at once, in the order of the hands: a lazy sequence would make new
        // dispensers each time it is read.
        BathroomDispenseSoap[] soap = [.. controller.hands.Select(Soap)];
        // The play order. The count has to match that of the icons, for NextStep takes one of
        // each.
        activity.handWashingSteps =
        [
            Rinse("Make them wet", isFirst: true),
            Bottle("Soap"),
            Rub("Rub"),
            Rinse("Wash the soap away", isFirst: false),
            Dry("Dry"),
        ];
        WashingIcons.PutBoard(menu);
        activity.menuIconSteps = [.. Enumerable.Range(0, 5).Select(i => WashingIcons.Put(menu, i))];
        activity.Transform.BringForward();

        IndividualHandController Hand(string name, int side)
        {
            var area = parts.Area(name, pair, new(side * aside, hands), new(300, 420));
            // The towel's own box meets this one, and that sets off its flight.
            area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(150, 240, 200), true));
            var one = area.Add<IndividualHandController>();
            one.palm = parts.Place("Palm", area);
            one.skin = parts.Toy(WashingModels.Hand(thumb: side), one.palm, hand).Get<Renderer>()!;
            // The dirt is this second texture on the skin; BathroomHandsDirt fades it by
            // _SecondaryTexColor.
            one.skin.Set("_SecondaryTex", WashingModels.FingerPaint);
            one.sleeve = parts.Toy(WashingModels.Sleeve, one.palm, hand).Get<Renderer>()!;
            var sparkles = one.sparkleParticleSystem = parts.Add(SceneEffects.Glitter, new(0, 40, -140), under: one.palm);
            (sparkles.PlaysAtOnce, sparkles.Loops, sparkles.Duration) = (false, false, 2);
            return one;
        }

        Renderer Spots(IndividualHandController on, Model look) => parts.Toy(look, on.palm, hand).Clear(Colour.White);

        // Its nozzle is still unset here; Bottle gives it one when it has built the pump.
        BathroomDispenseSoap Soap(IndividualHandController on)
        {
            var dispenser = parts.Place("Soap", on.palm).Add<BathroomDispenseSoap>();
            dispenser.dispensedDestinationTransform = parts.Spot("Line of bubbles", new(-50, 40, -120), under: on.palm);
            dispenser.randomSoapDestinationTransform = parts.Spot("Bubbles", new(0, 10, -130), under: on.palm);
            (dispenser.bubbleTemplate, dispenser.randomBubbleTemplate) = (Bubbles<BathroomBubble>(82), Bubbles<BathroomRandomBubble>(56));
            dispenser.soapSpriteList = [WashingModels.Foam(1), WashingModels.Foam(2), WashingModels.Foam(3)];
            return dispenser;
        }

        T Step<T>(string name) where T : WashingHandsStep, new()
        {
            var step = parts.Place(name, activity).Add<T>();
            (step.handsController, step.bathroomController) = (controller, scene);
            step.Transform.Active = false;
            return step;
        }

        // Puts up the button of a step on the right, lets furnish fill its sign, and hands it to
        // the step, switched off. Furnish runs before this returns, so what it sets on the step is
        // ready for the lines after the call.
        Button Cap(WashingHandsStep step, string name, Action<RectTransform> furnish)
        {
            var button = step.Transform.Button("button-picture", new(cap), Side.Middle, new(needs, -40));
            button.Transform.Name = name;
            button.sign = parts.Place("Sign", button, new(0, 8));
            furnish(button.sign);
            button.Transform.Active = false;
            return step.button = button;
        }

        // Serves both rinses. Only the first is told to show water on the hands; the two share the
        // drops and the soap dispensers, but each has its own jet.
        RinsingHandsStep Rinse(string name, bool isFirst)
        {
            var step = Step<RinsingHandsStep>(name);
            Cap(step, isFirst ? "Turn on the water" : "Turn on the water again", sign => parts.Toy(WashingModels.TapHandle, sign, 62, depth: -60));
            (step.showWaterOnHands, step.bathroomWaterOnHands) = (isFirst, water);
            (step.bathroomDispenseSoapLeftHand, step.bathroomDispenseSoapRightHand) = (soap[0], soap[1]);
            var group = step.group = parts.Place("Water", step);
            group.LocalPosition = new(0, 400, 0);
            group.LocalScale = new(.1f);
            var jet = parts.Toy(WashingModels.Jet, group, 100, new(0, 330), depth: -60);
            jet.Clear(new(1, 1, 1, .82f)).Set("_MainTex", WashingModels.Strands);
            jet.Add<TextureScroller>(flow => flow.scrollSpeed = new(1.3f, 0));
            var splash = parts.Place("Splash", group, new(0, -78));
            parts.Toy(WashingModels.Crown, splash, 96, depth: -150).Clear(new(1, 1, 1, .86f));
            // It flattens as it widens: a swing of 1 gives 1.07 across and .84 up.
            splash.Add<Animator>().Repertoire.Add(new("Splashing", .42f,
                (crown, t) => crown.LocalScale = new(1 + .07f * Beat.Swing(t), 1 - .16f * Beat.Swing(t), 1), loops: true));
            step.dropsParticleSystem = parts.Add<ParticleSystem>("Drops", new(0, -20, -150), under: step);
            Spray(step.dropsParticleSystem);
            group.Active = false;
            return step;
        }

        UsingSoapBottleStep Bottle(string name)
        {
            var step = Step<UsingSoapBottleStep>(name);
            Cap(step, "Soap bottle", sign =>
            {
                parts.Toy(WashingModels.SoapBottle, sign, 92, new(0, 30), depth: -110);
                var pump = parts.Place("Pump", sign, new(0, 170));
                parts.Toy(WashingModels.SoapPump, pump, 92, depth: -110);
                step.soapUseAnimation = pump.Add<Animator>();
                // The clip writes the whole position, so it must repeat the 170 of the pump's
                // place; a full bounce brings it down to 124.
                step.soapUseAnimation.Repertoire.Add(new("Pumping", 2.6f,
                    (top, t) => ((RectTransform)top).AnchoredPosition = new(0, 170 - 46 * Beat.Bounce(t, 2)), on: "Pump"));
                var nozzle = parts.Spot("Nozzle", new(-110, 25, -130), under: pump);
                // Both hands get their soap from the one nozzle, which sinks with the pump.
                foreach (var dispenser in soap) dispenser.startingTransform = nozzle;
            });
            (step.bathroomDispenseSoapLeftHand, step.bathroomDispenseSoapRightHand) = (soap[0], soap[1]);
            return step;
        }

        SoapingHandsStep Rub(string name)
        {
            var step = Step<SoapingHandsStep>(name);
            // Under the hands, not the step: the paint has to show from the opening on, long
            // before this step is switched on.
            var dirt = activity.handsDirt = step.handDirt = pair.Add("Dirt").Add<BathroomHandsDirt>();
            dirt.hands = controller;
            dirt.dirtImages = [.. controller.hands.Select(one => one.skin)];
            dirt.splash = parts.Add<ParticleSystem>("Paint", new(0, hands, -170), under: pair);
            // Spray gives the common settings, and the next lines replace some; with a rate of 0,
            // drops come only by Emit.
            Spray(dirt.splash);
            (dirt.splash.Mesh, dirt.splash.RateOverTime, dirt.splash.Size) = (WashingModels.PaintDrop.Mesh, 0, (.3f, .7f));
            dirt.splash.Colours = [Palette.Sky, Palette.Berry, Palette.Leaf];
            var foam = step.bubblesParticleSystem = parts.Add<ParticleSystem>("Foam", new(0, hands, -170), under: step);
            foam.Mesh = WashingModels.Bubble.Mesh;
            foam.RateOverTime = 0;
            foam.Source = Source.Ball;
            foam.Reach = new(170, 110, 10);
            foam.Direction = Vector3.UnitY;
            foam.Angle = 60;
            foam.Speed = (.6f, 2.2f);
            // Negative, so the bubbles rise, where the 11 in Spray pulls down.
            foam.Gravity = -.4f;
            foam.Size = (.14f, .46f);
            foam.Lifetime = (.8f, 1.7f);
            return step;
        }

        // No button here: the child touches the towel itself.
        DryingHandsStep Dry(string name)
        {
            var step = Step<DryingHandsStep>(name);
            (step.towel, step.bathroomWaterOnHands) = (towel, water);
            return step;
        }
    });

    private static void Spray(ParticleSystem drops)
    {
        drops.Mesh = WashingModels.Drop.Mesh;
        drops.PlaysAtOnce = false;
        // At a lifetime of .4 to .8 seconds, about 25 are in the air at a time (42 * .6).
        drops.RateOverTime = 42;
        drops.Source = Source.Ball;
        drops.Reach = new(90, 10, 10);
        drops.Direction = Vector3.UnitY;
        drops.Angle = 70;
        drops.Speed = (2, 5);
        drops.Gravity = 11;
        drops.Size = (.10f, .30f);
        drops.Lifetime = (.4f, .8f);
    }

    private static Template<T> Bubbles<T>(float size) where T : BathroomBubble, new() => new("Soap bubble", (bubble, parts) =>
    {
        bubble.soapImage = parts.Add(WashingModels.Foam(1), yaw: 180, scale: size).Get<MeshRenderer>()!;
        bubble.Transform.SetLayerBelow(Layers.OverInterface);
    });

    private static BathroomTowel Towel(Parts parts, Transform activity)
    {
        // Wider than all else that is needed: on the narrowest screen, too, one sees all of it.
        var area = parts.Area("Towel", activity, new(needs - 75, -30), new(300, 260));
        area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(200, 160, 200), true));
        var towel = area.Add<BathroomTowel>();
        // The animator moves the cloth, while dragging and flying move the area around it; on one
        // transform they would overwrite each other.
        var cloth = parts.Place("Cloth", area);
        parts.Toy(WashingModels.Towel, cloth, 80, depth: -260);
        towel.towelUseAnimation = cloth.Add<Animator>();
        towel.towelUseAnimation.Repertoire.Add(new("Lying", 2, (thing, t) => thing.LocalPosition = new(0, 4 * Beat.Swing(t), 0), loops: true));
        towel.towelUseAnimation.Repertoire.Add(new("Rubbing", .9f, (thing, t) =>
        {
            // Up to 210 to each side of the middle between the hands, which lie at 215: the cloth
            // gets from one to the other.
            thing.LocalPosition = new(210 * Beat.Swing(t), 40 * Beat.Swing(t, 2), 0);
            thing.LocalEulerAngles = new(0, 0, 13 * Beat.Swing(t, 1, .15f));
        }, when: "IsRubbing", loops: true));
        area.Active = false;
        return towel;
    }
}
