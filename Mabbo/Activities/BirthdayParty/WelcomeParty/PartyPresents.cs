namespace Mabbo.BirthdayParty;

/// <summary>Presents that beg to be shaken: one is full of soap bubbles, the others of confetti.</summary>
public static class PartyPresents
{
    private const float size = 1.15f;
    /// <summary>How high its middle is above the ground: there the hands take it.</summary>
    public const float HALF_HEIGHT = .56f;
    private static readonly Vector3 beforeHands = new(0, -HALF_HEIGHT, .3f), lid = new(0, HALF_HEIGHT + .1f, .3f);

    public static Template<PresentBubbles> Bubbles(uint paper, uint ribbon) => new("Present", (present, parts) =>
    {
        Wrap(present, parts, paper, ribbon);
        present.poppingBubbleController = parts.Add(PoppingBubbleController.Template, lid);
    });

    public static Template<PresentParticleEmitter> Confetti(uint paper, uint ribbon) => new("Present", (present, parts) =>
    {
        Wrap(present, parts, paper, ribbon);
        var burst = parts.Add(SceneEffects.Confetti, lid);
        (burst.Angle, burst.Speed) = (32, (5, 9));
        present.tapParticleSystems = [burst];
        var stream = parts.Add(SceneEffects.ConfettiStream, lid);
        (stream.Loops, stream.Angle, stream.Speed) = (true, 28, (4, 7));
        present.continuousParticleSystems = [stream];
    });

    private static void Wrap(BaseProp present, Parts parts, uint paper, uint ribbon)
    {
        var look = parts.Spot("Look");
        parts.Add(Toys.Present(paper, ribbon, size), beforeHands, under: look);
        // Else one would see only a box with a face above it.
        parts.With<InHand>(held => (held.look, held.size) = (look, .76f));
        (present.holdPosition, present.dragRotation, present.groundLevel) = (HoldPosition.BothHands, new(0, 180, 0), HALF_HEIGHT);
        parts.TouchBox(new(0, .1f, .3f), new(1.4f, 1.4f, 1.4f));
    }
}
