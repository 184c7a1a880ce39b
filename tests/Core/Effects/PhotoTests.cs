/*
 * Checks the photo effects: the flash, the pile of pictures on the screen, how the pictures leave,
 * and which camera takes the next one. The constructor makes three cameras and an effect that uses
 * them, and counts the photos that are cleared. Photos are found among the effect's children, so a
 * test sees what is on the screen at that moment. The later tests put a VodoRiderController in
 * front of the effect to choose the camera.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class PhotoTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly Camera[] cameras;
    private readonly RenderTexturePhotoEffect effect;
    private int photosCleared;

    public PhotoTests()
    {
        cameras = [.. Enumerable.Range(0, 3).Select(i => Scene.Main.Create<Camera>($"Snap camera {i}", before: camera => camera.Target = new(8, 6)))];
        effect = Scene.Main.Create(RenderTexturePhotoEffect.Template, before: made => made.snapCameras = [.. cameras]);
        effect.OnPhotosCleared += () => photosCleared++;
    }

    public void Dispose() => game.Dispose();

    private List<RenderTexturePhoto> Photos => effect.AllInChildren<RenderTexturePhoto>();

    [Fact]
    public void Photos_pile_up_in_the_upper_middle_and_leave_after_the_last_one_has_been_seen()
    {
        for (int i = 1; i <= 6; i++)
        {
            effect.TakePhoto(Vector3.Zero);
            // The flash is at its brightest before any step has run, so TakePhoto sets it
            // directly.
            Assert.Equal(1, effect.flashImage.Alpha);
            game.Run(seconds: .7f);
            // The pile holds five at most: after the sixth shot one has already been removed.
            Assert.Equal(Math.Min(i, 5), Photos.Count);
        }
        Assert.All(Photos, photo =>
        {
            Assert.Equal(Screen.Size * new Vector2(.5f, .6f), photo.Rect.AnchoredPosition);
            Assert.Equal(1, photo.Rect.LocalScale.X);
        });
        game.Run(seconds: 2.7f);
        // Now 3.4 seconds after the last shot the whole pile is still there, and the photo that
        // the sixth one pushed out has not been reported as cleared.
        Assert.Equal((0, false), (photosCleared, effect.flashImage.Transform.Active));
        game.Run(seconds: 2.2f);
        Assert.Equal((5, 0), (photosCleared, Photos.Count));
    }

    [Fact]
    public void However_quickly_a_child_taps_the_light_does_not_flicker()
    {
        int flashes = 0;
        float before = 0;
        for (int tap = 0; tap < 50; tap++)
        {
            effect.TakePhoto(Vector3.Zero);
            // A rise above the last reading counts as a flash; fading only lowers the value and is
            // not counted.
            if (effect.flashImage.Alpha > before) flashes++;
            game.Run(seconds: .1f);
            before = effect.flashImage.Alpha;
        }
        // Fifty taps take five seconds, so the light may flash about twice a second.
        Assert.InRange(flashes, 8, 10);
    }

    /// <summary>
    /// Thirty pixels in a tenth of a second still pass for a tap, and the photo leaves to the left
    /// although the finger went right. Three hundred are a swipe, and the photo follows the finger.
    /// </summary>
    [Theory]
    [InlineData(30, -1)]
    [InlineData(300, 1)]
    public void A_tap_sends_photos_off_to_the_left_and_a_swipe_throws_them_its_own_way(float right, int side)
    {
        effect.TakePhoto(Vector3.Zero);
        game.Run(seconds: 1);
        var photo = Assert.Single(Photos);
        var middle = photo.Rect.AnchoredPosition;
        game.Finger.Drag(photo, to: photo.Rect.ScreenMiddle + new Vector2(right, 0), seconds: .1f);
        game.Run(seconds: .8f);
        // Multiplying by the side lets one comparison serve both directions: a photo 250 to the
        // left gives -250 * -1 = 250, which passes.
        Assert.True((photo.Rect.AnchoredPosition.X - middle.X) * side > 200);
        game.Run(seconds: .4f);
        Assert.Empty(Photos);
    }

    [Fact]
    public void A_photo_leaves_as_soon_as_the_child_drags_somebody_behind_it_but_not_for_a_tap_or_a_drag_beside_it()
    {
        var zindle = Scene.Main.Create(Hobbins.Zindle.As<MabboTottle>(), at: new(-6, 0, 0));
        effect.TakePhoto(Vector3.Zero);
        game.Run(seconds: .7f);
        game.Finger.Tap(zindle);
        game.Finger.Press(zindle);
        game.Finger.MoveTo(new Vector2(300, 200), seconds: .3f);
        game.Run(seconds: 1);
        // Neither the tap nor a drag that keeps away from the photo has sent it off, though the
        // figure is still held.
        Assert.Single(Photos);
        // The finger now carries the figure into the middle of the screen, behind the photo, which
        // alone makes it leave early.
        game.Finger.MoveTo(Screen.Size / 2, seconds: .2f);
        game.Run(seconds: 1);
        Assert.Empty(Photos);
    }

    [Fact]
    public void Hidden_in_the_middle_the_next_photo_begins_anew()
    {
        effect.TakePhoto(Vector3.Zero);
        game.Run(seconds: .3f);
        effect.Transform.Active = false;
        game.Run(seconds: .1f);
        effect.Transform.Active = true;
        // No step has run since the effect came back, so hiding it must have removed the photo and
        // the flash already.
        Assert.Empty(Photos);
        Assert.False(effect.flashImage.Transform.Active);

        effect.TakePhoto(Vector3.Zero);
        game.Run(seconds: 1);
        Assert.Single(Photos);
    }

    [Fact]
    public void Somebody_elses_picture_is_shown_and_left_alone()
    {
        var picture = new Picture(4, 3);
        var shown = Scene.Main.Create(PreRenderedTexturePhotoEffect.Template);
        // Six pictures are one more than the pile holds in the test above, so this also goes
        // through the removal of a photo.
        for (int i = 0; i < 6; i++)
        {
            shown.DisplayImage(Vector3.Zero, picture);
            game.Run(seconds: .6f);
        }
        Assert.All(shown.AllInChildren<RenderTexturePhoto>(), photo => Assert.Same(picture, photo.photoImage.Picture));
    }

    [Fact]
    public void Cameras_take_turns_without_those_whose_subject_is_away_and_a_chosen_one_stays_for_eight_seconds()
    {
        var subject = Scene.Main.Create("Subject");
        // Only the second camera depends on a subject; the others have no follower and can take
        // their turn at any time.
        cameras[1].Transform.Add<FollowCameraTarget>(follower => follower.target = subject);
        var controller = Scene.Main.Create<VodoRiderController>("Photographer", before: made => (made.cameras, made.photoEffect) = ([.. cameras], effect));
        game.Run(steps: 1);
        Assert.All(cameras, camera => Assert.False(camera.Enabled));

        Assert.Equal([0, 1, 2, 0], [TakenBy(), TakenBy(), TakenBy(), TakenBy()]);
        subject.Active = false;
        // The last photo came from camera 0, so camera 1 would be next; with its subject away it
        // is passed over.
        Assert.Equal([2, 0, 2], [TakenBy(), TakenBy(), TakenBy()]);

        controller.SetCameraIndex(2);
        Assert.Equal([2, 2], [TakenBy(), TakenBy()]);
        game.Run(seconds: 8.1f);
        // When the hold has run out, the turn goes on from the held camera: after 2 comes 0.
        Assert.Equal(0, TakenBy());
        // A held camera takes its picture even if nobody is there.
        controller.SetCameraIndex(1);
        Assert.Equal(1, TakenBy());

        int TakenBy()
        {
            // Each call takes a real photo and moves the turn on, so the number and order of calls
            // in the lists above matter.
            controller.TakePhoto(Vector3.Zero);
            return Array.FindIndex(cameras, camera => camera.Enabled);
        }
    }

    [Fact]
    public void With_nobody_to_photograph_there_is_a_photo_all_the_same()
    {
        var nobody = Scene.Main.Create("Nobody");
        foreach (var camera in cameras) camera.Transform.Add<FollowCameraTarget>(follower => follower.target = nobody);
        nobody.Active = false;
        var controller = Scene.Main.Create<VodoRiderController>("Photographer", before: made => (made.cameras, made.photoEffect) = ([.. cameras], effect));
        controller.TakePhoto(Vector3.Zero);
        Assert.True(cameras[0].Enabled);
        game.Run(seconds: 1);
        Assert.Single(Photos);
    }

    [Fact]
    public void Whoever_takes_a_photo_is_not_in_it_and_stays_where_he_was()
    {
        var photographer = effect.photographer = Scene.Main.Create("Photographer");
        effect.TakePhoto(Vector3.Zero);
        bool wasLeftOut = false;
        for (int i = 0; i < 60; i++)
        {
            game.Run(steps: 1);
            // The shift binds before the &, so this tests the bit of the photographer's current
            // layer. The layer is read anew in each step because it may change for the shot, and
            // |= keeps a moment that may last only a step or so.
            wasLeftOut |= (cameras[0].Mask & 1 << photographer.Layer) == 0;
        }
        Assert.True(wasLeftOut);
        Assert.Equal(Layers.Default, photographer.Layer);
    }

    [Fact]
    public void A_selfie_camera_looks_into_the_face()
    {
        var head = Scene.Main.Create("Head", at: new(5, 2, 1));
        var shot = Scene.Main.Create<Camera>("Selfie").Transform.Add<VodoRiderCameraShot>(made => made.target = head);
        shot.Apply(new());
        // The camera stands seven units in front of the head along z, from 1 to -6, at the same
        // height and side.
        Assert.Equal(new Vector3(5, 2, -6), shot.Transform.Position, (a, b) => Vector3.Distance(a, b) < 1e-3f);
        Assert.Equal(.5f, shot.Camera!.WorldToViewport(head.Position).Y, tolerance: 1e-3f);
    }
}
