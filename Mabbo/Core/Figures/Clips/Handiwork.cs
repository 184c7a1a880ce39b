using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>What hands do, mostly with something in them. One-handed movements are told for the right hand.</summary>
internal sealed class Handiwork : FigureClips
{
    protected override void Write()
    {
        Act("PickingUp", "PickUp", 1.2f, t => Bow(t, reach: 58), needs: Limbs.RightArm);
        Act("Dropping", "Drop", 1.1f, t => Bow(t, reach: 50), needs: Limbs.RightArm);
        Everywhere(Act("Eating", "Eat", 1.7f, t =>
        {
            // Opens up, bites, and chews with the whole head. Between two bites the food stays before the belly: it might reach up to an ear.
            float on = Stay(t, .02f, .18f, .56f, .74f), bite = Stay(t, .16f, .24f, .28f, .38f), chew = Bounce(t, 9) * Stay(t, .30f, .38f, .90f, 1);
            return Stand with
            {
                Torso = new(-3 * on + 6 * bite, 0, 0), Head = new(-8 * Stay(t, .08f, .16f, .17f, .24f) + 13 * bite + 5 * chew, 0, 4 * Swing(t, 2.5f) * Rise(t, .3f, .4f) * Rise(1 - t, 0, .1f)),
                ArmRight = new(46 + 36 * on, 32 - 73 * on), HandRight = new(8 * bite, 0), TouchRight = new() { Bite = .9f * on + .1f * bite, Offer = 1.2f * on * (1 - on) }, ArmLeft = new(4 + 5 * on, 9 + 4 * on), Ears = 5 * chew,
            };
        }, HumanExpression.Happy, needs: Limbs.RightArm, then: (.28f, FaceAtlas.Yummy)));
        Everywhere(Act("Drinking", "Drink", 2, t =>
        {
            // The cup comes from below, so that both eyes are to be seen; its rim meets the mouth as it tips.
            float on = Stay(t, .02f, .20f, .76f, .94f), tip = Stay(t, .16f, .34f, .66f, .80f), gulp = Bounce(t, 8) * tip;
            return Stand with
            {
                Torso = new(-7 * tip, 0, 0), Head = new(-13 * tip + 4 * gulp, 5 * tip, 0), ArmRight = new(46 + 18 * on, 34 + on), HandRight = new(36 * tip, 16 * tip), TouchRight = new() { Sip = tip, Offer = 1.2f * tip * (1 - tip) }, ArmLeft = new(4, 9 + 5 * on), Ears = 9 * gulp,
                Tail = new(0, 14 * Swing(t, 4) * tip, 0),
            };
        }, FaceAtlas.Asleep, needs: Limbs.RightArm, then: (.72f, FaceAtlas.Yummy)));
        Act("Pouring-Holding", "Pouring", 2.2f, t => Tip(t, sway: 3), needs: Limbs.RightArm);
        Act("Watering-Holding", "Watering", 4.8f, t => Tip(t, sway: 10, tilt: 22, pace: .46f), needs: Limbs.RightArm);
        Act("Digging-Holding", "Digging", 2.4f, t =>
        {
            // Two spades full: push in with the whole body, heave, throw aside.
            float u = t * 2 % 1, push = Stay(u, .08f, .26f, .36f, .56f), heave = Stay(u, .40f, .64f, .74f, .98f);
            return Stand with
            {
                Crouch = .20f * push, Hips = new(14 * push, 0, 0), Torso = new(18 * push - 6 * heave, 20 * heave, 0), Head = new(-9 * push, -6 * heave, 0),
                Arms = new(48 - 16 * push + 34 * heave, -14), HandRight = new(4 + 8 * push, 26 + 30 * heave), Touches = new() { Front = 1, Offer = .5f + .3f * heave, Shaft = 1 }, LegRight = new(-7, 4), LegLeft = new(9, 4),
            };
        }, needs: Limbs.Arms).At(.32f, "FlingDirt").At(.82f, "FlingDirt");
        var serving = Act("Serving-Prop", "ServeProp", 1.5f, t =>
        {
            // Bows to the thing with both hands, has it after half a second at the latest, and offers it until the end.
            float bow = Stay(t, 0, .16f, .30f, .48f), offer = Rise(t, .32f, .56f), settle = Settle(t, .56f, 2, .4f);
            return Stand with
            {
                Crouch = .12f * bow, Hips = new(8 * bow + 3 * offer, 0, 0), Torso = new(15 * bow + 7 * offer + 2 * settle, -12 * offer, 0), Head = new(-3 * bow - 8 * offer, 10 * offer, 7 * offer + 3 * settle),
                Arms = new(4 + 44 * bow, 9 - 6 * bow), TouchRight = new() { Front = bow * (1 - offer), Offer = offer }, TouchLeft = new() { Front = bow * (1 - offer) }, ArmLeft = new(4 + 44 * bow - 18 * offer, 9 - 6 * bow + 12 * offer),
                Tail = new(0, 14 * Swing(t, 3) * offer, 0), Ears = 6 * bow - 4 * offer,
            };
        }, HumanExpression.Happy, needs: Limbs.RightArm);
        Pushing(serving);
        Sitting(serving);
        Sitting(Act("Serving-Prop-Holding", "ServeProp", 1.5f, t =>
        {
            // What both hands hold is stretched out to the guest.
            float bow = Stay(t, 0, .16f, .30f, .48f), offer = Rise(t, .30f, .54f), settle = Settle(t, .54f, 2, .4f);
            return Stand with
            {
                Crouch = .12f * bow, Hips = new(8 * bow + 3 * offer, 0, 0), Torso = new(8 * bow + 9 * offer + 2 * settle, 0, 0), Head = new(4 * bow - 10 * offer, 0, 7 * offer + 3 * settle), Arms = new(58, -24), Touches = new() { Front = .8f, Offer = offer }, Tail = new(0, 14 * Swing(t, 3) * offer, 0), Ears = 6 * bow - 4 * offer,
            };
        }, HumanExpression.Happy, "IsHoldingItem"));
        Sitting(Stance("ServingProp-Waiting", "IsServingProp", 3, t => Stand with
        {
            Torso = new(7, -12, 0), Head = new(-8, 10, 7 + 3 * Swing(t)), TouchRight = new() { Offer = 1 }, Tail = new(0, 10 * Swing(t), 0),
        }, needs: Limbs.RightArm));
        var throwing = Act("Throwing", "Throw", 1.2f, t =>
        {
            // The hand comes over the shoulder, lets go high and ahead, and swings on down.
            float back = Stay(t, 0, .26f, .32f, .44f), follow = Stay(t, .34f, .46f, .58f, .94f), arm = Keys(t, (0, 4), (.10f, -18), (.30f, 168), (.44f, 112), (.60f, 26), (.95f, 4));
            return Stand with
            {
                Hips = new(0, 10 * back - 8 * follow, 0), Torso = new(-11 * back + 15 * follow, 26 * back - 22 * follow, 0), Head = new(2 * back - 8 * follow, -20 * back + 12 * follow, 0),
                ArmRight = new(arm, 9 + 34 * back + 14 * follow * Rise(1 - t, .4f, .6f)), ArmLeft = new(4 + 60 * back - 30 * follow, 12 + 12 * follow), LegRight = new(-16 * back + 10 * follow, 2), LegLeft = new(12 * back - 10 * follow, 2), Tail = new(0, -18 * back + 20 * follow, 0),
            };
        }, needs: Limbs.RightArm).At(.44f, "Throw") as FigureClip;
        Sitting(throwing!, "Throwing-Sitting");
        Everywhere(Act("ShakeHeld", "Shake", 1.7f, t =>
        {
            float on = Stay(t, .04f, .18f, .82f, 1), shake = Swing(t, 8) * on;
            return Stand with { Torso = new(0, 3 * shake, 3 * shake), Head = new(-3 * on, 0, -4 * Swing(t, 8, .1f) * on), ArmRight = new(4 + 84 * on + 22 * shake, 4 + 42 * on), HandRight = new(14 * shake, 0), ArmLeft = new(4 + 20 * on, 14 + 12 * on), Crouch = .05f * Bounce(t, 8) * on, Ears = 5 * shake };
        }, HumanExpression.Laughing, needs: Limbs.RightArm));
        Sitting(Photo("TakingPhoto1", "TakePhoto1", lean: 0, crouch: 0));
        Sitting(Photo("TakingPhoto2", "TakePhoto2", lean: 14, crouch: .05f));
        Sitting(Photo("TakingPhoto3", "TakePhoto3", lean: -9, crouch: .30f));
        Act("RingingBell", "RingBell", 1.6f, t =>
        {
            // Hangs on the rope with all his weight.
            float on = Stay(t, .04f, .18f, .84f, 1), pull = Bounce(t, 4) * on;
            return Stand with
            {
                ArmRight = new(4 + 8 * on, 9 + (110 - 36 * pull) * on), Crouch = .26f * pull - .06f * on, Hips = new(0, 0, 4 * pull), Torso = new(-4 * on + 10 * pull, 0, 8 * on - 10 * pull), Head = new(-12 * on + 6 * pull, 0, 5 * Swing(t, 2) * on),
                ArmLeft = new(4, 9 + 30 * pull), Ears = 10 * pull, Tail = new(0, 14 * Swing(t, 2) * on, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.RightArm);
        Act("OpenCurtains", "OpenCurtains", 1.5f, t =>
        {
            // Takes hold in the middle and flings both sides open.
            float grab = Stay(t, .04f, .28f, .36f, .54f), open = Stay(t, .38f, .58f, .74f, 1);
            return Stand with { Torso = new(7 * grab - 8 * open, 0, 0), Head = new(3 * grab - 9 * open, 0, 4 * Settle(t, .58f)), Arms = new(4 + 88 * grab + 30 * open, 9 - 24 * grab + 82 * open + 6 * Settle(t, .58f)), Lift = .12f * Throw(t, .42f, .58f), Crouch = .08f * grab };
        }, HumanExpression.Happy, needs: Limbs.Arms);

        Sitting(Stance("PlayingGuitar", "IsPlayingGuitar", 2.4f, t => Stand with
        {
            // The left hand slides along the neck, the right one strums; foot and head keep time.
            ArmRight = new(50 + 42 * Swing(t, 6), -20), ArmLeft = new(50, 20 + 40 * Swing(t, 1.5f)), Touches = new() { Strings = 1 }, Torso = new(2, 5 * Swing(t), 4 * Swing(t)), Head = new(5 * Bounce(t, 6) - 2, -9, 6 * Swing(t, 1, .06f)),
            Hips = new(0, 0, 3 * Swing(t)), Crouch = .06f * Bounce(t, 6), Tail = new(0, 12 * Swing(t, 2), 0), Ears = 5 * Bounce(t, 6),
        }, HumanExpression.Happy, Limbs.Arms));
    }

    private static Pose Bow(float t, float reach)
    {
        float down = Stay(t, .04f, .34f, .46f, .82f);
        return Stand with
        {
            Crouch = .40f * down, Hips = new(28 * down, 0, 0), Torso = new(32 * down - 4 * Stay(t, .78f, .86f, .88f, 1), -8 * down, 0), Head = new(-18 * down, 5 * down, 0),
            ArmRight = new(4 + reach * down, 9 - 6 * down), TouchRight = new() { Ground = Stay(t, .10f, .34f, .44f, .72f) }, ArmLeft = new(4 - 18 * down, 9 + 24 * down), Tail = new(-22 * down, 0, 0),
            Ears = 8 * down - 9 * Settle(t, .74f, 1.5f, .26f),
        };
    }

    /// <summary>Tips what the right hand holds, and looks whether it hits.</summary>
    /// <param name="pace">Longer clips tip no slower: what part of this one it takes.</param>
    private static Pose Tip(float t, float sway, float tilt = 52, float pace = 1)
    {
        float on = Stay(t, .02f * pace, .16f * pace, 1 - .16f * pace, 1), tip = Stay(t, .14f * pace, .30f * pace, 1 - .24f * pace, 1 - .10f * pace), aside = Swing(t, 2) * tip;
        return Stand with
        {
            Torso = new(7 * tip, sway * aside, 4 * tip), Head = new(9 * tip, 6 * tip, 7 * tip), ArmRight = new(34 + 48 * on, 7 + sway * .6f * aside), HandRight = new(-tilt * tip), ArmLeft = new(4 - 12 * on, 9 + 12 * on),
            Hips = new(0, 0, -3 * tip), Tail = new(0, 10 * Swing(t, 3) * tip, 0),
        };
    }

    private FigureClip Photo(string name, string trigger, float lean, float crouch) => Act(name, trigger, 1.6f, t =>
    {
        // Up from the belly to one eye; the other one is shut. The head keeps still, or it would chase its own camera.
        float on = Stay(t, .04f, .22f, .78f, 1), click = Settle(t, .5f, 1, .14f);
        return Stand with
        {
            Crouch = crouch * on, Torso = new(5 * on, 0, lean * on), Head = new(5 * on + 3 * click, 0, lean * .5f * on + 5 * on), Arms = new(58 + 20 * on, -24), Touches = new() { Front = .8f * (1 - on), Lens = on * on, Offer = 1.6f * on * (1 - on) }, Hips = new(0, 0, -lean * .5f * on),
            LegRight = new(-10 * crouch * on, 4 * on), LegLeft = new(30 * crouch * on, 4 * on),
        };
    }, HumanExpression.Smiling, needs: Limbs.Arms | Limbs.Neck, then: (.2f, FaceAtlas.Wink));
}
