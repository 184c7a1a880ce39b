/*
 * Takes in tottles at an entrance point and sends them out again. An arrival there waits until the
 * tottle is idle, then jumps to the first free place inside, where landing raises a count, starts
 * the snoring and, for the first sleeper, the dream particles. A tap, or GetUpAndCelebrate, runs
 * the way back through WakeUp, which frees the place, lowers the count and starts a coroutine that
 * leads the tottle out and home. The count decides when the particles start and stop, so each
 * landing must be matched by one waking.
 */
namespace Mabbo.CampingAdventure;

/// <summary>The tent. Whoever is put at its entrance crawls in and snores; a tap brings the first sleeper out again, in other clothes.</summary>
public class SetUpCampTent : AbstractTappable
{
    private const float jumpTime = .35f, snoringDelay = .5f, particleDelay = 2, punchDelay = .45f, punchTime = .5f, fromMiddle = 1.5f;
    /// <summary>Behind the door one is small, and so far before the tent large again.</summary>
    private const float inside = RoundTent.RADIUS - .8f, atDoor = RoundTent.RADIUS + .1f, before = RoundTent.RADIUS + 1.4f;

    /// <summary>
    /// The places lie in two columns and six rows: i = 5 gives x = .9 * (1 * 2 - 1) = .9 and z = .2
    /// * 2 = .4.
    /// </summary>
    public static readonly Template<SetUpCampTent> Template = new("Tent", (tent, parts) =>
    {
        tent.group = parts.Spot("Cloth");
        parts.Add(RoundTent.Model(), under: tent.group);
        tent.pSystem = parts.Add(SceneEffects.Dream, new(0, RoundTent.HEIGHT - .2f, .6f), yaw: 180);
        tent.pSystem.RateOverTime = 0;
        tent.entranceAttachPoint = parts.Add<AttachPoint>("Entrance", new(0, 0, atDoor), yaw: 180);
        tent.entranceAttachPoint.snapDistance = .12f;
        // Room for the whole family and all its luggage.
        tent.attachPoints = [.. Enumerable.Range(0, 12).Select(i => parts.Add<AttachPoint>("Sleeping place", new(.9f * (i % 2 * 2 - 1), 0, .2f * (i / 2))))];
        foreach (var place in tent.attachPoints) place.snapDistance = .06f;
        parts.TouchBox(new(0, RoundTent.HEIGHT * .42f, 0), new(RoundTent.RADIUS * 1.7f, RoundTent.HEIGHT * .84f, RoundTent.RADIUS * 1.7f));
    });

    /// <summary>The places inside, in the order in which one wakes.</summary>
    public AttachPoint[] attachPoints = [];
    public AttachPoint entranceAttachPoint;
    /// <summary>Where a sleeper lands.</summary>
    public Transform jumpOutTarget;
    /// <summary>What shakes when somebody goes in or out.</summary>
    public Transform group;
    public ParticleSystem pSystem;
    public Transform sceneCenter;

    private int numberOfTottles;
    /// <summary>
    /// Holds off further taps from the moment a shake is ordered until its tween is killed; going
    /// in and waking do not ask for it.
    /// </summary>
    private bool isAnimating;
    private Routine? dreams;

    protected override void Awake()
    {
        base.Awake();
        foreach (var place in attachPoints)
        {
            place.OnItemAttached += HandleItemInside;
            place.OnItemDetached += HandleItemOut;
        }
        entranceAttachPoint.OnItemAttached += HandleEntranceItemAttached;
    }

    private static void HandleItemInside(IAttachable item, AttachPoint place) => place.Transform.Active = false;
    private static void HandleItemOut(IAttachable item, AttachPoint place) => place.Transform.Active = true;

    /// <summary>
    /// Only a tottle is sent in. The wait for idleness leaves time for changes, which is why GoIn
    /// checks the entrance again.
    /// </summary>
    private void HandleEntranceItemAttached(IAttachable item, AttachPoint entrance)
    {
        if (item is SetUpCampTottle tottle) tottle.WhenIdle(() => GoIn(tottle));
    }

    private void GoIn(SetUpCampTottle tottle)
    {
        // The child may have taken it away again.
        if (!entranceAttachPoint.IsOccupiedBy(tottle) || Array.Find(attachPoints, place => place.IsAvailable) is not { } place) return;
        // The place is chosen before this, so with all twelve taken the tottle simply stays at the
        // entrance.
        tottle.Detach();
        Sounds.Play(SFX.cmp_tent_in_n_out, Transform);
        AnimateTent();
        if (tottle.JumpToAttachPoint(place, jumpTime, Utils.JumpCurve, curveMultiplier: 0, doOnComplete: () => FallAsleep(tottle, place)))
            StartRoutine(TentDoor.SlipThrough(tottle, Transform, inside, atDoor));
    }

