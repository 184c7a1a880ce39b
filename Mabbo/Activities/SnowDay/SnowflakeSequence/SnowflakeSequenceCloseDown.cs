/*
 * Ends a solved round with one timed sequence. Leftover snowflakes melt first, then the row sounds
 * note by note, and on the last note the whole row drifts off. The call itself returns at once;
 * the caller hears of the end through its callback.
 */
using Mabbo.SequenceGame;

namespace Mabbo.SnowDay;

/// <summary>The finished row plays its tune from left to right and drifts away on the wind.</summary>
public class SnowflakeSequenceCloseDown : Component, ISequenceCloseDown
{
    private const float driftAwayDurationMin = 2.25f, driftAwayDurationMax = 2.5f, punchScaleDuration = .75f, meltAwayDuration = .75f, driftAwayX = 50,
        driftAwayY = 25;
    private const float applause = 3.5f;

    /// <summary>The first note sounds, and the last one has.</summary>
    public event Action? OnTuneBegin, OnTuneEnd;

    public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
    {
        // Sorted by where they are seen, so the tune runs from left to right whatever the order of
        // the array.
        SnowflakeProp[] row = [.. placedSequenceItems.Cast<SnowflakeProp>().OrderBy(snowflake => snowflake.Transform.Position.X)];
        var ending = new Sequence(this);
        foreach (var snowflake in remainingOptions.Cast<SnowflakeProp>()) ending.Insert(0, MeltAway(snowflake));
        // With leftovers the tune starts at .75, without them at 0. Three flakes then sound at
        // .75, 1.5 and 2.25, and the tune ends at 3.
        float time = ending.Duration;
        ending.Insert(time, () => OnTuneBegin?.Invoke());
        foreach (var snowflake in row)
        {
            if (snowflake == row[^1]) DriftAway(ending, time, row);
            ending.Insert(time, snowflake.PunchScale(new(.25f), punchScaleDuration, vibrato: 1, elasticity: .1f).OnStart(() =>
            {
                LetGo(snowflake);
                snowflake.Ping();
            }));
            time += punchScaleDuration;
        }
        ending.Insert(time, () => OnTuneEnd?.Invoke());
        ending.Delay(applause).OnComplete(onCloseDownComplete);
        return (true, null);
    }

    private static Tween MeltAway(SnowflakeProp snowflake) =>
        snowflake.ScaleTo(0, meltAwayDuration, Ease.InExpo).OnStart(() => LetGo(snowflake)).OnComplete(() =>
    {
        // Released before it is destroyed.
        snowflake.Release();
        snowflake.Transform.Destroy();
    });

    /// <summary>With the last note.</summary>
    private void DriftAway(Sequence ending, float start, SnowflakeProp[] row)
    {
        ending.Insert(start, () =>
        {
            this.PlayFlat(SFX.sno_snowflake_newsequence);
            foreach (var snowflake in row)
            {
                // The slot is read before detaching, then hidden: on detaching, its dot would grow
                // back into the empty place.
                var slot = snowflake.AttachPoint;
                snowflake.Detach();
                if (slot != null) slot.Transform.Active = false;
            }
        });
        // Each takes a slightly different time, so the row loosens as it flies; each is destroyed
        // when its own flight ends.
        foreach (var snowflake in row)
            ending.Insert(start, snowflake.MoveBy(new(driftAwayX, driftAwayY, 0), Dice.Range(driftAwayDurationMin, driftAwayDurationMax), Ease.InCubic)
                .OnComplete(snowflake.Transform.Destroy));
    }

    /// <summary>No finger takes it any more.</summary>
    private static void LetGo(SnowflakeProp snowflake)
    {
        snowflake.returnToOrigin = false;
        snowflake.IsTouchable = false;
    }
}
