/*
 * Shows a cuckoo clock that swings when tapped while its bird comes out twice. The template hides
 * the bird and keeps it in openDoor; HandleTap starts the swing and the routine Call, which plays
 * one sound and shows and hides the bird in time with it.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>At a tap the cuckoo looks out and calls.</summary>
public sealed class EntertainingMimbiClock : AbstractTappable
{
    public static readonly Template<EntertainingMimbiClock> Template = new("Cuckoo clock", (clock, parts) =>
    {
        parts.Add(Furniture.CuckooClock, yaw: 180);
        clock.openDoor = parts.Add(Furniture.Cuckoo, new(0, .8f, -.36f), yaw: 180);
        clock.openDoor.Active = false;
        parts.TouchBox(new(0, -.2f, 0), new(2.3f, 3.6f, 1));
    });

    /// <summary>
    /// A call takes .85 s, .5 with the bird out and .35 without, so two take 1.7 s. lookTime must
    /// stay below callTime, or no pause is left between them.
    /// </summary>
    private const float callTime = .85f, lookTime = .5f;

    /// <summary>With the bird in it.</summary>
    public Transform openDoor;

    private Routine? calling;

    protected override void HandleTap()
    {
        Transform.BlendPunchRotation(new(0, 0, 7), seconds: 1.2f, vibrato: 4);
        StartRoutine(ref calling, Call());
    }

    /// <summary>As often as it is heard: twice.</summary>
    private IEnumerator Call()
    {
        Sounds.Play(SFX.vyb_clock_cuckoo, this);
        for (int call = 0; call < 2; call++)
        {
            openDoor.Active = true;
            openDoor.PunchScale(new(.2f), seconds: .3f);
            yield return Wait.Seconds(lookTime);
            openDoor.Active = false;
            yield return Wait.Seconds(callTime - lookTime);
        }
    }
}
