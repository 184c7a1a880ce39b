namespace Mabbo.ZindlesStagePlay;

/// <summary>A piece of painted cardboard. Tapped, it hops and turns into something else.</summary>
public class StagePlayCardboardElement : AbstractTappable
{
    private const float hopTime = .5f, hopHeight = .35f, tilt = 7.5f;

    /// <summary>What hops.</summary>
    public Transform group;
    /// <summary>One of them is seen.</summary>
    public List<Transform> options = [];
    public ParticleSystem tapParticle;

    private Vector3 basePosition, baseRotation;
    private int optionCount;
    private Routine? hopping;

    /// <summary>Measured on what it hangs on: that may just be leaving the stage.</summary>
    protected override void Start()
    {
        (basePosition, baseRotation) = (group.LocalPosition, group.LocalEulerAngles);
        ShowOption();
    }

    protected override void HandleTap()
    {
        CycleOptions();
        tapParticle.Play();
        StartRoutine(ref hopping, Hop());
    }

    public virtual void CycleOptions()
    {
        optionCount = (optionCount + 1) % options.Count;
        ShowOption();
    }

    protected virtual IEnumerator Hop()
    {
        var axis = new Vector3(Utils.SignedRandomValue, 0, Utils.SignedRandomValue);
        yield return Utils.DoActionForDuration(hopTime, t =>
        {
            group.LocalPosition = basePosition.Add(y: hopHeight * MathF.Sin(MathF.PI * Easing.Quadratic.Out(t)));
            group.LocalEulerAngles = baseRotation + axis * (tilt * MathF.Sin(MathF.PI * t));
        });
        (group.LocalPosition, group.LocalEulerAngles) = (basePosition, baseRotation);
    }

    private void ShowOption()
    {
        for (int i = 0; i < options.Count; i++) options[i].Active = i == optionCount;
    }
}
