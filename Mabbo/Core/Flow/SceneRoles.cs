namespace Mabbo;

/// <summary>Invites a child that has not touched anything for a while.</summary>
public interface ITimeOutHandler
{
    void HandleTimeOut();
}

/// <summary>Counts the idle seconds of a scene.</summary>
public interface ITimeOutController
{
    void ResetTimeout();
    void CancelTimeout();
}

/// <summary>Knows whether its scene is the one that the child sees. Neighbours live too, but keep still.</summary>
public interface IActiveSceneCheck
{
    bool IsActiveScene { get; }
}

public enum SceneChangeState { None, In, InComplete, Out }
