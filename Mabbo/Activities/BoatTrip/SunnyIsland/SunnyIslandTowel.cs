namespace Mabbo.BoatTrip;

/// <summary>A towel to sit on, and to fall asleep on.</summary>
public class SunnyIslandTowel : AbstractTappable
{
    /// <summary>Whoever sits looks along its +z.</summary>
    public static Template<SunnyIslandTowel> Of(string name, uint colour, uint stripe) => new(name, (towel, parts) =>
    {
        parts.Add(BeachModels.Towel(colour, stripe));
        parts.TouchBox(new(0, .1f, -.6f), new(2.1f, .3f, 5.2f));
        towel.sitAttachPoint = parts.Add<AttachPoint>("Place to sit", new(0, .07f, .45f));
        towel.sitAttachPoint.shouldTriggerSit = true;
    });

    public AttachPoint sitAttachPoint;

    public AttachPoint SitAttachPoint => sitAttachPoint;

    // Whoever sits on it would be squeezed along.
    protected override bool GivesWay => sitAttachPoint.Attached == null;

    protected override void HandleTap() { }
}
