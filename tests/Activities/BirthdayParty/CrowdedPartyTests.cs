using Diorama;
using Mabbo.BirthdayParty;
using Mabbo.Tottle;

namespace Mabbo.Tests;

/// <summary>
/// Plays the welcome party on a 960 by 720 screen and checks that guests make room for one another.
/// Both tests wait for the invitation, tap it and then watch DoorAttachPoint.Attached, which is
/// null while nobody looks in at the door. TottleManners.IsSeenAt judges at the end whether a guest
/// can be seen where he has come to stand.
/// </summary>
public sealed class CrowdedPartyTests
{
    [Fact]
    public void Whoever_stands_before_the_door_makes_room_for_whoever_looks_in()
    {
        using var game = TestGame.Open<WelcomePartySet>(seed: 5, size: (960, 720));
        var scene = game.Find<WelcomePartySceneController>();
        game.RunUntil(() => scene.welcomeInvitation.IsInvitationDisplayed, within: 3);
        game.Finger.Tap(scene.invitationTappable);
        game.RunUntil(() => scene.cameoDoor.DoorAttachPoint.Attached != null, within: 25);
        // The first visitor must be gone and Harlo idle before Harlo is moved, so that it is the
        // next visitor who finds him in the way.
        game.RunUntil(() => scene.cameoDoor.DoorAttachPoint.Attached == null && scene.harlo.IsIdle, within: 15);
        scene.harlo.Transform.Position = new(-5.2f, 0, -3.1f);
        game.RunUntil(() => scene.cameoDoor.DoorAttachPoint.Attached != null, within: 15);
        game.Run(seconds: 3.5f);
        Assert.NotNull(scene.cameoDoor.DoorAttachPoint.Attached);
        Assert.True(scene.harlo.Get<TottleManners>()!.IsSeenAt(scene.harlo.Transform.Position));
    }

    [Fact]
    public void On_a_full_narrow_floor_somebody_climbs_onto_the_chest_and_one_sees_everybody()
    {
        using var game = TestGame.Open<WelcomePartySet>(seed: 5, size: (960, 720));
        var scene = game.Find<WelcomePartySceneController>();
        var door = (WelcomePartyCameoDoor)scene.cameoDoor;
        // The visitors are copied into the array now, because cameoTottles is empty by the time
        // the guests are checked.
        MabboTottle[] everybody = [scene.zindle, scene.tobble, scene.harlo, scene.lomira, .. door.cameoTottles];
        game.RunUntil(() => scene.welcomeInvitation.IsInvitationDisplayed, within: 3);
        game.Finger.Tap(scene.invitationTappable);
        game.Run(seconds: 20);
        // Each round waits for one visitor and lets him jump out, which has to shorten
        // cameoTottles for the loop to end.
        while (door.cameoTottles.Count > 0)
        {
            game.RunUntil(() => door.DoorAttachPoint.Attached != null, within: 25);
            game.Run(seconds: 1.2f);
            var visitor = (MabboTottle)door.DoorAttachPoint.Attached!;
            door.CameoJumpOut();
            game.Run(seconds: 3);
            // Beside the door the first one takes up the last free place.
            if (door.attachPoint.IsAvailable) visitor.AttachToPoint(door.attachPoint);
        }
        game.Run(seconds: 15);
        Assert.Contains(everybody, guest => guest.AttachPoint?.Name == "On the chest");
        Assert.All(everybody, guest => Assert.True(guest.Get<TottleManners>()!.IsSeenAt(guest.Transform.Position), guest.Name));
    }
}
