/*
 * Build places a television as a tappable template and a figure beside it. A tap on the set goes
 * to HandleTap, which builds a playback service and starts the film in full screen; when it ends,
 * the callback logs its state and how far it got.
 */
using Mabbo.UI;
using Quillamar.StreamingAssets;
using Quillamar.VideoPlayer;

namespace Mabbo.Scratch;

/// <summary>Tap the television: a film covers the screen. Its buttons come back with a tap.</summary>
public sealed class FilmExhibit : Exhibit
{
    private static readonly Model television = new("Television", kit =>
    {
        // Case, frame and glass reach forward to z = .65, .75 and .83, so each layer stands out
        // from the one behind it and stays visible.
        kit.Paint(Palette.Coral).At(0, 2.1f, 0).Box(5.2f, 3.5f, 1.3f, .4f, 5).Paint(Palette.Cocoa, .8f).At(-.5f, 2.15f, .6f).Box(3.4f, 2.6f, .3f, .22f, 4).Paint(0x7FD3EE, 1).At(-.5f, 2.15f, .68f).Box(3.1f, 2.3f, .3f, .2f, 4);
        foreach (float y in new[] { 2.9f, 2.1f }) kit.Paint(Palette.Sunflower, .7f).At(1.85f, y, .68f, pitch: 90).Drum(.27f, .3f, .08f, 20, 2);
        // Side mirrors one foot and one aerial with its ball; both tubes begin inside the case,
        // which hides their ends.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Wood).At(0, 0, 0).Tube([new(side * 1.6f, .5f, 0), new(side * 1.9f, 0, 0)], .16f, 10).Paint(Palette.Silver, .9f).Tube([new(0, 3.8f, 0), new(side * 1.1f, 5.1f, 0)], .06f, 8).At(side * 1.1f, 5.1f, 0).Ball(.14f, 4);
    });

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(new Template<Television>("Television", (_, parts) =>
        {
            parts.Add(television);
            // From the ground up to 4.4: the box takes in the feet and the case, but not the tips
            // of the aerials.
            parts.SolidBox(new(0, 2.2f, 0), new(5.2f, 4.4f, 1.4f));
        }), yaw: 180);
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-4.6f, 0, -1.5f), yaw: 130);
    }

    private sealed class Television : AbstractTappable
    {
        private static readonly StreamingAssetReference film = new("videos/puddles.webp");

        protected override void HandleTap() =>
            new VideoPlaybackServiceBuilder(VideoView.Template).Build()
            .PlayFullscreen(film.File, end => Log.Info($"The film has {end.State} after {end.NormalizedPlayBack:0.00}"));
    }
}
