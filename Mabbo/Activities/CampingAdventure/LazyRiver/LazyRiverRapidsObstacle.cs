/*
 * Builds a patch of twelve waves as an obstacle that cannot be dragged: the template lays them
 * out, Update makes them heave, and AvoidancePoint gives the middle. A loop sounds while it is
 * enabled, and a tap only splashes.
 */
namespace Mabbo.CampingAdventure;

/// <summary>White water: whoever sails through it is shaken, and loves it.</summary>
public class LazyRiverRapidsObstacle : BaseLazyRiverObstacle
{
    /// <summary>
    /// Four waves make a row, and the middle row is shifted by .6 against its neighbours. Wave 5
    /// lands at x -.3, z .03, turned by 16.4 degrees.
    /// </summary>
    public static readonly Template<LazyRiverRapidsObstacle> Template = new("Rapids", (rapids, parts) =>
    {
        // In no rows.
        rapids.waves = [.. Enumerable.Range(0, waveCount).Select(i => parts.Add(River.Wave,
            new((i % 4 - 1.5f) * 1.2f + (i / 4 % 2 - .5f) * .6f, 0, (i / 4 - 1) * .85f + .35f * (i * .618f % 1)), yaw: 40 * (i * .382f % 1) - 20))];
        rapids.middlePoint = parts.Spot("Middle");
        parts.TouchBox(default, new(4.6f, .8f, 2.8f));
        rapids.shouldReturnToOrigin = false;
    });

    private const int waveCount = 12;

    public Transform middlePoint;
    public Transform[] waves = [];

    public override Vector3 AvoidancePoint => middlePoint.Position;

    protected override void Awake()
    {
        base.Awake();
        IsDraggable = false;
    }

    protected override void OnEnable() => Sounds.Play(SFX.cmp_river_rapids_loop, Transform);
    protected override void OnDisable() => Sounds.Stop(SFX.cmp_river_rapids_loop, Transform);

    protected override void Update()
    {
        for (int i = 0; i < waves.Length; i++)
        {
            // The height swings between .3 and 1.2, a quarter turn behind the width; 2.1 more per
            // wave keeps neighbours out of step.
            float turn = Time.Now * 7 + i * 2.1f;
            waves[i].LocalScale = new(.9f + .12f * MathF.Cos(turn), .75f + .45f * MathF.Sin(turn), .9f);
        }
    }

    protected override void HandleTap() => Sounds.Play(SFX.emb_water_splash_small, Transform);
}
