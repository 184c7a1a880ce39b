namespace Mabbo.ZindleMeetsBabyMimbi;

// What the child sees first: the family pops up, a wave runs over the bricks, and the baby shows how to play.
public sealed partial class SillySoundsSceneController
{
    private const float popUpInterval = .5f;

    private Sequence? mimbiInvitationToPlayHandSequence;
    private Routine? invitationRoutine;
    private readonly List<Routine> appearances = [];

    private void InviteToPlay()
    {
        StartRoutine(ref invitationRoutine, StartInvitationQueue(new([CreateTottleCta(), CreateBricksCta(waveInterval)])));
        mimbiTottle.Laugh();
        mimbiInvitationToPlayHandSequence = mimbiHand.MoveAcrossBricks(sequenceBricks.GetRange(0, brickDimensions.X), onComplete: () => PlayOrRest());
    }

    private void EndInvitation()
    {
        mimbiInvitationToPlayHandSequence?.Kill();
        StopRoutine(ref invitationRoutine);
        foreach (var appearance in appearances) appearance.Stop();
        appearances.Clear();
    }

    private IEnumerator StartInvitationQueue(Queue<IEnumerator> queue)
    {
        CancelTimeout();
        while (queue.TryDequeue(out var callToAction)) yield return callToAction;
        ResetTimeout();
    }

    /// <summary>One after the other they pop up, cheer and duck. It is over as soon as the last one comes.</summary>
    private IEnumerator CreateTottleCta()
    {
        foreach (var tottle in tottles)
        {
            if (tottle != tottles[0]) yield return Wait.Seconds(popUpInterval);
            appearances.Add(StartRoutine(Appear(tottle)));
        }
    }

    /// <summary>Nobody is whacked before he has been seen; afterwards everybody can be, whatever has come between.</summary>
    private static IEnumerator Appear(SillySoundsWhackamoleTottle tottle)
    {
        tottle.IsTouchable = false;
        try
        {
            yield return Wait.Until(() => tottle.IsIdle);
            if (!tottle.IsUp) tottle.InteractWithBrick();
            yield return Wait.Until(() => tottle.IsIdle);
            tottle.Celebrate();
            yield return Wait.Until(() => tottle.IsIdle);
            tottle.Hide();
        }
        finally
        {
            tottle.IsTouchable = true;
        }
    }

    /// <summary>A wave from the first brick to the opposite corner.</summary>
    private IEnumerator CreateBricksCta(float interval)
    {
        this.PlayFlat(SFX.vyb_soundboard_brick_wave);
        for (int diagonal = 0; diagonal < brickDimensions.X + brickDimensions.Y - 1; diagonal++)
        {
            yield return Wait.Seconds(interval);
            for (int row = 0; row < brickDimensions.Y; row++)
                if (diagonal - row is var column && column >= 0 && column < brickDimensions.X)
                    sequenceBricks[column + row * brickDimensions.X].PunchRotation(new(0, 0, 10), seconds: .25f, vibrato: 2, elasticity: .5f);
        }
        yield return Wait.Seconds(interval);
    }
}
