/*
 * Builds the parent centre's pages for help, information and thanks. Each builder gets a page
 * component and the transform to build on, creates the texts and buttons, and hands the component
 * the data, templates and parents that it works with. Link makes the buttons, Tell and Introduce
 * fill the information page with cards, and TrueHere exchanges statements that do not hold where
 * statistics are configured.
 */
using Mabbo.Commercial;
using Quillamar.Hosted;
using Quillamar.Logs;

namespace Mabbo.UI;

// What parents can read.
public sealed partial class ParentCenterSet
{
    /// <summary>The questions by the numbers of their terms.</summary>
    private static readonly string[] questions = ["01", "03", "07", "02", "05", "04", "08"];

    /// <summary>
    /// One shared instance is enough, as CreditsPanel only reads it. The first string of each entry
    /// is a term to look up; the second is shown as written.
    /// </summary>
    private static readonly CreditsData thanks = new()
    {
        sections =
        [
            new("Credits/sec_special_thanks",
                new("Credits/cat_voices", "Kokoro-82M (Apache License 2.0)\neSpeak NG"),
                new("UI/ui_music", "FluidR3, Frank Wen (MIT License)"),
                new("Credits/cat_typefaces", "M PLUS Rounded 1c, Baloo Bhaijaan 2, Mali, Jua, Noto Sans SC\n(SIL Open Font License 1.1)"),
                new("Credits/cat_libraries", "SDL, Silk.NET, SkiaSharp, HarfBuzz, Jitter Physics 2, R3, NVorbis")),
        ],
    };

    private static void Help(HelpSection help, Transform on)
    {
        var lines = Scroll(on, page).Transform;
        var rows = lines.Add("Questions").Add<ColumnLayout>();
        (rows.stretches, rows.fitsHeight, rows.spacing) = (true, true, new(0, 12));
        // HelpSection reads these three fields in OnEnable, so they must be set before the page is
        // enabled.
        help.FAQPrefab = FAQ.Template;
        help.FAQParent = rows.Transform;
        // Items appear in this order: 01, 03, 07, 02, 05, 04, 08 and then 06, which stands apart
        // because its terms end in _android and do not fit the pattern of the others.
        help.FAQData = new()
        {
            FAQs =
            [
                .. questions.Select(number => Ask(number, $"faq_{number}_q", $"faq_{number}_a")),
                Ask("06", "faq_06_q_android", "faq_06_a_android"),
            ],
        };

        var letters = new TextFamily();
        var contact = lines.Add("Contact").Add<RowLayout>();
        (contact.fitsHeight, contact.spacing, contact.gather) = (true, new(Style.GAP), Side.Middle);
        help.sendBugReportButton = Link(contact.Transform, letters, "Report", ScriptTerms.UI.bug_report_send);
        // The pattern refuses an empty address, so no button appears that would write to nobody.
        if (BuildUtils.Configured("App.SupportEmail") is { Length: > 0 } address)
            Link(contact.Transform, letters, "Letter", ScriptTerms.PC_Help_Section.contact_us_4).OnClick += () => help.SendEmail(address);
        // Whoever writes to support can tell it by which name this game is known there.
        if (BuildUtils.Configured("App.SupportEmail") == "" && ServiceContainer.GetService<IFileSystemService>() is not { baseUri: not "" }) return;
        // Reached when a support address is configured or the file service has a base address;
        // with neither, the number would serve no purpose and the page ends above.
        Faint().Reads(ScriptTerms.PC_Help_Section.support_number);
        Faint().Transform.Add<SupportIdentifierController>();

        Text Faint() => lines.Write("", Style.NOTE, Style.Ink.Fade(.6f));

        // Only the Android fields are filled, because GetQuestionAndAnswerForPlatform returns
        // those for Platform.All. For example, "faq_01_q" becomes the term
        // "PC_Help_Section/faq_01_q".
        static FAQItem Ask(string id, string question, string answer) =>
            new() { ID = id, Platforms = [Platform.All], AndroidQuestion = "PC_Help_Section/" + question, AndroidAnswer = TrueHere("PC_Help_Section/" + answer) };
    }

    /// <summary>Where the studio counts, not all that a child does stays on the device.</summary>
    private static string TrueHere(string term) =>
        term is ScriptTerms.PC_Help_Section.faq_07_a or ScriptTerms.App_Overview_02.app_overview_section6_02 && BuildUtils.Configured(HostedLibrary.STATISTICS) != ""
        ? ScriptTerms.PC_Help_Section.faq_07a_a : term;

