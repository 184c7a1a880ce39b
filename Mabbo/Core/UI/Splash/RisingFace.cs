/*
 * Hides a face 330 below its place in Awake, then shows it after one second and moves it up in .45
 * seconds, so its place must be set before this part is added.
 */
namespace Mabbo.UI;

/// <summary>Comes up from behind something once that stands.</summary>
public sealed class RisingFace : InterfacePart
{
    private const float wait = 1, seconds = .45f, hidden = 330;

    protected override void Awake()
    {
        var up = Rect.AnchoredPosition;
        Rect.AnchoredPosition = up - new Vector2(0, hidden);
        if (Get<Image>() is { } image)
        {
            image.Alpha = 0;
            Tweens.After(wait, () => image.Alpha = 1, this);
        }
        Rect.AnchoredMoveTo(up, seconds, Ease.OutBack).Delay(wait);
    }
}
