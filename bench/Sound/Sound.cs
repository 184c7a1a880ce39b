using System.Text;
using Diorama;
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
        Write(arguments[1], group.Takes[(take - 1) % group.Takes.Count].Prepare().Result, group.Loops ? 3 : 1);
        return 0;
    }

    public static void Write(string path, Recording recording, int times = 1)
    {
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        int channels = recording.Right == recording.Left ? 1 : 2, bytes = recording.Left.Length * times * channels * 2;
        file.Write("RIFF"u8);
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(recording.Rate);
        file.Write(recording.Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        for (int round = 0; round < times; round++)
            for (int i = 0; i < recording.Left.Length; i++)
            {
                file.Write(recording.Left[i]);
                if (channels == 2) file.Write(recording.Right[i]);
            }
    }
}
