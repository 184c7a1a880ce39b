namespace Mabbo.UI;

/// <summary>The figure that looks over a message's edge tells those who cannot read what kind of message it is.</summary>
public enum Expression { Smile, Worried, Joy }

public enum Answers { Yes, No, Ok }

/// <summary>What messages are put together from.</summary>
public static class DialogParts
{
    private static readonly Vector2 panelSize = new(900, 500), answerSize = new(340, Style.SMALL);

    /// <summary>Lies over everything and keeps fingers away from it.</summary>
    public static void Sheet(this Parts parts)
    {
        parts.With<Canvas>(canvas => canvas.Order = 1000);
        parts.Thing.Veil();
    }

    /// <summary>A board that pops up, then a head rises behind its edge and holds on to it.</summary>
    public static Transform Panel(this Parts parts, Expression expression)
    {
        parts.Sheet();
        var panel = (RectTransform)parts.Thing.Add("Panel");
        panel.Pin(Side.Middle, new(0, -50), panelSize);
        panel.Add<AnimateIn>();
        var head = panel.Piece($"head-{expression.ToString().ToLowerInvariant()}", new(420, 340), Side.Upper, new(0, 262)).Transform.Add<RisingHead>();
        panel.Piece("slab-question", panelSize).Rect.Fill();
        head.paws = panel.Piece("paws", new(420, 60), Side.Upper, new(0, 22));
        head.paws.CatchesFingers = false;
        return panel;
    }

    public static Text Message(this Transform panel, bool isAlone = false)
    {
        var text = panel.Write("", Style.TITLE, isBold: true);
        text.Rect.Fill(left: 70, bottom: isAlone ? 60 : 70 + Style.SMALL + Style.GAP, right: 70, top: 60);
        text.Shrinks = true;
        return text;
    }

    /// <param name="place">-1 on the left, 0 in the middle, 1 on the right.</param>
    public static Button Answer(this Transform panel, Answers answer, int place, string? term = null)
    {
        string piece = answer == Answers.No ? "answer-no" : "answer-yes";
        var button = panel.AnswerButton(piece, answerSize, Side.Lower, new(place * (answerSize.X / 2 + Style.GAP), 70));
        // "Maybe later" takes two lines in some languages.
        var text = button.InChildren<Text>()!;
        text.Wraps = true;
        text.Rect.Fill(left: 36, bottom: 17, right: 36, top: 11);
        if (term != null) button.Reads(term);
        return button;
    }
}

/// <summary>A head that comes up behind the edge of a message.</summary>
public sealed class RisingHead : InterfacePart
{
    private const float wait = .2f, rise = .3f, hidden = 190;

    /// <summary>They take hold of the edge while it comes up.</summary>
    public Image paws;

    protected override void Start()
    {
        var up = Rect.AnchoredPosition;
        Rise(0);
        Tweens.Run(0, 1, rise, Rise, target: this).Delay(wait).Unscaled();

        void Rise(float part)
        {
            Rect.AnchoredPosition = up - new Vector2(0, hidden * (1 - part));
            paws.Alpha = part > .3f ? 1 : 0;
            paws.Transform.LocalScale = new(.6f + .4f * part);
        }
    }
}
