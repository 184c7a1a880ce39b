/*
 * A brick that holds one step of a looping tune. The scene controller calls Highlight when the
 * beat equals TriggerBeat, and the brick answers only while it is on. Taps and the two Force
 * methods go through Show, which keeps IsActive, the note and the colour in step. Flash paints the
 * same materials over several steps, so a change of state can come in the middle of it.
 */
using Mabbo.Materials;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A glossy brick of the sound board. Switched on, it shows a note, and flashes and sounds on its beat of every bar.</summary>
public class SequenceBrick : QuickBrick
{
    public const float WIDTH = 1.62f, HEIGHT = 1.26f;
    public const float SelectionHighlightFactor = 1.25f;

    private static readonly Model body = new("Sound brick", kit =>
    {
        kit.Paint(Palette.White, .75f).Tinted().At(0, 0, -.3f).Box(WIDTH, HEIGHT, .62f, .2f, 4);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .4f, 0, -.66f, pitch: -90).Cylinder(.29f, .14f, .07f, 24, 3);
    });

    private static readonly Model litNote = new("Note", kit =>
    {
        kit.Paint(Palette.White, .6f, glow: .7f).At(0, 0, -.3f).Hoop(Outline.RoundRect(WIDTH + .06f, HEIGHT + .06f, .24f, 5), .07f, 8);
        kit.Paint(Palette.Navy, .8f).At(-.2f, -.3f, -.95f, roll: 20).Ball(.23f, .17f, .12f, 5)
            .At(0, .04f, -.95f).Box(.09f, .78f, .12f, .04f, 2).At(.13f, .34f, -.95f, roll: -35).Box(.36f, .15f, .12f, .06f, 2);
    });

    private static readonly Model flyingNote = new("Flying note", kit => kit.Paint(Palette.White, .7f).Tinted()
        .At(-.2f, -.3f, 0, roll: 20).Ball(.25f, .19f, .12f, 4).At(0, .06f, 0).Box(.1f, .8f, .12f, .04f).At(.13f, .38f, 0, roll: -35).Box(.36f, .16f, .12f, .06f));

    private static Template<ParticleSystem> Notes(uint colour) => new("Flying notes", (notes, _) =>
    {
        notes.Mesh = flyingNote.Mesh;
        notes.StartColour = colour;
        notes.PlaysAtOnce = false;
        // Nothing streams out by itself; Highlight emits one note a beat.
        notes.RateOverTime = 0;
        notes.Speed = (1.6f, 2.2f);
        notes.Angle = 28;
        notes.Drag = .5f;
        notes.Size = (.7f, .85f);
        notes.Lifetime = (1, 1.3f);
        (notes.Turn, notes.Spin, notes.SizeOverLife) = ((-15, 15), (-40, 40), new Curve((0, .2f), (.15f, 1), (.7f, 1), (1, 0)));
    });

    /// <summary>It looks at the viewer; its back is at its place.</summary>
    public static Template<SequenceBrick> Of(uint colour, int beat, string sound) => new("Sound brick", (brick, parts) =>
    {
        brick.plasticMaterials = [parts.Add(body).Add<VantroPlasticMaterial>(plastic => plastic.color = colour)];
        brick.note = parts.Add(litNote);
        brick.note.Active = false;
        brick.flyingNotes = parts.Add(Notes(colour), new(0, .2f, -1.1f));
        (brick.triggerBeat, brick.brickSfx) = (beat, sound);
        parts.SolidBox(new(0, 0, -.35f), new(WIDTH + .1f, HEIGHT + .1f, .8f));
    });

    public VantroPlasticMaterial[] plasticMaterials = [];
    /// <summary>Shown while the brick is on.</summary>
    public Transform note;
    public ParticleSystem flyingNotes;
    public int triggerBeat;
    public string brickSfx = SFX.emb_brick_click;

    private Colour originalColor = Colour.White;
    private Routine? highlight;

    public int TriggerBeat => triggerBeat;
    public bool IsActive { get; private set; }

    /// <summary>
    /// Worked out from the unlit colour each time, so that switching on again and again never adds
    /// up the brightness.
    /// </summary>
    private Colour PresentColour => IsActive ? Lit(originalColor) : originalColor;

    /// <summary>
    /// The template has coloured the plastic by now, and the first material speaks for them all, so
    /// there must be at least one. Read it before anything is painted, or a lit or whitened colour
    /// would pass for the brick's own.
    /// </summary>
    protected override void Start() => originalColor = plasticMaterials[0].Color;

    /// <summary>
    /// The controller's PlayOrRest counts the tapped brick as already flipped, so a tap has to turn
    /// the state round.
    /// </summary>
    protected override void HandleTap()
    {
        Show(!IsActive);
        Sounds.Play(SFX.emb_brick_click);
    }

    /// <summary>
    /// Sets the state instead of flipping it: a brick that is on stays on, but clicks again.
    /// </summary>
    public void ForceActive()
    {
        Show(true);
        Sounds.Play(SFX.emb_brick_click);
    }

    /// <summary>
    /// The flash is stopped first, as its next step would whiten the brick again. There is no
    /// click, so a whole board can be cleared in silence.
    /// </summary>
    public void ForceInactive()
    {
        StopRoutine(ref highlight);
        Show(false);
    }

    /// <summary>Its beat has come: it sounds, flashes white and is back in its own colour before the next beat.</summary>
    public void Highlight(double beatInterval)
    {
        if (!IsActive) return;
        Sounds.Play(brickSfx);
        note.BlendPunchScale(new(.12f), seconds: .3f, vibrato: 4);
        flyingNotes.Emit(1);
        StartRoutine(ref highlight, Flash((float)beatInterval));
    }

    private IEnumerator Flash(float seconds)
    {
        // With zero seconds the loop is skipped, and nothing is divided by zero.
        for (float elapsed = 0; elapsed < seconds;)
        {
            // Time is added before painting and the share is capped, so the last step lands on the
            // full colour: .52 of .5 seconds gives 1.04, cut to 1.
            elapsed += Time.StepSeconds;
            // Switched off meanwhile, it fades to the colour that it has now.
            Paint(Colour.Mix(Colour.White, PresentColour, Math.Clamp(elapsed / seconds, 0, 1)));
            yield return Wait.NextStep;
        }
    }

    private void Show(bool isActive)
    {
        IsActive = isActive;
        note.Active = isActive;
        Paint(PresentColour);
    }

    private void Paint(Colour colour)
    {
        foreach (var material in plasticMaterials) material.Color = colour;
    }

    /// <summary>
    /// Scales alpha like the other channels and sets no cap here: .6 becomes .75, and .9 becomes
    /// 1.125.
    /// </summary>
    private static Colour Lit(Colour colour) =>
        new(colour.R * SelectionHighlightFactor, colour.G * SelectionHighlightFactor, colour.B * SelectionHighlightFactor, colour.A * SelectionHighlightFactor);
}
