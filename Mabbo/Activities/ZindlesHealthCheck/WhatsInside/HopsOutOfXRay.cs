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

    protected override void Update()
    {
        if (door.CurrentTottle is not { IsDragging: false } patient || patient == figure || figure.IsDragging || figure.CurrentState is JumpingState) return;
        Vector3 here = Transform.Position, machine = door.Transform.Position;
        if (MathF.Abs(here.X - machine.X) >= SeenInXRay.Far) return;
        // To the left, where all go from here.
        figure.JumpTo(new Vector3(machine.X - besidePicture, figure.GroundLevel, here.Z), hopSeconds, Utils.JumpCurve);
    }
}
