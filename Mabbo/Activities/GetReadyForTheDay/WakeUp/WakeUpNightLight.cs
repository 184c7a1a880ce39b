/*
 * Answers a tap at once with sound, hop and spin, all played on the one mushroom model, and reads
 * from a running count of taps whether the big version is due.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A mushroom that glows at night. Tapped, it hops and turns round; every third time it leaps and sparkles.</summary>
public sealed class WakeUpNightLight : AbstractTappable
{
    public static readonly Template<WakeUpNightLight> Template = new("Night light", (light, parts) =>
    {
        light.mushroom = parts.Add(Furniture.NightLight, yaw: 180);
        light.sparkles = parts.Add(SceneEffects.Glitter, new(0, 1, 0));
        light.sparkles.PlaysAtOnce = false;
        light.sparkles.Loops = false;
        light.sparkles.Duration = .3f;
    });

    private const int tapsToLeap = 3;

    public Transform mushroom;
    public ParticleSystem sparkles;

    private int taps;

    protected override void HandleTap()
    {
        // Counted before the test, so taps 3 and 6 leap while 1, 2, 4 and 5 only hop.
        bool isLeap = ++taps % tapsToLeap == 0;
        Sounds.Play(isLeap ? SFX.rfd_sparkles_clean_01 : SFX.rfd_flower_spin, this);
        mushroom.Hop(isLeap ? 1.6f : .4f, seconds: .6f);
        // The model stands at yaw 180, so it turns from 180 to 540 and ends as it began.
        Tweens.Run(0, 360, .6f, degrees => mushroom.LocalEulerAngles = new(0, 180 + degrees, 0), target: mushroom);
        if (isLeap) sparkles.Play();
    }
}
