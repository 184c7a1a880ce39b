/*
 * Checks the creatures that visit a scene: butterfly, snail and plane. A test places one from its
 * template, sets its targets on the way in, calls Enter or ForceAppearance and runs the game until
 * an event or a position shows how the visit went. Most of the cases interrupt a visit, by a tap,
 * by hiding the creature or by a changed camera, and ask that it still comes to its proper end.
 */
using System.Numerics;
using Diorama;
using Mabbo.Incidentals;

namespace Mabbo.Tests;

public sealed class CreatureTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The before action is handed on to Create, so that a creature gets its targets as part of
    /// being made.
    /// </summary>
    private T Place<T>(ITemplate<T> template, Vector3 at, Action<T>? before = null) where T : class =>
        Scene.Main.Create(template, at: at, before: before);

    /// <summary>
    /// A small ball whose transform serves as a target.
    /// </summary>
    private Transform Spot(Vector3 at) => Place(new Model("Spot", kit => kit.Ball(.1f)), at);

    [Fact]
    public void A_butterfly_sent_away_leaves_even_if_it_had_settled_and_is_tapped_on_its_way()
    {
        var butterfly = Place(IncidentalButterfly.Of(Palette.Coral), new(0, 3, 0), one =>
        {
            one.target = Spot(new(0, 3, 0));
            one.landingTargets = [Spot(new(1, 2, 0))];
        });
        bool hasLanded = false;
        // Must listen before Enter, or a landing could be missed.
        butterfly.OnIncidentalLanded += () => hasLanded = true;
        butterfly.Enter();
        game.RunUntil(() => hasLanded, within: 300);

        butterfly.Exit();
        game.Run(seconds: 1);
        // The tap falls into the flight away; it must not call the butterfly back or keep it from
        // becoming inactive.
        game.Finger.Tap(butterfly.group);
        game.RunUntil(() => !butterfly.IsActive, within: 30);
        Assert.False(butterfly.group.Active);
    }

    [Fact]
    public void A_butterfly_that_dances_before_the_child_shows_its_face()
    {
        var butterfly = Place(IncidentalButterfly.Of(Palette.Coral), new(0, 3, -3.1f), one => one.target = Spot(new(.3f, 3, -3.1f)));
        butterfly.Enter();
        game.Run(seconds: 10);
        // Looks after each step, since a short turn in between would not show at the end.
        // Forward.Z below 0 points back towards the camera.
        for (int i = 0; i < 600; i++)
        {
            game.Run(steps: 1);
            Assert.True(butterfly.billboard.Forward.Z < 0, $"it turned its back after {i} steps");
        }
    }

    [Fact]
    public void A_butterfly_does_not_dance_on_the_same_spot_for_long()
    {
        var butterfly = Place(IncidentalButterfly.Of(Palette.Coral), new(0, 3, 0), one => (one.target, one.roaming) = (Spot(new(0, 3, 0)), 5));
        butterfly.Enter();
        // Both bounds are needed: passing 3.5 shows that it leaves its target at 0, coming below
        // 1.5 that it does not simply fly off.
        game.RunUntil(() => butterfly.Transform.Position.X > 3.5f, within: 40);
        game.RunUntil(() => butterfly.Transform.Position.X < 1.5f, within: 40);
    }

    [Fact]
    public void A_frightened_snail_still_gets_to_the_other_side_and_one_that_was_hidden_can_come_again()
    {
        var snail = Place(IncidentalSnail.Template, new(-2, 0, 0));
        int arrivals = 0;
        snail.OnAnimationFinishedEvent += _ => arrivals++;
        snail.Enter();
        game.Run(seconds: 2);
        float before = snail.Transform.Position.X;
        game.Finger.Tap(snail);
        game.Run(seconds: 1);
        // For the second after the tap the snail stays where it was.
        Assert.Equal(before, snail.Transform.Position.X, tolerance: .1f);

        snail.Transform.Active = false;
        // Gives the game one step with the hidden snail before it enters anew.
        game.Run(steps: 1);
        snail.Enter();
        Assert.Equal(-2, snail.Transform.Position.X, tolerance: .01f);
        // The broken crossing must not count. If it did, this would return at once and the snail
        // would still be active below.
        game.RunUntil(() => arrivals == 1, within: 120);
        Assert.False(snail.Transform.Active);
    }

    [Fact]
    public void A_snail_goes_on_until_nobody_sees_it_even_if_the_picture_has_grown_meanwhile()
    {
        var snail = Place(IncidentalSnail.Template, new(-2, 0, 0));
        bool isGone = false;
        snail.OnAnimationFinishedEvent += _ => isGone = true;
        snail.Enter();
        game.Run(seconds: 2);
        // Widens the view after the start, so that a goal worked out on entering would now lie
        // inside the picture.
        Camera.Main.FieldOfView *= 1.3f;
        game.RunUntil(() => isGone, within: 200);
        Assert.False(Camera.Main.IsPointInViewport(snail.Transform.Position));
    }

    [Fact]
    public void Nobody_crosses_a_scene_that_is_not_shown_and_the_longer_he_waits_the_surer_he_comes()
    {
        var scene = Spot(default).Add<Stage>();
        // With a base chance of 0 only the misses that add up can bring the plane.
        var plane = Place(ScreenCrosserPlane.With(Hobbins.Tobble), new(0, 5, 2), one => (one.activeSceneCheckObject, one.baseChanceOfAppearance) = (scene, 0));
        int crossings = 0;
        plane.OnComplete += () => crossings++;
        // Even a forced appearance is refused while the scene is not shown.
        plane.ForceAppearance();
        game.Run(seconds: 30);
        Assert.False(plane.IsActive);

        scene.IsActiveScene = true;
        // After ten misses in a row he is certain to come; then he needs ten seconds for his way.
        game.RunUntil(() => crossings == 1, within: 125);
        Assert.False(plane.Transform.Active);
        // In a shown scene it starts at once, without a step of the game.
        plane.ForceAppearance();
        Assert.True(plane.IsActive);
    }

    /// <summary>
    /// A scene whose being shown the test can switch.
    /// </summary>
    private sealed class Stage : Component, IActiveSceneCheck
    {
        public bool IsActiveScene { get; set; }
    }
}
