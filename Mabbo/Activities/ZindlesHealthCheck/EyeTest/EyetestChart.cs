using static Mabbo.ZindlesHealthCheck.EyetestItemID;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Whoever wants an eye test says so with this.</summary>
public interface IEyetestGameStarter
{
    Action? StartEyetestMinigame { get; set; }
}

/// <summary>The chart on the wall. A tap brings it near.</summary>
public class EyetestChart : BaseProp, IEyetestGameStarter
{
    private static readonly EyetestItemID[][] lines = [[Star], [Duck, Apple], [Flower, Watermelon, Berry]];

    public static readonly Template<EyetestChart> Template = EyetestBoard.Hung.As<EyetestChart>((chart, parts) =>
    {
        // Before the wall, behind everybody.
        chart.draggingPlane = new(0, 0, Rooms.Back - .8f);
        for (int line = 0; line < lines.Length; line++)
            for (int i = 0; i <= line; i++)
            {
                var toy = parts.Add<SpriteRenderer>("Toy", new((i - line / 2f) * .85f, .8f - .85f * line, -.2f));
                toy.Sprite = new(EyetestItem.All[(int)lines[line][i]].Plain.Picture);
                toy.Transform.LocalScale = new((1 - .16f * line) / MathF.Max(toy.Sprite.Size.X, toy.Sprite.Size.Y));
            }
    });

    public Action? StartEyetestMinigame { get; set; }

    protected override void HandleTap() => StartEyetestMinigame?.Invoke();
}
