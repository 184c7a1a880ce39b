/*
 * Taps windows, curtains, bushes and trees and checks their events and their final pose. Place
 * creates each from a small template and gives it a collider for the finger. The templates at the
 * end set only the parts that the tests need. Events are written into one list, and enough time
 * passes for the motion to finish before the pose is compared with its resting state.
 */
using System.Numerics;
using Diorama;
using Mabbo.Audio;
using Mabbo.Effects;

namespace Mabbo.Tests;

public sealed class TappableSceneryTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_window_opens_stays_for_a_while_and_closes_by_itself()
    {
        var window = Place(Window);
        window.OnOpen += _ => heard.Add("open");
        window.OnFullyOpen += _ => heard.Add("wide open");
        window.OnClose += _ => heard.Add("close");
        window.OnFullyClose += _ => heard.Add("shut");

        game.Finger.Tap(window);
        game.Run(seconds: 1.2f);
        Assert.Equal(["open", "wide open"], heard);
        Assert.Equal(90, window.swingingTransform.LocalEulerAngles.Y, .1f);
        game.Run(seconds: 6);
        Assert.Equal(["open", "wide open", "close", "shut"], heard);
        // An angle just below zero may be read as 359.9; the difference treats it as close to 0,
        // where a plain comparison would fail.
        Assert.Equal(0, Motion.DeltaAngle(0, window.swingingTransform.LocalEulerAngles.Y), .1f);
    }

    [Fact]
    public void A_window_closed_in_the_middle_of_its_swing_was_never_wide_open()
    {
        var window = Place(Window);
        window.OnFullyOpen += _ => heard.Add("wide open");
        window.Open();
        game.Run(seconds: .5f);
        window.Close();
        // Eight seconds also leave room for the automatic closing, so anything still pending from
        // Open would show itself here.
        game.Run(seconds: 8);
        Assert.Empty(heard);
        Assert.Equal(0, Motion.DeltaAngle(0, window.swingingTransform.LocalEulerAngles.Y), .1f);
    }

    [Fact]
    public void Curtains_tell_their_new_state_at_once_and_show_one_look_on_each_side()
    {
        var curtains = Place(Curtains);
        curtains.OnCurtainsChanged += isOpen => heard.Add(isOpen ? "open" : "shut");
        for (int tap = 1; tap <= 4; tap++)
        {
            game.Finger.Tap(curtains);
            // No time has passed since the tap, so the event must come with the tap and not at the
            // end of the movement.
            Assert.Equal(tap, heard.Count);
            // The third tap comes while they still move.
            game.Run(seconds: tap == 2 ? .1f : 2);
            // A tenth of a second after the second tap the curtains are still moving, so their
            // looks are not compared in this round.
            if (tap == 2) continue;
            Assert.Equal(curtains.IsOpen, curtains.curtainL_open.Active);
            Assert.NotEqual(curtains.curtainL_open.Active, curtains.curtainL_closed.Active);
            Assert.NotEqual(curtains.curtainR_open.Active, curtains.curtainR_closed.Active);
        }
        Assert.Equal(["open", "shut", "open", "shut"], heard);
    }

    [Fact]
    public void Tapped_again_and_again_a_bush_and_a_tree_keep_their_shape()
    {
        var bush = Place(new Template<TappableBush>("Bush", (bush, parts) => bush.leafsParticleSystem = parts.Add<ParticleSystem>("Leaves")));
        var tree = Place(new Template<TappableTree>("Tree", (_, _) => { }), new(5, 0, 0));
        // No time is run between the taps, so each new shake starts on top of an unfinished one.
        // Were the current scale or angle taken as the resting one, the shape would drift.
        for (int i = 0; i < 4; i++)
        {
            game.Finger.Tap(bush);
            game.Finger.Tap(tree);
        }
        // Makes sure that the bush really was out of shape; otherwise the check after two seconds
        // would prove nothing.
        Assert.NotEqual(Vector3.One, bush.Transform.LocalScale);
        game.Run(seconds: 2);
        Assert.Equal(Vector3.One, bush.Transform.LocalScale);
        Assert.Equal(Vector3.Zero, tree.Transform.LocalEulerAngles);
    }

    /// <summary>
    /// T is only known to be a class, so the compiler allows the cast to Component only by way of
    /// object.
    /// </summary>
    private static T Place<T>(ITemplate<T> template, Vector3 at = default) where T : class => Scene.Permanent.Create(template, at: at, before: thing =>
    {
        ((Component)(object)thing).Transform.Add<BoxCollider>().Size = new(2);
    });

    private static readonly Template<TappableWindowOrDoor> Window = new("Window", (window, parts) =>
    {
        window.swingingTransform = parts.Spot("Wing");
        window.OpenRotation = new(0, 90, 0);
        window.openSFX = window.closeSFX = parts.With<AudioPlayer>();
    });

    private static readonly Template<TappableCurtains> Curtains = new("Curtains", (curtains, parts) =>
    {
        curtains.curtainL_closed = parts.Spot("a");
        curtains.curtainR_closed = parts.Spot("b");
        curtains.curtainL_open = parts.Spot("c");
        curtains.curtainR_open = parts.Spot("d");
        // The curtains start closed, with the open look hidden, which is why the first tap reports
        // "open".
        curtains.curtainL_open.Active = curtains.curtainR_open.Active = false;
        curtains.curtainOpenSFX = curtains.curtainsCloseSFX = parts.With<AudioPlayer>();
    });
}
