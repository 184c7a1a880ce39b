namespace Mabbo.BirthdayParty;

/// <summary>The parcel that goes round: paper within paper. It is smaller after every layer, and under the last one is the gift.</summary>
public sealed class PassTheParcelParcel : BaseProp
{
    // No paper has the colour of a guest's jumper: one would not see it before him.
    private static readonly Model box = new("Striped paper", kit =>
    {
        kit.Paint(Palette.Coral).At(0, 0, 0).Box(.56f, .44f, .5f, .05f, 2).Paint(Palette.White, .4f);
        for (int i = -1; i <= 1; i++) kit.At(i * .17f, 0, 0).Box(.06f, .45f, .51f, .02f);
        Bow(kit, Palette.Sunflower, height: .22f);
    });

    private static readonly Model cube = new("Dotted paper", kit =>
    {
        kit.Paint(Palette.Leaf).At(0, 0, 0).Box(.5f, .48f, .5f, .05f, 2).Paint(Palette.White, .4f);
        for (int i = 0; i < 9; i++)
            foreach (var (turn, away) in new[] { (0, .25f), (180, .25f) })
                kit.Group(0, 0, 0, turn, () => kit.At((i % 3 - 1) * .17f, (i / 3 - 1) * .16f, away).Ball(.036f, .036f, .012f, 2));
        Bow(kit, Palette.Berry, height: .24f);
    });

    private static readonly Model bonbon = new("Twisted paper", kit =>
    {
        kit.Paint(Palette.Berry, .6f).At(0, 0, 0).Ball(.29f, .25f, .25f, 6);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .5f).At(side * .27f, 0, 0, roll: side * -90).Lathe(16, new(.05f, 0), new(.17f, .16f), new(.14f, .165f));
        for (int i = -1; i <= 1; i++) kit.Paint(Palette.Sunflower, .5f).At(i * .12f, 0, 0, roll: 90).Lathe(20, new(.235f - i * i * .02f, -.02f), new(.262f - i * i * .025f, 0), new(.235f - i * i * .02f, .02f));
    });

    private static void Bow(ModelKit kit, uint ribbon, float height)
    {
        kit.Paint(ribbon, .5f).At(0, 0, 0).Box(.09f, height * 2 + .02f, .53f, .02f).Box(.59f, height * 2 + .02f, .09f, .02f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .09f, height + .05f, 0, roll: side * 24).Ball(.095f, .05f, .06f, 4);
    }

    public static readonly Template<PassTheParcelParcel> Template = new("Parcel", (parcel, parts) =>
    {
        // Between the hands, not in the belly; and so small that one sees who holds it.
        var paperwork = parts.Spot("Papers", new(0, -.12f, .12f));
        paperwork.LocalScale = new(.68f);
        foreach (var paper in new[] { box, cube, bonbon })
        {
            var wrapping = parts.Add(paper, under: paperwork);
            wrapping.Active = false;
            parcel.parcelList.Add(wrapping);
        }
        parcel.unwrappingLayerParticleSystem = parts.Add(SceneEffects.Confetti, new(0, .3f, .1f));
        (parcel.unwrappingLayerParticleSystem.Duration, parcel.unwrappingLayerParticleSystem.Bursts) = (2, [(0, 8), (.4f, 8), (.8f, 8), (1.2f, 8), (1.6f, 14)]);
        (parcel.holdPosition, parcel.dragRotation, parcel.groundLevel) = (HoldPosition.BothHands, new(0, 180, 0), .5f);
        parts.TouchBox(new(0, 0, .1f), new(1.3f, 1.2f, 1.2f));
    });

    private const int fewestLayers = 3, mostLayers = 5;
    private const float flightTime = .7f;
    private static readonly Vector3 flight = new(1.6f, -.8f, .4f);

    public ParticleSystem unwrappingLayerParticleSystem;
    /// <summary>Wrappings, of which one shows.</summary>
    public List<Transform> parcelList = [];
    public int wrappingLayers = 3;
    /// <summary>How large a wrapping is around the gift, and how much each further layer adds.</summary>
    public float baseScale = 2, scaleIncrement = .2f;
    /// <summary>Beside the picture, where new parcels come from.</summary>
    public Transform entrance;

    private Transform? currentParcel, previousParcel;
    private bool shouldUnwrap, firstTimeSetup = true;

    /// <summary>The last layer comes off.</summary>
    public event Action? OnParcelOpened;
    /// <summary>Any other layer comes off.</summary>
    public event Action? OnParcelUnwrapped;

    public bool IsBeingThrown { get; set; }

    protected override void Awake()
    {
        base.Awake();
        // Its home is where the set has placed it, even if it wakes somewhere else.
        SetOrigin(Transform.Position, Transform.EulerAngles);
    }

    protected override void Start() { }

    /// <summary>Paper crackles when somebody feels what may be inside.</summary>
    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        Transform.BlendPunchScale(new(.1f, -.1f, .1f), seconds: .4f, vibrato: 4);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        unwrappingLayerParticleSystem.Stop();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        ParcelCaught();
    }

    /// <summary>It has landed: what had to wait for that happens now.</summary>
    public void ParcelCaught()
    {
        if (!IsBeingThrown) return;
        IsBeingThrown = false;
        if (!shouldUnwrap) return;
        shouldUnwrap = false;
        UnwrapLayer();
    }

    public void SetupIntroSequence()
    {
        Transform.Active = true;
        PrepareParcel();
        firstTimeSetup = false;
    }

    /// <summary>A new one waits beside the picture, unless this one rests untouched at its home.</summary>
    public void PrepareParcel()
    {
        if (!firstTimeSetup && Transform.IsActive && !IsAttached && Transform.Position.IsSame(originalPosition)) return;
        Detach();
        Transform.Active = true;
        Transform.SetPlace(entrance.Position, entrance.Rotation);
        wrappingLayers = Dice.Range(fewestLayers, mostLayers + 1);
        SpawnNewParcel();
    }

    public void SpawnNewParcel()
    {
        var next = parcelList.Where(parcel => parcel != previousParcel).RandomElement(parcelList[0]);
        previousParcel = next;
        // It may still be flying off.
        Tween.CompleteAll(next);
        next.LocalScale = new(baseScale + scaleIncrement * (wrappingLayers - 1));
        SpawnParcel(next);
    }

    private void SpawnParcel(Transform parcel)
    {
        currentParcel?.Active = false;
        currentParcel = parcel;
        parcel.Active = true;
    }

    public void UnwrapLayer()
    {
        if (IsBeingThrown) shouldUnwrap = true;
        else if (!IsAttached) return;
        else if (wrappingLayers == 1) OnParcelOpened?.Invoke();
        else OnParcelUnwrapped?.Invoke();
    }

    /// <summary>One layer less, and other paper: the old one flies off.</summary>
    public void ParcelUnwrapped()
    {
        wrappingLayers--;
        var paper = currentParcel!;
        SpawnNewParcel();
        if (paper != currentParcel) FlyOff(paper);
    }

    private static void FlyOff(Transform paper)
    {
        paper.Active = true;
        paper.LocalJumpTo(flight, height: 1, count: 1, flightTime);
        paper.ScaleTo(0, flightTime, Ease.InQuad).OnComplete(() => (paper.Active, paper.LocalPosition) = (false, Vector3.Zero));
    }

    public void ToggleInteractability(bool isDraggable) => IsDraggable = isDraggable;

    public void PlayUnwrappingParticleSystem() => unwrappingLayerParticleSystem.Play();
}
