namespace Mabbo.Scratch;

/// <summary>Six figures and two hands that never rest. Whatever they do, each figure must still answer a tap.</summary>
public sealed class SoakExhibit : PlayroomExhibit
{
    protected override Figure[] Cast => [Hobbins.Zindle, Hobbins.Tobble, Hobbins.Mummy, Hobbins.Daddy, Bystanders.Fox, Bystanders.Frog];

    public override void Build(SetBuilder set)
    {
        base.Build(set);
        set.Place<RestlessHands>();
    }

    // They make room for each other, too.
    protected override void Furnish(MabboTottle figure)
    {
        figure.Transform.Add<TottleCollisionHandler>();
        figure.Transform.Add<HeldPropTapComponent>();
    }
}

/// <summary>Taps, holds, throws and drags whatever it finds, with two fingers, and asks figures for things in between.</summary>
public sealed class RestlessHands : Component
{
    private readonly Hand[] hands = [new(1), new(2)];
    private List<MabboTottle> figures = [];

    protected override void Start()
    {
        figures = Scene.FindAll<MabboTottle>();
        foreach (var hand in hands) StartRoutine(Play(hand));
        StartRoutine(Ask());
    }

    /// <summary>From now on somebody else plays.</summary>
    public void Rest()
    {
        StopAllRoutines();
        foreach (var hand in hands) hand.Lift();
    }

    private IEnumerator Play(Hand hand)
    {
        while (true)
        {
            var touchable = Dice.Pick(Scene.FindAll<AbstractTouchable>());
            var place = Dice.Chance(.9f) ? Aim.At(touchable) : AnyPlace();
            yield return Dice.Range(0, 6) switch
            {
                0 => hand.Tap(place),
                1 => hand.Hold(place, Dice.Range(.2f, 1)),
                2 => hand.Swipe(place, Utils.Polar(1, Dice.Range(0, MathF.Tau))),
                3 => hand.Drag(place, AnyPlace, seconds: Dice.Range(.02f, .1f)),
                _ => Wander(hand, place),
            };
            if (Dice.Chance(.5f)) yield return Wait.Seconds(Dice.Range(0, .6f));
        }
    }

    /// <summary>Carries it here and there, and stops now and then.</summary>
    private static IEnumerator Wander(Hand hand, Vector2 from)
    {
        hand.Press(from);
        for (int i = Dice.Range(1, 5); i > 0; i--)
        {
            var goal = AnyPlace();
            yield return hand.MoveTo(() => goal, Dice.Range(.2f, 1.2f));
            if (Dice.Chance(.4f)) yield return Wait.Seconds(Dice.Range(.1f, .7f));
        }
        hand.Lift();
        yield return Wait.NextStep;
    }

    private static Vector2 AnyPlace() => new Vector2(Dice.Value, Dice.Range(.05f, .8f)) * Screen.Size;

    private IEnumerator Ask()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(.1f, 1.5f));
            var figure = Dice.Pick(figures);
            var other = Dice.Pick(figures.FindAll(other => other != figure));
            switch (Dice.Range(0, 8))
            {
                case 0:
                    // Whoever chases somebody that flees gives up at the edge of the stage.
                    figure.WhenIdle(() => figure.Seek(other, doRun: true, doOnComplete: () => figure.WhenIdle(() => figure.TurnTo(Camera.Main)),
                        cancelCondition: () => MathF.Abs(figure.Transform.Position.X) > 12));
                    break;
                case 1: figure.WhenIdle(() => figure.Wander(2)); break;
                case 2: figure.WhenIdle(() => figure.JumpToAttachPoint(Dice.Pick(figure.AttachPoints), .6f, Utils.JumpCurve, 1.5f)); break;
                case 3: figure.SeekAttachPoint(Dice.Pick(figure.AttachPoints)); break;
                case 4: figure.Flee(other, 4, doRun: true); break;
                case 5: figure.Celebrate(doAlways: () => figure.Laugh()); break;
                case 6: figure.TrySetState(new OopsState(new IdleState(), doAlways: () => figure.TrySetState(new SurpriseState(new IdleState())))); break;
                case 7: figure.Cheer(); break;
            }
        }
    }
}
