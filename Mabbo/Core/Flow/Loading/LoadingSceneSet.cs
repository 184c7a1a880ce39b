using Mabbo.UI;

namespace Mabbo;

/// <summary>A quiet landscape; one of the children looks out for the new scene, while a little plane flies round and puffs clouds.</summary>
[SceneName(SceneLoader.SceneName)]
public sealed class LoadingSceneSet : SceneSet
{
    private const float orbit = 330;

    // Where the plane is when it puffs, in degrees from the top.
    private static readonly float[] puffs = [80, 205, 330];

    private static readonly Colour curtain = 0xFFC52B;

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
        var landscape = canvas.Transform.Add("Landscape").Add<Image>();
        landscape.Picture = Pieces.Picture("quiet-landscape");
        landscape.Rect.Pin(Side.Middle, default, new(Screen.Height * 21 / 9, Screen.Height));

        loader.loadingAnimation = Animation(canvas.Transform);
        loader.loadBarContainer = LoadBar(canvas.Transform, out loader.loadBarImage);
    }

    private static Transform Animation(Transform on)
    {
        var all = on.Add("Loading Animation");
        ((RectTransform)all).Fill();

        var clouds = puffs.Select(turn =>
        {
            var place = Vector3.Transform(new Vector3(0, orbit, 0), Motion.Euler(0, 0, turn)).XY();
            return all.Piece("puff", new(420, 300), distance: place).Transform.Add<CloudSpawn>();
        }).ToArray();

        var pivot = all.Add("Plane Pivot").Add<PlaneAnimation>();
        pivot.cloudSprites = clouds;
        pivot.Transform.Piece("plane", new(240, 160), distance: new(0, orbit));

        var head = all.Add("Head").Add<LoadingHead>();
        head.headPivot = head.Rect;
        head.loadingFaces = [.. new[] { "head-smile", "head-joy", "head-tobble" }.Select(face => head.Transform.Piece(face, new(420, 340)))];
        return all;
    }

    /// <summary>Stripes run along the part that has come.</summary>
    private static Transform LoadBar(Transform on, out Image progress)
    {
        var rim = on.Piece("load-rim", new(700, 84), Side.Lower, new(0, 90));
        progress = rim.Transform.Piece("load-stripes", new(640, 40));
        progress.Overhang = 0;
        rim.Transform.Add<AnimatedLoadbar>().loadBar = progress;
        return rim.Transform;
    }
}
