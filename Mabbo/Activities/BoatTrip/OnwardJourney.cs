namespace Mabbo.BoatTrip;

/// <summary>The trip goes on by itself.</summary>
public static class OnwardJourney
{
    /// <summary>Turns to the next scene. While that one still loads it asks again, until the child has left this one in whichever way.</summary>
    public static IEnumerator From(int sceneIndex)
    {
        while (TransitionSystem.Instance is { } carousel && carousel.Exists() && carousel.CurrentTransitionIndex == sceneIndex && carousel.SceneCount > 1)
        {
            carousel.TransitionRight();
            yield return Wait.NextStep;
        }
    }
}
