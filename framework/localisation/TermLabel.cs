namespace Quillamar.Localisation;

/// <summary>Keeps a text on its thing filled with a term, in whatever language is chosen.</summary>
public sealed class TermLabel : Component
{
    public string term = "";

    protected override void Awake()
    {
        Terms.OnLanguageChanged += Fill;
        Fill();
    }

    protected override void OnDestroy() => Terms.OnLanguageChanged -= Fill;

    public void Show(string another)
    {
        term = another;
        Fill();
    }

    private void Fill()
    {
        if (term.Length > 0 && Get<Text>() is { } text) text.Content = Terms.Get(term);
    }
}
