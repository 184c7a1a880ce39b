namespace Diorama;

/// <summary>When a component's hooks run among those of others: lower first; 0 for all that say nothing. Subclasses inherit it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
