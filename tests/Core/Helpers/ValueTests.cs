/*
 * Checks small helpers for numbers, texts, vectors, random choice and curves. They need no game,
 * so each test calls them directly and compares the results.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class ValueTests
{
    [Fact]
    public void Numbers_wrap_and_remap()
    {
        // The % operator would give -1 here; Mod stays within 0 to 3.
        Assert.Equal(3, Utils.Mod(-1, 4));
        Assert.Equal(.5f, Utils.Loop(2.5f, 1));
        Assert.Equal(.75f, Utils.Loop(-.25f, 1));
        // A whole negative turn ends at the upper limit, 1, and not at 0.
        Assert.Equal(1, Utils.Loop(-1, 1));
        // RemapValue goes on beyond its range, 10 + 2 * 10 = 30, while Normalize stops at 1.
        Assert.Equal(30, Utils.RemapValue(2, 0, 1, 10, 20));
        Assert.Equal(1, Utils.Normalize(2, 0, 1));
        // Each float becomes a byte, cut down: 255 * 256 + 127 = 65407. So .5 comes back as 127 /
        // 255.
        Assert.Equal(65407, Utils.PackTwoFloats(1, .5f));
        Assert.Equal((1, 127 / 255f), Utils.UnpackTwoFloats(65407));
    }

    [Fact]
    public void Texts_become_colours_names_and_addresses()
    {
        Assert.Equal(new Colour(1, 128 / 255f, 0), Utils.ColorFromHex("ff8000"));
        Assert.Equal("Brick", Utils.StripClone("Brick(Clone)"));
        // Only an ending "(Clone)" is taken off.
        Assert.Equal("Brick(Clone) 2", Utils.StripClone("Brick(Clone) 2"));
        Assert.Equal("a%20b%2Bc", Utils.URLEscape("a b+c"));
        // Year, month, day, hour, minute, second and milliseconds, 17 digits without separators.
        Assert.Matches(@"^20\d\d[01]\d[0-3]\d[0-2]\d([0-5]\d){2}\d{3}$", Utils.TimeStampString);
        Assert.Equal(new Vector3(1, 5, 3), new Vector3(1, 2, 3).With(y: 5));
        Assert.Equal(new Vector3(1, 2, 2), new Vector3(1, 2, 3).Add(z: -1));
    }

    [Fact]
    public void Chance_uses_everything_once_before_it_repeats()
    {
        var numbers = RandomExtension.GetRandomNumbers(5, 3, allowRepeat: false);
        Assert.Equal(5, numbers.Count);
        Assert.Equal([0, 1, 2], numbers.Take(3).Order());

        var items = new[] { "a", "b", "c" }.PickRandomItems(7);
        Assert.Equal(["a", "b", "c"], items.Take(3).Order());
        // The first shuffled round is repeated in the same order: 3 + 3 + 1 items.
        Assert.Equal([.. items.Take(3), .. items.Take(3), items[0]], items);

        Assert.Equal(9, Array.Empty<int>().RandomElement(9));
        Assert.Equal(3, new[] { 1, 2, 3 }.LastElement());
    }

    [Fact]
    public void A_jump_is_half_a_wave()
    {
        Assert.Same(Utils.JumpCurve, Utils.JumpCurve);
        Assert.Equal([0, 1, 0], new[] { 0, .5f, 1 }.Select(t => MathF.Round(Utils.JumpCurve.At(t), 5)));
        // Four sections make five keys, a quarter of a wave apart.
        Assert.Equal([0, 1, 0, -1, 0], Utils.AnimationCurveSin(4).Keys.Select(key => MathF.Round(key.Value, 5)));
    }
}
