/*
 * Lets a child change clothes by a tap on its wardrobe. Of builds the furniture; BelongsTo then
 * ties it to a child and fills the outfits, which must happen before Start hangs up the first. A
 * tap makes the child spin and, after a delay, TrySetOutfit dresses it and CycleWardrobe hangs up
 * the next, so current points at what hangs here and not at what is worn.
 */
using Mabbo.Audio;
using Mabbo.Composable;
using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Shows what a child could put on next. A tap, and the child spins into it.</summary>
public sealed class WakeyWakeyWardrobe : BaseTappableOutfitSetter
{
    public static Template<WakeyWakeyWardrobe> Of(uint body, uint inside, Figure child) => new("Wardrobe", (wardrobe, parts) =>
    {
        parts.Add(Frame(body, inside));
        // The clothes hang under this spot, so the punch of a tap and the sway move them and leave
        // the frame still.
        wardrobe.outfitGroup = parts.Spot("Hanger", new(0, 4.75f, .1f));
        wardrobe.hanging = parts.Add(HangingClothes.Of(child), scale: 1.3f, under: wardrobe.outfitGroup);
        wardrobe.outfitSway = wardrobe.outfitGroup.Add<PingPongRotation>(sway =>
        {
            sway.useFrom = true;
            sway.from = new(0, 0, -4);
            sway.target = new(0, 0, 4);
            sway.duration = 1.4f;
            sway.ease = Ease.InOutSine;
        });
        wardrobe.changingVFX = parts.Add(SceneEffects.Glitter);
        (wardrobe.changingVFX.PlaysAtOnce, wardrobe.changingVFX.Loops, wardrobe.changingVFX.Duration) = (false, false, .5f);
        wardrobe.changingSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_outfit_change);
    });

    private const float changeDelay = .5f;

    public TottleOutfitComponent tottleOutfitComponent;
    /// <summary>In the order in which they are put on.</summary>
    public List<TottleOutfitSO> outfits = [];
    public HangingClothes hanging;
    public Transform outfitGroup;
    public PingPongRotation outfitSway;
    public ParticleSystem changingVFX;
    public AudioPlayer changingSFX;

    private int current;
    private bool swaying;

    private WakeUpTottle Tottle => tottleOutfitComponent.Get<WakeUpTottle>()!;

    /// <summary>For the set: whose wardrobe it is.</summary>
    public TottleOutfitComponent BelongsTo(WakeUpTottle child, MorningClothes clothes)
    {
        (outfitContainer, outfits) = (clothes.Now, clothes.Daytime);
        return tottleOutfitComponent = clothes.WornBy(child);
    }

    protected override void Start() => hanging.Show(outfits[current]);

    /// <summary>
    /// The change does not wait for the spin: a child that is dragged or in the air may not enter
    /// JumpSpinState, but is dressed all the same.
    /// </summary>
    protected override void HandleTap()
    {
        outfitGroup.PunchScale(new(-.05f), seconds: .15f, vibrato: 10);
        // The outfit is looked up when the delay ends, not at the tap: two taps .2 seconds apart
        // put on two outfits in turn, the second .2 seconds after the first.
        StartRoutine(Utils.DoAfter(changeDelay, () => TrySetOutfit(outfits[current])));
        // However quick the taps are, one turn after the other would take for ever.
        if (Tottle.CurrentState is not JumpSpinState) Tottle.TrySetState(new JumpSpinState(Tottle.CurrentState ?? new IdleState()));
    }

    public override bool TrySetOutfit(TottleOutfitSO newOutfit)
    {
        // The container must know the outfit before GetDressed, which is handed none itself.
        outfitContainer.SetCurrentOutfit(newOutfit);
        changingVFX.Transform.Position = Tottle.Transform.Position + Vector3.UnitY;
        changingVFX.Play();
        changingSFX.PlayAudio3D();
        tottleOutfitComponent.GetDressed();
        CycleWardrobe();
        return true;
    }

    /// <summary>Whoever has dressed elsewhere does not find the same clothes in here.</summary>
    public void HangWhatIsNotWorn()
    {
        // One step is enough as long as neighbours in the list differ; a single outfit comes round
        // to itself.
        if (outfits[current] == outfitContainer.Current) CycleWardrobe();
    }

    private void CycleWardrobe()
    {
        // Three outfits go 0, 1, 2, 0. An empty list would divide by zero.
        current = (current + 1) % outfits.Count;
        hanging.Show(outfits[current]);
    }

    public void ToggleOutfitSway(bool shouldSway)
    {
        if (shouldSway && !swaying) outfitSway.Perform();
        if (!shouldSway) outfitSway.Cancel();
        swaying = shouldSway;
    }

    public void Wobble() => this.PunchRotation(new(0, 0, Dice.Value >= .5f ? 15 : -15), seconds: .8f, vibrato: 6);

    /// <summary>
    /// Shared under the name and the two colours: whatever else should change the shape must join
    /// the key.
    /// </summary>
    private static Model Frame(uint body, uint inside) => Model.Shared("Open wardrobe", (body, inside), kit =>
    {
        kit.Paint(inside, .25f).At(0, 2.9f, -.75f).Box(2.9f, 4.9f, .2f, .06f);
        kit.Paint(body).At(0, .72f, 0).Box(3, 1.05f, 1.8f, .14f, 2).At(0, 5.4f, .05f).Box(3.3f, .34f, 2.1f, .14f, 2);
        kit.Paint(Palette.White).At(0, 5.42f, 1.1f).Extrude(Outline.Heart(.34f), .14f, .05f, 1);
        kit.Paint(inside, .4f).At(0, .74f, .9f).Extrude(Outline.RoundRect(2.5f, .66f, .18f), .12f, .05f);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(body).At(side * 1.38f, 3.2f, 0).Box(.26f, 4.3f, 1.8f, .1f, 2).At(side * 1.1f, 0, .5f).Cylinder(.2f, .3f, .08f, 12)
                .Paint(Palette.Sunflower).At(side * .55f, .76f, 1.02f).Ball(.12f, 3);
        // The rail lies .1 above the hanger's spot at the same depth, and its ends reach .05 into
        // the side walls.
        kit.Paint(Palette.Butter).At(0, 0, 0).Tube([new(-1.3f, 4.85f, .1f), new(1.3f, 4.85f, .1f)], .07f, 8, 1);
    });
}
