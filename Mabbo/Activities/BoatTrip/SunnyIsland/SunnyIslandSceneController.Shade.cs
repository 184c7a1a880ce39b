namespace Mabbo.BoatTrip;

// The parasol gives shade, in the shade one dozes off, and a splash from the sea ends that.
public sealed partial class SunnyIslandSceneController
{
    private const float untilAsleep = 8, shadeDelay = .4f, shadeComes = .7f, shadeGoes = .2f;
    private const float bigSplash = 2;

    private float parasolShadowAlpha;
    private bool canSplash = true, isParasolHoppingInPlace;
    private Routine? drowsyGrandpa, shadeRoutine;

    private bool IsParasolStanding => parasolPlanted.IsOccupiedBy(parasol);

    private void HandleParasolTap(ITouchable touchable)
    {
        ResetTimeout();
        Sounds.Play(SFX.emb_item_transition, parasol);
        isParasolHoppingInPlace = IsParasolStanding;
        if (isParasolHoppingInPlace)
        {
            Sounds.Play(SFX.emb_brick_click, Transform);
            parasol.Detach();
        }
        parasol.TryHopToAttachPoint(parasolPlanted, height: isParasolHoppingInPlace ? .3f : .5f);
    }

    private void HandleParasolAttached(IAttachable item, AttachPoint point)
    {
        StartRoutine(ref shadeRoutine, ShowShade());
        if (!isParasolHoppingInPlace && IsActiveScene)
            foreach (var hobbin in Hobbins.Where(IsInShade)) HobbinRelief(hobbin);
        isParasolHoppingInPlace = false;
        // While it was in the air his eyes may have been about to close.
        TryMakeGrandpaDrowsy();
    }

    private void HandleParasolDetached(IAttachable item, AttachPoint point) => StartRoutine(ref shadeRoutine, EndShade());

    private IEnumerator EndShade()
    {
        // A hop on the spot takes none of it away, unless a finger catches the parasol in the air.
        if (isParasolHoppingInPlace) yield return Wait.Until(() => parasol.IsDragging);
        isParasolHoppingInPlace = false;
        parasol.CastsShadow = true;
        parasolShade.FadeTo(0, shadeGoes);
    }

    private IEnumerator ShowShade()
    {
        yield return Wait.Seconds(shadeDelay);
        // This is its shadow now.
        parasol.CastsShadow = false;
        parasolShade.Transform.Active = true;
        parasolShade.FadeTo(parasolShadowAlpha, shadeComes);
    }

    private void HideShade()
    {
        parasolShade.Transform.Active = false;
        parasolShade.Colour = parasolShade.Colour.Fade(0);
    }

    private bool IsShaded(AttachPoint? point) => point != null && (point == parasolShaded1 || point == parasolShaded2);
    private bool IsInShade(Hobbin hobbin) => IsShaded(hobbin.fig.AttachPoint);

    private void HandleFigAttached(IAttachable item, AttachPoint point)
    {
        ResetTimeout();
        if (GetHobbin(item) is not { } hobbin) return;
        if (IsShaded(point))
        {
            hobbin.fig.TakeOffFlippers();
            flippers.RemoveAttachPoint(hobbin.fig.FlippersAttachPoint);
            if (IsParasolStanding && IsActiveScene) HobbinRelief(hobbin);
        }
        if (point == hobbin.waterSpot) BigSplash();
    }

    private void HandleFigDetached(IAttachable item, AttachPoint point)
    {
        if (GetHobbin(item) is not { } hobbin || !IsShaded(point)) return;
        flippers.AddAttachPoint(hobbin.fig.FlippersAttachPoint);
        if (hobbin == grandpa) drowsyGrandpa?.Stop();
    }

    private void HobbinRelief(Hobbin hobbin) => hobbin.fig.WhenIdle(() =>
    {
        if (IsInShade(hobbin)) hobbin.fig.TrySetState(new SittingRelievedState(new IdleState(), () =>
        {
            if (hobbin == grandpa) TryMakeGrandpaDrowsy();
        }));
    });

    private bool TryMakeGrandpaDrowsy()
    {
        drowsyGrandpa?.Stop();
        if (!IsHobbinOnTowel(grandpa) || !IsParasolStanding) return false;
        StartRoutine(ref drowsyGrandpa, Utils.DoAfter(untilAsleep, () => TryPutGrandpaToSleep()));
        return true;
    }

    /// <summary>Not while Zindle is in the water, on whom he keeps an eye, nor with the bottle in his hand: he would have it in his face.</summary>
    private bool TryPutGrandpaToSleep()
    {
        if (!IsHobbinOnTowel(grandpa) || !IsParasolStanding) return false;
        if (!IsHobbinInWater(zindle) && grandpa.fig is { IsIdle: true, IsDragging: false, IsHoldingProp: false }) return grandpa.fig.Sleep();
        TryMakeGrandpaDrowsy();
        return false;
    }

    private void HandleOceanSplash(TappablePuddle puddle, Vector2 position, float magnitude)
    {
        ResetTimeout();
        if (magnitude >= bigSplash) BigSplash();
        else if (IsActiveScene) Sounds.Play(SFX.emb_water_splash_small, ocean);
    }

    private void HandleOceanCollide(TappablePuddle puddle, Collider collider)
    {
        if (collider == zindle.fig.splashCollider && IsActiveScene) PlayCatchphrase(VO.rem_grandpa_catchphrase_callout_zindle_b, grandpa.fig);
    }

    /// <summary>Water flies to the lens, one splash after the other, and wakes whoever sleeps.</summary>
    private void BigSplash()
    {
        if (!canSplash || !IsActiveScene) return;
        canSplash = false;
        Sounds.Play(SFX.emb_water_splash_medium, ocean);
        Dice.Pick(screenSplashes).Splash(() => canSplash = true);
        this.PlayFlat(SFX.emb_water_splash_screen);
        grandpa.fig.WakeUp(() => TryMakeGrandpaDrowsy());
    }
}
