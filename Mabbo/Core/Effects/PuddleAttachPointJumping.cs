/*
 * Builds a puddle with standing places and lets the figures in it jump. The template adds one
 * AttachPoint and one Splash per place, so both lists share their indexes. Awake listens to the
 * points; a figure that arrives goes through Welcome, at once or when its drag ends, and from then
 * on counts as attached until it is detached. Taps on the puddle or on an attached figure lead to
 * Jump, which sets the state, tells listeners and times the splash.
 */
namespace Mabbo.Effects;

/// <summary>A puddle to jump in: whoever is put into it jumps as soon as the finger lets go, and again at each tap.</summary>
public class PuddleAttachPointJumping : AbstractTappable
{
    /// <param name="places">Where figures can stand in it, from its middle to the right.</param>
    public static Template<PuddleAttachPointJumping> Of(float width, float depth, params float[] places) => new("Jumping puddle", (puddle, parts) =>
    {
        parts.Add(Puddles.Muddy(width, depth));
        parts.TouchBox(new(0, .05f, 0), new(width * .92f, .2f, depth * .86f));
        foreach (float x in places)
        {
            puddle.attachPoints.Add(parts.Add<AttachPoint>("Place to jump", new(x, 0, 0), yaw: 180));
            var splash = parts.Add(Splashes.Mud, new(x, .1f, 0));
            // Off from the start, because turning it on is what Splash does to show it.
            splash.Transform.Active = false;
            puddle.splashes.Add(splash);
        }
    });

    /// <summary>
    /// Small to Large are cast by number to JumpInPlaceState.JumpSize, so both enums must keep the
    /// same order. Random is replaced by a throw of the dice before that cast.
    /// </summary>
    public enum JumpSizeDescriptor { Small = 0, Medium = 1, Large = 2, Random = 3 }

    public List<AttachPoint> attachPoints = [];
    /// <summary>One for each place.</summary>
    public List<Splash> splashes = [];
    public JumpSizeDescriptor jumpSizeDescriptor = JumpSizeDescriptor.Random;
    /// <summary>Each jump makes them muddy.</summary>
    public bool shouldDirtyTottle;

    /// <summary>
    /// Only figures that have been let go; one still held over its place is not in here yet.
    /// </summary>
    private readonly List<MabboTottle> attachedTottles = [];

    /// <summary>Somebody jumps.</summary>
    public event Action<MabboTottle>? OnTottleJumpInPuddle;

    // It does not lift those who stand in it.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        // Only points that are in the list by now are heard.
        foreach (var point in attachPoints)
        {
            point.OnItemAttached += HandleItemAttached;
            point.OnItemDetached += HandleItemDetached;
        }
    }

    protected override void HandleTap()
    {
        // Goes through a copy, since a listener to the jump may detach a figure and so change the
        // list.
        foreach (var tottle in attachedTottles.ToList()) Jump(tottle);
        // A small hand splashes too.
        if (attachedTottles.Count == 0 && splashes.Count > 0) Splash(splashes[0]);
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle tottle) return;
        // A held figure waits for the finger, so that it does not jump while being dragged.
        if (tottle.IsDragging) tottle.OnDragEnd += HandleDropped;
        else Welcome(tottle);
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle tottle) return;
        // It may leave before or after its welcome, so both handlers come off; taking off one that
        // was not added does nothing.
        tottle.OnDragEnd -= HandleDropped;
        tottle.OnTap -= HandleTottleTapped;
        attachedTottles.Remove(tottle);
    }

    private void HandleDropped(ITouchable touchable, Finger finger)
    {
        var tottle = (MabboTottle)touchable;
        // Comes off at once, or each later drag would welcome the figure again and double its
        // jumps per tap.
        tottle.OnDragEnd -= HandleDropped;
        Welcome(tottle);
    }

    private void Welcome(MabboTottle tottle)
    {
        tottle.OnTap += HandleTottleTapped;
        attachedTottles.Add(tottle);
        Jump(tottle);
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not MabboTottle tottle || !attachedTottles.Contains(tottle)) return;
        if (!tottle.IsTapHandled) Jump(tottle);
        else StartRoutine(Utils.DoNextFrame(() =>
        {
            // A frame has passed, and the figure may have left the puddle meanwhile.
            if (attachedTottles.Contains(tottle)) Jump(tottle);
        }));
    }

    private void Jump(MabboTottle tottle)
    {
        int size = jumpSizeDescriptor == JumpSizeDescriptor.Random ? Dice.Range(0, 3) : (int)jumpSizeDescriptor;
        // A figure that refuses the state gets no event, no mud and no splash.
        if (!tottle.TrySetState(new JumpInPlaceState(new IdleState(), (JumpInPlaceState.JumpSize)size))) return;
        OnTottleJumpInPuddle?.Invoke(tottle);
        if (shouldDirtyTottle) tottle.Get<MuddyMaterialsHelper>()?.Display();
        // Gives -1 if no point holds the figure; then it jumps without a splash.
        int place = attachPoints.FindIndex(point => point.IsOccupiedBy(tottle));
        if (place >= 0 && place < splashes.Count) StartRoutine(SplashOnLanding(splashes[place], LandingOf(tottle, (JumpInPlaceState.JumpSize)size)));
    }

    /// <summary>Until the boots are back in the mud.</summary>
    private static float LandingOf(MabboTottle tottle, JumpInPlaceState.JumpSize size) =>
        tottle.Get<FigureAnimator>() is { } puppet && puppet.Repertoire.Find($"Jump-In-Place-{size}") is FigureClip jump ? jump.FlightOf(puppet).Landing : 0;

    /// <summary>
    /// A landing of 0, given when the figure has no animator or no such clip, means no wait for a
    /// flight.
    /// </summary>
    private static IEnumerator SplashOnLanding(Splash splash, float landing)
    {
        yield return Wait.Seconds(landing);
        Splash(splash);
    }

    private static void Splash(Splash splash)
    {
        // Off and on again, so that a splash still active from the last jump starts afresh.
        splash.Transform.Active = false;
        splash.Transform.Active = true;
        Sounds.Play(SFX.emb_muddypuddle_splash, splash.Transform);
    }
}
