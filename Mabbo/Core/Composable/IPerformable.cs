namespace Mabbo.Composable;

/// <summary>Something that a tap, a timer or a contact can set off.</summary>
public interface IPerformable
{
    void Perform();
}

public interface ICancelable
{
    void Cancel();
}

/// <summary>Stop where it is, or finish first.</summary>
public enum CancelType { Kill, Complete }
