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
        panel.Piece($"head-{expression.ToString().ToLowerInvariant()}", new(420, 340), Side.Upper, new(0, 250)).Transform.Add<RisingHead>();
        panel.Piece("slab-question", panelSize).Rect.Fill();
        panel.Piece("paws", new(420, 60), Side.Upper, new(0, 22)).CatchesFingers = false;
        return panel;
    }

    public static Text Message(this Transform panel, bool isAlone = false)
    {
        var text = panel.Write("", Style.TITLE, isBold: true);
        text.Rect.Fill(left: 70, bottom: isAlone ? 60 : 210, right: 70, top: 60);
        text.Shrinks = true;
        return text;
    }

    /// <param name="place">-1 on the left, 0 in the middle, 1 on the right.</param>
    public static Button Answer(this Transform panel, Answers answer, int place, string? term = null)
    {
        string piece = answer == Answers.No ? "answer-no" : "answer-yes";
        var button = panel.AnswerButton(piece, answerSize, Side.Lower, new(place * (answerSize.X / 2 + Style.GAP), 70));
        if (term != null) button.InChildren<Text>()!.Transform.Add<TermLabel>(label => label.term = term);
        return button;
    }
}

/// <summary>A head that comes up behind the edge of a message.</summary>
public sealed class RisingHead : InterfacePart
{
    private const float wait = .2f, rise = .3f, hidden = 190;

    protected override void OnEnable()
    {
        var up = Rect.AnchoredPosition;
        Rect.AnchoredPosition = up - new Vector2(0, hidden);
        Tweens.To(() => Rect.AnchoredPosition, at => Rect.AnchoredPosition = at, up, rise, target: this).Delay(wait).Unscaled();
    }
}
