using Mabbo.Audio;

namespace Mabbo.Cooking;

/// <summary>An egg, a pumpkin, a scoop of ice cream: it hops into the bowl, or is dropped there, and is gone when it has sunk in.</summary>
public class Cooking2DIngredient : CookingProp
{
    private static readonly int addIngredientTrigger = Animator.Id("Add-Ingredient");

    public SpriteRenderer sprite;
    /// <summary>How it pours, sprinkles or plops.</summary>
    public AudioPlayer? audioPlayer;

    protected Animator animator;

    /// <summary>Once, when it is gone.</summary>
    public event Action? OnIngedientAdded;

    protected override void Awake()
    {
        base.Awake();
        animator = Get<Animator>()!;
    }

    /// <summary>From here on it belongs to the bowl: no finger can take it back.</summary>
    public virtual bool HopToBowl(Transform point, float height, float duration, Action? onComplete)
    {
        Tween.KillAll(this);
        Detach();
        returnToOrigin = IsDraggable = IsTappable = false;
        new Sequence(this)
            .Append(this.LocalJumpTo(Below(point.Position), height, count: 1, duration))
            .Join(this.RotateTo(point.Rotation, duration))
            .While(() => !IsDragging)
            .OnComplete(() => onComplete?.Invoke());
        return true;
    }

    /// <summary>The table leaves while it is in the air: it lies on its place again.</summary>
    public virtual void LieAtHome()
    {
        Tween.KillAll(this);
        returnToOrigin = IsDraggable = IsTappable = true;
        AttachToPoint(originalPoint);
    }

    /// <summary>Sinks into the bowl, whose front hides it.</summary>
    /// <returns>How many seconds that takes.</returns>
    public float AddIngredient()
    {
        IsTouchable = false;
        sprite.Masking = Masking.OutsideMasks;
        audioPlayer?.PlayAudio2D();
        animator.Trigger(addIngredientTrigger);
        float seconds = animator.Repertoire.Clips[0].Length;
        StartRoutine(Utils.DoAfter(seconds, RemoveInstant));
        return seconds;
    }

    public void RemoveInstant()
    {
        if (audioPlayer != null && audioPlayer.IsPlaying2D()) audioPlayer.StopAudio2D();
        var listeners = OnIngedientAdded;
        OnIngedientAdded = null;
        listeners?.Invoke();
        Release();
        Transform.Destroy();
    }

    /// <summary>Fingers drag it at this depth.</summary>
    public void SetCorrectDragPlane(float zDepth)
    {
        Log.Note("cooking", $"{Name} is dragged at a depth of {zDepth}");
        draggingPlane.Z = zDepth;
        DraggingPlane = GeometryClasses.PlaneFacingViewer(draggingPlane);
    }
}
