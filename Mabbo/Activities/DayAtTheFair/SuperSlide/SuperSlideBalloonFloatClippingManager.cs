/*
 * Keeps floating riders between leftPoint and rightPoint and, once they are above the tower,
 * spreads them out sideways. Riders are entered and removed from outside; Update first pulls
 * everyone back within the borders, then gives each his share of the width by his index in the
 * list. Only X is changed, so rising is left to others.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Gives each of those who float above the tower a place of his own beside the others.</summary>
public class SuperSlideBalloonFloatClippingManager : Component
{
    private const float DRIFT_SPEED = .5f, RETURN_SPEED = 1.6f;

    public Transform leftPoint, rightPoint, towerTopPoint;

    private readonly List<SuperSlideTottle> floatingTottles = [];

    /// <summary>High up one does not see so far to the sides.</summary>
    private void DriftTowardsTower(SuperSlideTottle flyer)
    {
        if (!flyer.IsFloating) return;
        var place = flyer.Transform.Position;
        // Math.Clamp throws if leftPoint lies to the right of rightPoint. Within the borders x
        // equals place.X and nothing moves.
        float x = Math.Clamp(place.X, leftPoint.Position.X, rightPoint.Position.X);
        flyer.Transform.Position = place with { X = float.Lerp(place.X, x, RETURN_SPEED * Time.StepSeconds) };
    }

    public void RegisterBehaviour(SuperSlideTottle tottle)
    {
        // A second entry would take up a place of its own, and Unregister removes just one.
        if (!floatingTottles.Contains(tottle)) floatingTottles.Add(tottle);
    }

    public void Unregister(SuperSlideTottle tottle) => floatingTottles.Remove(tottle);

    protected override void Update()
    {
        foreach (var flyer in floatingTottles) DriftTowardsTower(flyer);
        if (floatingTottles.Count < 2) return;
        for (int i = 0; i < floatingTottles.Count; i++)
        {
            var tottle = floatingTottles[i];
            if (!tottle.IsFloating || tottle.Transform.Position.Y < towerTopPoint.Position.Y) continue;
            var place = tottle.Transform.Position;
            // With three riders the shares are 0, 1/3 and 2/3 of the width, so nobody is sent
            // quite to rightPoint. When somebody leaves, those after him move up an index and
            // drift to new places.
            float x = float.Lerp(leftPoint.Position.X, rightPoint.Position.X, i / (float)floatingTottles.Count);
            tottle.Transform.Position = place with { X = float.Lerp(place.X, x, DRIFT_SPEED * Time.StepSeconds) };
        }
    }
}
