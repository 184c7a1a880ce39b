/*
 * Turns touches on the sky into lines between stars. A drag begins a line or takes one over, each
 * star that the controller accepts fixes a point through Join, and the end follows the finger
 * until it is let go; a tap on a star joins it straight away. lineIndex divides the line: points
 * below it are fixed, the one at it is loose. An invitation animates a line in the same fields, so
 * its routine has to be stopped before a finger may use them.
 */
using Mabbo.Audio;

namespace Mabbo.BoatTrip.StarGazing;

/// <summary>The sky feels a finger: it pulls a line of light out of the lit star, and each star on its way holds the line.</summary>
public class StarGazingInput : AbstractTouchable
{
    /// <summary>
    /// A drag begins as Hovering, becomes Dragging with its first update and goes to Waiting when
    /// the touch ends. A touch that ends in another state than Dragging is treated as a tap.
    /// </summary>
    public enum StargazingDraggingEnum { Idle = 0, Waiting = 1, Dragging = 2, Hovering = 3 }

    private const string dragLoopLayer1 = SFX.bot_constellation_sparkles_loop_layer_01, dragLoopLayer2 = SFX.bot_constellation_sparkles_loop_layer_02;
    private const string connectionSound = SFX.bot_constallation_star_connect;
    private const float movesFrom = .25f, restsBelow = .1f, stride = .3f;
    private const int touchGlints = 5;

    public ITemplate<LineRenderer> lineTemplate;
    public ParticleSystem dragUpdateParticleEffect, connectionParticleEffect;
    public float inviteToPlaySpeed = .5f;
    public AudioPlayer audioPlayer;

    /// <summary>
    /// Holds the line being drawn as well, so that ResetLevel can destroy them together.
    /// </summary>
    private readonly List<LineRenderer> oldLineRenderers = [];
    private StarGazingController stargazingController = null!;
    /// <summary>
    /// Null from a reset until the next line begins.
    /// </summary>
    private LineRenderer? lineRenderer;
    /// <summary>Of the line's loose end.</summary>
    private int lineIndex;
    private Routine? invitation;
    private Vector3 lastPoint;
    private StargazingDraggingEnum state;

