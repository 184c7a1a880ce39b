using System.Globalization;

namespace Mabbo;

// On disk: a line for each brick, then the studs on which it stands, each with its owner and its number.
public sealed partial class VantroChallengeBuildDefinition
{
    public static List<ConnectionDefinition> Read(string file) => [.. File.ReadLines(file).Select(line =>
    {
        string[] words = line.Split('\t');
        var step = new ConnectionDefinition(words[0]);
        for (int i = 1; i + 1 < words.Length; i += 2) step.AddConnection(words[i], int.Parse(words[i + 1], CultureInfo.InvariantCulture));
        return step;
    })];

    public void Write(string file) => File.WriteAllLines(file, buildOrder.Select(step =>
        string.Join('\t', step.BrickInfos.SelectMany(info => new[] { info.BrickID, info.AttachPointIndex.ToString(CultureInfo.InvariantCulture) })
            .Prepend(step.BrickID))));
}
