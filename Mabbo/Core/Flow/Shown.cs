namespace Mabbo;

/// <summary>
/// What the whole picture or both ears would notice: flat sounds, spoken invitations, shakes. Neighbours in the carousel play on unseen,
/// and nothing of it comes through from them.
/// </summary>
public static class Shown
{
    extension(Component thing)
    {
        /// <summary>Whether the child sees its scene.</summary>
        public bool IsShown => !TransitionSystem.Instance.Exists() || TransitionSystem.Instance.IsInTheActiveScene(thing);

        /// <summary>Plays a sound that comes from everywhere.</summary>
        public void PlayFlat(string id)
        {
            if (thing.IsShown) Sounds.Play(id);
        }

        /// <summary>Says a line in English, if the parents want to hear such lines.</summary>
        public void Say(string line)
        {
            if (thing.IsShown) GlobalAudio.PlayCatchphrase(line, thing);
        }

        public void ShakeCamera(float magnitude = 1, float zoom = 1)
        {
            if (thing.IsShown) CameraEffects.Instance.ShakeCamera(magnitude, zoom);
        }
    }
}
