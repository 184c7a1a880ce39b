/*
 * A routine throws one large splat, waits until the screen reports itself clear, then pauses a
 * second before the next, so its throws do not pile up.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>Mud lands on the lens again and again, for fingers to wipe away.</summary>
public sealed class MuddyLensExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(MuddyPuddle.Of("Puddle", 8.2f, 3.2f, seed: 0), new(0, 0, -2));
        set.Place<MudThrower>().screen = set.Place(PaintScreen.Template);
    }

    private sealed class MudThrower : Component
    {
        public PaintScreen screen;

        protected override void Start() => StartRoutine(Throw());

        private IEnumerator Throw()
        {
            while (true)
            {
                // Comes before the throw, so screen is first read a second after the start.
                yield return Wait.Seconds(1);
                screen.SplatScreen(PaintScreen.SplatSize.large);
                yield return Wait.Until(() => screen.ScreenIsClear);
            }
        }
    }
}
