/*
 * Turns a pattern into falling flakes. TrySetupSequence deals out the designs, switches slots and
 * choice places on or off and spaces them for the screen; only then do flakes fall, since their
 * paths are taken from those positions. The row lands first, the choices after it. The method
 * returns while they are still falling, and the callback tells when all hang.
 */
using Mabbo.SequenceGame;
using Quillamar;

namespace Mabbo.SnowDay;

/// <summary>Lets a new pattern snow: first the flakes that lie in the row from the beginning, then those from which the child chooses.</summary>
public class SnowflakeSequenceSetup : Component, ISequenceSetup
{
    private const float snowflakeFallDurationMin = 3.5f, snowflakeFallDurationMax = 3.75f;
    private const float fallHeight = 10, startDelay = .2f, soundDelay = .8f;

    /// <summary>Handed out anew for each pattern: the same letter is another flake each time.</summary>
    public List<SequenceItemID> allIds = [];
    public List<ITemplate<SnowflakeProp>> snowflakeProps = [];
    public List<SnowflakeSequenceAttachPoint> sequenceAttachPoints = [];
    public List<AttachPoint> optionAttachPoints = [];

    private List<(SequenceItemID ID, ITemplate<SnowflakeProp> Design)> designs = [];

    /// <summary>
    /// Zip ends at the shorter list, so with fewer designs than letters some letter would get none.
    /// </summary>
    public void ShuffleIDs() => designs = [.. allIds.Shuffle().Zip(snowflakeProps.Shuffle())];

    public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action doOnSetupComplete)
    {
        ShuffleIDs();
        for (int i = 0; i < sequenceAttachPoints.Count; i++)
        {
            var slot = sequenceAttachPoints[i];
            slot.Transform.Active = i < sequence.SequenceLength;
            // With four of six flakes given, only slots 4 and 5 respond as gaps. Slots beyond the
            // pattern are inactive and get A merely as a filler.
            slot.SetAcceptanceRepsonder(i >= sequence.StartingItemIDs.Length);
            slot.SetID(i < sequence.SequenceLength ? sequence.IDs[i] : SequenceItemID.A);
        }
        for (int i = 0; i < optionAttachPoints.Count; i++) optionAttachPoints[i].Transform.Active = i < sequence.OptionItemIDs.Length;
        OrganiseRows();

        ITemplate<SnowflakeProp>?[] starting = [.. sequence.StartingItemIDs.Select(DesignOf)], options = [.. sequence.OptionItemIDs.Select(DesignOf)];
        // A letter without a design ends the setup before any flake is made; the callback is then
        // not called.
        if (starting.Contains(null) || options.Contains(null)) return (false, []);

        var snowfall = new Sequence(this);
        snowfall.Insert(0, () => StartRoutine(Utils.DoAfter(soundDelay, PlayNewSequence)));
        for (int i = 0; i < starting.Length; i++)
        {
            // The look follows StartingItemIDs but the ID comes from IDs, so the given flakes must
            // be the beginning of the row.
            var (slot, snowflake) = (sequenceAttachPoints[i], LetFall(starting[i]!, sequence.IDs[i], sequenceAttachPoints[i]));
            snowflake.IsDraggable = false;
            snowfall.Insert(0, snowflake.MoveTo(slot.Transform.Position, snowflakeFallDurationMin).Delay(startDelay).OnComplete(() => slot.Attach(snowflake)));
        }

        var choice = new SnowflakeProp[options.Length];
        // Read once, before the choices go in, so that they all start when the row is down. Read
        // inside the loop, it would grow with the choices already added.
        float turn = snowfall.Duration;
        snowfall.Insert(turn, PlayNewSequence);
        for (int i = 0; i < options.Length; i++)
        {
            var (place, snowflake) = (optionAttachPoints[i], choice[i] = LetFall(options[i]!, sequence.OptionItemIDs[i], optionAttachPoints[i]));
            snowflake.AddAttachPoints(sequenceAttachPoints);
            snowflake.IsTouchable = false;
            snowfall.Insert(turn, snowflake.MoveTo(place.Transform.Position, Dice.Range(snowflakeFallDurationMin, snowflakeFallDurationMax)).OnComplete(() =>
            {
                place.Attach(snowflake);
                snowflake.returnToOrigin = true;
                snowflake.SetOriginPoint(place);
            }));
        }
        // The callback runs before the choices can be touched, so its listeners are ready before
        // the first drag.
        snowfall.OnComplete(() =>
        {
            foreach (var slot in sequenceAttachPoints)
                if (slot.Transform.IsActive && slot.IsAvailable) slot.ToggleVisible(true);
            doOnSetupComplete();
            foreach (var snowflake in choice) snowflake.IsTouchable = true;
        });
        return (true, choice);
    }

    /// <summary>A narrow screen brings the flakes closer together.</summary>
    private void OrganiseRows()
    {
        // An aspect of 1 or less gives 0, of 2 or more gives 1. At 4:3 it is .33, so six slots
        // stand .75 + .25 * .33 = .83 apart and four choices .79.
        float width = Math.Clamp(Screen.Aspect - 1, 0, 1);
        Transform[] slots = [.. sequenceAttachPoints.Select(slot => slot.Transform).Where(slot => slot.Active)],
            options = [.. optionAttachPoints.Select(place => place.Transform).Where(place => place.Active)];
        OrganiseAttachPoints(slots, Motion.Lerp(.75f, 1 - .1f * Math.Clamp((slots.Length - 6) / 2f, 0, 1), width));
        OrganiseAttachPoints(options, Motion.Lerp(.7f, 1 - .1f * Math.Clamp((options.Length - 1) / 7f, 0, 1), width));
    }

    /// <summary>Side by side around the middle of the picture.</summary>
    public static void OrganiseAttachPoints(IReadOnlyList<Transform> transforms, float spacing)
    {
        if (transforms.Count == 0) return;
        float distance = Vector3.Distance(Camera.Main.Transform.Position, transforms[0].Position);
        // Half the row's breadth left of the middle: six at spacing 1 begin 2.5 to the left.
        float left = Camera.Main.ViewportToWorld(new(.5f, .5f, distance)).X - spacing * (transforms.Count - 1) / 2;
        for (int i = 0; i < transforms.Count; i++) transforms[i].Position = transforms[i].Position with { X = left + i * spacing };
    }

    /// <summary>
    /// For an unknown letter Find gives an empty pair, whose Design is null; TrySetupSequence
    /// checks for that.
    /// </summary>
    private ITemplate<SnowflakeProp>? DesignOf(SequenceItemID id) => designs.Find(entry => entry.ID == id).Design;

    private SnowflakeProp LetFall(ITemplate<SnowflakeProp> design, SequenceItemID id, AttachPoint place) =>
        Create(design, at: place.Transform.Position + fallHeight * Vector3.UnitY, before: snowflake => snowflake.SetID(id));

    private void PlayNewSequence() => this.PlayFlat(SFX.sno_snowflake_newsequence);
}
