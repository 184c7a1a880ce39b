/*
 * Fills a holder with a tile for each product and fits the cells of a grid to the width at hand.
 * CrossPromoPanel waits for the shared campaign and gives each tile its product and the icon
 * service, so the tiles load their pictures themselves. GridLayoutResizer works on its own: it
 * checks child count and width in Update and sets the cell size when either has changed.
 */
using Quillamar.Crosspromo;

namespace Quillamar.CrossPromoUI;

/// <summary>Fills a grid with the apps of the campaign.</summary>
public sealed class CrossPromoPanel : Component
{
    public CrossPromoBuilder crosspromoBuilder;
    /// <summary>Makes one tile.</summary>
    public ITemplate<ICrosspromoProductView> productView;
    /// <summary>The grid.</summary>
    public Transform productHolder;

    private bool initializationDone, startRunned;

    protected override void Awake() => SharedServices.Of(crosspromoBuilder);

    protected override void OnEnable()
    {
        // Only a fill that was begun and did not finish is started again. Once initializationDone
        // is set, enabling the panel adds no second set of tiles.
        if (startRunned && !initializationDone) StartRoutine(Fill());
    }

    protected override void Start()
    {
        startRunned = true;
        StartRoutine(Fill());
    }

    private IEnumerator Fill()
    {
        var (campaigns, icons) = SharedServices.Of(crosspromoBuilder);
        var request = campaigns.GetCampaign();
        yield return request;
        // No campaign counts as an empty list. The loop never yields, so a fill that is cut short
        // while waiting has made no tiles yet.
        foreach (var product in request.Campaign?.Products ?? []) Create(productView, under: productHolder).Init(product, icons);
        initializationDone = true;
    }
}

/// <summary>Lets the cells of a grid grow a little where few of them fill a row.</summary>
public sealed class GridLayoutResizer : InterfacePart
{
    public GridLayout target;
    public float maximumGrowthFactor = 1.2f;

    /// <summary>
    /// Growth is reckoned from this size each time; taking the current cell instead would add
    /// growth upon growth.
    /// </summary>
    private Vector2 startingCell;
    private (int Children, float Width) arranged;

    protected override void Awake() => startingCell = target.cell;

    protected override void Update()
    {
        var now = (target.Transform.Children.Count, target.Rect.Width);
        if (now == arranged) return;
        arranged = now;
        target.cell = startingCell * GrowthFor(now.Count, now.Width, startingCell.X, target.spacing.X, maximumGrowthFactor);
    }

    /// <summary>
    /// With width 500, cell 100 and spacing 20, 4.33 cells fit. Four children give 4.33 / 4 = 1.08;
    /// three would give 1.44 and are held to a limit of 1.2. Cells never shrink, as the result is
    /// at least 1.
    /// </summary>
    public static float GrowthFor(int children, float width, float cell, float spacing, float most)
    {
        float fitting = FittingCells(width, cell, spacing);
        int used = Math.Min(children, (int)fitting);
        // Without children, or when no cell fits, there is nothing to divide by, so the full
        // growth is taken.
        return used == 0 ? Math.Max(1, most) : Math.Max(1, MathF.Min(fitting / used, most));
    }

    /// <summary>With the part of another one for which there is still room.</summary>
    private static float FittingCells(float width, float cell, float spacing)
    {
        // Without this the loop below would use up no width from one cell to the next and might
        // never end.
        if (cell + spacing <= 0) return 0;
        for (float count = 0, used = 0; ;)
        {
            used += cell;
            float rest = width - used;
            if (rest <= 0) return count;
            count++;
            used += spacing;
            if (rest < cell + spacing) return count + rest / (cell + spacing);
        }
    }
}