    private void FallAsleep(SetUpCampTottle tottle, AttachPoint place)
    {
        // Whoever left the place before this callback must not be counted. The snore checks once
        // more, as half a second passes until it sounds.
        if (!place.IsOccupiedBy(tottle)) return;
        StartRoutine(Utils.DoAfter(snoringDelay, () =>
        {
            if (place.IsOccupiedBy(tottle) && SetUpCampSceneController.Instance is { IsActiveScene: true }) Sounds.Play(tottle.SnoringVO, Transform);
        }));
        if (numberOfTottles++ == 0) PlaySleepingParticles();
    }

    protected override void HandleTap()
    {
        if (isAnimating) return;
        // The lowest occupied place decides. Props were never counted, so letting one go leaves
        // numberOfTottles alone.
        switch (Array.Find(attachPoints, place => place.Attached != null)?.Attached)
        {
            case SetUpCampProp prop:
                prop.CancelDrag();
                prop.Release();
                AnimateTent();
                break;
            case SetUpCampTottle tottle:
                WakeUp(tottle, ComeOut(tottle));
                break;
            default:
                AnimateTent();
                break;
        }
    }

    public bool IsAsleep(SetUpCampTottle tottle) => Array.Exists(attachPoints, place => place.IsOccupiedBy(tottle));

    /// <summary>
    /// Call it only for a tottle for which IsAsleep is true, since WakeUp lowers the count without
    /// looking.
    /// </summary>
    public void GetUpAndCelebrate(SetUpCampTottle tottle) => WakeUp(tottle, ComeOutAndCelebrate(tottle));

    private void WakeUp(SetUpCampTottle tottle, IEnumerator story)
    {
        // Detaching comes first: HandleItemOut then makes the place active again, and an inactive
        // tottle refuses most new states, the story's among them.
        tottle.Detach();
        AnimateTent();
        // With two sleepers the count goes 2, 1, 0, and only the last one to leave stops the
        // dreams.
        if (--numberOfTottles == 0) StopSleepingParticles();
        tottle.UpdateSkinnedMesh();
        Sounds.Stop(tottle.SnoringVO, Transform);
        tottle.Do(story);
    }

    private IEnumerator ComeOutAndCelebrate(SetUpCampTottle tottle)
    {
        yield return ComeOut(tottle);
        yield return tottle.CelebrateWithBuilder();
    }

    /// <summary>Past everybody who stands around, back to the others.</summary>
    private IEnumerator ComeOut(SetUpCampTottle tottle)
    {
        tottle.ShouldIgnoreCollision = true;
        try
        {
            yield return Wait.Until(() => tottle.IsIdle);
            Sounds.Play(SFX.cmp_tent_in_n_out, Transform);
            var jump = tottle.JumpToWithBuilder(jumpOutTarget, jumpTime, Utils.JumpCurve).SetHeightMultiplier(0);
            StartRoutine(TentDoor.SlipThrough(tottle, Transform, inside, before));
            yield return jump;
            // A jump cut short ends the story here, with props still in hand and no walk home; the
            // finally block still turns collisions on again.
            if (!jump.IsComplete) yield break;
            tottle.ReleaseProps();
            Sounds.Play(tottle.WakeUpVO, tottle.Transform);
            yield return tottle.SeekWithBuilder(sceneCenter).SetStoppingDistance(fromMiddle);
            yield return tottle.GoHome();
        }
        finally
        {
            tottle.ShouldIgnoreCollision = false;
        }
    }

    public void AnimateTent()
    {
        isAnimating = true;
        StartRoutine(Utils.DoAfter(punchDelay,
            () => group.PunchPosition(Vector3.UnitY * .3f, punchTime, vibrato: 1, elasticity: .5f).OnKill(() => isAnimating = false)));
    }

    /// <summary>
    /// The particles wait two seconds, and the routine is kept in dreams so that
    /// StopSleepingParticles can also cancel a start that is still pending. A lone sleeper woken
    /// after one second therefore never dreams.
    /// </summary>
    public void PlaySleepingParticles() => StartRoutine(ref dreams, Utils.DoAfter(particleDelay, () =>
    {
        pSystem.RateOverTime = .75f;
        pSystem.Play();
    }));

    public void StopSleepingParticles()
    {
        StopRoutine(ref dreams);
        pSystem.Stop();
    }
}
