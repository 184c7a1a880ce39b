namespace Mabbo.Tottle;

/// <summary>Who has turned away to look at something turns round again after a while: a child wants to see faces.</summary>
public sealed class TurnsBackToTheChild : Component
{
    private const float patience = 2, sideways = -.3f;

    private MabboTottle tottle = null!;
    private float turnedAwayFor;

    protected override void Start() => tottle = Get<MabboTottle>()!;

    protected override void Update()
    {
        // While the child is elsewhere, there is nobody to turn to.
        bool isTurnedAway = this.IsShown && tottle.IsIdle && !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir && Transform.Forward.Z > sideways;
        turnedAwayFor = isTurnedAway ? turnedAwayFor + Time.StepSeconds : 0;
        if (turnedAwayFor < patience) return;
        turnedAwayFor = 0;
        tottle.TurnTo(Camera.Main);
    }
}
