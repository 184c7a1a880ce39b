namespace Mabbo;

/// <summary>What is printed on a number brick.</summary>
public enum BrickBuildingNumber { None, One, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten }
