namespace Mabbo.Tottle.States;

/// <summary>What a figure does. It does one thing at a time; each visit to a state needs a new one.</summary>
public interface ITottleState
{
    void Enter(MabboTottle mabboTottle, MabboTouchInput input, BaseTottleAnimator animator);

    /// <summary>Once a step. Answers with the state to go on with, or with none to stay.</summary>
    ITottleState? Update(float deltaTime);

    void Exit();
}