    private bool IsInviting => invitation is { IsDone: false };

    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = false;
        stargazingController = Get<StarGazingController>()!;
    }

    public void ResetLevel()
    {
        // Stopped before the line is cleared, since Invite writes to it at each step and would
        // find null.
        invitation?.Stop();
        foreach (var line in oldLineRenderers) line.Transform.Destroy();
        oldLineRenderers.Clear();
        (lineRenderer, lineIndex, state) = (null, 0, StargazingDraggingEnum.Idle);
    }

    /// <summary>A line that grows to the next star and back again, until the child takes it over.</summary>
    public void StartInviteToPlay(Vector3 start, Vector3 target)
    {
        // An invitation under way goes on with its own start and target.
        if (!IsInviting) StartRoutine(ref invitation, Invite(start, target));
    }

    private IEnumerator Invite(Vector3 start, Vector3 target)
    {
        InitNewLineRendere(start);
        state = StargazingDraggingEnum.Waiting;
        // The loop has no end of its own and must be stopped from outside. At a speed of .5 the
        // line takes 2 seconds out and 2 back.
        for (float timer = 0; ; timer += Time.StepSeconds * inviteToPlaySpeed)
        {
            lineRenderer![1] = Vector3.Lerp(start, target, Motion.PingPong(timer, 1));
            yield return Wait.NextStep;
        }
    }

    /// <summary>Where a finger points among the stars.</summary>
    public Vector3 GetPointerPosition(Vector2 finger)
    {
        // The plane goes through this object, across its forward axis. Stars are matched by
        // distance in all three dimensions, so they must lie close to this plane to be felt.
        Camera.Main.RayThrough(finger).Meets(Transform.Position, Transform.Forward, out var point);
        return point;
    }

    protected override void HandleTouchBegin(Finger finger)
    {
        dragUpdateParticleEffect.Transform.Position = GetPointerPosition(finger.Position);
        dragUpdateParticleEffect.Emit(touchGlints);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        // Where the finger went down, not where it is by now: a star under the press is found, and
        // the first update walks the whole way from there.
        var point = lastPoint = GetPointerPosition(finger.PressPosition);
        dragUpdateParticleEffect.Transform.Position = point;
        dragUpdateParticleEffect.Play();
        stargazingController.FireStarGazingInputEvent();
        state = StargazingDraggingEnum.Hovering;
        if (!stargazingController.IsStargazingInit) return;

        // Asked before Stop ends the routine that the answer depends on.
        bool isInviting = IsInviting;
        invitation?.Stop();
        // On another star a new line begins. Anywhere else the present line's loose end jumps to
        // the finger, and an invitation's line becomes the child's own.
        if (stargazingController.ValidatePosition(ref point) == StarGazingController.ValidationResult.Succeeded)
        {
            // This line belongs to the star just left. It is emptied, not destroyed, because it
            // stays in the list until the reset.
            if (isInviting) lineRenderer!.Count = 0;
            InitNewLineRendere(point);
        }
        else AddPositionToLineRenderer(point);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        // A reset sets Idle, so a finger still down when the picture changes draws nothing until a
        // new drag begins.
        if (state is StargazingDraggingEnum.Idle or StargazingDraggingEnum.Waiting) return;
        stargazingController.FireStarGazingInputEvent();
        var point = GetPointerPosition(finger.Position);
        dragUpdateParticleEffect.Transform.Position = point;
        Sparkle(finger.Moved.Length());
        state = StargazingDraggingEnum.Dragging;
        if (!stargazingController.IsStargazingInit) return;
        // A quick finger skips no star.
        int strides = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(lastPoint, point) / stride));
        // A move of 1 makes 4 steps of .25, each shorter than the .7 across which a star is felt.
        for (int i = 1; i <= strides; i++)
        {
            // A copy for each step, because ValidatePosition moves it into the star's middle while
            // the walk must keep to the finger's path.
            var passed = Vector3.Lerp(lastPoint, point, i / (float)strides);
            if (stargazingController.ValidatePosition(ref passed) == StarGazingController.ValidationResult.Succeeded) Join(passed);
        }
        // Join has moved lineIndex on, so this puts a new loose end after the star instead of
        // overwriting it.
        AddPositionToLineRenderer(lastPoint = point);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        dragUpdateParticleEffect.Stop();
        StopSparkling();
    }

    protected override void HandleTouchEnd(Finger finger)
    {
        if (state == StargazingDraggingEnum.Dragging)
        {
            state = StargazingDraggingEnum.Waiting;
            // The loose end at the finger is let go.
            if (lineRenderer != null) lineRenderer.Count = lineIndex;
            return;
        }
        var point = GetPointerPosition(finger.Position);
        // Kept before ValidatePosition moves the light: a new line must begin at the star lit
        // until now, not at the tapped one.
        var from = stargazingController.CurrentStar;
        if (stargazingController.ValidatePosition(ref point) != StarGazingController.ValidationResult.Succeeded) return;
        stargazingController.FireStarGazingInputEvent();
        // If an invitation was showing, its line is kept, and Join sets its end on the tapped
        // star.
        invitation?.Stop();
        if (lineRenderer == null) InitNewLineRendere(from!.Transform.Position);
        Join(point);
    }

    /// <summary>The line is held by one star more.</summary>
    private void Join(Vector3 star)
    {
        // Writes the loose end first and only then fixes it: after the first join lineIndex goes
        // from 1 to 2, with points 0 and 1 held.
        AddPositionToLineRenderer(star);
        lineIndex++;
        connectionParticleEffect.Transform.Position = star;
        connectionParticleEffect.Play();
        if (this.IsShown) audioPlayer.PlayAudio2D(connectionSound);
    }

    private void InitNewLineRendere(Vector3 start)
    {
        lineRenderer = Create(lineTemplate, under: Transform);
        // Both points lie on the star, the first fixed and the second loose, so the line has no
        // length until the end moves.
        lineRenderer.Points = [start, start];
        lineIndex = 1;
        oldLineRenderers.Add(lineRenderer);
    }

    /// <summary>Moves the loose end; where there is no line yet, one begins at the lit star.</summary>
    private void AddPositionToLineRenderer(Vector3 point)
    {
        if (lineRenderer == null) InitNewLineRendere(stargazingController.CurrentStar!.Transform.Position);
        // The count is set before the write so that the index exists; this also brings back a
        // loose end that the last touch let go.
        lineRenderer!.Count = lineIndex + 1;
        lineRenderer[lineIndex] = point;
    }

    private void Sparkle(float moved)
    {
        // The loops start above .25 and stop at .1 or less, so a speed in between doesn't make
        // them flicker. The value is from before the stop, so loops just stopped aren't restarted
        // in the same call.
        bool isPlaying = audioPlayer.IsPlaying2D(dragLoopLayer1);
        if (isPlaying && moved <= restsBelow) StopSparkling();
        if (isPlaying || moved <= movesFrom || !this.IsShown) return;
        if (stargazingController.IsStargazingInit) audioPlayer.PlayAudio2D(dragLoopLayer2);
        audioPlayer.PlayAudio2D(dragLoopLayer1);
    }

    private void StopSparkling()
    {
        audioPlayer.StopAudio2D(dragLoopLayer1);
        audioPlayer.StopAudio2D(dragLoopLayer2);
    }
}
