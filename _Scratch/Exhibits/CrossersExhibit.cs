/*
 * Seven crossers are placed in the sky and handed to a Tower, whose endless routine forces one to
 * appear and waits until it is no longer active before it turns to the next. The tower also serves
 * them as their active scene check.
 */
namespace Mabbo.Scratch;

/// <summary>A plane, a helicopter and all birds cross the sky in turn. Tap them for a trick.</summary>
public sealed class CrossersExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 3.4f, 0));
        set.Place(Meadow.Ground);
        set.Place(Plants.Fir(), new(-8, 0, 5), yaw: 180);
        set.Place(Plants.Tree(), new(8, 0, 5), yaw: 180);
        var tower = set.Place<Tower>();
        tower.crossers =
        [
            set.Place(ScreenCrosserPlane.With(Hobbins.Tobble), new(0, 5, 2)),
            set.Place(ScreenCrosserHelicopter.With(Hobbins.Zindle), new(0, 3.6f, 0)),
            set.Place(ScreenCrosserWhirrabel.Template, new(0, 4.6f, -1)),
            set.Place(SkyBirds.Owl, new(0, 4.6f, -1)),
            set.Place(SkyBirds.Goose, new(0, 4.6f, -1)),
            set.Place(SkyBirds.Pelican, new(0, 4.6f, -1)),
            set.Place(SkyBirds.CarrotThief, new(0, 4.6f, -1)),
        ];
        // Each crosser gets the same settings here, so one added to the list above needs no
        // further setup.
        foreach (var crosser in tower.crossers)
            (crosser.activeSceneCheckObject, crosser.direction, crosser.appearanceCheckTime) = (tower, CameoDirection.Yoyo, 3600);
    }

    /// <summary>Clears one after the other for the flight.</summary>
    private sealed class Tower : Component, IActiveSceneCheck
    {
        public AbstractScreenCrosser[] crossers = [];

        /// <summary>
        /// The crossers ask this through activeSceneCheckObject; for them the scene is active at
        /// all times.
        /// </summary>
        public bool IsActiveScene => true;

        protected override void Start() => StartRoutine(Direct());

        private IEnumerator Direct()
        {
            for (int i = 0; ; i++)
            {
                // The remainder starts the round again: with seven crossers, i = 7 leads back to
                // index 0. An empty array would throw here.
                var next = crossers[i % crossers.Length];
                next.ForceAppearance();
                yield return Wait.Until(() => !next.IsActive);
            }
        }
    }
}
