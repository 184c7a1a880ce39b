/*
 * Answers the verdict on a snowflake that sits in the row: an accepted one is locked in place, a
 * rejected one is let go once it has shaken.
 */
using Mabbo.Audio;
using Mabbo.SequenceGame;

namespace Mabbo.SnowDay;

/// <summary>Shows whether a snowflake belongs where the child has put it: it rings and glitters, or shakes its head and hops back.</summary>
public class SnowflakeReceiver : AttachPointSequenceItemReceiver
{
    private const float shakeAngle = 33, shakeTime = .33f;

    public ITemplate<ParticleSystem> acceptedParticles;
    public AudioPlayer cloudSFX;

    public override void AcceptItem(ISequenceItem item)
    {
        if (item is not SnowflakeProp snowflake) return;
        snowflake.IsDraggable = false;
        // Locked already, but only a place that the child fills is celebrated; elsewhere the flake
        // stays silent.
        if (snowflake.AttachPoint is not SnowflakeSequenceAttachPoint { IsAcceptanceResponder: true }) return;
        snowflake.Highlight();
        Create(acceptedParticles, at: snowflake.Transform.Position).Play();
        if (this.IsShown) cloudSFX.PlayAudio2D();
    }

    public override void RejectItem(ISequenceItem item)
    {
        if (item is not SnowflakeProp prop) return;
        prop.SayNo();
        // No finger can take it during the shake; touch comes back only after the release.
        prop.IsTouchable = false;
        var turn = prop.Transform.EulerAngles;
        prop.PunchRotation(turn with { Z = shakeAngle }, shakeTime, vibrato: 5, elasticity: .5f).OnComplete(() =>
        {
            prop.Release();
            prop.IsTouchable = true;
        });
    }
}
