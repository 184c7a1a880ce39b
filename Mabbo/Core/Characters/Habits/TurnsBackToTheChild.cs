namespace Mabbo.Tottle;

/// <summary>
/// Whoever has turned away to look at something turns round again after a while: a child wants to see faces. As the set has placed somebody he
/// stays, and where a scene switches off his manners.
/// </summary>
public sealed class TurnsBackToTheChild : Component
{
    private const float patience = 3, sideways = -.3f;

    private MabboTottle tottle = null!;
    private TottleManners manners = null!;
    private Quaternion firstTurn;
    private float turnedAwayFor;

    protected override void Start() => (tottle, manners, firstTurn) = (Get<MabboTottle>()!, Get<TottleManners>()!, Transform.Rotation);

    protected override void Update()
    {
        bool isTurnedAway = Transform.Forward.Z > sideways && Transform.Rotation != firstTurn && manners.CanStepAside
            && tottle.IsIdle && tottle.CurrentState is not StepAsideState && this.IsShown;
        turnedAwayFor = isTurnedAway ? turnedAwayFor + Time.StepSeconds : 0;
        if (turnedAwayFor < patience) return;
        turnedAwayFor = 0;
        tottle.TurnTo(Camera.Main);
    }
}
