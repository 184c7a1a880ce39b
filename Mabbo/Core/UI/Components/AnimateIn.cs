namespace Mabbo.UI;

/// <summary>Lets a panel pop up whenever it is shown: a little larger than it will be, then settling.</summary>
public class AnimateIn : Component
{
    public float animateFrom = .67f;
    public float duration = .3f;
    public float overshoot = 1.7f;

    /// <summary>Somebody whose size above it is made up for.</summary>
    public RectTransform? localScaleAffector;

    private int animateInID;

    protected override void OnEnable() => StartRoutine(Animate());

    private IEnumerator Animate()
    {
        int id = ++animateInID;
        float size = localScaleAffector.Exists() ? localScaleAffector.LocalScale.X : 1;
        float target = 1 / size, from = animateFrom / size;
        for (float elapsed = 0; elapsed < duration; elapsed += Time.StepSeconds)
        {
            if (id != animateInID) yield break;
            float u = elapsed / duration - 1;
            Transform.LocalScale = new(from + (u * u * ((overshoot + 1) * u + overshoot) + 1) * (target - from));
            // Messages also appear while the game's time stands still.
            yield return Wait.Tick;
        }
        if (id == animateInID) Transform.LocalScale = new(target);
    }
}
