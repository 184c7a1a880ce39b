using Diorama;

namespace Mabbo.Bench;

/// <summary>Something that a child does in every scene, to see what comes of it.</summary>
internal abstract class ChildsGame
{
    /// <summary>By then the first greetings are over.</summary>
    protected const string beginning = "wait 9";
    protected const float beginningSeconds = 9;

    /// <summary>What comes of it hangs on chance: each change of the scene may bring another finding to light.</summary>
    public virtual bool IsWild => false;

    /// <summary>Not all that it finds is wrong: somebody has to look.</summary>
    public virtual bool IsPlayedOnlyWhenAsked => false;

    /// <summary>One line for everything that was not as it should be: what, and the script that shows it.</summary>
    public abstract IEnumerable<string> Play(string scene, int seed);
}
