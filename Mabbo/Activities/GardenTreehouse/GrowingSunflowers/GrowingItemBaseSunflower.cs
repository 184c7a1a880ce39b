namespace Mabbo.GardenTreehouse;

/// <summary>A bed for one sunflower: a mound that is dug away, a brick on which seeds are sown, and a flower that grows where it is watered.</summary>
public class GrowingItemBaseSunflower : GrowingItemBase
{
    public enum GrowingStages
    {
        None = 0,
        /// <summary>A mound to dig.</summary>
        Stage1 = 1,
        /// <summary>Waits for seeds.</summary>
        Stage2 = 2,
        /// <summary>Sown: it grows when it is watered.</summary>
        Stage3 = 3,
    }

    private static readonly Model bed = new("Flower bed", kit =>
    {
        kit.Paint(Palette.Mud, .15f).At(0, 0, 0).Slab(Outline.Oval(1.75f, 1.15f, 30), .09f, .04f, 2);
        for (int i = 0; i < 14; i++)
        {
            var way = Outline.Angle(i * MathF.Tau / 14);
            kit.Paint(i % 2 == 0 ? Palette.Sand : Palette.Cream, .4f).At(way.X * 1.78f, .06f, way.Y * 1.18f).Ball(.24f, .17f, .2f, 5);
        }
    });

    private static readonly Model brick = new("Brick base", kit => kit
        .Paint(0xD98A55, .55f).At(0, .2f, 0).Box(1.7f, .4f, 1.2f, .14f, 3).Stud(-.56f, .4f, .3f, .5f).Stud(.56f, .4f, .3f, .5f).Stud(-.56f, .4f, -.3f, .5f).Stud(.56f, .4f, -.3f, .5f)
        .Paint(Palette.Mud, .2f).At(0, .36f, 0).Ball(.34f, .12f, .3f, 5));

