/*
 * Runs a badge in which two slots take turns to slide icons through a window. SetUp gets the
 * campaign from the shared services, waits for the icons, lets Order arrange them with the logo
 * after each group, and starts Cycle, which has no end of its own. The flags startRunned,
 * initializationDone and isCycling tell OnEnable whether to begin SetUp again, to take up Cycle
 * again or to do nothing.
 */
using Quillamar.Crosspromo;

namespace Quillamar.CrossPromoUI;

/// <summary>A badge that leafs through the icons of other apps; after each few comes the studio's own sign.</summary>
public sealed class CrossPromoCTADisplay : Component
{
    public CrossPromoBuilder crosspromoBuilder;
    public float timeBetweenIcons = 3;
    public int displayGroupSize = 3;
    public DisplaySlot slotA, slotB;
    /// <summary>Hidden until there is something to show.</summary>
    public Transform frame;
    /// <summary>The window in which they slide.</summary>
    public RectTransform imageParent;
    public Picture quillamarLogo;
    public ILocalizationService? localizationService;
    /// <summary>How far one has moved on after how long.</summary>
    public Curve animationCurve = Curve.EaseInOut(0, 0, 1, 1);

    private List<DisplayData> displayList = [];
    private bool isCycling, initializationDone, startRunned;

    private string MoreFrom => localizationService?.GetLocalizedText(ILocalizationService.LocalizationKey.MoreFrom) ?? "";

    protected override void Awake() => SharedServices.Of(crosspromoBuilder);

    protected override void OnEnable()
    {
        // Until Start has run, the first SetUp is left to it, so that two do not run side by side.
        // Afterwards a SetUp that never reached its end is begun again.
        if (startRunned && !initializationDone) StartRoutine(SetUp());
        else if (!isCycling && displayList.Count > 0) StartRoutine(Cycle());
    }

    protected override void Start()
    {
        startRunned = true;
        StartRoutine(SetUp());
    }

    protected override void OnDisable() => isCycling = false;

    /// <summary>What comes after what.</summary>
    public static List<DisplayData> Order(IReadOnlyList<Picture> icons, int groupSize, Picture logo) =>
        [.. icons.Chunk(groupSize > 0 ? groupSize : Math.Max(1, icons.Count))
            .SelectMany(group => group.Select(icon => new DisplayData(icon, UseMoreFromText: false)).Append(new(logo, UseMoreFromText: true)))];

    private IEnumerator SetUp()
    {
        var (campaigns, icons) = SharedServices.Of(crosspromoBuilder);
        var request = campaigns.GetCampaign();
        yield return request;
        if (request.Campaign is { } campaign)
        {
            // The badge campaign is used only if its id is not -1, the value it has when none was
            // given. ToList sends off all requests before the first wait; as the list is gone
            // through twice, a lazy query would also ask for each icon again.
            var pictures = (campaign.CtaCampaign is { Id: not -1 } own ? own
                : campaign).Products.Select(product => icons.GetIconTexture(product, preferSmallerVersion: true)).ToList();
            foreach (var picture in pictures) yield return picture;
            // Icons that could not be had drop out before the grouping. Five icons with a group
            // size of 3 give a, b, c, logo, d, e, logo; a size of 0 or less makes one group of
            // all. With no icons there is no logo either, and the frame is not switched on.
            displayList = Order([.. pictures.Select(one => one.Texture).OfType<Picture>()], displayGroupSize, quillamarLogo);
            if (displayList.Count > 0) StartRoutine(Cycle());
        }
        // Also set when no campaign came, so switching the badge off and on does not ask again.
        initializationDone = true;
    }

    private IEnumerator Cycle()
    {
        isCycling = frame.Active = true;
        foreach (var slot in new[] { slotA, slotB })
        {
            // The last entry is the logo, as Order ends each group with it, so both slots begin
            // with the studio's sign.
            slot.Show(displayList[^1], MoreFrom);
            slot.parent.AnchoredPosition = Vector2.Zero;
        }
        for (int i = 0; ; i = (i + 1) % displayList.Count)
        {
            yield return Wait.Seconds(timeBetweenIcons);
            // The slots swap names after each slide, so slotB is then the one that has just left
            // the window and can be filled unseen.
            slotB.Show(displayList[i], MoreFrom);
            yield return Tweens.Run(0, animationCurve.Length, animationCurve.Length, t =>
            {
                // With a width of 200, a curve value of 0.5 puts slotA at 100 and slotB at -100;
                // at 1 they stand at 200 and 0, and slotB fills the window.
                float moved = animationCurve.At(t) * imageParent.Width;
                slotA.parent.AnchoredPosition = new(moved, 0);
                slotB.parent.AnchoredPosition = new(moved - imageParent.Width, 0);
            }, target: this);
            (slotA, slotB) = (slotB, slotA);
        }
    }
}

public sealed record DisplayData(Picture Icon, bool UseMoreFromText);

/// <param name="parent">The frame that moves.</param>
public sealed record DisplaySlot(RectTransform parent, Image image, Text moreFromText)
{
    public void Show(DisplayData data, string moreFrom)
    {
        image.Picture = data.Icon;
        (moreFromText.Content, moreFromText.Transform.Active) = (moreFrom, data.UseMoreFromText);
    }
}
