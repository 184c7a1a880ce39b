/*
 * Builds the video player's view as a template: a dark ground, the screen on it and the controls
 * on top, with the parts handed to the VideoPlaybackView. The screen keeps the shape of its
 * picture, so the ground shows where that does not reach the edges.
 */
using Quillamar.UI;
using Quillamar.VideoPlayer;

namespace Mabbo.UI;

/// <summary>The screen and the large buttons of our video player.</summary>
public static class VideoView
{
    public static readonly Template<VideoPlaybackView> Template = new("Video", (view, parts) =>
    {
        parts.With<Canvas>(canvas => canvas.Order = 950);
        var dark = parts.Thing.Add("Dark").Add<Image>();
        dark.Colour = 0x1B1730;
        dark.Rect.Fill(-2);
        var screen = parts.Thing.Add("Screen").Add<Image>();
        screen.KeepsShape = true;
        screen.Rect.Fill();
        view.videoPlayer = screen.Transform.Add<VideoPlayer>();
        view.screenButton = screen.Transform.Add<Button>();

        var controls = (RectTransform)parts.Thing.Add("Controls");
        controls.Fill();
        // Keeps the buttons within the safe area; the screen lies outside Controls and may fill
        // the whole display.
        controls.Add<SafeAreaBoundsSetter>();
        view.controlsGroup = controls.Add<Group>();
        view.playPauseButton = controls.Button("button-pause", new(Style.BIG), Side.Lower, new(0, Style.EDGE));
        view.rewindButton = controls.Button("button-rewind", new(Style.SMALL), Side.Lower, new(-Style.BIG - Style.GAP, Style.EDGE + 20));
        view.fastForwardButton = controls.Button("button-forward", new(Style.SMALL), Side.Lower, new(Style.BIG + Style.GAP, Style.EDGE + 20));
        view.backButton = controls.Button("button-close", new(Style.SMALL), Side.UpperLeft, new(Style.EDGE, -Style.EDGE));
        // Has the same picture as fastForwardButton, so the name set below tells the two apart.
        view.skipButton = controls.Button("button-forward", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));
        view.skipButton.Name = "Skip";
        (view.playBtnSprite, view.pauseBtnSprite) = (Pieces.Picture("button-play"), Pieces.Picture("button-pause"));
    });
}
