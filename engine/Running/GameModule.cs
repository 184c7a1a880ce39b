namespace Diorama;

/// <summary>
/// A craft behind the stage: physics, fingers, animators, sound, drawing. Each is found by its type, made when the game opens,
/// and called in its phase of the step; <see cref="OrderAttribute"/> decides among those of one phase.
/// </summary>
public abstract class GameModule
{
    protected internal Game Game { get; internal set; } = null!;

    /// <summary>Whether a game with these options needs it: without a window nothing is drawn.</summary>
    public virtual bool IsWanted(GameOptions options) => true;

    protected internal virtual void Open() { }

    /// <summary>Once per picture, before the steps: what the system has to tell.</summary>
    protected internal virtual void Poll() { }

    /// <summary>After FixedUpdate.</summary>
    protected internal virtual void StepPhysics() { }

    /// <summary>Finger and key events. Also called while time stands still.</summary>
    protected internal virtual void StepInput() { }

    /// <summary>After tweens and routines.</summary>
    protected internal virtual void StepAnimation() { }

    /// <summary>After LateUpdate, before destroyed things go. Also called while time stands still.</summary>
    protected internal virtual void StepInterface() { }

    /// <summary>The end of the step.</summary>
    protected internal virtual void EndStep() { }

    /// <summary>Once per picture, after the steps.</summary>
    protected internal virtual void Draw() { }

    /// <summary>Writes the last picture to a PNG file, if this is the module that draws.</summary>
    protected internal virtual bool Photograph(string file) => false;

    /// <summary>On the worker thread that has built a scene: prepare what takes time. Touch nothing that lives.</summary>
    protected internal virtual void Bake(Scene scene) { }

    /// <summary>Once per picture until it says true; only then does the scene wake. Do a slice of work each time.</summary>
    protected internal virtual bool Prepare(Scene scene) => true;

    /// <summary>The scene has gone, or will not come after all: let go what was prepared for it.</summary>
    protected internal virtual void Release(Scene scene) { }

    /// <summary>The game ends: first it goes out of sight, since the rest may take a while.</summary>
    protected internal virtual void Hide() { }

    protected internal virtual void Close() { }
}
