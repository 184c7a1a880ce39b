/*
 * Times steps of a scene filled with walkers that move, tween, run routines and carry colliders.
 * Run creates them, hands out the extra work, lets the game tick for a while and then has
 * TimeSteps measure. Time and bytes each have a limit, and passing either fails.
 */
using System.Collections;
using System.Numerics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>What a step costs in a scene where nothing but the engine works.</summary>
public sealed class StepSpeed : Command
{
    private const int things = 500, tweens = 100, routines = 50, colliders = 300;

    public override string About => $"times a step with {things} things, {tweens} tweens, {routines} routines and {colliders} colliders";

    private sealed class Walker : Component
    {
        protected override void Update() => Transform.LocalPosition += new Vector3(.001f, 0, 0);

        /// <summary>
        /// Never ends by itself, so each routine still has work in every measured step.
        /// </summary>
        public IEnumerator Pace()
        {
            while (true)
            {
                yield return Wait.NextStep;
                Transform.LocalScale = Vector3.One;
            }
        }
    }

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        var crowd = Enumerable.Range(0, things)
            .Select(i => Scene.Permanent.Create<Walker>($"walker {i}", new Vector3(i % 25 * 3, i / 25 * 3, 0)))
            .ToList();
        // The groups overlap: walkers 0 to 99 have a tween and a collider, 100 to 299 a collider,
        // 450 to 499 a routine, and the rest only their Update.
        foreach (var walker in crowd.Take(tweens)) walker.MoveBy(Vector3.One, seconds: 1).Loops(-1, Loop.ThereAndBack);
        foreach (var walker in crowd.TakeLast(routines)) walker.StartRoutine(walker.Pace());
        foreach (var walker in crowd.Take(colliders)) walker.Transform.Add<BoxCollider>();
        for (int i = 0; i < 600; i++) game.Tick();

        var (milliseconds, bytes) = TimeSteps(game);
        return milliseconds < 1 && bytes < 100 ? 0 : 1;
    }
}
