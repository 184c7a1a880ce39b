/*
 * Builds the scene in which SceneLoader works: a loading picture in front and a curtain right
 * behind it. Build places the loader and hands it the parts that Curtain and Screen return,
 * because the loader uses them without checking whether they are there. Screen puts the animation
 * and the load bar under one group, so that a single alpha fades both. The motion comes from the
 * components added to the pieces, such as PlaneAnimation and LoadingHead.
 */
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo;

/// <summary>A quiet landscape; one of the children looks out for the new scene, while a little plane flies round and puffs clouds.</summary>
[SceneName(SceneLoader.SceneName)]
public sealed class LoadingSceneSet : SceneSet
{
    private const float orbit = 330, overlap = 24;

    // Where the plane is when it puffs, in degrees from the top.
    private static readonly float[] puffs = [80, 205, 330];

    /// <summary>
    /// Painted once for the type: AnimatedLoadbar moves the part of it that is shown, not the
    /// pixels.
    /// </summary>
    private static readonly Picture stripes = PaintStripes();

    public override bool StandsAlone => false;

    protected override void Build(SetBuilder set)
    {
        var loader = set.Place<SceneLoader>();

        loader.reveal = Curtain(set);
        var screen = Screen(set);
        loader.canvasGroup = screen.All;
        (loader.loadingAnimation, loader.loadBarContainer, loader.loadBarImage) = (screen.Animation, screen.Bar, screen.Progress);
    }

    private static SceneRevealTransition Curtain(SetBuilder set)
    {
        var canvas = set.Place<Canvas>("Curtain Canvas");
        // One below the loading picture at 899, so the curtain comes into view only as that
        // picture fades.
        canvas.Order = 898;
        var curtain = canvas.Transform.Add("Curtain").Add<SceneRevealTransition>();
        curtain.canvas = canvas;
        curtain.Rect.Fill();
        curtain.Transform.Active = false;
        (curtain.left, curtain.right) = (Half(Side.Left), Half(Side.Right));
        return curtain;

        RectTransform Half(Vector2 side)
        {
            // Each half is 24 wider than half the screen, which leaves the two some width to
            // overlap where they meet.
            var half = ((RectTransform)curtain.Transform.Add("Half")).Pin(side, default, new(Diorama.Screen.Width / 2 + overlap, Diorama.Screen.Height));
            half.Pivot = Side.Left;
            half.Piece("curtain", new(1380, 1200), Side.Right);
            return half;
        }
    }

    /// <summary>What a child sees until the next scene is there.</summary>
    public static (Group All, Transform Animation, Transform Bar, Image Progress) Screen(SetBuilder set)
    {
        var canvas = set.Place<Canvas>("Loading Canvas");
        (canvas.Order, canvas.CoversAll) = (899, true);
        var group = canvas.Transform.Add<Group>();
        canvas.Transform.Landscape();
        var animation = Animation(canvas.Transform);
        // The order counts: LoadBar must assign progress before the last element of the tuple
        // reads it.
        return (group, animation, LoadBar(canvas.Transform, out var progress), progress);
    }

    private static Transform Animation(Transform on)
    {
        var all = on.Add("Loading Animation");
        ((RectTransform)all).Fill(left: 0, bottom: 120, right: 0, top: 0);

        // PlaneAnimation uses the clouds in this order but keeps its own times: puffs at .8, 2.1
        // and 3.4 in a turn of 4 fall at 72, 189 and 306 degrees, a little before the clouds at
        // 80, 205 and 330. Change both together.
        var clouds = puffs.Select(turn =>
        {
            var place = Vector3.Transform(new Vector3(0, orbit, 0), Motion.Euler(0, 0, turn)).XY();
            return all.Piece("puff", new(700, 500), distance: place).Transform.Add<CloudSpawn>();
        }).ToArray();

        var pivot = all.Add("Plane Pivot").Add<PlaneAnimation>();
        pivot.cloudSprites = clouds;
        pivot.Transform.Piece("plane", new(300, 230), distance: new(0, orbit));

        var head = all.Add("Head").Add<LoadingHead>();
        head.headPivot = head.Rect;
        head.loadingFaces = [.. new[] { "head-smile", "head-joy", "head-tobble" }.Select(face => head.Transform.Piece(face, new(420, 340)))];
        head.Transform.Add<AnimateIn>(grow => (grow.animateFrom, grow.duration) = (.5f, .5f));
        return all;
    }

    /// <summary>Stripes run along the part that has come.</summary>
    private static Transform LoadBar(Transform on, out Image progress)
    {
        var bar = on.Patch(Style.Light, new(680, 64)).Transform;
        ((RectTransform)bar).Pin(Side.Lower, 0, 90, 680, 64);
        progress = bar.Add("Stripes").Add<Image>();
        progress.Picture = stripes;
        progress.Rect.Pin(Side.Middle, default, new(656, 42));
        bar.Piece("load-rim", new(700, 84));
        bar.Add<AnimatedLoadbar>().loadBar = progress;
        return bar;
    }

    /// <summary>The pattern twice, side by side, so that any half of it can be shown.</summary>
    private static Picture PaintStripes()
    {
        const int width = 640, height = 42, stripe = 40;
        var picture = new Picture(width * 2, height) { Name = "stripes" };
        picture.Paint(canvas =>
        {
            canvas.Clear(new SKColor(0xFF, 0xC5, 0x2B));
            using var paint = new SKPaint { Color = new SKColor(0xFF, 0x98, 0x38), IsAntialias = true, StrokeWidth = stripe * .7f };
            // A stripe begins every 80, so 640 holds exactly 8 and both halves are alike; another
            // width must stay a multiple of 80. The lines start and end outside the picture so
            // that its edges are covered too.
            for (int x = -stripe; x <= width * 2 + stripe; x += stripe * 2) canvas.DrawLine(x, height + 10, x + stripe, -10, paint);
        });
        return picture;
    }
}
