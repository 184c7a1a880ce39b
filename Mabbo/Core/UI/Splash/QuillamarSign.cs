/*
 * Draws the studio's name letter by letter from a single number t. Awake lays the letters out in a
 * row and centres them; Show then places quill, letters and wave for that moment and keeps nothing
 * between calls. Up to t = .7 the quill writes, after that it flies off while the wave rises.
 * quill and wave must be set before Awake, which uses both.
 */
namespace Mabbo.UI;

/// <summary>A feather waits, then writes the studio's name; when it is done, a wave rolls in below.</summary>
public sealed class QuillamarSign : InterfacePart
{
    private const string word = "Quillamar";
    private const float size = 190, writing = .7f;

    public Image quill;
    public Image wave;

    private readonly List<Text> letters = [];
    private float width;

    protected override void Awake()
    {
        foreach (char sign in word)
        {
            var letter = Transform.Write(sign.ToString(), size, 0x1D2C6A, isBold: true);
            (letter.Wraps, letter.Side) = (false, TextSide.Centre);
            letter.Rect.Size = new(letter.NeededWidth, size * 1.35f);
            letter.Rect.AnchoredPosition = new(width + letter.Rect.Width / 2, 0);
            width += letter.Rect.Width;
            letters.Add(letter);
        }
        foreach (var letter in letters) letter.Rect.AnchoredPosition -= new Vector2(width / 2, 0);
        // The letters were added after the quill, so it is moved to the end to be drawn over them.
        quill.Transform.Index = Transform.Children.Count - 1;
        Show(0);
    }

    /// <summary>A moment of the whole movement, from 0 to 1.</summary>
    public void Show(float t)
    {
        // At t = .35 half is written and the tip is at 0, the middle of the name.
        float written = Math.Clamp(t / writing, 0, 1), tip = width * (written - .5f);
        foreach (var letter in letters)
        {
            // A letter starts to grow when the tip is 45 before its middle, has .5 there and
            // reaches 1 at 45 after it.
            float grown = Math.Clamp((tip - letter.Rect.AnchoredPosition.X) / 90 + .5f, 0, 1);
            letter.Transform.LocalScale = new(Ease.OutBack.At(grown));
        }
        // Up and down with every letter, then away to the upper right.
        float leave = Math.Clamp((t - writing) / .2f, 0, 1);
        quill.Rect.AnchoredPosition = new Vector2(tip + 150, 150 + 34 * MathF.Sin(written * letters.Count * MathF.Tau))
            + new Vector2(900, 700) * Ease.InQuad.At(leave);
        quill.Transform.LocalEulerAngles = new(0, 0, 8 * MathF.Sin(written * letters.Count * MathF.Tau + 1));
        float rise = Ease.OutBack.At(Math.Clamp((t - writing) / .25f, 0, 1));
        wave.Rect.AnchoredPosition = new(40 * MathF.Sin(t * 9), -190);
        wave.Transform.LocalScale = new(.6f + .4f * rise, rise, 1);
    }
}
