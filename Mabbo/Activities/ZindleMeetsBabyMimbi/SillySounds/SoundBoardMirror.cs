using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A round baby mirror that spins on its bar. In the glass one sees the baby, on the back a laughing sun.</summary>
public sealed class SoundBoardMirror : Component
{
    /// <summary>Far enough before the board to turn over.</summary>
    public static readonly Vector3 Place = new(6.2f, 3.45f, SoundBoard.FRONT - 1.2f);
    /// <summary>How far its pins stick out.</summary>
    public const float PIN = 1.22f;
    private const float secondsAPicture = .12f;
    private const float glass = .86f;

    private static readonly Model frame = new("Mirror", kit =>
    {
        kit.Paint(Palette.Sunflower, .7f).At(0, 0, 0).Hoop(Outline.Circle(glass + .1f, 48), .17f, 12);
        // Upside down, for it comes to the front over its head. A flat one would be all over as dark as below its rim.
        kit.Group(ModelKit.PlaceOf(default, roll: 180), () => kit.Paint(Palette.Butter, .6f).At(0, 0, .05f).Ball(glass + .05f, glass + .05f, .08f, 9).AddFace(.13f, 2.9f, FaceMood.Laughing));
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .6f).At(side * PIN, 0, 0).Ball(.19f, 4);
    });

    private static readonly Model pane = new("Mirror glass", kit => kit.Paint(Palette.Ice, .5f)
        .Printed((p, _) => new(.5f + p.X / (2 * glass), .5f - p.Y / (2 * glass))).At(0, 0, -.05f).Extrude(Outline.Circle(glass, 40), .06f, .01f, 1));

    /// <param name="eye">What is before it is seen in the glass.</param>
    public static Template<StrategyTouchable> Of(Camera eye) => new("Mirror", (mirror, parts) =>
    {
        parts.Add(frame);
        parts.Add(pane).Get<MeshRenderer>()!.Set("_MainTex", eye.Target!);
        parts.With<SoundBoardMirror>().eye = eye;
        parts.With<Body>(body =>
        {
            body.UseGravity = false;
            body.Freeze = Freeze.Position | Freeze.RotationY | Freeze.RotationZ;
            body.AngularDrag = .5f;
            body.IsKinematic = true;
        });
        parts.With<BoxCollider>(box => box.Size = new(2.4f, 2.4f, .8f));
        parts.With<SillySoundsMirrorDragStrategy>(drag => (mirror.draggingStrategy, drag.reflectionCameraTransform) = (drag, eye.Transform));
        mirror.tappingStrategy = parts.With<SillySoundsMirrorTapStrategy>();
        mirror.touchStrategy = mirror.longPressStrategy = parts.With<NullTouchStrategy>();
        mirror.swipeStrategy = parts.With<NullSwipeStrategy>();
    });

    private Camera eye = null!;
    private float sincePicture;

    protected override void OnDestroy() => eye.Target?.Release();

    /// <summary>Nobody sees the difference between a real mirror and one that looks eight times a second.</summary>
    protected override void Update()
    {
        sincePicture += Time.StepSeconds;
        if (sincePicture < secondsAPicture || !this.IsShown) return;
        sincePicture = 0;
        eye.Shoot();
    }
}
