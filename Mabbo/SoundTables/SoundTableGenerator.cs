/*
 * Turns the .txt files among the compiler's additional files into a class of sounds, and checks
 * the code that asks for them. Initialize sets up two outputs over the same texts: one writes the
 * class for the playset named like the assembly, the other reports accesses such as SFX.something
 * that no table of this playset holds. Both go through Parse and do nothing if no playset bears
 * the name. Both also take field names from SoundList.FieldOf, so that a written constant and the
 * check on it agree.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using System.Text;
using Mabbo.Audio;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Mabbo.SoundTables;

/// <summary>Writes the sound table of the playset that is being compiled, and says where an id belongs that code asks for in vain.</summary>
[Generator]
public sealed class SoundTableGenerator : IIncrementalGenerator
{
    /// <summary>
    /// Its text is parsed before the others, and its class goes into the namespace Mabbo itself
    /// instead of one below it.
    /// </summary>
    private const string core = "Core";

    private static readonly string[] tables = ["SFX", "VO"];

    /// <summary>
    /// The placeholders are filled in the order of the last arguments of Diagnostic.Create: the
    /// field asked for, its table, the playset.
    /// </summary>
    private static readonly DiagnosticDescriptor unknownId = new("SOUND1", "Unknown sound",
        "No sound has the id '{0}': add it to {1} in data/sounds/ids/{2}.txt", "Sounds", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // A file that cannot be read counts as empty. Collect makes one array of all texts, so a
        // change in one of them parses all anew.
        var texts = context.AdditionalTextsProvider
            .Where(file => file.Path.EndsWith(".txt"))
            .Select((file, cancel) => (Name: Path.GetFileNameWithoutExtension(file.Path), Text: file.GetText(cancel)?.ToString() ?? "")).Collect();
        // Takes what follows the last dot: an assembly A.B.Cooking belongs to the playset Cooking.
        // A name without a dot is taken whole.
        var name = context.CompilationProvider.Select((compilation, _) => compilation.AssemblyName?.Split('.').Last() ?? "");
        context.RegisterSourceOutput(texts.Combine(name), (output, source) =>
        {
            var playset = Parse(source.Left).Playsets.FirstOrDefault(playset => playset.Name == source.Right);
            if (playset != null) output.AddSource($"Audio_{playset.Name}.g.cs", SourceText.From(Write(playset), Encoding.UTF8));
        });

        // Looks at the syntax alone: SFX.x is found, but Audio_Core.SFX.x is not, because what
        // stands before x there is no simple name.
        var asked = context.SyntaxProvider.CreateSyntaxProvider(
            (node, _) => node is MemberAccessExpressionSyntax { Expression: IdentifierNameSyntax table } && tables.Contains(table.Identifier.Text),
            (found, _) => (MemberAccessExpressionSyntax)found.Node).Collect();
        context.RegisterSourceOutput(asked.Combine(texts.Combine(name)), (output, source) =>
        {
            var list = Parse(source.Right.Left);
            if (list.Playsets.FirstOrDefault(playset => playset.Name == source.Right.Right) is not { } playset) return;
            // An access is compared as it is written in the code, so the known ones are joined the
            // same way: table, dot, field.
            var known = new HashSet<string>(playset.Tables.SelectMany(table => table.Ids.Select(id => table.Name + "." + SoundList.FieldOf(id))));
            foreach (var place in source.Left.Where(place => !known.Contains(place.ToString())))
                output.ReportDiagnostic(Diagnostic.Create(unknownId, place.GetLocation(), place.Name, place.Expression, playset.Name));
        });
    }

    // What the others take in comes first.
    private static SoundList Parse(ImmutableArray<(string Name, string Text)> texts) =>
        SoundList.Parse(texts.OrderBy(file => file.Name != core).Select(file => file.Text));

    private static string Write(SoundList.Playset playset)
    {
        // With two dollar signs only doubled braces are filled in; single ones reach the written
        // code as they are. The class stays open until the last line of this method, so whatever
        // is appended before that becomes a member of it.
        var code = new StringBuilder($$"""
            // Written by the compiler from data/sounds/ids
            #nullable enable
            using Diorama;
            using Mabbo.Audio;

            namespace Mabbo{{(playset.Name == core ? "" : "." + playset.Name)}};

            /// <summary>The sounds of {{(playset.Name == core ? "all playsets" : "this playset")}} by their ids, and how they are played.</summary>
            public static class Audio_{{playset.Name}}
            {
                /// <summary>Plays a sound that comes from everywhere.</summary>
                public static Voice PlaySound(string id) => Sounds.Play(id);
                public static void StopSound(string id) => Sounds.Stop(id);
                public static void FadeOutSound(string id, float duration) => Sounds.FadeOut(id, duration);
                /// <summary>Plays a sound at a thing and goes along with it.</summary>
                public static Voice PlaySoundOnTransform(string id, Transform xform) => Sounds.Play(id, xform);
                public static void StopSoundOnTransform(string id, Transform xform) => Sounds.Stop(id, xform);
                public static void FadeOutSoundOnTransform(string id, Transform xform, float duration) => Sounds.FadeOut(id, duration, xform);
                public static bool IsPlaying(string id) => Sounds.IsPlaying(id);
                public static bool IsPlaying(string id, Transform xform) => Sounds.IsPlaying(id, xform);

            """);
        // The empty line at the end of the text gives it a line break, so that the next part
        // starts on a line of its own.
        if (playset.HasVoice) code.Append("""
                /// <summary>Plays a line that is spoken in English, if the parents want to hear such lines.</summary>
                public static void PlayCatchphrase(string catchphrase, Transform xForm) => GlobalAudio.PlayCatchphrase(catchphrase, xForm);

            """);
        if (playset.HasSettings) code.Append("""
                public static bool IsMusicEnabled => GlobalAudio.ShouldPlayBackgroundMusic;
                public static bool IsCatchphraseEnabled => GlobalAudio.IsCatchphraseEnabled;

            """);
        foreach (var table in playset.Tables)
        {
            code.AppendLine().AppendLine($"    public static class {table.Name}").AppendLine("    {");
            // The id goes between the quotes unchanged, so it must be text that a string literal
            // can hold without escapes.
            foreach (string id in table.Ids) code.AppendLine($"        public const string {SoundList.FieldOf(id)} = \"{id}\";");
            code.AppendLine("    }");
        }
        return code.AppendLine("}").ToString();
    }
}
