/*
 * Carries a snail across the picture, with a pause whenever it is tapped. Awake notes its starting
 * place and hides it; Enter puts it back there, picks the side it faces and calls Crawl. A tap
 * stops the journey, and Crawl takes it up again after the pause. AnimationFinished hides the
 * snail, and OnDisable clears isMoving, without which Enter would turn down the next journey.
 */
using Mabbo.Audio;

namespace Mabbo.Incidentals;

/// <summary>Creeps all the way across the picture. A finger makes it hide in its house for a moment.</summary>
public class IncidentalSnail : AbstractTappableIncidental
{
    /// <summary>It looks along +x.</summary>
    private static readonly Model foot = new("Snail", kit =>
    {
        // The radius starts at about .13, swells to .20 at t = .35 and narrows to .08. MathF.Min
        // holds the sine at zero from t = .85 on, so the neck keeps one thickness.
        kit.Paint(Palette.Butter, .6f).At(0, 0, 0).Tube([new(-.85f, .10f, 0), new(-.3f, .15f, 0), new(.4f, .17f, 0), new(.66f, .34f, 0), new(.74f, .62f, 0)], t => .08f + .12f * MathF.Sin(MathF.PI * MathF.Min(1, .15f + t)), 12, 3);
        kit.At(.78f, .70f, 0).Ball(.21f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Butter, .6f).At(0, 0, 0).Tube([new(.80f, .80f, side * .08f), new(.92f, 1.12f, side * .16f)], .035f, 7)
                .Paint(Palette.White).At(.93f, 1.16f, side * .17f).Ball(.10f, 4).Paint(Palette.Cocoa).At(1.0f, 1.17f, side * .19f).Ball(.055f, 3)
                .Paint(Palette.Rose, .2f).At(.90f, .64f, side * .14f).Ball(.05f, .035f, .04f, 2);
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(.95f, .64f, -.06f), new(1.0f, .58f, 0), new(.95f, .64f, .06f)), .018f, 5);
    });

    private static readonly Model house = new("Snail shell", kit =>
    {
        kit.Paint(Palette.Berry).At(0, .25f, 0).Extrude(Outline.Circle(.52f, 28), .52f, .24f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Pink).At(0, .25f, side * .25f).Tube(ModelKit.Path(30, t => (.37f - .31f * t) * new Vector3(MathF.Cos(t * 11), MathF.Sin(t * 11), 0)), .06f, 7);
    });

    private static readonly Repertoire movements = Movements();

    /// <summary>What any snail looks like, and how it moves.</summary>
    public static void Furnish(AbstractTappableIncidental snail, Parts parts)
    {
        snail.group = parts.Spot("Body");
        snail.billboard = parts.Spot("Look", under: snail.group);
        parts.Add(foot, under: snail.billboard);
        parts.Add(house, new(-.12f, .34f, 0), under: snail.billboard);
        parts.With<Animator>().Repertoire = movements;
        parts.TouchBox(new(0, .5f, 0), new(1.7f, 1.2f, .9f));
    }

    public static readonly Template<IncidentalSnail> Template = new("Snail", (snail, parts) =>
    {
        Furnish(snail, parts);
        (snail.onTapSoundString, snail.loopSoundString) = (SFX.rem_incidentals_snail_ontap, "");
    });

    /// <summary>Seconds for each stud.</summary>
    private const float speed = 5;
    /// <summary>
    /// Equals the length of the Hiding clip, so the snail sets off just as it has come out again;
    /// change both together.
    /// </summary>
    private const float fright = 2;

    public string onTapSoundString = "";
    public string loopSoundString = "";

    private Vector3 basePosition;
    private bool isMoving;

    public override string OnTapSound => onTapSoundString;

    protected override void Awake()
    {
        base.Awake();
        basePosition = Transform.Position;
        Transform.Active = false;
    }

    protected override void OnDisable()
    {
        // Hidden on its way, it is free for the next time.
        wayOut?.Kill();
        StopCrawlingSound();
        isMoving = false;
    }

    public override void Enter()
    {
        if (isMoving) return;
        Transform.Active = true;
        Transform.Position = basePosition;
        mainCamera = Camera.Main;
        isFacingLeft = IsOnRightSideOfScreen();
        // The model looks along +x, so a negative x scale mirrors it for the way left. The
        // billboard takes it, since the clips overwrite the scale of the foot.
        billboard.LocalScale = new(isFacingLeft ? -1 : 1, 1, 1);
        Crawl();
    }

    protected override void HandleTap()
    {
        // Untouchable until Crawl runs again, so a second tap can't start a second wait. isMoving
        // stays true meanwhile, which keeps Enter out.
        IsTouchable = false;
        base.HandleTap();
        wayOut?.Kill();
        StartRoutine(Utils.DoAfter(fright, Crawl));
    }

    protected override void PlaySound(string soundGroup)
    {
        if (soundGroup != "") Sounds.Play(soundGroup, group, follow: false);
    }

    private void Crawl()
    {
        IsTouchable = true;
        isMoving = true;
        // One loop is enough, however often it was frightened.
        StopCrawlingSound();
        PlaySound(loopSoundString);
        LeavePicture(speed);
    }

    protected override void AnimationFinished()
    {
        Transform.Active = false;
        base.AnimationFinished();
    }

    private void StopCrawlingSound()
    {
        if (loopSoundString != "") Sounds.Stop(loopSoundString, group);
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Crawling", 1.6f, (snail, t) =>
        {
            float stretch = MathF.Sin(t * MathF.Tau);
            // At t = .25 the foot is 1.07 long and .97 high, at t = .75 it is .93 and 1.03.
            Show(snail, new(1 + .07f * stretch, 1 - .03f * stretch, 1), 3 * stretch);
        }, loops: true));
        // In, a look out, in again, and out.
        all.Add(new Clip("Hiding", 2, (snail, t) =>
        {
            // At 1 the foot shrinks to .38 of its length and .55 of its height, at .8 to about .50
            // and .64. The factor (1 - t) below lets the shaking die away.
            float inside = Beat.Stay(t, 0, .08f, .36f, .46f) + .8f * Beat.Stay(t, .52f, .58f, .72f, .95f);
            Show(snail, new(1 - .62f * inside, 1 - .45f * inside, 1), 9 * MathF.Sin(t * 40) * inside * (1 - t));
        }, on: "Tap"));
        return all;

        static void Show(Transform snail, Vector3 size, float sway)
        {
            // Body, then Look. Below it the foot is child 0 and the house child 1, because Furnish
            // adds them in that order.
            var look = snail.Children[0].Children[0];
            look.Children[0].LocalScale = size;
            look.Children[1].LocalEulerAngles = new(0, 0, sway);
        }
    }
}
