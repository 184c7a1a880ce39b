using Mabbo.UI;

namespace Mabbo;

/// <summary>A sky in which a little plane goes round, and a Hobbin who waits with the child.</summary>
[SceneName(SceneLoader.SceneName)]
public sealed class LoadingSceneSet : SceneSet
{
    private static readonly Colour sky = 0x8FD8F5, curtain = 0xFFC52B;

    public override bool StandsAlone => false;

    protected override void Build(SetBuilder set)
    {
        var loader = set.Place<SceneLoader>();

        var curtains = set.Place<Canvas>("Curtain Canvas");
        curtains.Order = 898;
        loader.reveal = curtains.Transform.Add("Curtain").Add<SceneRevealTransition>();
        loader.reveal.Colour = curtain;
        loader.reveal.Rect.Fill(-2);

        var canvas = set.Place<Canvas>("Loading Canvas");
        canvas.Order = 899;
        loader.canvasGroup = canvas.Transform.Add<Group>();
        var background = canvas.Transform.Add("Sky").Add<Image>();
        background.Colour = sky;
        background.Rect.Fill(-2);

        loader.loadingAnimation = canvas.Transform.Add("Loading Animation");

        var bar = canvas.Transform.Add("Load Bar").Add<Image>();
        bar.Colour = Colour.White;
        bar.Rect.Pin(Side.Lower, 0, 120, 620, 44);
        loader.loadBarContainer = bar.Transform;
        loader.loadBarImage = bar.Transform.Add("Progress").Add<Image>();
        loader.loadBarImage.Colour = curtain;
        loader.loadBarImage.Rect.Fill(8);
    }
}
