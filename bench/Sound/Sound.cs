/*
 * Looks up one sound by its id, makes one of its takes and saves it to a file; wrong usage and
 * unknown ids end with 2.
 */
using Mabbo.Audio;

namespace Mabbo.Bench;

public sealed class Sound : Command
{
    public override string About => "ID FILE.wav [TAKE]  writes a sound to a file; a loop three times over, so that its seam can be heard";

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 2 || MabboSounds.GroupOf(arguments[0]) is not { Takes.Count: > 0 } group)
        {
            Console.Error.WriteLine(arguments.Length < 2 ? About : $"No sound \"{arguments[0]}\"");
            return 2;
        }
        int take = arguments.Length > 2 ? int.Parse(arguments[2]) : 1;
        // Takes count from 1 and wrap round: of three takes, 4 gives (4 - 1) % 3 = 0, the first
        // again.
        group.Takes[(take - 1) % group.Takes.Count].Prepare().Result.Save(arguments[1], times: group.Loops ? 3 : 1);
        return 0;
    }
}
