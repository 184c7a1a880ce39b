namespace Mabbo.Input;

/// <summary>How somebody comes to the thing that was tapped.</summary>
public abstract class AbstractTapAction : Component
{
    /// <summary>Lets him set off. When he is here, the thing is told.</summary>
    public abstract void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle);

    /// <summary>Where whoever sits jumps down to before he walks, and how high. The place is made for this one jump.</summary>
    protected virtual (Transform Target, float Height) GetJumpTargetAndHeight(TapPlayTottleBehaviour tottle)
    {
        var figure = tottle.Tottle;
        return (Scene.Create($"{figure.Name} Jump Target", figure.FindLanding()), 1);
    }
}
