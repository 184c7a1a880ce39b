namespace Mabbo.GardenTreehouse;

/// <summary>A signpost with a little house on its board. It wobbles when it is tapped.</summary>
public class TreehouseTappableSign : AbstractTappable
{
    private static readonly Model look = new("Signpost", kit =>
    {
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Cylinder(.17f, 2.7f, .08f, 12, 2);
        kit.Paint(Palette.Wood, .35f).At(.1f, 2.05f, .2f, roll: 4).Extrude(Outline.Fillet([new(-1.15f, -.52f), new(.8f, -.52f), new(1.4f, 0), new(.8f, .52f), new(-1.15f, .52f)], .14f, 3, closed: true), .24f, .08f);
        kit.Group(ModelKit.PlaceOf(new(-.12f, 2.0f, .34f), roll: 4), () => kit
            .Paint(Palette.White).At(0, -.12f, 0).Extrude(Outline.RoundRect(.56f, .44f, .06f), .1f, .03f)
            .Paint(Palette.Coral).At(0, .22f, 0).Extrude(Outline.Fillet([new(-.46f, -.16f), new(.46f, -.16f), new(0, .26f)], .05f, 2, closed: true), .14f, .03f)
            .Paint(Palette.Teal).At(0, -.2f, .05f).Extrude(Outline.RoundRect(.18f, .28f, .05f), .08f, .02f));
    });

    /// <summary>It stands on the place around which it wobbles.</summary>
    public static readonly Template<TreehouseTappableSign> Template = look.As<TreehouseTappableSign>((_, parts) =>
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 1.4f, -.1f), new(2.6f, 2.8f, .8f), true)));

    public float rotationDuration = 2.4f, speed = 6;
    /// <summary>In degrees.</summary>
    public float distance = 20;
    public string soundGroup = SFX.emb_sign_post_wobble;

    private Vector3 startingRotation;
    private Routine? wiggleRoutine;

    public void PlaySound() => Sounds.Play(soundGroup, Transform);

    protected override void HandleTap()
    {
        startingRotation = Transform.LocalEulerAngles;
        StartRoutine(ref wiggleRoutine, Wiggle());
        PlaySound();
    }

    private IEnumerator Wiggle()
    {
        for (float time = 0; time <= rotationDuration; time += Time.StepSeconds)
        {
            float fading = 1 - MathF.Min(1, time / rotationDuration);
            Transform.LocalEulerAngles = startingRotation with { Z = distance * MathF.Sin(time * speed) * fading };
            yield return Wait.NextStep;
        }
        Transform.LocalEulerAngles = Vector3.Zero;
    }
}
