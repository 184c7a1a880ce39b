/*
 * Offers the bricks of the cloud only while the board has room. Awake hands the board to the
 * elements, Update switches them all on or off by the board's count, and HandleTimeout draws the
 * eye to the cloud or its bricks while the scene is active.
 */
using Mabbo.UI;

namespace Mabbo;

/// <summary>The cloud full of bricks. When the board is full it gives no more.</summary>
public class BrickBuildingDispenserController : CloudDispenserController
{
    private const float peekTime = .8f, peekHeight = 52;

    public BrickBuildingController brickBuildingController;

    public bool IsDispenserUIEnabled { get; protected set; }

    protected override void Awake()
    {
        base.Awake();
        foreach (var element in UIElements) element.Get<IDataSetter<BrickBuildingController>>()?.SetData(brickBuildingController);
    }

    protected override void Update()
    {
        if (!sceneCheckObject.IsActiveScene) return;
        // Base plates count too, and the limit itself is still allowed: with maxBricks at 300, the
        // 301st brick switches the cloud off.
        if (brickBuildingController.IsMaxBricks) DisableUI();
        else EnableUI();
    }

    public virtual void DisableUI()
    {
        if (!IsDispenserUIEnabled) return;
        IsDispenserUIEnabled = false;
        foreach (var element in UIElements) element.DisableUI();
    }

    public virtual void EnableUI()
    {
        // Update asks again at each step, so this lets the elements hear only of a change. The
        // flag starts as false, so the first active step with room switches them on.
        if (IsDispenserUIEnabled) return;
        IsDispenserUIEnabled = true;
        foreach (var element in UIElements) element.EnableUI();
    }

    /// <summary>Bricks that can be had wiggle; a cloud that is almost gone peeks out.</summary>
    public override void HandleTimeout()
    {
        if (!sceneCheckObject.IsActiveScene) return;
        if (IsMinimized)
        {
            StartRoutine(ref transitionRoutine, Utils.DoActionForDuration(peekTime,
                t => cloudDispenserGroup.AnchoredPosition = minimizedPostion + new Vector2(0, Utils.Sin(Easing.Quadratic.Out(t), amplitude: peekHeight)),
                () => cloudDispenserGroup.AnchoredPosition = minimizedPostion));
            return;
        }
        foreach (var element in UIElements)
            if (element.IsUIEnabled) element.HandleTimeout();
    }
}
