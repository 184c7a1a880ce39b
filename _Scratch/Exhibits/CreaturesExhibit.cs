/*
 * Build sets out two sunflowers with a butterfly each, a bush, a spider and a snail, and hands the
 * animals to a Host. The host's routine then calls Enter on them, so Build has to fill its guest
 * list and its snail before that routine starts.
 */
namespace Mabbo.Scratch;

/// <summary>Small animals that come by themselves: butterflies, a snail and a spider. Tap them.</summary>
public sealed class CreaturesExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Plants.Tree(), new(8, 0, 3), yaw: 180);
        var bush = set.Place(TappableBush.Of(Plants.Bush()), new(-6.5f, 0, 1), yaw: 180);
        var host = set.Place<Host>();
        foreach (var (x, colour, spots) in new[] { (-2.4f, Palette.Coral, Palette.Butter), (2f, Palette.Lavender, Palette.White) })
        {
            set.Place(Plants.Sunflower(3.2f), new(x, 0, 1), yaw: 180);
            var butterfly = set.Place(IncidentalButterfly.Of(colour, spots), new(x, 5, -1.5f));
            butterfly.target = set.Spot("Above the flower", new(x, 4.6f, -1.5f));
            // The second landing place is reckoned from the bush, so it moves along when the bush
            // is placed elsewhere: here (-6.5, 0, 1) gives (-5.5, 2.2, -.4).
            butterfly.landingTargets = [set.Spot("On the flower", new(x, 3.5f, -.2f)),
                set.Spot("On the bush", bush.Transform.Position + new Vector3(1, 2.2f, -1.4f))];
            host.guests.Add(butterfly);
        }
        var spider = set.Place(IncidentalSpider.Template, new(5.9f, 5.2f, 0), scale: 4.5f);
        host.guests.Add(spider);
        host.snail = set.Place(IncidentalSnail.Template, new(-7, 0, -4), scale: .9f);
    }

    /// <summary>Calls everybody in, again and again.</summary>
    private sealed class Host : Component
    {
        public readonly List<IEnterIncidental> guests = [];
        public IncidentalSnail snail = null!;

        protected override void Start() => StartRoutine(Invite());

        private IEnumerator Invite()
        {
            foreach (var guest in guests) guest.Enter();
            // The butterflies and the spider are called in once, before this loop; the snail alone
            // is called again every second.
            while (true)
            {
                snail.Enter();
                yield return Wait.Seconds(1);
            }
        }
    }
}
