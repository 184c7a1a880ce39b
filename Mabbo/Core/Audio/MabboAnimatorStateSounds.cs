/*
 * Follows the clips of an animator and keeps one running set of sounds for each layer. A new clip
 * first ends the set before it on that layer, loop and all, and only then opens its own. What is
 * hidden starts no sound, but loops are stopped even then.
 */
namespace Mabbo;

/// <summary>The sounds of what an animator does: one when a clip begins, one for as long as it runs, one when it ends.</summary>
public class MabboAnimatorStateSounds : Component
{
    public sealed record StateSounds(string Clip, string Enter = "", string During = "", string Exit = "");

    public StateSounds[] sounds = [];

    private readonly Dictionary<int, StateSounds> running = [];

    protected Animator? Animator { get; private set; }

    public bool AllowSoundsToPlay => this.IsShown;

    protected override void Start()
    {
        if (!TryGetComponent(out Animator? animator)) return;
        Animator = animator;
        animator.OnClip += HandleOnClip;
        // This clip began before the handler was added, so it is handed over by hand, as layer 0.
        if (animator.Playing() is { } clip) HandleOnClip(clip, 0);
    }

    protected override void OnDisable()
    {
        foreach (var state in running.Values) Sounds.Stop(state.During, Transform);
    }

    protected virtual void HandleOnClip(Clip clip, int layer)
    {
        if (running.Remove(layer, out var before))
        {
            Sounds.Stop(before.During, Transform);
            Play(before.Exit);
        }
        if (Array.Find(sounds, state => state.Clip == clip.Name) is not { } now) return;
        running[layer] = now;
        Play(now.Enter);
        Play(now.During);
    }

    protected void Play(string id)
    {
        if (id != "" && AllowSoundsToPlay) Sounds.Play(id, Transform);
    }
}
