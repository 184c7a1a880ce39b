namespace Mabbo.ZindlesStagePlay;

/// <summary>A summer's day with hills, trees and a sun on a string.</summary>
internal static class GardenStage
{
    public static readonly Mood Light = Footlight.With(Moods.Room with { Beam = null });

    private static readonly Model hills = new("Hills", kit => kit
        .Paint(0x9ED36F, .25f).At(-6, -2.2f, .3f).Extrude(Outline.Oval(9, 5.4f, 48), .3f, .1f)
        .Paint(0x84C462, .25f).At(7.5f, -2.6f, 0).Extrude(Outline.Oval(11, 5.2f, 48), .3f, .1f)
        .Paint(0x6DB853, .25f).At(-11, -2.4f, -.3f).Extrude(Outline.Oval(8, 4.1f, 40), .3f, .1f));

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x6CC4F2, 0xA9E0F8, 0xF4F7DC);
        scenery.Put(hills, 0, z: 3.7f);
    }
}

/// <summary>The warm lamps at the edge of the stage, which shine in every play.</summary>
internal static class Footlight
{
    public static Mood With(Mood mood) => mood with
    {
        Lamps = [.. mood.Lamps, .. new[] { -6f, 0, 6 }.Select(x => new Lamp(new(x, .4f, Playhouse.FRONT - .2f), new(.34f, .22f, .09f), Reach: 3.4f))],
    };
}
