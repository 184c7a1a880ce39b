/*
 * Sets up a clearing with three tents, the outer two turned 15 degrees inwards so that all the
 * openings face the viewer, and a flower before them; ForestClearing supplies firs and ground.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Round tents in a forest clearing, and a flower that whirls.</summary>
public sealed class RoundTentExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(RoundTent.Model(), new(-4.6f, 0, 1), yaw: 165);
        set.Place(RoundTent.Model(Palette.Teal, Palette.Butter), new(1, 0, 2.4f), yaw: 180);
        set.Place(RoundTent.Model(Palette.Lavender), new(6.4f, 0, 1), yaw: 195);
        set.Place(SetUpCampFlower.Of(Palette.Sunflower, Palette.Tangerine), new(-1.4f, 0, -2), yaw: 180);
        ForestClearing.Firs(set);
        set.Place(ForestClearing.Ground(set, [(new(0, -4), new(27, 12))]));
    }
}