    /// <summary>What can be played and what each playset is good for; from here it leads to the other pages.</summary>
    private static void Information(InfoSection info, Transform on, MenuButtonPanel menu)
    {
        const float links = 100;
        info.menuPanel = menu;
        var letters = new TextFamily();
        info.infoButtonPanel = Layer("Playsets");
        var buttons = Line(info.infoButtonPanel, Side.Upper);
        Link(buttons, letters, "Overview", ScriptTerms.App_Overview_02.app_overview_title).OnClick += info.ShowAppOverview;
        // Made even when no legal address is configured, so the field is set in either case; it
        // then stays empty and no button leads to it.
        info.germanLegalese = Layer("Legal");
        if (BuildUtils.Configured("App.LegalEmail") is { Length: > 0 } address)
        {
            // An empty term makes Link show the given text as it is, the same in each language.
            Link(buttons, letters, "Impressum", "", "Impressum").OnClick += info.ShowGermanLegalPolicy;
            Link(info.germanLegalese, letters, "Legal letter", "", address).OnClick += () => info.SendEmailReGermanPolicy(address);
        }
        info.policyLinks = Layer("Policies");
        bool hasSite = BuildUtils.Configured("App.StudioSite") != "";
        if (hasSite)
        {
            var policies = Line(info.policyLinks, Side.Lower);
            Link(policies, letters, "Privacy", ScriptTerms.UI.privacy_policy_link).OnClick += BuildUtils.OpenPrivacyPolicy;
            Link(policies, letters, "Terms", ScriptTerms.UI.terms_of_use_link).OnClick += BuildUtils.OpenTermsAndConditions;
        }
        // The upper row of links takes 100 of the page's height and the lower one another 100, if
        // there is a site for it. The scrolled list is thus 200 or 100 shorter than the page.
        float below = hasSite ? links : 0;
        var playsets = Scroll(info.infoButtonPanel, page - new Vector2(0, links + below), below).Transform;
        TextFamily titles = new(), descriptions = new();
        foreach (var playset in Playset.All.Where(one => one.CanBePlayed)) Introduce(playsets, playset, titles, descriptions);

        info.appOverviewPanel = Layer("About");
        info.appOverviewPanel.Add<AppOverviewPage>();
        Tell(Scroll(info.appOverviewPanel, page).Transform);

        // The layers all fill the same page and lie over one another, so they are meant to be
        // shown by turns.
        Transform Layer(string name)
        {
            var layer = on.Add(name);
            ((RectTransform)layer).Fill();
            return layer;
        }

        static Transform Line(Transform on, Vector2 side)
        {
            var line = on.Add("Links").Add<RowLayout>();
            (line.spacing, line.gather) = (new(Style.GAP), Side.Middle);
            line.Rect.Pin(side, default, new(page.X, 84));
            return line.Transform;
        }
    }

    /// <summary>What the app is, with a card for each heading.</summary>
    private static void Tell(Transform list)
    {
        // Texts that come before the first heading go straight onto the list.
        var card = list;
        // The English table gives the keys whatever language is shown, and their order is the
        // order on the page: a heading must stand before the texts of its card.
        foreach (string term in Terms.Table(Terms.ENGLISH).Keys.Where(term => term.StartsWith("App_Overview_02/app_overview_section")))
        {
            // The mark "_h" counts anywhere in the term. The common prefix does not contain it,
            // but a new term with, say, "_hint" in its name would open a card of its own.
            bool isHeading = term.Contains("_h"), isQuote = term.EndsWith("_quote");
            if (isHeading)
            {
                card = list.Patch(stripe).Transform;
                var rows = card.Add<ColumnLayout>();
                (rows.stretches, rows.fitsHeight) = (true, true);
                (rows.spacing, rows.padding) = (new(0, 8), new(32, 32, 14, 20));
            }
            Colour? colour = isHeading ? 0x5B3A8E : isQuote ? 0x0B7E77 : null;
            // Reads gets the term after TrueHere, while heading and quote are judged by the term
            // before the exchange.
            card.Write("", isHeading ? Style.TEXT : Style.NOTE + 2, colour, isBold: isHeading || isQuote, side: TextSide.Start).Reads(TrueHere(term));
        }
    }

    private static void Introduce(Transform list, Playset playset, TextFamily titles, TextFamily descriptions)
    {
        const float line = 170, icon = 116;
        var card = list.Patch(stripe, new(page.X, line)).Transform;
        var picture = card.Add("Picture").Add<Image>();
        picture.Picture = Picture.Load($"menu/{playset.Id}.webp");
        picture.KeepsShape = true;
        picture.Rect.Pin(Side.Left, new(4, 0), new(220, line));
        // The words start at 236, past the picture, which ends at 4 + 220 = 224, and leave 2 * 116
        // + 24 = 256 free for two goal icons; a third would run into them. Of the card's 170 in
        // height the title gets 58 and the description 84, with 4 between them.
        Words(Style.TEXT, "activity_title", titles, isBold: true).Rect.Fill(236, 98, 2 * icon + 24, 14);
        Words(Style.NOTE, "activity_1-liner", descriptions).Rect.Fill(236, 10, 2 * icon + 24, 76);
        for (int i = 0; i < playset.Goals.Length; i++)
        {
            // Counted from the right so that the goals keep their order: with two, the first
            // stands at -12 - 116 = -128 and the last at -12.
            var goal = card.Piece(LearningGoalIcon.PictureOf(playset.Goals[i]), new(icon), Side.Right, new(-12 - (playset.Goals.Length - 1 - i) * icon, 0));
            // The overhang belongs to a picture of LearningGoalIcon.PICTURE in size and must
            // shrink or grow with the icon.
            goal.Overhang *= icon / LearningGoalIcon.PICTURE;
        }
        card.Add<ReadingSide>();

        Text Words(float size, string term, TextFamily letters, bool isBold = false)
        {
            var words = card.Write("", size, isBold: isBold, side: TextSide.Start);
            (words.Shrinks, words.Family) = (true, letters);
            words.Reads($"{playset.Id}/{term}");
            return words;
        }
    }

    private static void Thanks(CreditsPanel credits, Transform on)
    {
        var lines = Scroll(on, page);
        // CreditsPanel goes through creditsData as soon as it is enabled, so this has to be done
        // by then.
        lines.padding = new(30, 30, 24, 30);
        (credits.creditsData, credits.creditsSectionPrefab, credits.creditsParent) = (thanks, CreditsSection.Template, lines.Transform);
    }

    private static Button Link(Transform on, TextFamily letters, string name, string term, string text = "")
    {
        var button = on.AnswerButton("answer-parents", new(460, 84), Side.Middle, default, text);
        button.Name = name;
        var label = button.InChildren<Text>()!;
        (label.Size, label.Family) = (Style.NOTE + 4, letters);
        // With a term the label follows the language; without one it keeps the text passed in,
        // such as an address.
        if (term != "") button.Reads(term);
        return button;
    }
}
