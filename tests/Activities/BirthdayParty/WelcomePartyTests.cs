using System.Numerics;
using Diorama;
using Mabbo.BirthdayParty;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

/// <summary>
/// Plays the welcome party from the invitation card to the last visitor at the door, with group
/// photos in between. Tests of the opening use OpenCard alone; the others call Begin, which also
/// waits until Lomira's present has been put down and Zindle is idle. AwaitVisitor then returns
/// whoever leans in at the door. Leave and Return call the scene's transition handlers directly, as
/// if the child had gone elsewhere and come back.
/// </summary>
public sealed class WelcomePartyTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<WelcomePartySet>(seed: 5);
    private readonly WelcomePartySceneController scene;

    public WelcomePartyTests() => scene = game.Find<WelcomePartySceneController>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_card_waits_for_a_tap_and_nobody_plays_behind_it()
    {
        var zindle = scene.zindle.Transform.Position;
        game.Finger.Drag(scene.zindle, to: new Vector2(400, 300));
        Assert.Equal(zindle, scene.zindle.Transform.Position);
        Leave();
        // Twelve seconds away must not count as opening the card: Harlo is still inactive after
        // the return and appears only after the tap.
        game.Run(seconds: 12);
        Return();
        game.Run(seconds: 1.5f);
        Assert.False(scene.harlo.Transform.IsActive);
        OpenCard();
        game.Run(seconds: 4);
        Assert.True(scene.harlo.Transform.IsActive);
    }

    [Fact]
    public void Both_guests_bring_their_presents_whatever_the_child_does_with_them()
    {
        OpenCard();
        // Harlo is caught on his way in, while he still carries his present. Being dragged and
        // then interrupted by a change of scene must not keep it from its place.
        game.RunUntil(() => scene.harlo.Transform.IsActive && scene.harlo.Transform.Position.X > -7.5f, within: 12);
        Assert.Contains(scene.harloGift, scene.harlo.HeldProps);
        game.Finger.Drag(scene.harlo, to: new Vector2(1500, 500), seconds: 1);
        Leave();
        game.Run(seconds: 2);
        Return();
        game.RunUntil(() => IsAtHome(scene.harloGift) && IsAtHome(scene.lomiraGift), within: 40);
        Assert.All([scene.harlo, scene.lomira], guest => Assert.Empty(guest.HeldProps));
    }

    [Fact]
    public void Zindle_fetches_a_present_that_somebody_keeps_and_shakes_it()
    {
        Begin();
        var present = scene.presents[1];
        game.Finger.Press(present);
        game.Finger.MoveTo(scene.tobble);
        // The finger rests on Tobble for a moment before it lifts, so that he takes the present.
        // Zindle has to get it from his hands.
        game.Run(seconds: .6f);
        game.Finger.Lift();
        Assert.Contains(present, scene.tobble.HeldProps);
        game.RunUntil(() => scene.zindle.HeldProps.Contains(present), within: 16);
        game.RunUntil(() => scene.zindle.CurrentState is ShakePresentState, within: 4);
    }

    [Fact]
    public void Whoever_stands_before_the_lens_spoils_nobodys_photo()
    {
        Begin();
        var (zindle, tobble) = (scene.zindle.Transform, scene.tobble.Transform);
        zindle.SetPlace(new(0, 0, 3), Motion.Yaw(180));
        tobble.SetPlace(new(6, 0, 3), Motion.Yaw(180));
        Assert.True(IsZindlePhotographed());
        // Tobble now stands nearer to the cameras than Zindle and almost in line with him, where
        // before he was six units to the side.
        tobble.Position = new(.6f, 0, -1);
        Assert.False(IsZindlePhotographed());

        bool IsZindlePhotographed()
        {
            game.Run(steps: 1);
            var photos = scene.vodoRiderController;
            // Any serves as a loop here: it takes up to as many photos as there are cameras and
            // stops at the first that has an enabled camera aimed at a part of Zindle. The answer
            // is false only when all tries have failed.
            return photos.cameras.Any(_ =>
            {
                photos.TakePhoto(Vector3.Zero);
                return photos.cameras.Exists(camera => camera.Enabled && camera.Get<VodoRiderCameraShot>()?.Target.IsBelow(zindle) == true);
            });
        }
    }

    [Fact]
    public void A_group_photo_shows_friends_large_although_somebody_stands_far_away()
    {
        Begin();
        scene.harlo.Transform.Position = new(-7, 0, 0);
        game.Run(steps: 1);
        var camera = scene.vodoRiderController.cameras[0];
        // The height that the camera takes in at Zindle's distance, from the field of view: 40
        // degrees at 8 units give 2 * tan(20) * 8, about 5.8. A camera that drew back to include
        // distant Harlo would exceed the upper limit.
        float seen = 2 * MathF.Tan(camera.FieldOfView / 2 * Motion.DegreesToRadians) * (scene.zindle.Transform.Position.Z - camera.Transform.Position.Z);
        Assert.InRange(seen, 4, 8);
    }

    [Fact]
    public void The_edge_of_a_group_photo_cuts_nobody_in_half()
    {
        Begin();
        (MabboTottle Guest, float X)[] row = [(scene.zindle, -1.2f), (scene.tobble, 2), (scene.lomira, 5), (scene.harlo, -3.5f)];
        foreach (var (guest, x) in row) guest.Transform.Position = new(x, 0, -2);
        game.Run(steps: 1);
        var camera = scene.vodoRiderController.cameras[0];
        // A guest counts as .9 wide to either side, and both sides must agree: Zindle at -1.2 is
        // tested at -2.1 and -.3. Being wholly outside the picture is allowed.
        Assert.All(row, place => Assert.Equal(IsSeen(place.X - .9f), IsSeen(place.X + .9f)));

        bool IsSeen(float x) => camera.WorldToViewport(new(x, 1, -2)).X is > 0 and < 1;
    }

    [Fact]
    public void A_visitor_leans_in_and_whoever_taps_him_invites_him()
    {
        Begin();
        int waiting = scene.cameoDoor.cameoTottles.Count;
        var visitor = AwaitVisitor();
        game.Finger.Tap(visitor);
        // A depth less than the scene's origin means that he has left the doorway and stands in
        // the room.
        game.RunUntil(() => visitor.IsIdle && visitor.Transform.Position.Z < game.Scene.Origin.Z, within: 4);
        Assert.Equal(waiting - 1, scene.cameoDoor.cameoTottles.Count);
        Assert.Equal(0, visitor.Transform.Position.Y, .02f);

        // Nobody else is in the doorway, and the door closes.
        game.Run(seconds: 3);
        Assert.Null(scene.cameoDoor.DoorAttachPoint.Attached);
        Assert.Equal(0, Motion.DeltaAngle(0, scene.cameoDoor.doorPivot.LocalEulerAngles.Y), 1f);
    }

    [Fact]
    public void A_visitor_who_lands_behind_somebody_steps_out_at_once()
    {
        Begin();
        var visitor = AwaitVisitor();
        // Tobble is put just in front of the place where visitors land, so this one comes down
        // hidden behind him. The short limit further down demands that he moves as soon as he is
        // idle.
        scene.tobble.Transform.Position = scene.cameoDoor.cameoExitPosition.Position + new Vector3(-.2f, 0, -1.4f);
        game.Finger.Tap(visitor);
        game.RunUntil(() => !visitor.IsAttached && visitor.IsIdle, within: 4);
        game.RunUntil(() => visitor.CurrentState is StepAsideState, within: .3f);
    }

    [Fact]
    public void A_visitor_who_has_been_given_a_present_comes_in_with_it()
    {
        Begin();
        var visitor = AwaitVisitor();
        Assert.True(scene.harloGift.TryGiveTo(visitor));
        // Nobody taps the visitor: he has to come in by himself, still active and with the present
        // in his hands, instead of disappearing with it behind the door.
        game.RunUntil(() => !visitor.IsAttached, within: 8);
        game.Run(seconds: 2);
        Assert.Contains(scene.harloGift, visitor.HeldProps);
        Assert.True(visitor.Transform.IsActive);
    }

    [Fact]
    public void When_all_visitors_have_come_in_one_sees_everybody()
    {
        Begin();
        // Collected before anybody is let in, because the loop below empties cameoTottles.
        MabboTottle[] everybody = [scene.zindle, scene.tobble, scene.harlo, scene.lomira, .. scene.cameoDoor.cameoTottles];
        while (scene.cameoDoor.cameoTottles.Count > 0) game.Finger.Tap(AwaitVisitor());
        game.Run(seconds: 15);
        Assert.All(everybody, guest => Assert.True(guest.Get<TottleManners>()!.IsSeenAt(guest.Transform.Position), guest.Name));
    }

    /// <summary>He leans in at the door.</summary>
    private MabboTottle AwaitVisitor()
    {
        game.RunUntil(() => scene.cameoDoor.DoorAttachPoint.Attached != null, within: 25);
        // The visitor is attached before he has finished leaning in, so the tests give him time
        // before they touch him.
        game.Run(seconds: 1.2f);
        return (MabboTottle)scene.cameoDoor.DoorAttachPoint.Attached!;
    }

    private void OpenCard()
    {
        game.RunUntil(() => scene.welcomeInvitation.IsInvitationDisplayed, within: 3);
        game.Finger.Tap(scene.invitationTappable);
    }

    /// <summary>Everybody is here and has time.</summary>
    private void Begin()
    {
        OpenCard();
        game.RunUntil(() => IsAtHome(scene.lomiraGift) && scene.zindle.IsIdle, within: 30);
        game.Run(seconds: 4);
    }

    /// <summary>
    /// True for a present fixed to some point other than a holding hand. One that lies loose has no
    /// attach point and counts as not at home, just like one that is carried.
    /// </summary>
    private static bool IsAtHome(BaseProp gift) => gift.AttachPoint is { } point and not Mabbo.AttachPoints.PropHoldPoint;

    private void Leave() => scene.HandleTransitionAway();

    /// <summary>
    /// Arriving has two stages, and the scene is told of both in this order.
    /// </summary>
    private void Return()
    {
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
    }
}
