using Quillamar.Core;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// The audience: heads of painted cardboard that sway now and then, and whenever one is tapped. When the curtain falls after a play, they clap.
/// </summary>
public class StagePlayCrowdController : Component
{
    private const float crowdTimeout = 6, latest = 1.2f, wobbleDegrees = 7, wobbleTime = 1.85f;

    public List<Transform> crowdMembers = [];
    /// <summary>Both halves; the child may draw either.</summary>
    public StagePlayCurtain[] curtains = [];

    private bool hasSeenPlay;

    protected override void Awake()
    {
        foreach (var curtain in curtains)
        {
            curtain.OnOpened += HandleCurtainOpened;
            curtain.OnClosed += HandleCurtainClosed;
        }
        StartRoutine(WobbleNowAndThen());
    }

    private void HandleCurtainOpened(Transform curtain) => hasSeenPlay = true;

    private void HandleCurtainClosed(Transform curtain)
    {
        if (!hasSeenPlay) return;
        hasSeenPlay = false;
        if (!Sounds.IsPlaying(SFX.tqz_ambience_audience_applause)) Sounds.Play(SFX.tqz_ambience_audience_applause);
        CrowdWobble();
    }

    private IEnumerator WobbleNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(crowdTimeout);
            CrowdWobble();
        }
    }

    public void CrowdWobble()
    {
        foreach (var member in crowdMembers.Shuffle().Take(Dice.Range(3, 8)).ToArray())
            Tweens.After(Dice.Range(0, latest), () => Wobble(member), this);
    }

    public void HandleTapped(Transform member)
    {
        Sounds.Play(SFX.tqz_ambience_audience_ontap);
        Wobble(member);
    }

    private static void Wobble(Transform member) =>
        member.BlendPunchRotation(new(0, 0, wobbleDegrees * Utils.SignedRandomValue), wobbleTime, vibrato: 2, elasticity: 1);
}