    /// <summary>Its flower faces +z.</summary>
    public static readonly Template<GrowingItemBaseSunflower> Template = new("Flower bed", (plot, parts) =>
    {
        parts.Add(bed);
        plot.brickBaseGroup = parts.Add(brick, new(0, .08f, 0));
        plot.dirtMoundGroup = parts.Add(DiggingMound.Template, new(0, .05f, 0));
        plot.startingAttachPoint = parts.Add<AttachPoint>("Root", new(0, .42f, 0));
        (plot.maxItems, plot.growingItemTemplates) = (4, [GrowingItemSunflower.Bottom, GrowingItemSunflower.Middle, GrowingItemSunflower.Head]);

        // Water ends where something is seen: on the brick with its seed, and on the topmost piece of the stem. No nozzle reaches in there: its water would
        // fall through.
        plot.changingPouringTarget = Wet("Thirsty top", new(0, .42f - belowTop, 0), new(0, belowTop - .55f, 0), new(.3f, 1.3f, 1.5f));
        plot.pouringWaterTargets = [Wet("Thirsty earth", new(0, .5f, 0), new(0, -.2f, 0), new(1.8f, .5f, 1.3f)), plot.changingPouringTarget];
        parts.Add<SeedPouringTarget>("Place for a seed", new(0, .5f, 0)).targetOffset = 2.2f;
        parts.Add<GrowingSunflowerPitchForkDiggingPoint>("Place for the fork", new(0, 1.75f, .5f)).growingItemBaseSunflower = plot;

        var area = parts.With<GrowingSunflowerTapPlayArea>();
        (area.growingBase, area.wateringSeekTarget) = (plot, parts.Spot("Place to water from", new(2.7f, 0, .9f)));
        // Behind the bed, where one sees the gardener's face.
        area.diggingSeekTarget = parts.Spot("Place to dig from", new(0, 0, -2));
        parts.TouchBox(new(0, .5f, 0), new(3.5f, 1, 2.3f));

        GrowingPouringTarget Wet(string name, Vector3 at, Vector3 middle, Vector3 size)
        {
            var target = parts.Add<GrowingPouringTarget>(name, at);
            target.targetOffset = 4;
            target.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (middle, size, true));
            return target;
        }
    });

    /// <summary>Aimed at the very top, water would fly over it.</summary>
    private const float belowTop = .5f;
    private const float hop = .75f, hopTime = .63f, brickStays = .25f;
    private static readonly Vector3 tilt = new(-8, 1, -14);
    /// <summary>How far each piece hangs its head when it is thirsty, and how long that takes.</summary>
    private static readonly Vector3 bow = new(7, 0, 7);
    private const float bowTime = 1.5f;

    /// <summary>The brick on which the flower stands.</summary>
    public Transform brickBaseGroup;
    public float bloomTime = 90;
    public DiggingMound dirtMoundGroup;
    /// <summary>Stays at the top of the flower.</summary>
    public PouringTarget changingPouringTarget;

    private GrowingStages growingStage;
    private bool hasJustWithered, isThirsty;
    private float thirst;
    private Routine? brickRoutine;

    public GrowingStages GrowingStage => growingStage;
    public bool IsDirtMoundAvailable => dirtMoundGroup.IsAvailable;

    // It stays in the ground.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        OnWitherFlower += (_, _) => hasJustWithered = true;
        OnGrowFlower += UpdateGrowingStage;
        OnGrowFlower += UpdatePouringHeight;
        OnWitherFlower += UpdateGrowingStage;
        OnWitherFlower += UpdatePouringHeight;
        // A tap on it is one on the bed.
        dirtMoundGroup.IsTouchable = false;
        dirtMoundGroup.OnDiggingCanceled += HandleDiggingCanceled;
        dirtMoundGroup.OnDiggingComplete += HandleDiggingCompleted;
        SetGrowingStage(GrowingStages.Stage1);
        IsAvailable = false;
    }

    protected override void Start()
    {
        base.Start();
        brickBaseGroup.Active = false;
    }

    protected override void Update()
    {
        base.Update();
        float wanted = isThirsty ? 1 : 0;
        if (thirst == 0 && wanted == 0) return;
        thirst = Motion.MoveTowards(thirst, wanted, Time.StepSeconds / bowTime);
        // Away from whoever waters it.
        var turn = bow with { Z = Transform.Position.X < Scene.Origin.X ? -bow.Z : bow.Z } * Easing.Sinusoidal.InOut(thirst);
        startingAttachPoint.Transform.LocalEulerAngles = turn;
        foreach (var piece in CurrentItems) piece.AttachPointTop.Transform.LocalEulerAngles = turn;
    }

    protected override void HandleTap()
    {
        // Whoever is called to water it finds it as it is.
        ResetWitherTimer();
        if (growingStage != GrowingStages.Stage1) return;
        dirtMoundGroup.ForceHandleTap();
        Sounds.Play(SFX.gth_dirt_mound_ontap, Transform);
    }

    public void SetGrowingStage(GrowingStages newStage) => growingStage = newStage;

    /// <summary>The mound is back.</summary>
    public void RevealDiggingGround()
    {
        dirtMoundGroup.Reveal();
        SetGrowingStage(GrowingStages.Stage1);
        StartRoutine(ref brickRoutine, Utils.DoAfter(brickStays, () => brickBaseGroup.Active = false));
    }

    /// <param name="tottle">Digs already; none if the child does.</param>
    public void StartDiggingGround(MabboTottle? tottle)
    {
        Sounds.Play(SFX.gth_spade_digging_dirt, Transform);
        dirtMoundGroup.StartDigging(tottle);
    }

    public void CancelDiggingGround() => dirtMoundGroup.CancelDigging();

    public void FinishedDiggingGround()
    {
        Sounds.Play(SFX.emb_item_spawn, Transform);
        dirtMoundGroup.FinishedDiggingGround();
        StartRoutine(ref brickRoutine, ShowBrick());
        SetGrowingStage(GrowingStages.Stage2);
    }

    protected override void ResetWitherTimer()
    {
        // Care lifts its head. That it has lost a piece is none.
        (isThirsty, hasJustWithered) = (hasJustWithered, false);
        base.ResetWitherTimer();
    }

    /// <summary>
    /// What has grown waits for the next can of a slow child, and in full bloom for a butterfly from the far side. Then it hangs its head: one sees
    /// that it wants water.
    /// </summary>
    protected override IEnumerator WitherRoutine
    {
        get
        {
            if (!isThirsty) yield return Wait.Seconds(bloomTime);
            isThirsty = true;
            yield return Wait.Seconds(witherDelay);
            Wither();
        }
    }

    protected override GrowingItem CreateNewGrowingItem() => Create(growingItemTemplates[CurrentItems.Count switch { 0 => 0, 3 => 2, _ => 1 }]);

    /// <summary>It hops out of the ground.</summary>
    private IEnumerator ShowBrick()
    {
        var brick = brickBaseGroup;
        brick.Active = true;
        var (place, turn, size) = (brick.LocalPosition, brick.LocalEulerAngles, brick.LocalScale);
        try
        {
            yield return Utils.DoActionForDuration(hopTime, t =>
            {
                brick.LocalPosition = place + new Vector3(0, Utils.Sin(Easing.Sinusoidal.Out(t), 1, hop), 0);
                brick.LocalEulerAngles = turn + tilt * Utils.Sin(Easing.Sinusoidal.InOut(t), 1);
                brick.LocalScale = size * (.8f + .2f * Easing.Back.Out(t));
            });
        }
        finally
        {
            (brick.LocalPosition, brick.LocalEulerAngles, brick.LocalScale) = (place, turn, size);
        }
    }

    private void HandleDiggingCanceled(AbstractMound mound) => Sounds.Stop(SFX.gth_spade_digging_dirt, Transform);
    private void HandleDiggingCompleted(AbstractMound mound) => Sounds.Stop(SFX.gth_spade_digging_dirt, Transform);

    private void UpdateGrowingStage(GrowingItemBase plot, GrowingItem item)
    {
        if (growingStage == GrowingStages.Stage3 && CurrentItems.Count == 0) SetGrowingStage(GrowingStages.Stage2);
        else if (growingStage == GrowingStages.Stage2 && CurrentItems.Count > 0) SetGrowingStage(GrowingStages.Stage3);
    }

    private void UpdatePouringHeight(GrowingItemBase plot, GrowingItem item) =>
        changingPouringTarget.Transform.Position =
            startingAttachPoint.Transform.Position.Add(y: CurrentItems.Count * GrowingItemSunflower.HEIGHT - belowTop);
}

/// <summary>The child's fork digs here, as long as there is a mound.</summary>
public class GrowingSunflowerPitchForkDiggingPoint : DiggingAttachPoint
{
    public GrowingItemBaseSunflower growingItemBaseSunflower;

    public GrowingItemBaseSunflower GrowingItemBase => growingItemBaseSunflower;
    public override bool IsAvailable => base.IsAvailable && growingItemBaseSunflower.IsDirtMoundAvailable;
}
