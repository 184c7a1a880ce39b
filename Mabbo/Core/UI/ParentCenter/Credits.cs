/*
 * Turns a plain list of thanks into rows on a page. When CreditsPanel is enabled it makes a row
 * for each section of creditsData, and each section row makes a row for each of its categories;
 * disabling destroys them, so the page is built afresh at each visit. The records nested in
 * CreditsData share their names with the two row classes but hold just the words. The data, the
 * template and the parent must be set before the panel is enabled.
 */
using Mabbo.Analytics;

namespace Mabbo.UI;

/// <summary>Whom the app thanks. Titles and categories are terms, names stand as they are.</summary>
public sealed class CreditsData
{
    public List<CreditsSection> sections = [];

    public IReadOnlyList<CreditsSection> Sections => sections;

    public sealed record CreditsSection(string Title, params CreditsCategory[] Categories);

    public sealed record CreditsCategory(string Category, string Credits);
}

public sealed class CreditsPanel : BaseSection
{
    public CreditsData creditsData;
    public ITemplate<CreditsSection> creditsSectionPrefab;
    public Transform creditsParent;

    private readonly List<CreditsSection> creditItems = [];

    protected override void OnEnable()
    {
        LogView(AnalyticsConstants.ScreenNames.Credits);
        SetTitle(ScriptLocalization.ParentCenter.credits_title);
        creditItems.Clear();
        foreach (var section in creditsData.Sections)
        {
            var row = Create(creditsSectionPrefab, under: creditsParent);
            row.SetData(section);
            creditItems.Add(row);
        }
    }

    protected override void OnDisable()
    {
        // The category rows hang under their section's transform, so it is enough to destroy the
        // sections.
        foreach (var row in creditItems) row.Transform.Destroy();
        creditItems.Clear();
    }
}

public sealed class CreditsSection : InterfacePart
{
    public static readonly Template<CreditsSection> Template = new("Thanks", (section, parts) =>
    {
        CreditsCategory.Stack(parts, spacing: 14);
        section.titleField = parts.Thing.Write("", Style.TEXT, isBold: true);
        section.creditsCategoryPrefab = CreditsCategory.Template;
    });

    public Text titleField;
    public ITemplate<CreditsCategory> creditsCategoryPrefab;

    public void SetData(CreditsData.CreditsSection section)
    {
        titleField.Content = Terms.Get(section.Title);
        // Rows are added and none removed, so a second call on the same section would list its
        // categories twice.
        foreach (var category in section.Categories) Create(creditsCategoryPrefab, under: Transform).SetData(category);
    }
}

public sealed class CreditsCategory : InterfacePart
{
    public static readonly Template<CreditsCategory> Template = new("Category", (category, parts) =>
    {
        Stack(parts, spacing: 2);
        category.categoryField = parts.Thing.Write("", Style.NOTE, 0x0B7E77, isBold: true);
        category.creditsField = parts.Thing.Write("", Style.NOTE);
        // The thanked names are in Latin letters and keep their direction when the app's language
        // runs from right to left.
        category.creditsField.IsRightToLeft = false;
    });

    public Text categoryField;
    public Text creditsField;

    public void SetData(CreditsData.CreditsCategory category)
    {
        categoryField.Content = Terms.Get(category.Category);
        creditsField.Content = category.Credits;
    }

    internal static void Stack(Parts parts, float spacing)
    {
        var rows = parts.With<ColumnLayout>();
        (rows.stretches, rows.fitsHeight, rows.spacing) = (true, true, new(0, spacing));
    }
}
