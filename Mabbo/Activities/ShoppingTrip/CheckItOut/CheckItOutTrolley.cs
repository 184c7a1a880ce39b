namespace Mabbo.ShoppingTrip;

/// <summary>The family's trolley. The next grocery waits in it.</summary>
public class CheckItOutTrolley : BaseProp
{
    /// <summary>How high its bar is.</summary>
    private const float bar = 1.45f;
    private const float floor = .72f - bar, rim = 1.62f - bar, near = .45f, far = 2.35f, half = .78f, wheelRadius = .3f;

    private static readonly Model look = new("Trolley", kit =>
    {
        const float middle = (near + far) / 2, length = far - near;
        kit.Paint(Palette.Sunflower).At(0, floor, middle).Box(half * 2 - .1f, .14f, length - .1f, .06f, 2);
        kit.Paint(Palette.Teal);
        foreach (float y in new[] { floor, rim })
        {
            Vector3[] frame = [.. Outline.RoundRect(half * 2, length, .16f, 4).Select(p => new Vector3(p.X, y, middle + p.Y))];
            kit.At(0, 0, 0).Tube([.. frame, frame[0]], .09f, 9);
        }
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 5; i++) Upright(side * half, near + .12f + i * (length - .24f) / 4);
            for (int i = 1; i < 3; i++) Upright(half * (i * 2 / 3f - 1), side < 0 ? near : far);
            // The bar is held by two arms.
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .62f, rim, near + .06f), new(side * .6f, .1f, near - .2f), new(side * .52f, 0, 0)], .08f, 9);
            kit.Paint(Palette.Teal);
            foreach (float z in new[] { near + .22f, far - .22f }) kit.At(0, 0, 0).Tube([new(side * .6f, floor, z), new(side * .6f, wheelRadius - bar + .1f, z)], .07f, 8);
        }
        kit.Paint(Palette.Coral).At(0, 0, 0).Tube([new(-.6f, 0, 0), new(.6f, 0, 0)], .12f, 12);

        void Upright(float x, float z) => kit.At(0, 0, 0).Tube([new(x, floor, z), new(x, rim, z)], .05f, 7, 1);
    });

    private static readonly Model wheel = new("Trolley wheel", kit => kit
        .Paint(Palette.Coral, .6f).At(0, 0, 0, roll: 90).Drum(wheelRadius, .26f, .1f, 24, 3).Paint(Palette.White).At(0, 0, 0, roll: 90).Drum(.12f, .32f, .05f, 16, 2));

    /// <summary>Its middle is between the hands at the bar, and it points along +z.</summary>
    public static readonly Template<CheckItOutTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        parts.Add(look);
        var wheels = new List<Transform>();
        foreach (int side in new[] { -1, 1 })
            foreach (float z in new[] { near + .22f, far - .22f }) wheels.Add(parts.Add(wheel, new(side * .6f, wheelRadius - bar, z)));
        parts.With<SpinningWheels>(turning => (turning.wheelTransforms, turning.wheelRadius) = ([.. wheels], wheelRadius));
        trolley.groceryPoint = parts.Add<AttachPoint>("Next grocery", new(0, floor + .1f, (near + far) / 2), yaw: 90);
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -.45f, 1.3f), new(1.7f, 1.9f, 2.3f), true));
        trolley.holdPosition = HoldPosition.LeftHand;
    });

    private const float tilt = 7;

    /// <summary>Where the next grocery waits.</summary>
    public AttachPoint groceryPoint;

    protected override void Start()
    {
        base.Start();
        IsDraggable = false;
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.sho_trolley_wiggle, this);
        this.BlendPunchRotation(new(tilt, 0, 0), seconds: .6f, vibrato: 5);
    }

    /// <summary>It rolls where anything else would jump.</summary>
    protected override void ReturnToOriginalPosition()
    {
        this.MoveTo(originalPosition, seconds: .4f, Ease.OutSine);
        this.RotateTo(originalRotation, seconds: .4f, Ease.OutSine);
    }
}
