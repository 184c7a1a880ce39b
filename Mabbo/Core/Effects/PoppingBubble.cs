/*
 * Carries one pooled bubble from its launch to its end. The controller calls Initialize once, and
 * for each flight sets Velocity and calls Spawn, which starts the Live routine. Live moves, slows
 * and stretches the bubble until its time is up or it sinks too low. A tap, a touch or the ground
 * leads to Pop, which tells the controller; old age leads straight to Rest. Either way the
 * Transform ends up inactive, and that is how the controller knows a free bubble.
 */
using SkiaSharp;

namespace Mabbo.Effects;

/// <summary>A soap bubble: it drifts, stretches, and pops at a finger, at the ground and at whatever it touches.</summary>
public class PoppingBubble : AbstractTappable
{
    /// <summary>Almost nothing in the middle, rainbow colours towards the edge, and a window mirrored in it.</summary>
    public static readonly Picture Film = new(128, 128, canvas =>
    {
        SKPoint middle = new(64, 64);
        using var paint = new SKPaint { IsAntialias = true };
        // Five colours and five stops belong together: a colour added here needs its own place
        // between 0 and 1.
        paint.Shader = SKShader.CreateRadialGradient(middle, 60,
            [new(255, 255, 255, 18), new(205, 240, 255, 40), new(255, 190, 235, 120), new(150, 225, 255, 200), new(255, 255, 255, 230)],
            [0, .62f, .82f, .94f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(middle, 60, paint);
        // The shader has to go, or the highlights would be drawn with the gradient instead of the
        // plain colour.
        paint.Shader = null;
        paint.Color = new(255, 255, 255, 225);
        // Turned about the centre of the oval, so it tilts on the spot; the matrix is reset before
        // the small round highlight.
        canvas.RotateDegrees(-38, 44, 38);
        canvas.DrawOval(44, 38, 14, 7, paint);
        canvas.ResetMatrix();
        canvas.DrawCircle(88, 92, 4, paint);
    });

    public static readonly Template<PoppingBubble> Template = new("Bubble", (_, parts) =>
    {
        parts.With<SpriteRenderer>(skin => skin.Sprite = new(Film));
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.55f, true));
    });

    /// <summary>So long it touches nothing: it has to leave what blew it.</summary>
    private const float spawningTime = 1.2f;
    private const float slowing = 2.5f;

    // From and to.
    public Vector2 lifetimeRange = new(4, 7.5f);
    public Vector2 scaleMultiplier = new(.4f, 1);
    public float groundPopHeight = .6f;

    private PoppingBubbleController bubbleController;
    /// <summary>
    /// Set by Live on each step and asked by HandleTouch only: a tap pops even a bubble that has
    /// just come out.
    /// </summary>
    private bool isSpawning;
    private Routine? life;

    public Vector3 Velocity { get; set; }

    public virtual void Initialize(PoppingBubbleController controller)
    {
        bubbleController = controller;
        Rest();
    }

    public virtual void Spawn(Vector3 position)
    {
        Transform.Active = true;
        IsTouchable = true;
        Transform.SetPlace(position, Quaternion.Identity);
        // Set before Live starts, because Live takes this scale as the base for its stretching.
        Transform.LocalScale = new(Dice.Range(scaleMultiplier.X, scaleMultiplier.Y));
        StartRoutine(ref life, Live());
    }

    /// <summary>At the end of its time it is simply gone.</summary>
    private IEnumerator Live()
    {
        float lifetime = Dice.Range(lifetimeRange.X, lifetimeRange.Y), stretchSpeed = Dice.Range(.9f, 2.1f), stretch = Dice.Range(.05f, .08f);
        var scale = Transform.LocalScale;
        for (float time = 0; time < lifetime; time += Time.StepSeconds)
        {
            isSpawning = time < spawningTime;
            Transform.Position += Velocity * Time.StepSeconds;
            // A step of .02 seconds takes away 5% of the speed. The limit of 1 keeps a step longer
            // than .4 seconds from turning the bubble round.
            Velocity *= 1 - MathF.Min(1, Time.StepSeconds * slowing);
            // Reckoned from the scale at launch, not the current one, so the stretching swings
            // around it and never adds up.
            Transform.LocalScale = scale + Vector3.UnitX * (stretch * MathF.Sin(stretchSpeed * time));
            if (Transform.Position.Y < groundPopHeight)
            {
                Pop();
                yield break;
            }
            yield return Wait.NextStep;
        }
        Rest();
    }

    protected override void HandleTap() => Pop();
    protected override void HandleTriggerEnter(Collider other) => HandleTouch();
    /// <summary>
    /// Something touched while the bubble was spawning has had its enter ignored; if it is still
    /// there afterwards, this pops the bubble.
    /// </summary>
    protected override void HandleTriggerStay(Collider other) => HandleTouch();

    private void HandleTouch()
    {
        if (!isSpawning) Pop();
    }

    public virtual void Pop()
    {
        // A second tap or touch after the bubble has gone must not burst it again.
        if (!Transform.Active) return;
        // Told before Rest, so that listeners to OnPop still find the bubble active and in its
        // place.
        bubbleController.Pop(Transform, Transform.Position, Transform.LocalScale);
        Rest();
    }

    private void Rest()
    {
        IsTouchable = false;
        Transform.Active = false;
    }
}
