namespace Mabbo.Props;

/// <summary>Says so when its prop lies where the child cannot reach it: behind a button.</summary>
public class UIBlockingProp : Component
{
    private BaseProp prop;
    private Routine? tickCoroutine;

    /// <summary>Once a second for as long as it lies there.</summary>
    public event Action<Transform>? OnBlocked;

    protected override void Awake() => prop = Get<BaseProp>() ?? throw new InvalidOperationException("UIBlockingProp needs a prop on its thing");

    protected override void OnEnable() => StartRoutine(ref tickCoroutine, Watch());

    private IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // On the way to another scene everything passes behind the buttons.
            if (!this.IsShown || Camera.Main.IsTravelling) continue;
            if (!prop.IsAttached && !prop.IsDragging && UIBlockingController.Instance is { } controller && IsBehind(controller)) OnBlocked?.Invoke(Transform);
        }
    }

    /// <summary>With its foot or with its middle, where the child reaches for it.</summary>
    private bool IsBehind(UIBlockingController buttons) => buttons.IsObjectBlocked(Transform) || buttons.IsBlocked(Aim.At(Transform));
}
