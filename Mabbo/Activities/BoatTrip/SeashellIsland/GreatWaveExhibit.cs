/*
 * Shows a beach where the water runs up and back without end. Build lays sand and dunes and hands
 * the water to a Tide, whose routine moves it along z between -15 and -4.5.
 */
namespace Mabbo.BoatTrip;

/// <summary>The sea washes over the beach again and again.</summary>
public sealed class GreatWaveExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Beach.Sand(shore: 40));
        set.Place(Beach.Dunes(-15, 15, 7.4f));
        set.Place<Tide>().water = set.Place(SeashellIslandWater2D.Template, new(0, 0, -15));
    }

    private sealed class Tide : Component
    {
        public SeashellIslandWater2D water;

        protected override void Start() => StartRoutine(ComeAndGo());

        private IEnumerator ComeAndGo()
        {
            while (true)
            {
                yield return Wait.Seconds(2);
                // It covers 10.5 in 2.25 seconds, about 4.7 a second.
                yield return water.MoveTo(Axis.Z, -4.5f, seconds: 2.25f);
                yield return Wait.Seconds(2.5f);
                // Back to where Build placed it, so each round starts alike; one takes 8.25
                // seconds.
                yield return water.MoveTo(Axis.Z, -15, seconds: 1.5f);
            }
        }
    }
}
