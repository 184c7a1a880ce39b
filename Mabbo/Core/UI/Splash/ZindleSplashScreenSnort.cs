namespace Mabbo.UI;

/// <summary>Zindle cannot keep still: a snort, and her head shakes with it.</summary>
public class ZindleSplashScreenSnort : Component
{
    public float delayTime = .5f;
    public List<string> snortSounds = [];
    public Transform? head;

    protected override void Start() => StartRoutine(Utils.DoAfter(delayTime, Snort));

    private void Snort()
    {
        if (snortSounds.Count == 0) return;
        Sounds.Play(Dice.Pick(snortSounds));
        head?.PunchRotation(new(0, 0, 9), .8f, vibrato: 8);
        head?.PunchScale(new(.06f), .5f);
    }
}
