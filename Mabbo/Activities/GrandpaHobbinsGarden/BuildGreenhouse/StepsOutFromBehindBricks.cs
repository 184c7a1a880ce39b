/*
 * Moves a Tottle sideways once loose bricks have hidden his face for .8 seconds on end. Update
 * keeps the time, IsHidden judges a place against the bounds of the loose bricks, and
 * FindBetterPlace picks a spot beside one of them. The step itself is left to a StepAsideState,
 * and the clock stands at zero while that state runs.
 */
using Mabbo.Tottle.States;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Bricks that nobody wants pile up on the lawn. Whoever disappears behind them takes a few steps to where one sees his face.</summary>
public sealed class StepsOutFromBehindBricks : Component
{
    private const float patience = .8f, chin = 1.1f, halfFace = .6f, besideBrick = 1, halfHouse = 5, leastStep = .3f;

    private MabboTottle tottle;
    private BuildComponentTottle component;
    private float hiddenFor;

    private IEnumerable<Bounds> Bricks => component.BuildingController.LooseBricks
        .Where(brick => brick is not BuildComponentTottle && brick.Exists() && !brick.IsAttached && !brick.IsDragging)
        .Select(brick => brick.visibilityRenderer!.Bounds);

    protected override void Start() => (tottle, component) = (Get<MabboTottle>()!, Get<BuildComponentTottle>()!);

    protected override void Update()
    {
        bool isWaiting = this.IsShown && tottle.IsIdle && !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir
            && tottle.CurrentState is not StepAsideState;
        hiddenFor = isWaiting && IsHidden(Transform.Position) ? hiddenFor + Time.StepSeconds : 0;
        if (hiddenFor < patience) return;
        // Starts the wait again even if no place is found, so the search through the bricks does
        // not run in every step.
        hiddenFor = 0;
        if (FindBetterPlace() is { } place) tottle.TrySetState(new StepAsideState(place));
    }

    /// <summary>
    /// A brick counts if it reaches above 1.1, has the smaller Z and overlaps .6 to either side.
    /// One from X 2 to 4 hides places between 1.4 and 4.6, so the candidates beside it, 1 and 5,
    /// are clear of it.
    /// </summary>
    private bool IsHidden(Vector3 place) =>
        Bricks.Any(brick => brick.Most.Y > chin && brick.Least.Z < place.Z && brick.Least.X < place.X + halfFace && brick.Most.X > place.X - halfFace);

    /// <summary>The nearest one, beside the house if there is any.</summary>
    private Vector3? FindBetterPlace() => Bricks.SelectMany(brick => new[] { brick.Least.X - besideBrick, brick.Most.X + besideBrick })
        .Select(x => Transform.Position with { X = x })
        .Where(place => !IsHidden(place) && Get<TottleManners>()!.HasRoomAt(place) && Vector3.Distance(Utils.InsidePicture(Transform, place), place) < leastStep)
        .OrderBy(place => MathF.Abs(place.X - Scene.Origin.X) < halfHouse).ThenBy(place => MathF.Abs(place.X - Transform.Position.X))
        .Select(place => (Vector3?)place).FirstOrDefault();
}
