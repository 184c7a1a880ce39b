namespace Mabbo.ShoppingTrip;

/// <summary>A packet, tin or jar that leaps off its shelf towards the child, sings its note and stands there again.</summary>
public sealed class MusicalGoods : AbstractTappable
{
    public static Template<MusicalGoods> Of(Model look) => new(look.Name, (_, parts) => parts.With<MeshRenderer>().Mesh = look.Mesh);

    // It clears the board above it before it is at its highest.
    private const float leapTime = .55f, leapHeight = .6f, leapDepth = 1.3f;

    // The scale in which nothing sounds wrong.
    private static readonly int[] semitones = [0, 2, 4, 7, 9];

    public string sound;
    /// <summary>Which note of the scale it sings.</summary>
    public int step;

    private Tween? leap;
    private Vector3 home;
    private float homeYaw;

    protected override void Start() => (home, homeYaw) = (Transform.LocalPosition, Transform.LocalEulerAngles.Y);

    // The row that it stands in answers.
    protected override void HandleTap() { }

    /// <summary>Quick fingers hear it again at once, but it lands before it leaps anew.</summary>
    public void Leap(bool whirls = false)
    {
        Sounds.Play(sound, Transform).Pitch = MathF.Pow(2, semitones[step % semitones.Length] / 12f);
        if (leap is { IsPlaying: true }) return;
        leap = Tweens.Run(0, 1, leapTime, t =>
        {
            float away = MathF.Sin(MathF.PI * t);
            Transform.LocalPosition = home + new Vector3(0, leapHeight * away * away, leapDepth * away);
            Transform.LocalEulerAngles = new(0, homeYaw + (whirls ? 360 * t : 0), 0);
        }, target: this);
    }
}
