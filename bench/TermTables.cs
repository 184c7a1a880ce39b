/*
 * Turns the names in the English text table into C# source for looking texts up. Run splits each
 * name into category and term, filters the result into three lists (every kept term, those for
 * code, and an older selection), and hands them to Write six times. Each call makes one file with
 * a static class, in which a category becomes a nested class and a term a member. Except for the
 * constants of ScriptTerms, the members are properties, and those that give texts look them up
 * when read, so they follow the current language.
 */
using System.Text;
using Quillamar.Localisation;

namespace Mabbo.Bench;

/// <summary>Writes the classes through which code asks for texts, from the English ones.</summary>
public sealed class TermTables : Command
{
    /// <summary>
    /// Categories in this list reach none of the generated classes, while those in notForCode stay
    /// in the Key and Value classes.
    /// </summary>
    private static readonly string[] onlyInTheData = ["GrandpaHobbinsGarden", "ZindlesHealthCheck"];
    private static readonly string[] notForCode =
        ["App_Overview_2024", "CrossPromo_OLD", "Languages", "LearningLabels", "DayattheFair", "ZindleMeetsBabyMimbi", "ZindleMeetsMimbi"];
    /// <summary>
    /// In other categories, terms that start with "activity_playtip_" are kept out of
    /// ScriptLocalization and ScriptTerms but stay in the full list.
    /// </summary>
    private static readonly string[] withPlayTips = ["BoatTrip", "BirthdayParty", "CampingAdventure"];
    private static readonly string[] termsNotForCode =
        ["instagram_link", "mailling_list_link", "twitter_link", "youtube_link", "ui_crosspromo_feature", "mabbo_playsets_label_1", "mabbo_playsets_label_2"];
    private static readonly string[] defaultForCode = ["CHILD_FACING_FONT_SELECT", "PARENT_FACING_FONT_SELECT"];
    private static readonly string[] newerThanTheOldTables = ["DayattheFair", "ZindleMeetsBabyMimbi", "ZindleMeetsMimbi"];

    public override string About => "writes framework/localisation/Generated from data/localisation/English.txt";

    public override int Run(string[] arguments)
    {
        string folder = Path.Combine(Directory.GetParent(Diorama.GameData.Folder)!.FullName, "framework", "localisation", "Generated");
        Directory.CreateDirectory(folder);
        // A name with exactly one slash gives category and term; any other shape falls into
        // "Default" with the whole name as its term.
        var all = Terms.Table(Terms.ENGLISH).Keys
            .Select(name => name.Split('/') is [var category, var term] ? (Category: category, Term: term, Name: name)
                : (Category: "Default", Term: name, Name: name))
            .Where(t => !onlyInTheData.Contains(t.Category) && t.Term != "activity_playtip")
            .ToList();
        // A term must pass all the tests: "BoatTrip/activity_playtip_1" stays because BoatTrip is
        // in withPlayTips, and a name without a slash stays if defaultForCode lists it.
        var forCode = all.Where(t => !notForCode.Contains(t.Category) && !termsNotForCode.Contains(t.Term)
            && (t.Category != "Default" || defaultForCode.Contains(t.Term))
            && (!t.Term.StartsWith("activity_playtip_") || withPlayTips.Contains(t.Category))).ToList();
        var old = all.Where(t => !newerThanTheOldTables.Contains(t.Category) && t.Name != "QM_HEADER_FONT_SELECT").ToList();

        Write("ScriptLocalization", "Quillamar.Localisation", "The texts that code asks for, in the language of the moment.", forCode,
            t => $"public static string {Member(t)} => Terms.Get(\"{t}\");", defaultInside: false);
        Write("ScriptTerms", "Quillamar.Localisation", "The full names of the terms that code asks for.", forCode,
            t => $"public const string {Member(t)} = \"{t}\";", defaultInside: false);
        // The same two templates serve both spellings of the namespace; the one with z gets the
        // shorter list.
        foreach (var (spelling, list) in new[] { ("Localisation", all), ("Localization", old) })
        {
            Write(spelling + "Key", spelling + ".ScriptLocalisation", "The full name of every term.", list,
                t => $"public static string {Member(t)} => \"{t}\";");
            Write(spelling + "Value", spelling + ".ScriptLocalisation", "The text of every term, in the language of the moment.", list,
                t => $"public static string {Member(t)} => GetLocalization(\"{t}\");",
                first: "    public static string GetLocalization(string key) => Quillamar.Localisation.Terms.Get(key);\n\n");
        }
        return 0;

        void Write(string type, string space, string about, List<(string Category, string Term, string Name)> terms, Func<string, string> member,
            bool defaultInside = true, string first = "")
        {
            // The text in first goes in ahead of the categories; the Value classes need it for
            // GetLocalization, which their members call.
            var code = new StringBuilder($"// Written by the workbench (term-tables) from the English texts.\nnamespace {space};\n\n/// <summary>{about}</summary>\npublic static class {type}\n{{\n{first}");
            foreach (var category in terms.GroupBy(t => t.Category))
            {
                // With defaultInside false, "Default" terms become direct members of the outer
                // class, indented by four spaces instead of eight.
                bool isInside = defaultInside || category.Key != "Default";
                if (isInside) code.Append($"    public static class {category.Key}\n    {{\n");
                foreach (var term in category) code.Append(isInside ? "        " : "    ").Append(member(term.Name)).Append('\n');
                code.Append(isInside ? "    }\n\n" : "\n");
            }
            // TrimEnd takes away the blank line after the last category, so that the closing brace
            // follows directly.
            File.WriteAllText(Path.Combine(folder, type + ".cs"), code.ToString().TrimEnd() + "\n}\n");
        }

        // Without a slash IndexOf gives -1, so the slice starts at 0 and keeps the whole name.
        // Hyphens can't stand in an identifier: "BoatTrip/side-title" becomes side_title.
        static string Member(string name) => name[(name.IndexOf('/') + 1)..].Replace('-', '_');
    }
}
