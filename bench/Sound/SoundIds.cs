/*
 * Prints in ordinal order each id that contains the given word, or all without one, then a tab and
 * the words of its recipes.
 */
using Mabbo.Audio;

namespace Mabbo.Bench;

public sealed class SoundIds : Command
{
    public override string About => "[WORD]  the ids of all sounds, or of those with this word, and the words of their recipes";

    public override int Run(string[] arguments)
    {
        foreach (string id in MabboSounds.Ids.Order(StringComparer.Ordinal))
            if (arguments.Length == 0 || id.Contains(arguments[0]))
                Console.WriteLine($"{id}\t{string.Join(" | ", MabboSounds.RecipesFor(id).Select(recipe => recipe.Words))}");
        return 0;
    }
}
