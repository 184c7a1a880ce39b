namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A cuckoo clock, built around the middle of its face; the face shines a little at night.</summary>
    public static readonly Model CuckooClock = new("Cuckoo clock", kit =>
    {
        Vector2[] house = Outline.Fillet([new(-.85f, -.95f), new(.85f, -.95f), new(.85f, .65f), new(0, 1.5f), new(-.85f, .65f)], .1f, 2, closed: true);
        kit.Paint(Palette.Wood).At(0, 0, 0).Extrude(house, .7f, .08f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Coral).At(side * .52f, 1.16f, .06f, roll: -side * 45).Box(1.65f, .24f, 1.0f, .1f, 2);
            kit.Paint(Palette.Leaf).At(side * .72f, -.82f, .38f, roll: side * 40).Ball(.34f, .13f, .08f, 3);
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .4f, -.95f, 0), new(side * .4f, -1.5f - side * .2f, 0)], .03f, 5, 1)
                .Paint(Palette.Chestnut).At(side * .4f, -1.65f - side * .2f, 0).Ball(.14f, .24f, .14f, 3);
        }
        kit.Paint(Palette.Teal).At(0, .80f, .36f).Extrude(Outline.RoundRect(.46f, .52f, .2f, 4), .08f, .03f, 1);
        kit.Paint(Palette.White, .4f, .35f).At(0, -.08f, .38f).Extrude(Outline.Circle(.60f, 28), .12f, .05f);
        foreach (var hour in Outline.Circle(.48f, 12)) kit.Paint(Palette.Berry).At(hour.X, hour.Y - .08f, .45f).Ball(.04f, .04f, .02f, 2);
        kit.Paint(Palette.Navy).At(-.08f, .06f, .47f, roll: 28).Box(.09f, .42f, .05f, .02f)
            .At(.12f, -.10f, .47f, roll: -97).Box(.09f, .32f, .05f, .02f).At(0, -.08f, .48f).Ball(.08f, .08f, .05f, 3);
    });
}
