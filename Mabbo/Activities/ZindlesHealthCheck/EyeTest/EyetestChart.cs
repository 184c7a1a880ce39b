/*
 * A triangle of six white toy pictures, rows of one, two and three, set on the hung board when the
 * template is built. Awake gathers the renderers that IsSeen shows or hides together. A tap only
 * calls StartEyetestMinigame, so it does nothing until somebody has set that action.
 */
using static Mabbo.ZindlesHealthCheck.EyetestItemID;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Whoever wants an eye test says so with this.</summary>
public interface IEyetestGameStarter
{
    Action? StartEyetestMinigame { get; set; }
}

/// <summary>The chart that hangs from the ceiling. A tap brings it near.</summary>
public class EyetestChart : BaseProp, IEyetestGameStarter
{
    private static readonly EyetestItemID[][] lines = [[Star], [Duck, Apple], [Flower, Watermelon, Berry]];

    public static readonly Template<EyetestChart> Template = EyetestBoard.Hung.As<EyetestChart>((chart, parts) =>
    {
        parts.TouchBox(default, new Vector3(EyetestBoard.Width, EyetestBoard.Height, 1) * EyetestBoard.SMALLNESS);
        // Row n needs n + 1 ids in lines: a shorter one throws here, a longer one loses its rest.
        for (int line = 0; line < lines.Length; line++)
            for (int i = 0; i <= line; i++)
            {
                var toy = parts.Add<SpriteRenderer>("Toy", new((i - line / 2f) * .8f, .74f - .78f * line, -.19f));
                toy.Sprite = new(EyetestItem.All[(int)lines[line][i]].Plain.Picture);
                // Fits the longer side to .92, .77 or .62, smaller with each row down.
                toy.Transform.LocalScale = new((.92f - .15f * line) / MathF.Max(toy.Sprite.Size.X, toy.Sprite.Size.Y));
            }
    });

    private List<Renderer> looks = [];

    public Action? StartEyetestMinigame { get; set; }
    public Vector3 LowerEdge => Transform.Position - Vector3.UnitY * (EyetestBoard.Height / 2 * EyetestBoard.SMALLNESS);
    public bool IsSeen { set => looks.ForEach(look => look.Enabled = value); }

    protected override void Awake()
    {
        base.Awake();
        looks = [.. AllInChildren<Renderer>()];
    }

    protected override void HandleTap() => StartEyetestMinigame?.Invoke();
}
