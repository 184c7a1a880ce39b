/*
 * Sets up the first splash: sky, two heads, five letter blocks, the name on a plate and the parts
 * that run them. The movements start by themselves and are timed by delays, not by signals between
 * them. SplashScreen fades the group, which holds everything but the sky, and goes on to
 * SceneName2.
 */
namespace Mabbo.UI;

/// <summary>Five toy blocks with the game's name fall into place; Zindle and Tobble look over them.</summary>
[SceneName(SplashScreen.SceneName1)]
public sealed class BrandSplashSet : SceneSet
{
    private const float block = 230, step = 236;

    protected override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var sky = canvas.Add("Sky").Add<Image>();
        sky.Colour = StudioSplashSet.Sky;
        sky.Rect.Fill();

        var group = canvas.Add("Everything").Add<Group>();
        group.Rect.Fill();
        var all = group.Transform;
        all.Landscape();

        var zindle = Head("head-smile", -step * 1.02f, 1.2f);
        Head("head-tobble", step * .98f, 1.08f);
        // The blocks stand at x -472 to 472 in steps of 236, with every second one 14 higher. The
        // last starts after .48 seconds and lands at 1.23, before the snort at 1.4.
        for (int i = 0; i < 5; i++)
            all.Piece($"letter-{i + 1}", new(block, 260), Side.Middle,
                new((i - 2) * step, i % 2 * 14 - 70)).Transform.Add<DropIn>(drop => drop.delay = i * .12f);
        var plate = all.Field(0xFFFFFF, new(760, 150));
        plate.Rect.AnchoredPosition = new(0, -310);
        plate.Transform.Write("Zindle Hobbin", 92, 0xE24934, isBold: true).Rect.Fill(0, 10, 0, 0);
        plate.Transform.Add<AnimateIn>(grow => (grow.animateFrom, grow.duration) = (.1f, .9f));

        var splash = set.Place<SplashScreen>();
        (splash.splashGroup, splash.nextSceneAddress) = (group, SplashScreen.SceneName2);
        var snort = set.Place<ZindleSplashScreenSnort>();
        snort.head = zindle;
        snort.delayTime = 1.4f;
        snort.snortSounds = [VO.emb_zindle_snort, VO.emb_zindle_snort_double, VO.emb_zindle_snort_triple];

        Transform Head(string piece, float x, float scale)
        {
            var head = all.Piece(piece, new(420, 340), Side.Middle, new(x, 60 + 105 * scale)).Transform;
            head.LocalScale = new(scale);
            // Added after the position is set, because RisingFace reads it in Awake as the place
            // to rise to.
            head.Add<RisingFace>();
            return head;
        }
    }
}
