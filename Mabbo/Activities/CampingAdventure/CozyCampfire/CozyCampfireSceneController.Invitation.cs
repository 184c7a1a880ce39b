namespace Mabbo.CampingAdventure;

// The first visit: Tobble shows what sticks are for.
public sealed partial class CozyCampfireSceneController
{
    private CozyCampfireStick? tobbleStick;

    /// <summary>Nobody is there yet. Whoever left in the middle of the invitation sees it from its beginning.</summary>
    private void PrepareInvitation()
    {
        // With his arms full Tobble could show nothing.
        foreach (var child in Children) child.DropSticks();
        if (tobbleStick == null || !sticksController.HiddenSticks.Contains(tobbleStick)) sticksController.GetHiddenStick(out tobbleStick);
        foreach (var tottle in tottles)
        {
            tottle.plan?.Stop();
            tottle.Transform.Active = false;
        }
        tobbleStick.Transform.Active = guitar.Transform.Active = false;
    }

    private void InvitationToPlay()
    {
        foreach (var tottle in tottles) HideTottleOffScreen(tottle);
        Plan(zindle, ComeAndWatch());
        Plan(tobble, ShowHow(tobbleStick!));
    }

    private IEnumerator ComeAndWatch()
    {
        yield return zindle.ReturnToScreen(run: true, turnToCamera: true);
        yield return Wait.Until(() => invitationPlayed);
        yield return zindle.WaveAtWithBuilder();
    }

    private IEnumerator ShowHow(CozyCampfireStick stick)
    {
        tobble.Transform.Active = true;
        tobble.IsTouchable = false;
        stick.Transform.Active = true;
        ResetTimeout();
        while (!tobble.IsIdle) yield return Wait.NextStep;
        tobble.TryPickUp(stick);
        yield return tobble.ReturnToScreen(run: true, turnToCamera: false);
        // Until it has burnt, whoever threw it, or the child has it. Another stick may be in its place.
        while (stick.Transform.Active && !stick.IsWaiting && !stick.IsDragging)
        {
            if (tobble.IsIdle && stick.AttachPoint == tobble.logHoldPoint) tobble.ThrowLog(stick);
            yield return Wait.NextStep;
        }
        tobble.IsTouchable = invitationPlayed = true;
        while (!tobble.IsIdle) yield return Wait.NextStep;
        yield return tobble.TurnToWithBuilder(Camera.Main);
        yield return tobble.WaveAtWithBuilder();
        ResetTimeout();
        this.PlayFlat(SFX.emb_prompt);
        foreach (var hidden in sticksController.HiddenSticks.Where(hidden => hidden.IsWaiting)) hidden.Wobble();
    }
}
