using R3;

namespace Mabbo.UI;

/// <summary>The curtain of a toy theatre. It hangs before the new scene until the child can play there, then it is drawn to both sides.</summary>
public sealed class SceneRevealTransition : InterfacePart
{
    private const float MinAmount = -.25f, RevealTime = 1;
    private const float widest = .04f, stirTime = 1.6f;

    public Canvas canvas;
    /// <summary>The halves, each placed by its outer edge.</summary>
    public RectTransform left, right;

    private float stir;

    /// <summary>Nothing can be seen past it.</summary>
    public bool IsClosed => canvas.CoversAll;

    /// <summary>As long as it hangs there it stirs: somebody behind it can hardly wait.</summary>
    protected override void Update()
    {
        if (!IsClosed) return;
        stir += Time.StepSeconds / stirTime;
        Draw(MinAmount);
    }

    /// <summary>Without an effect the scene is shown as it is; else the curtain covers all.</summary>
    public void SetEffectMaterial(bool showEffect)
    {
        Transform.Active = canvas.CoversAll = showEffect && Quality.Level != Quality.LOWEST;
        Draw(MinAmount);
    }

    /// <summary>Says true when the scene stands free; fails at once where there is no effect.</summary>
    public Observable<bool> RevealScene()
    {
        if (!Transform.IsActive) return Observable.Throw<bool>(new InvalidOperationException("There is no effect to wait for"));
        canvas.CoversAll = false;
        var revealed = new ReplaySubject<bool>(1);
        StartRoutine(Utils.DoActionForDuration(RevealTime, t => Draw(MinAmount + t * (1 - MinAmount)), () =>
        {
            revealed.OnNext(true);
            revealed.OnCompleted();
        }));
        return revealed;
    }

    /// <summary>From closed to open: the folds gather at the sides.</summary>
    private void Draw(float amount)
    {
        float rest = 1 - Ease.InOutQuad.At((amount - MinAmount) / (1 - MinAmount));
        left.LocalScale = new(rest * Width(stir), 1, 1);
        right.LocalScale = new(-rest * Width(stir + .3f), 1, 1);

        static float Width(float turns) => 1 + widest * (1 - MathF.Cos(turns * MathF.Tau)) / 2;
    }
}
