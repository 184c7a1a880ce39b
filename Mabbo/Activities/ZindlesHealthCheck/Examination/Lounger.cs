namespace Mabbo.ZindlesHealthCheck;

/// <summary>The examination lounger: one sits at the foot, where the doctor can reach, and things lie within his reach, too.</summary>
internal static class Lounger
{
    public static readonly Template<StrategyTouchable> Template = new("Lounger", (touchable, parts) =>
    {
        parts.Add(PracticeFurniture.Couch());
        var people = parts.Add<AuscultationAttachPoint>("Sits here", new(1.25f, PracticeFurniture.CouchTop, .45f));
        people.BecomeSeat();
        people.guestInSight = parts.Spot("Chest", new(0, .9f, .4f), under: people);
        people.guestInSight.Add<StaysInSight>(guest => guest.half = 1.4f);
        people.guestInSight.Active = false;
        var things = parts.Add<AuscultationAttachPoint>("Lies here", new(1, PracticeFurniture.CouchTop, .2f));
        people.lounger = things.lounger = touchable;
        parts.With<AttachPointGroup>(group => group.attachPoints = [people, things]);
        touchable.Answers(parts, tap: parts.With<LoungerTappingStrategy>());
        parts.TouchBox(new(0, .75f, 0), new(4.6f, 1.5f, 1.9f));
    });
}

/// <summary>A chair for those who wait. A tap calls somebody to sit down.</summary>
internal static class WaitingChair
{
    private const float seat = 1.25f;

    public static Template<RockingThing> Of(uint colour) => new("Chair", (chair, parts) =>
    {
        parts.Add(Furniture.Chair(colour, seat));
        (chair.tapSound, chair.lean) = (SFX.emb_clickselect_02, 5);
        var point = parts.Add<AttachPoint>("Seat", new(0, seat, .1f));
        point.BecomeSeat();
        parts.With<LetsTakeALookTapPlayObject>();
        parts.With<SinglePlaceSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (1.3f, false));
        parts.With<BaseAttachPointInteraction>(interaction => interaction.attachPoint = point);
        parts.TouchBox(new(0, 1.6f, 0), new(1.6f, 3.2f, 1.4f));
    });
}

/// <summary>A chart on the wall: whoever sits gets up and shows the doctor how well he sees.</summary>
internal static class WallChart
{
    public static readonly Template<RockingThing> Template = new("Shape chart", (chart, parts) =>
    {
        parts.Add(PracticeFurniture.ShapeChart);
        (chart.tapSound, chart.lean) = (SFX.zuk_wall_poster_ontap, 6);
        parts.With<LetsTakeALookTapPlayObject>(chart => chart.isForSitters = true);
        parts.With<PatientSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (.3f, false));
        parts.With<PerformHeartCheckInteraction>();
        parts.TouchBox(new(0, 0, .1f), new(2.5f, 3.2f, .4f));
    });
}
