namespace Mabbo.Effects;

/// <summary>Furniture that bounces at a tap and calls somebody over to sit on it.</summary>
public class TappableSeat : AbstractTappable
{
    /// <param name="model">Looks along +z.</param>
    /// <param name="seats">Where one sits, with the child's eyes; who comes first takes the first.</param>
    public static Template<TappableSeat> Of(Model model, params Vector3[] seats) => model.As<TappableSeat>((seat, parts) =>
    {
        List<AttachPoint> points = seat.places = [.. seats.Select((at, i) => parts.Add<AttachPoint>($"Seat {i + 1}", at, yaw: 180))];
        points.ForEach(point => point.BecomeSeat());
        seat.tapPlay = parts.With<Invitation>();
        parts.With<WayToSeat>(way => way.shouldRun = way.shouldTurnToCameraAfter = true);
        if (points is [var only]) parts.With<BaseAttachPointInteraction>(interaction => interaction.attachPoint = only);
        else parts.With<MultiPointAttachInteraction>(interaction => (interaction.attachPoint, interaction.allAttachPoints) = (points[0], points));
    });

    public BaseTapPlayObject tapPlay;
    /// <summary>Where the child may put somebody.</summary>
    public List<AttachPoint> places = [];
    public string tapSound = SFX.emb_clickselect_02;

    protected override void HandleTap()
    {
        Sounds.Play(tapSound, Transform);
        Transform.BlendPunchScale(new(.06f, -.12f, .06f), seconds: .5f, vibrato: 5);
    }

    private sealed class Invitation : BaseTapPlayObject
    {
        // Whoever sits here already stays.
        protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
            Nearest(PresentTottles.Where(tottle => tottle.IsActionableState && !tottle.Transform.IsBelow(Transform)));
    }

    private sealed class WayToSeat : BaseSeekTapAction
    {
        // Whoever finds that somebody else sits down stays where he is.
        protected override bool CanBeVisited(BaseTapPlayObject thing) =>
            base.CanBeVisited(thing) && Get<TappableSeat>()!.places.Exists(place => place.IsAvailable);
    }
}
