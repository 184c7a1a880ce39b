/*
 * Checks that the service for fullscreen videos reports how a video ended, for a file that cannot
 * be played, a film that is closed and a film that runs out. Play notes each reported end as its
 * state and the share that was played, so the entries of ends stand in the order in which they
 * came.
 */
using Diorama;
using Mabbo.UI;
using Quillamar.VideoPlayer;

namespace Mabbo.Tests;

public sealed class VideoPlaybackTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> ends = [];
    private readonly IVideoPlaybackService service = new VideoPlaybackServiceBuilder(VideoView.Template).Build();

    public void Dispose() => game.Dispose();

    private void Play(string file) => service.PlayFullscreen(file, end => ends.Add($"{end.State} {end.NormalizedPlayBack:0.00}"));

    [Fact]
    public void However_a_video_ends_it_is_said_once_and_the_screen_is_free_again()
    {
        game.ExpectsErrors = true;
        Play(UserData.At("nothing.webp"));
        // The end is reported during the call itself, with no step run in between.
        Assert.Equal(["Stopped 0.00"], ends);
        Assert.False(game.Find<VideoPlaybackService>().InChildren<VideoPlaybackView>(withInactive: true)!.Transform.Active);

        string film = GameData.At("videos", "puddles.webp");
        Play(film);
        game.Run(seconds: 1);
        // The film is asked for again while it is playing. That adds no end of its own: four calls
        // of Play give three ends in all.
        Play(film);
        game.Finger.Tap(Aim.Find("button-close")!);
        Assert.StartsWith("Stopped 0.", ends[1]);

        Play(film);
        var view = game.Find<VideoPlaybackView>();
        // Skips ahead so that the film runs out within the next half second.
        view.AdvanceVideoTime(15);
        game.Run(seconds: .5f);
        Assert.Equal("Completed 1.00", ends[2]);
        Assert.Equal(3, ends.Count);
    }
}
