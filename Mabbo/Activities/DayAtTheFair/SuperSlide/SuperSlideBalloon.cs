namespace Mabbo.DayAtTheFair;

/// <summary>A balloon of the fair.</summary>
public class SuperSlideBalloon : BalloonProp
{
    public static readonly Template<Balloon> Template = new("Balloon of the fair", (balloon, parts) =>
    {
        Balloon.Furnish(balloon, parts);
        (balloon.maxHeight, balloon.openSky) = (highest, beforeRoof);
        parts.With<SuperSlideBalloon>(prop => (prop.holdPosition, prop.armLiftAmount) = (HoldPosition.EitherHand, 1));
    });

    /// <summary>Higher than one sees from the top of the tower.</summary>
    private const float highest = 24;
    /// <summary>Between the roof of the tower and the child.</summary>
    private const float beforeRoof = -.1f;

    public List<Colour> randomColors = [];
    public Balloon balloon;

    protected override void Awake()
    {
        base.Awake();
        balloon = Get<Balloon>()!;
        balloon.OnPop += HandlePop;
    }

    public void RandomiseColor() => balloon.SetColor(randomColors.Count > 0 ? Dice.Pick(randomColors) : Colour.White);

    public void Inflate()
    {
        balloon.Inflate();
        Sounds.Play(SFX.rem_balloon_spawn, Transform);
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.rem_balloon_on_tap, Transform);
        base.HandleTap();
    }

    private void HandlePop(Balloon popped) => Sounds.Play(SFX.rem_balloon_pop, popped.Transform, follow: false);
}
