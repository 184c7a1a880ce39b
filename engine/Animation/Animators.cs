namespace Diorama;

/// <summary>Steps all animators on the stage, in the order in which they came.</summary>
internal sealed class Animators : GameModule
{
    private readonly List<Animator> all = [];

    public void Join(Animator animator)
    {
        if (!all.Contains(animator)) all.Add(animator);
    }

    protected internal override void StepAnimation()
    {
        int kept = 0;
        for (int i = 0; i < all.Count; i++)
        {
            var animator = all[i];
            if (!animator.isListening) continue;
            all[kept++] = animator;
            Log.Guard(animator, static one => ((Animator)one).Step());
        }
        all.RemoveRange(kept, all.Count - kept);
    }
}
