using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Carries everybody slowly right across the picture, high and low: as long as the finger goes on, no thing may hide whom it holds.</summary>
internal sealed class CarriesEverybodyPast : ChildsGame
{
    private const int edge = 170, stepsBetweenLooks = 6, halfFace = 3, glimpse = 1;
    private static readonly float[] heights = [.3f, .45f, .6f];

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        foreach (var figure in Scene.FindAllAnywhere<MabboTottle>().Where(figure => figure.Get<MabboTouchInput>() is { isDraggable: true }))
            foreach (float height in heights)
            {
                if (visit.IsOver) yield break;
                if (!figure.Exists() || !Aim.IsOnScreen(figure.Transform)) continue;
                var looks = new List<string>();
                visit.Watcher = () =>
                {
                    if (Time.Step % stepsBetweenLooks == 0 && figure.Exists() && figure.IsDragging && HiderOf(figure) is { } thing) looks.Add(thing.Path);
                };
                float y = height * Screen.Height;
                visit.Play($"press {Visit.WordFor(PatientChild.PointOn(figure.Transform))}", $"move to {Visit.WordFor(new(Screen.Width - edge, y))} in 2.5",
                    $"move to {Visit.WordFor(new(edge, y))} in 4", "lift", "wait 5");
                visit.Watcher = null;
                foreach (var (thing, times) in looks.CountBy(thing => thing))
                    if (times > glimpse) yield return $"{figure.Name} in the hand is hidden behind {thing} | in {times} pictures, in {visit.Script}";
            }
    }

    /// <summary>On a seat he sits among the others, and one of them may stand before him.</summary>
    private static Transform? HiderOf(MabboTottle figure) => figure.visibilityRenderer.Transform.Layer != Layers.OverInterface
        && Hurdles.HidesFaceOf(figure, halfFace) is { } thing && thing.InParents<MabboTottle>() == null && !Hurdles.IsFleeting(thing) ? thing : null;
}
