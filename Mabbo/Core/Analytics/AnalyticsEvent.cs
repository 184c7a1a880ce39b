namespace Quillamar.Analytics;

/// <summary>Something worth counting, with what belongs to it.</summary>
public sealed class AnalyticsEvent(string name)
{
    public string Name { get; } = name;
    public Dictionary<string, string> Values { get; } = [];

    public AnalyticsEvent Add(string key, string value)
    {
        Values[key] = value;
        return this;
    }
}
