namespace Mabbo;

/// <summary>The building side of a brick or of anything else that can be thrown.</summary>
public class BuildComponentProp : BuildComponent
{
    protected BrickBuildingProp? prop;

    protected override void Awake()
    {
        base.Awake();
        prop = Get<BrickBuildingProp>();
    }

    public override void TransferAttach() => prop?.TransferAttach();

    /// <summary>Loose, and nothing of what rides on it to be seen either: it is gone.</summary>
    protected override void HandleOffScreen()
    {
        if (IsAnchored || IsVisible || IsDragging || !brickBuildingController.IsActiveScene) return;
        RemoveTottles();
        if (ParentModuleBrick is BuildComponentProp parent)
        {
            parent.HandleOffScreen();
            return;
        }
        if (moduleBricks.Exists(brick => brick.Exists() && brick.IsVisible)) return;
        for (int i = moduleBricks.Count - 1; i >= 0; i--)
        {
            if (i >= moduleBricks.Count) continue;
            var brick = moduleBricks[i];
            moduleBricks.RemoveAt(i);
            if (brick.Exists()) brick.AttemptDestroyBuildComponent();
        }
        AttemptDestroyBuildComponent();
    }
}

/// <summary>The ground on which all building begins. It never moves.</summary>
public class BasePlate : BuildComponentProp
{
    public override bool IsAttached => true;
    public override bool IsRooted => true;

    protected override void Start()
    {
        base.Start();
        IsTouchable = false;
    }
}
