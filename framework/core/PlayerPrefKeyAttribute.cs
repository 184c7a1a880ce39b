namespace Quillamar;

public enum PlayerPrefKeyType { Int32, String, Boolean, Single }

/// <summary>Marks a class whose constants are keys of stored settings, so that tools can list them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PlayerPrefKeysSourceAttribute : Attribute;

/// <summary>What is stored under a key, and whether tools may change it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlayerPrefKeyAttribute(PlayerPrefKeyType type, bool readOnly) : Attribute
{
    public PlayerPrefKeyType Type { get; } = type;
    public bool ReadOnly { get; } = readOnly;
}
