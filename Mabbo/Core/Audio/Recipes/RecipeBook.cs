namespace Mabbo.Audio.Recipes;

/// <summary>
/// How one kind of sounds is made. A recipe names words: it makes every id in which all of them occur, and if several recipes could,
/// the one with the longer words does; one with a whole id, such as SFX.emb_jump, makes that sound alone. Books are found by their type:
/// a thing can bring its own in its file.
/// </summary>
public abstract class RecipeBook
{
    private readonly List<Recipe> recipes = [];

    public IReadOnlyList<Recipe> Recipes => recipes;

    protected Recipe When(string words, Func<Cue, Sound> make)
    {
        var recipe = new Recipe(words, make);
        recipes.Add(recipe);
        return recipe;
    }

    protected void When(string[] words, Func<Cue, Sound> make, float volume = 1, int takes = 1, float spread = .03f)
    {
        foreach (string some in words) When(some, make).With(volume, takes, spread);
    }

    /// <summary>What is heard all the while in a place; each ear hears a take of its own.</summary>
    protected void Around(string words, Func<Cue, Sound> make, float volume = 1) => When(words, make).With(volume, spread: 0).InBothEars();
}

public sealed class Recipe(string words, Func<Cue, Sound> make)
{
    private readonly string[] words = words.Split(' ');
    private readonly bool isId = words.StartsWith("sfx_") || words.StartsWith("vo_");

    public string Words { get; } = words;
    public Func<Cue, Sound> Make { get; } = make;

    /// <summary>Compared with others of its family.</summary>
    public float Volume { get; private set; } = 1;
    public int Takes { get; private set; } = 1;
    /// <summary>How much the pitch differs from play to play. What has a tune keeps its pitch.</summary>
    public float Spread { get; private set; } = .03f;

    public Recipe With(float volume = 1, int takes = 1, float spread = .03f)
    {
        (Volume, Takes, Spread) = (volume, takes, spread);
        return this;
    }

    /// <summary>Each ear hears a take of its own.</summary>
    public bool IsWide { get; private set; }

    public Recipe InBothEars()
    {
        IsWide = true;
        return this;
    }

    /// <summary>How well it fits; 0 if it does not.</summary>
    public int Fits(string name)
    {
        if (isId) return name == Cue.NameOf(Words) ? int.MaxValue : 0;
        int letters = 0;
        foreach (string word in words)
        {
            if (!name.Contains(word)) return 0;
            // "on tap" says when it sounds, not what.
            letters += word is "ontap" or "on_tap" ? 1 : word.Length;
        }
        return letters;
    }
}
