using Mabbo.Tottle.States;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// As soon as somebody is inside the machine, whoever else is before it hops out of the picture. On foot, or after a bump on the ground, he would
/// be seen in her for seconds.
/// </summary>
public sealed class HopsOutOfXRay : Component
{
    private const float hopSeconds = .4f, besidePicture = SeenInXRay.Far + .3f;

    public WhatsInsideXRayDoor door;

    private MabboTottle figure;

    protected override void Start() => figure = Get<MabboTottle>()!;

    /// <summary>Whoever stood there would hop off at once.</summary>
    public bool IsInPicture(Vector3 place) => door.CurrentTottle is { IsDragging: false } patient && patient != figure
        && MathF.Abs(place.X - door.Transform.Position.X) < SeenInXRay.Far;

    protected override void Update()
    {
        if (figure.IsDragging || figure.CurrentState is JumpingState || !IsInPicture(Transform.Position)) return;
        // To the left, where all go from here.
        figure.JumpTo(Transform.Position with { X = door.Transform.Position.X - besidePicture, Y = figure.GroundLevel }, hopSeconds, Utils.JumpCurve);
    }
}
