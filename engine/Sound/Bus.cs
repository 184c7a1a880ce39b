namespace Diorama;

/// <summary>Sounds that share a volume and a pitch. Both may change at any time and are heard at once.</summary>
public sealed class Bus(string name)
{
    public string Name { get; } = name;
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
}
