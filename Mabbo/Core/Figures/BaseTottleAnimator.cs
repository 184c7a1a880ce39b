using Quillamar.AssetValidation;

namespace Mabbo.Tottle;

/// <summary>How long a clip takes; without such a clip everything is 0.</summary>
/// <param name="Length">Seconds at speed 1.</param>
public readonly record struct StateInfo(bool IsLooping, float Length, float Speed, int NameHash, int Layer);

/// <summary>The words in which states speak to the body of their figure.</summary>
public class BaseTottleAnimator : Component, IValidatable
{
    public Animator animator;
    /// <summary>Timings that differ from those of the clips themselves.</summary>
    public List<StateInfo> animatorStates = [];

    private Routine? rightArmRoutine, leftArmRoutine;

    public float WalkingSpeed { get => GetFloat(AnimationId.WalkSpeedId); set => SetFloat(AnimationId.WalkSpeedId, value); }
    public bool IsSitting { get => GetBool(AnimationId.IsSittingId); set => SetBool(AnimationId.IsSittingId, value); }
    public bool IsDragged { get => GetBool(AnimationId.IsDraggedId); set => SetBool(AnimationId.IsDraggedId, value); }
    public bool IsInAir { get => GetBool(AnimationId.IsInAirId); set => SetBool(AnimationId.IsInAirId, value); }
    public bool IsIdle { get => GetBool(AnimationId.IsIdleId); set => SetBool(AnimationId.IsIdleId, value); }
    public bool IsHoldingItem { get => GetBool(AnimationId.IsHoldingItemId); set => SetBool(AnimationId.IsHoldingItemId, value); }

    public void SetBool(int name, bool value) => animator.Set(name, value);
    public bool GetBool(int name) => animator.Is(name);
    public void SetFloat(int name, float value) => animator.Set(name, value);
    public float GetFloat(int name) => animator.Get(name);
    // These wait for their first user.
    public void SetInteger(int name, int value) => animator.Set(name, (float)value);
    public int GetInteger(int name) => (int)animator.Get(name);
    public void SetLayerWeight(int layerIndex, float weight) => animator.SetLayerWeight(layerIndex, weight);

    /// <param name="autoReset">Takes it back after a time, if nothing has answered it.</param>
    public void SetTrigger(int name, bool autoReset = false, float resetTime = 0)
    {
        animator.Trigger(name);
        if (autoReset) StartRoutine(Utils.ResetTrigger(animator, name, resetTime));
    }

    public StateInfo GetStateInfo(int stateHash, int layer)
    {
        foreach (var info in animatorStates)
            if (info.NameHash == stateHash && info.Layer == layer) return info;
        return animator.Repertoire.Find(stateHash) is { } clip && clip.Layer == layer
            ? new(clip.Loops, clip.Seconds, clip.Speed, clip.Id, clip.Layer)
            : default;
    }

    /// <summary>How long the figure's own version of a clip plays; one that it does not know counts as a second.</summary>
    public float LengthOf(string clip)
    {
        int id = Animator.Id(clip);
        var info = GetStateInfo(id, layer: 0);
        return info is { Length: > 0, Speed: not 0 } ? info.Length / MathF.Abs(info.Speed) : animator.LengthOf(id);
    }

    /// <summary>Ends a movement before its time.</summary>
    public void BreakOff() => animator.BreakOff();

    public void Fall() => SetTrigger(AnimationId.FallTrigger);
    public void Land() => SetTrigger(AnimationId.LandTrigger);
    public void StandUp() => SetTrigger(AnimationId.StandUpTrigger);
    public void Hop() => SetTrigger(AnimationId.HopTrigger);
    public void Jump() => SetTrigger(AnimationId.JumpTrigger);
    public void Wave() => SetTrigger(AnimationId.WaveTrigger);
    public void Freak() => SetTrigger(AnimationId.FreakTrigger);
    public void Fart() => SetTrigger(AnimationId.FartTrigger);
    public void Laugh() => SetTrigger(AnimationId.LaughTrigger);
    public void PickUp() => SetTrigger(AnimationId.PickUpTrigger);
    public void Eat() => SetTrigger(AnimationId.EatTrigger);
    public void Drink() => SetTrigger(AnimationId.DrinkTrigger);
    public void Celebrate() => SetTrigger(AnimationId.CelebrateTrigger);
    public void Cheer() => SetTrigger(AnimationId.CheerTrigger);
    public void Fret() => SetTrigger(AnimationId.FretTrigger);

    /// <summary>Lifts or lowers an arm, 0 to 1; the whole way takes a fifth of a second, or no time while nobody sees the figure.</summary>
    public void SetLeftArmLiftAmount(float value) =>
        SetArmLiftAmount(ref leftArmRoutine, AnimationId.LeftArmLiftAmountId, AnimationId.LeftArmLayerWeight, Math.Clamp(value, 0, 1));
    public void SetRightArmLiftAmount(float value) =>
        SetArmLiftAmount(ref rightArmRoutine, AnimationId.RightArmLiftAmountId, AnimationId.RightArmLayerWeight, Math.Clamp(value, 0, 1));

    public bool IsValid(out string[] errorMessages) => Utilities.AreSerializedFieldsValid(this, out errorMessages);

    private void SetArmLiftAmount(ref Routine? routine, int amount, int layer, float target)
    {
        if (Transform.IsActive)
        {
            StartRoutine(ref routine, LiftArm(amount, layer, target));
            return;
        }
        SetFloat(amount, target);
        SetLayerWeight(layer, target == 0 ? 0 : 1);
    }

    private IEnumerator LiftArm(int amount, int layer, float target)
    {
        SetLayerWeight(layer, 1);
        float start = GetFloat(amount);
        try
        {
            yield return Utils.DoActionForDuration(MathF.Abs(target - start) * .2f, t => SetFloat(amount, start + t * (target - start)));
        }
        finally
        {
            // Hidden on its way, it is there at once.
            if (!Transform.IsActive) SetFloat(amount, target);
            // An empty hand leaves its arm to the movement of the body.
            if (target == 0) SetLayerWeight(layer, 0);
        }
    }
}
