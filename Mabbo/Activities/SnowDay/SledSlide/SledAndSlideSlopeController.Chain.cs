/*
 * Keeps the hill as a list of pieces, each beginning where the one before it ends. CreateSlope
 * appends a run, AddToChain places a piece and listens to it, and HandleSlopeCleared takes a piece
 * out again, putting firstSlope and finalSlope back at the end for the next round. KeepHeight and
 * ShowWhatIsNear go through the list whenever Update calls them. CreateSlope reads the last piece,
 * so Start has to add firstSlope before it.
 */
namespace Mabbo.SnowDay;

// The pieces of the hill, one after the other.
public partial class SledAndSlideSlopeController
{
    private const int slopeLength = 14;
    private const float chanceOfBasic = .7f;
    /// <summary>How far up and down the hill one sees, and how far a finger reaches.</summary>
    private const float seenAbove = 42, seenBelow = 30, touchedAround = 16;

    private readonly List<AbstractSledAndSlideSlope> activeSlopes = [];

    /// <summary>
    /// A live view of the list: a loop that may clear or add pieces needs a copy first, as Start
    /// makes with ToList.
    /// </summary>
    public IReadOnlyList<AbstractSledAndSlideSlope> ActiveSlopes => activeSlopes;
    public AbstractSledAndSlideSlope ClosestSlopeStartPoint =>
        activeSlopes.MinBy(slope => Vector3.Distance(slope.StartPoint.Position, sled.Transform.Position))!;
    public AbstractSledAndSlideSlope ClosestSlopeEndPoint => activeSlopes.MinBy(slope => Vector3.Distance(slope.EndPoint.Position, sled.Transform.Position))!;

    /// <summary>By turns something to run into and a plain slope to land on.</summary>
    private void CreateSlope()
    {
        var obstacles = slopes.FindAll(slope => slope.Sample.SlopeType is not (SlopeTypes.Basic or SlopeTypes.Basic_Steep));
        var basic = slopes.Find(slope => slope.Sample.SlopeType == SlopeTypes.Basic)!;
        var steep = slopes.Find(slope => slope.Sample.SlopeType == SlopeTypes.Basic_Steep)!;
        for (int i = 0; i < slopeLength; i++)
        {
            // Even numbers give an obstacle, odd ones a plain piece, steep in about three cases of
            // ten. Number 13, the last, is always Basic, so that finalSlope or the level ground
            // never follows a steep one.
            var template = i % 2 == 0 ? Dice.Pick(obstacles) : i == slopeLength - 1 || Dice.Value <= chanceOfBasic ? basic : steep;
            AddToChain(Create(template, under: slopeGroup), $"slope {i}", activeSlopes[^1].EndPoint.Position);
        }
        // The sled may have been standing on the level ground for a while.
        activeSlope = sled.CurrentSlope ?? activeSlopes[0];
    }

    private void AddToChain(AbstractSledAndSlideSlope slope, string name, Vector3 start)
    {
        slope.Name = name;
        slope.SetStartPosition(start);
        slope.Transform.Active = true;
        // A piece already in the chain is only renamed and moved; subscribing again would make one
        // tap steer the sled twice.
        if (activeSlopes.Contains(slope)) return;
        activeSlopes.Add(slope);
        slope.OnCleared += HandleSlopeCleared;
        slope.OnLeftLaneTapped += HandleLeftLaneTapped;
        slope.OnRightLaneTapped += HandleRightLaneTapped;
    }

    private void StopListeningTo(AbstractSledAndSlideSlope slope)
    {
        slope.OnCleared -= HandleSlopeCleared;
        slope.OnLeftLaneTapped -= HandleLeftLaneTapped;
        slope.OnRightLaneTapped -= HandleRightLaneTapped;
    }

    private void HandleSlopeCleared(AbstractSledAndSlideSlope slope)
    {
        StopListeningTo(slope);
        activeSlopes.Remove(slope);
        // Read after the removal, or a cleared last piece would be placed behind its own end.
        var end = activeSlopes[^1].EndPoint.Position;
        if (slope == firstSlope) AddToChain(firstSlope, "first slope", end);
        else if (slope == finalSlope) AddToChain(finalSlope, "final slope", end);
    }

    /// <summary>Steep pieces and long drags would let the hill creep out of the picture.</summary>
    private void KeepHeight()
    {
        var place = sled.idleReferencePosition.Position;
        // The start counts and the end does not, so a joint belongs to one piece, and the division
        // below never meets a width of zero.
        if (activeSlopes.Find(slope => slope.StartPoint.Position.X <= place.X && slope.EndPoint.Position.X > place.X) is not { } below) return;
        Vector3 start = below.StartPoint.Position, end = below.EndPoint.Position;
        // With a start at (-2, 3), an end at (6, -1) and place.X = 0, the share is 2 / 8 and the
        // height 2.
        float height = Motion.Lerp(start.Y, end.Y, (place.X - start.X) / (end.X - start.X));
        Transform.Position += Vector3.UnitY * ((place.Y - height) * Time.StepSeconds);
    }

    private void ShowWhatIsNear()
    {
        float middle = startSequencePosition.Position.X;
        bool isShown = this.IsShown;
        foreach (var slope in activeSlopes)
        {
            // X measures the way downhill. A piece from 20 to 35 has its body shown, since 20 <
            // 30, but its lanes stay off, since 20 is beyond 16.
            float start = slope.StartPoint.Position.X - middle, end = slope.EndPoint.Position.X - middle;
            slope.body.Active = end > -seenAbove && start < seenBelow;
            slope.leftLane.Transform.Active = slope.rightLane.Transform.Active = isShown && end > -touchedAround && start < touchedAround;
        }
    }
}
