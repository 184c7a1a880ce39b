namespace Mabbo.DayAtTheFair;

/// <summary>Gives each of those who float above the tower a place of his own beside the others.</summary>
public class SuperSlideBalloonFloatClippingManager : Component
{
    private const float DRIFT_SPEED = .5f;

    public Transform leftPoint, rightPoint, towerTopPoint;

    private readonly List<SuperSlideTottle> floatingTottles = [];

    public void RegisterBehaviour(SuperSlideTottle tottle)
    {
        if (!floatingTottles.Contains(tottle)) floatingTottles.Add(tottle);
    }

    public void Unregister(SuperSlideTottle tottle) => floatingTottles.Remove(tottle);

    protected override void Update()
    {
        if (floatingTottles.Count < 2) return;
        for (int i = 0; i < floatingTottles.Count; i++)
        {
            var tottle = floatingTottles[i];
            if (!tottle.IsFloating || tottle.Transform.Position.Y < towerTopPoint.Position.Y) continue;
            var place = tottle.Transform.Position;
            float x = float.Lerp(leftPoint.Position.X, rightPoint.Position.X, i / (float)floatingTottles.Count);
            tottle.Transform.Position = place with { X = float.Lerp(place.X, x, DRIFT_SPEED * Time.StepSeconds) };
        }
    }
}
