namespace Mabbo;

/// <summary>Ground for exhibits that play: smooth where things move, studded around it.</summary>
public static class Meadow
{
    public static readonly Model Ground = new("Meadow", kit => kit
        .Paint(Palette.Lawn, .25f).Lawn(44, 22, (x, z) => MathF.Abs(x) > 10 || z > 6, z: 2)
        .Hills(0x7CCB74, 0x6FC079, 14));
}
