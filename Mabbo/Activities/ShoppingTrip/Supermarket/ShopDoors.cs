/*
 * Runs a pair of sliding doors through one cycle: open, wait, close. Enabling them starts that
 * cycle just as a tap does, and switches the successor off; disabling them switches it on, so the
 * two take turns. Leave ends the doors' turn by disabling them once they are far enough out of
 * view.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket's two sliding doors below a striped awning. They open and close by themselves, and at each tap.</summary>
public class ShopDoors : AbstractTappable
{
    /// <summary>
    /// Both wide and the shut place, width / 4 - .05 = .9, are distances of a pane's middle from
    /// the centre. A pane is 1.7 across, so shut it covers .05 to 1.75, and open .7 to 2.4.
    /// </summary>
    private const float width = 3.8f, height = 4.6f, wide = 1.55f, seconds = .7f, wait = 1.2f, unseen = .75f;

    private static readonly Model frame = new("Shop entrance", kit =>
    {
        kit.Paint(Palette.Butter, .4f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * width / 2, height / 2, 0).Box(.4f, height + .3f, .6f, .14f, 2);
        kit.At(0, height + .3f, 0).Box(width + .5f, .7f, .7f, .16f, 2);
        for (int i = 0; i < 5; i++) kit.Paint(i % 2 == 0 ? Palette.Pink : Palette.White, .5f).At((i - 2) * .88f, height + .72f, .5f, pitch: 26).Box(.85f, .2f, 1.3f, .09f, 2);
        kit.Paint(0x8FD0EC, .5f, glow: .25f).At(0, height / 2, -.25f).Box(width, height, .1f, .03f);
    });

    private static readonly Model pane = new("Sliding door", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, height / 2, 0).Box(width / 2 - .2f, height, .18f, .08f, 2).Paint(0xA9E2F4, 1, glow: .2f).At(0, height / 2 + .2f, .06f).Box(width / 2 - .62f, height - 1.1f, .14f, .06f, 2);
        kit.Paint(Palette.Coral, .6f).At(0, 1.9f, .14f).Extrude(Outline.Heart(.22f), .06f, .02f);
    });

    public static readonly Template<ShopDoors> Template = new("Shop doors", (doors, parts) =>
    {
        var inside = parts.Spot("Doorway", yaw: 180);
        parts.Add(frame, under: inside);
        // The pane on the negative side must come first, because Slide derives the side from the
        // index.
        doors.panes = [.. new[] { -1, 1 }.Select(side => parts.Add(pane, new(side * (width / 4 - .05f), 0, .08f), under: inside))];
        parts.TouchBox(new(0, height / 2, 0), new(width, height, .5f));
    });

    public Transform[] panes = [];
    /// <summary>Stands here as long as the doors are not needed.</summary>
    public Transform? successor;

    private Routine? opening;

    protected override void OnEnable()
    {
        successor?.Active = false;
        HandleTap();
    }

    protected override void OnDisable()
    {
        if (successor.Exists()) successor.Active = true;
    }

    /// <summary>The family is inside: as soon as nobody sees it, something else takes their place.</summary>
    public void Leave() => StartRoutine(LeaveUnseen());

    private IEnumerator LeaveUnseen()
    {
        // With .5 as the middle of the view, this waits for X below -.25 or above 1.25. The margin
        // beyond the edge is for the doors' width, as only their middle is measured.
        yield return Wait.Until(() => MathF.Abs(Camera.Main.WorldToViewport(Transform.Position).X - .5f) > unseen);
        Transform.Active = false;
    }

    protected override void HandleTap() => StartRoutine(ref opening, OpenAndClose());

    private IEnumerator OpenAndClose()
    {
        Slide(wide, SFX.sho_supermarket_door_open);
        // The wait starts together with the slide, so the doors stand open for 1.2 of these 1.9
        // seconds.
        yield return Wait.Seconds(seconds + wait);
        Slide(width / 4 - .05f, SFX.sho_supermarket_door_close);
    }

    private void Slide(float to, string sound)
    {
        if (this.IsShown) Sounds.Play(sound, Transform);
        // Index 0 gives -1 and index 1 gives 1, so one distance moves the panes apart or together.
        for (int i = 0; i < panes.Length; i++) panes[i].LocalMoveTo(Axis.X, (i * 2 - 1) * to, seconds, Ease.InOutSine);
    }
}
