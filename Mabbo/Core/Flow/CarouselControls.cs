using Mabbo.Effects;
using Mabbo.UI;

namespace Mabbo;

/// <summary>What lies over every scene of a playset: the way home, and the arrows to its neighbours.</summary>
public sealed class CarouselControls : InterfacePart
{
    public static readonly Template<CarouselControls> Template = new("Playset Controls", (controls, parts) =>
    {
        // Whatever slides past with its page passes below them.
        parts.With<Canvas>(canvas => canvas.Order = 1);
        controls.home = parts.Thing.Button("button-home", new(Style.BIG), Side.UpperLeft, new(Style.EDGE, -Style.EDGE));
        controls.left = parts.Thing.Button<ArrowButton>("button-left", new(Style.BIG), Side.LowerLeft, new(Style.EDGE, Style.EDGE));
        controls.right = parts.Thing.Button<ArrowButton>("button-right", new(Style.BIG), Side.LowerRight, new(-Style.EDGE, Style.EDGE));
        // What rolls behind them would be out of reach.
        parts.With<UIBlockingController>(buttons =>
            buttons.uiElements = [controls.home.Get<Image>()!, controls.left.Get<Image>()!, controls.right.Get<Image>()!]);
    });

    public TransitionSystem carousel;
    public Button home;
    public ArrowButton left, right;

    protected override void Awake()
    {
        home.OnClick += carousel.NavigateHome;
        left.OnClick += carousel.TransitionLeft;
        right.OnClick += carousel.TransitionRight;
        left.Transform.Active = right.Transform.Active = carousel.SceneCount > 1;
    }
}

/// <summary>An arrow means a quick tap; a hand that rests on it does not turn the page.</summary>
public sealed class ArrowButton : Button
{
    private const float longestTap = 1;

    private float arrowPointerDownTime;

    protected override void OnPointerDown(Finger finger)
    {
        arrowPointerDownTime = Time.RealNow;
        base.OnPointerDown(finger);
    }

    protected override void OnPointerClick(Finger finger)
    {
        if (Time.RealNow - arrowPointerDownTime < longestTap) base.OnPointerClick(finger);
    }
}
