namespace Mabbo.BoatTrip;

/// <summary>The shovel: digs in somebody's hands, and by itself as long as the child holds it on a mound.</summary>
public class SeashellIslandShovel : DiggingProp
{
    /// <summary>From the tip of its blade to its handle, which two hands can grip.</summary>
    public const float HEIGHT = 1.35f;

    private static readonly Model look = new("Shovel", kit =>
    {
        kit.Paint(Palette.Wood, .35f).At(0, 0, 0).Tube([new(0, 0, 0), new(0, -.62f, 0)], .085f, 10);
        kit.Paint(Palette.Navy, .55f).At(0, .02f, 0, roll: 90).Drum(.12f, .84f, .06f, 14).At(0, -.60f, 0).Cylinder(.13f, .26f, .05f, 14);
        kit.At(0, 0, 0).Deform(p => p with { Z = p.Z - .35f * p.X * p.X }, () => kit.At(0, -.92f, 0)
            .Extrude(Outline.Fillet([new(-.40f, .36f), new(-.38f, -.12f), new(0, -.43f), new(.38f, -.12f), new(.40f, .36f)], .12f, 4, closed: true), .10f, .045f));
    });

    public static readonly Template<SeashellIslandShovel> Template = look.As<SeashellIslandShovel>((shovel, parts) =>
    {
        (shovel.diggingDuration, shovel.diggingLoops, shovel.holdPosition) = (.25f, 20, HoldPosition.BothHands);
        (shovel.groundLevel, shovel.dragRotation) = (HEIGHT, new(0, 180, 0));
        parts.With<BoxCollider>(area => area.IsTrigger = true).Fit();
    });

    private static readonly int[] flings = [3, 12];

    /// <summary>Sand flies.</summary>
    public event Action? OnDirtFlung;

    /// <summary>Nobody has it.</summary>
    public bool IsLyingAbout => !IsDragging && !IsAttached;

    protected override void StartDiggingAnimation(Transform target)
    {
        Sounds.Play(SFX.gth_sand_dig, Transform);
        base.StartDiggingAnimation(target);
    }

    protected override void HandleSwing(int number)
    {
        if (number % 4 == 0 && number < diggingLoops) Sounds.Play(SFX.gth_sand_dig, Transform);
        if (flings.Contains(number)) OnDirtFlung?.Invoke();
    }
}
