/*
 * Keeps its on/off state in the animator's IsPlaying flag, which the dance and the notes follow. A
 * tap, TurnOn and TurnOff all go through ToggleBoombox, which flips the flag, resets the body's
 * scale, sets the emission rate and then calls one of the two actions. While the flag is set,
 * LateUpdate carries the source of the notes along with the body. The template fills in animator,
 * particle system and body; Awake already needs the particle system.
 */
namespace Mabbo.Props;

/// <summary>A tap switches it on and off: it dances and notes fly out. Who wants music listens to the two actions.</summary>
public class Boombox : AbstractTappable
{
    private const float notesPerSecond = 1.5f, top = 1.2f, aside = 1.7f;
    private static readonly int isPlaying = Animator.Id("IsPlaying");

    private static readonly Model note = new("Music note", kit => kit
        .Paint(Palette.White, .6f).Tinted().At(-.18f, -.3f, 0, roll: 20).Ball(.24f, .18f, .12f, 4)
        .At(.02f, .1f, 0).Box(.08f, .85f, .1f, .03f).At(.14f, .42f, 0, roll: -35).Box(.34f, .14f, .1f, .05f));

    private static readonly Template<ParticleSystem> Notes = new("Notes", (notes, _) =>
    {
        notes.Mesh = note.Mesh;
        notes.Colours = [Colour.Hex(Palette.Coral), Colour.Hex(Palette.Sunflower), Colour.Hex(Palette.Sky), Colour.Hex(Palette.Lavender)];
        notes.Source = Source.Box;
        notes.Reach = new(.12f, .1f, .1f);
        notes.Angle = 8;
        notes.Speed = (1, 1.8f);
        notes.Drag = .3f;
        notes.Size = (.5f, .8f);
        notes.Turn = (-15, 15);
        notes.Spin = (-25, 25);
        notes.Lifetime = (1.6f, 2.2f);
    });

    public static readonly Template<Boombox> Template = new("Boombox", (box, parts) =>
    {
        box.innerTransform = parts.Add(Toys.Boombox(), yaw: 180);
        box.pSystem = parts.Add(Notes);
        box.animator = parts.With<Animator>(animator => animator.Repertoire.Add(new("Booming", seconds: .5f, (_, t) =>
        {
            // The sine is 0 at t = 0 and t = 1, so the loop joins without a jump; at t = .5 the
            // body is 1.05 wide and .92 high.
            float beat = MathF.Sin(t * MathF.PI);
            box.innerTransform.LocalScale = new(1 + .05f * beat, 1 - .08f * beat, 1 + .05f * beat);
        }, when: "IsPlaying", loops: true)));
    });

    public Animator animator;
    public ParticleSystem pSystem;
    /// <summary>The body that hops.</summary>
    public Transform innerTransform;
    /// <summary>Somebody whose face the notes leave free.</summary>
    public Transform? listener;

    public Action? OnBoomboxStart;
    public Action? OnBoomboxStop;

    public bool IsPlaying => animator.Is(isPlaying);

    protected override void Awake()
    {
        SetParticleEmission(0);
        base.Awake();
    }

    protected override void HandleTap() => ToggleBoombox();

    /// <summary>Notes rise from its middle; where somebody holds it, past his face, on the side to which he looks, or away from the listener.</summary>
    protected override void LateUpdate()
    {
        if (!IsPlaying) return;
        var from = innerTransform.ToWorld(top * Vector3.UnitY);
        float side = 0;
        if (InParents<MabboTottle>()?.Transform is { } holder)
        {
            // Side is 1 or -1: with the holder at X 2 and the listener at X 3 it is -1, so at
            // scale 1 the notes start at X .3, tilted 20 degrees. Equal X gives 1.
            side = MathF.CopySign(1, listener != null ? holder.Position.X - listener.Position.X : holder.Forward.X);
            from.X = holder.Position.X + side * aside * innerTransform.Scale.X;
        }
        pSystem.Transform.SetPlace(from, Motion.Euler(new(0, 0, -20 * side)));
    }

    public void TurnOn()
    {
        // Asked again while it plays, it does nothing, so OnBoomboxStart is not called twice.
        if (!IsPlaying) ToggleBoombox();
    }

    public void TurnOff()
    {
        if (IsPlaying) ToggleBoombox();
    }

    public virtual void ToggleBoombox()
    {
        // Read before the flag changes, since the rate and the action below depend on the old
        // state.
        bool wasPlaying = IsPlaying;
        animator.Set(isPlaying, !wasPlaying);
        // Nobody stands still in the middle of a beat.
        innerTransform.LocalScale = Vector3.One;
        SetParticleEmission(wasPlaying ? 0 : notesPerSecond);
        (wasPlaying ? OnBoomboxStop : OnBoomboxStart)?.Invoke();
    }

    public void Wobble()
    {
        innerTransform.Hop(height: .5f, seconds: .5f);
        innerTransform.BlendPunchRotation(innerTransform.Forward * 25, seconds: .5f);
    }

    protected virtual void SetParticleEmission(float rate) => pSystem.RateOverTime = rate;
}
