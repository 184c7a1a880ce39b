/*
 * Hangs cards on a string that is kept as a row of points between two nails. Start lays the points
 * out at rest and hangs the cards on them. While any wobble runs, Update lays the points out
 * afresh, the wobble routines add their pulls, and LateUpdate passes the sum to the line and the
 * cards. The pulls must therefore come between the two.
 */
using Mabbo.Audio;

namespace Mabbo.BirthdayParty;

/// <summary>A string of birthday cards that sags across the room. Where one is tapped, the string dips and swings back.</summary>
public sealed class PassTheParcelHangingCardController : Component
{
    private const float yDirtyMagicOffset = .05f, wobbleTime = .65f, wobbleReach = .24f, wobbleDepth = -.22f;

    private static Model Card(uint paper, int picture) => Model.Shared("Birthday card", (paper, picture), kit =>
    {
        kit.Paint(paper, .3f).At(0, -.62f, 0).Extrude(Outline.RoundRect(.96f, 1.14f, .1f), .08f, .03f).Paint(Palette.White, .3f).At(0, -.62f, .04f).Extrude(Outline.RoundRect(.74f, .92f, .08f), .04f, .015f, 1);
        var shape = picture switch
        {
            0 => Outline.Heart(.24f),
            1 => Outline.Star(.28f),
            2 => Outline.Petals(6, .12f, .28f, 5),
            _ => Outline.Circle(.24f),
        };
        kit.Paint(paper, .6f).At(0, -.62f, .08f).Extrude(shape, .07f, .03f).Paint(Palette.Wood).At(0, -.02f, .05f).Box(.1f, .26f, .1f, .03f);
    });

    private static readonly Model nail = Model.Shared("Nail", 0, kit => kit.Paint(Palette.Sunflower).Ball(.13f, 3));

    /// <param name="length">From nail to nail.</param>
    public static Template<PassTheParcelHangingCardController> Of(float length, params uint[] papers) => new("String of cards", (line, parts) =>
    {
        (line.startPosition, line.endPosition) = (parts.Spot("Left nail", new(-length / 2, 0, 0)), parts.Spot("Right nail", new(length / 2, 0, 0)));
        line.lineRenderer = parts.Add<LineRenderer>("String");
        (line.lineRenderer.IsInWorld, line.lineRenderer.Width, line.lineRenderer.Colours) = (false, Curve.Constant(.06f), [Colour.Hex(Palette.White)]);
        foreach (var end in new[] { line.startPosition, line.endPosition }) parts.Add(nail, under: end);
        line.tapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.ywj_bunting);
        for (int i = 0; i < papers.Length; i++)
        {
            var card = parts.Add(Card(papers[i], i % 4).As<PassTheParcelHangingCard>());
            // Spreads the cards evenly between the nails: three cards get .25, .5 and .75.
            card.cardReletivePosition = (i + 1f) / (papers.Length + 1);
            line.cards.Add(card);
        }
    });

    public Transform startPosition, endPosition;
    public LineRenderer lineRenderer;
    /// <summary>How far each part of the string hangs down.</summary>
    public Curve curve = new((0, 0), (.25f, .75f), (.5f, 1), (.75f, .75f), (1, 0));
    /// <summary>Down and up after a tap.</summary>
    public Curve wobbleCurve = new((0, 0), (.15f, 1), (.4f, -.6f), (.65f, .35f), (.85f, -.15f), (1, 0));
    /// <summary>
    /// Number of points on the string. Start sizes the array by it, so raising it afterwards would
    /// run past the end.
    /// </summary>
    public int smoothness = 12;
    public float weight = 1;
    public AudioPlayer tapSFX;
    public List<PassTheParcelHangingCard> cards = [];

    private Vector3[] linePositions = [];
    /// <summary>
    /// A count, not a flag: several cards may swing at once, and the string must be reset until the
    /// last has ended.
    /// </summary>
    private int wobbles;

    protected override void Start()
    {
        linePositions = new Vector3[smoothness];
        UpdateLineRenderer();
        HangCards();
        foreach (var card in cards) card.OnTap += HandleCardTapped;
    }

    // Each step begins with the string at rest; then all who have been tapped pull at it.
    protected override void Update()
    {
        if (wobbles > 0) UpdateLineRenderer();
    }

    protected override void LateUpdate()
    {
        if (wobbles > 0) HangCards();
    }

    private void UpdateLineRenderer()
    {
        Vector3 start = startPosition.LocalPosition, end = endPosition.LocalPosition;
        for (int i = 0; i < smoothness; i++)
        {
            // The last piece of string runs up to the nail.
            float t = i < smoothness - 1 ? (float)i / smoothness : 1;
            // t is i / smoothness to agree with GetCardPositionOnLine: a card at .25 hangs on
            // point 3 of 12, where t is .25 and the sag .75 * weight.
            linePositions[i] = Vector3.Lerp(start, end, t) - Vector3.UnitY * (curve.At(t) * weight);
        }
    }

    private void HangCards()
    {
        lineRenderer.Points = linePositions;
        foreach (var card in cards)
            card.Transform.LocalPosition = linePositions[Math.Clamp(GetCardPositionOnLine(card), 0, smoothness - 1)] + Vector3.UnitY * yDirtyMagicOffset;
    }

    /// <summary>
    /// Rounds down; a position of 1 would give 12, which HangCards clamps to the last point, 11.
    /// </summary>
    private int GetCardPositionOnLine(PassTheParcelHangingCard card) => (int)(card.CardReletivePosition * smoothness);

    private void HandleCardTapped(ITouchable touchable)
    {
        if (touchable is not PassTheParcelHangingCard card) return;
        tapSFX.PlayAudio3D();
        StartRoutine(Wobble(card));
    }

    private IEnumerator Wobble(PassTheParcelHangingCard card)
    {
        // With 12 points the reach is 2.88, so the pull is full at the card, about .65 one point
        // away, .31 two away and nothing at three.
        float reach = smoothness * wobbleReach;
        int middle = GetCardPositionOnLine(card);
        var down = card.Transform.Up * wobbleDepth;
        // Raised before the first pull, because pulls are added to the points and would pile up
        // without the reset in Update.
        wobbles++;
        yield return Utils.DoActionForDuration(wobbleTime, t =>
        {
            // The first and last points are left out, so the string stays on its nails. A negative
            // curve value turns the pull upwards: -.6 lifts the card's point by .132.
            for (int i = 1; i < smoothness - 1; i++)
                if (Math.Abs(middle - i) is var away && away < reach) linePositions[i] += down * ((reach - away) / reach * wobbleCurve.At(t));
        });
        // Once the count is 0, LateUpdate hangs nothing more, so the last state of the string is
        // shown here.
        HangCards();
        wobbles--;
    }
}
