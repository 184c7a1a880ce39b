/*
 * Plays the bug hotel in a simulated game and checks its sticker guests, the lodgers behind door
 * and windows, day and night, and the calls to an idle child. The constructor runs the game for
 * 1.5 seconds so that the first guest has moved in, and several tests rely on it as Guests[0].
 * Buttons, rooms and stickers are worked by the simulated finger, while leaving and returning are
 * direct calls on the scene controller.
 */
using System.Numerics;
using Diorama;
using Mabbo.GardenTreehouse;
using Mabbo.Stickers;

namespace Mabbo.Tests;

public sealed class BugHotelTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<BugHotelSet>(seed: 5);
    private readonly BugHotelSceneController scene;

    public BugHotelTests()
    {
        scene = game.Find<BugHotelSceneController>();
        game.Run(seconds: 1.5f);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Searches the scene anew on each access, so the count follows stickers that come and go
    /// during a test.
    /// </summary>
    private List<BugHotelSticker> Guests => game.Scene.FindAll<BugHotelSticker>();

    [Fact]
    public void The_first_guest_comes_by_itself_and_stays_the_night_but_a_later_visit_begins_with_an_empty_hotel_by_day()
    {
        // Plays an absence: no sticker may be left while the child is away, and after the return
        // there is time for remembered guests to appear.
        void LeaveFor(float seconds)
        {
            scene.HandleTransitionAway();
            game.Run(seconds);
            Assert.Empty(Guests);
            scene.HandleTransitionIn();
            game.Run(seconds: 1.5f);
        }

        Assert.Single(Guests);
        scene.stickerGame.scrollView.ForceOutFirstSticker();
        scene.stickerGame.scrollView.ForceOutFirstSticker();
        game.Finger.Tap(scene.stickerGame.swapBGButton);
        LeaveFor(seconds: 2);
        // The one who came by itself and the two forced out of the tray make three, and they
        // return because the absence was short.
        Assert.Equal(3, Guests.Count);
        Assert.True(scene.night.IsNight);
        // One second beyond the remembered time makes the hotel forget both its guests and the
        // night.
        LeaveFor(TransitionData.REMEMBERED_SECONDS + 1);
        Assert.Empty(Guests);
        Assert.False(scene.night.IsNight);
    }

    [Fact]
    public void A_sticker_on_the_roof_makes_way_for_the_tray()
    {
        void Toggle()
        {
            game.Finger.Tap(scene.stickerGame.toggleButton);
            game.Run(seconds: 2);
        }

        // The first toggle puts the tray away so that the sticker can be dropped where it will
        // lie. The second brings the tray back, and the sticker must yield.
        Toggle();
        game.Finger.Drag(Guests[0], to: new Vector2(760, 950), seconds: 1);
        game.Run(seconds: 1);
        Toggle();
        Assert.False(scene.stickerGame.uiRect.Contains(((RectTransform)Guests[0].Transform).ScreenMiddle));
    }

    [Fact]
    public void Behind_the_door_lives_more_than_one_guest()
    {
        var door = game.Find<BugHotelDoor>();
        var seen = new List<Transform>();
        for (int i = 0; i < 2; i++)
        {
            game.Finger.Tap(door);
            game.Run(seconds: 1);
            // Single fails if no guest or more than one is showing, and otherwise returns the one
            // that is.
            seen.Add(Assert.Single(door.guests, guest => guest.Active && guest.LocalScale.X > 0));
            // The guest has to shrink away completely, or the next tap would come while he is
            // still at the door.
            game.RunUntil(() => seen[i].LocalScale.X == 0, within: 8);
            game.Run(seconds: 1);
        }
        Assert.Distinct(seen);
    }

    [Fact]
    public void Whoever_knocks_sees_the_lodger_or_the_sticker_that_has_moved_in()
    {
        var (taken, free) = (scene.night.rooms[3], scene.night.rooms[4]);
        game.Finger.Tap(free);
        game.Finger.Tap(Camera.Main.WorldToScreen(taken.Transform.Position + new Vector3(-1.2f, 2, 0)).XY());
        game.Run(seconds: .1f);
        Assert.True(free.lodger.Active);
        Assert.False(taken.lodger.Active);
        // In the taken room the sticker answers the knock by turning, and the lodger stays hidden.
        Assert.NotEqual(Quaternion.Identity, Guests[0].Transform.LocalRotation);
    }

    [Fact]
    public void At_night_the_door_opens_too_and_each_room_has_a_light()
    {
        void TurnPage()
        {
            game.Finger.Tap(scene.stickerGame.swapBGButton);
            game.Run(seconds: 1);
        }
        int Lamps() => game.Scene.Mood.Lamps.Count;

        TurnPage();
        int all = Lamps();
        var door = game.Find<BugHotelDoor>();
        game.Finger.Tap(door);
        game.Run(seconds: 1);
        Assert.Contains(door.guests, guest => guest.Active);
        game.Finger.Tap(scene.night.rooms[4]);
        game.Run(seconds: .5f);
        // The tap on the room puts out just one lamp, and having opened the door before must not
        // change the count.
        Assert.Equal(all - 1, Lamps());
        TurnPage();
        Assert.Equal(0, Lamps());
    }

    [Fact]
    public void Nobody_calls_for_the_child_while_it_holds_a_sticker()
    {
        var prompts = new List<float>();
        void Watch(int seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                game.Run(steps: 1);
                // A prompt sounds over many steps, so it is noted again only when more than 3
                // seconds have passed since the last note. One that lasts a second gives one
                // entry, not sixty.
                if (Sounds.IsPlaying("sfx_emb_prompt") && (prompts.Count == 0 || Time.Now - prompts[^1] > 3)) prompts.Add(Time.Now);
            }
        }

        game.Finger.Press(Guests[0]);
        game.Finger.MoveTo(new System.Numerics.Vector2(900, 500));
        Watch(seconds: 10);
        Assert.Empty(prompts);
        game.Finger.Lift();
        float let = Time.Now;
        Watch(seconds: 10);
        // The wait of about 8 seconds counts from letting go, not from the last tap, and only one
        // call may come within the ten seconds watched.
        Assert.InRange(Assert.Single(prompts) - let, 7.9f, 8.2f);
    }
}
