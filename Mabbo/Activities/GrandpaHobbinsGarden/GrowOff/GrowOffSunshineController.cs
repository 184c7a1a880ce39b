namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A button that calls the sun: it looks over the fence, laughs, and goes back up.</summary>
public class GrowOffSunshineController : Component
{
    private const float height = 3, travel = 2, stay = 2;
    private const float peepTime = .8f;
    /// <summary>From there it looks in beside the buttons.</summary>
    private static readonly Vector3 peephole = new(3, 5.6f, 9.4f);

    public Button sunButton;
    /// <summary>Of the sun's button, named as those of the rain's.</summary>
    public Picture rainPressedSprite, rainButtonSprite;
    public ParticleSystem sunBeamParticleSystem;
    public List<ParticleSystem> sunGroundParticleSystem = [];
    public Transform sun;
    public MabboTouchInput sunTouchInput;

    private bool isSunny;
    private Vector3 baseSunPosition;

    public event Action? OnButtonPressed;
    public event Action? OnSunshineStarted;
    public event Action? OnSunshinePerformed;

    public bool IsSunny => isSunny;

    protected override void Start()
    {
        sunButton.OnClick += Sunshine;
        sunTouchInput.OnTouch += (_, _, gesture) =>
        {
            if (gesture == MabboTouchInputType.Tap && !isSunny) Sunshine();
        };
        baseSunPosition = sun.Position;
    }

    public void Sunshine()
    {
        this.PlayFlat(SFX.tqw_weather_ui_ontap);
        OnButtonPressed?.Invoke();
        if (isSunny) return;
        sunButton.Shows(rainPressedSprite);
        isSunny = true;
        Tween.KillAll(sun);
        new Sequence(this)
            .Append(sun.MoveTo(Axis.X, Scene.Origin.X, travel, Ease.OutQuad)).Join(sun.MoveTo(Axis.Y, height, travel, Ease.OutExpo))
            .Append(Shine)
            .Interval(stay)
            .Append(sun.MoveTo(Axis.X, baseSunPosition.X, travel, Ease.InQuad)).Join(sun.MoveTo(Axis.Y, baseSunPosition.Y, travel, Ease.InExpo))
            .OnComplete(StopSunshine);
    }

    public void StopSunshine()
    {
        sunButton.Shows(rainButtonSprite);
        isSunny = false;
        OnSunshinePerformed?.Invoke();
    }

    /// <summary>Something cannot grow without it: it looks in for a moment, and comes when it is tapped there, too.</summary>
    public void WobbleButton()
    {
        sunButton.Invites();
        if (isSunny || Tween.IsMoving(sun)) return;
        new Sequence(this).Append(sun.MoveTo(Scene.Origin + peephole, peepTime, Ease.OutBack)).Interval(stay)
            .Append(sun.MoveTo(baseSunPosition, peepTime, Ease.InQuad));
    }

    private void Shine()
    {
        sunBeamParticleSystem.Play();
        foreach (var light in sunGroundParticleSystem) light.Play();
        // It laughs as if a finger had tickled it.
        sunTouchInput.OnTouch?.Invoke(null, 0, MabboTouchInputType.Tap);
        OnSunshineStarted?.Invoke();
    }
}
