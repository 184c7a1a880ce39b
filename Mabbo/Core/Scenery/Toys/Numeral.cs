namespace Mabbo;

public static partial class Toys
{
    private const float bold = .155f;

    /// <summary>Colours of the numbers from one to ten, as they follow each other.</summary>
    private static readonly uint[] numeralColours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Berry, Palette.Tangerine, Palette.Sky,
        Palette.Lavender, Palette.Leaf, Palette.Pink, Palette.Coral];

    /// <summary>A fat number from one to ten, 1.35 high, as if bent from a balloon.</summary>
    public static Model Numeral(int number) => Model.Shared("Number", number, kit =>
    {
        kit.Paint(numeralColours[number - 1], .7f);
        if (number == 10)
        {
            kit.Group(ModelKit.PlaceOf(new(.42f, 0, 0)), () => Draw(kit, 1));
            kit.Paint(Palette.Sunflower, .7f).Group(ModelKit.PlaceOf(new(-.34f, 0, 0)), () => Draw(kit, 0));
        }
        else Draw(kit, number);
    });

    private static void Draw(ModelKit kit, int digit)
    {
        switch (digit)
        {
            case 0: Round(0, 0, .3f, .5f, 0, 360); break;
            case 1: Line((-.22f, .28f), (.06f, .5f)); Line((.06f, .5f), (.06f, -.5f)); break;
            case 2: Round(0, .22f, .28f, .28f, 165, -35); Line((.23f, .06f), (-.28f, -.5f)); Line((-.28f, -.5f), (.3f, -.5f)); break;
            case 3: Round(-.02f, .25f, .27f, .25f, 160, -90); Round(-.02f, -.25f, .3f, .25f, 90, -160); break;
            case 4: Line((.14f, .5f), (-.34f, -.18f)); Line((-.34f, -.18f), (.36f, -.18f)); Line((.14f, .5f), (.14f, -.5f)); break;
            case 5: Line((.25f, .5f), (-.2f, .5f)); Line((-.2f, .5f), (-.24f, .06f)); Round(-.02f, -.18f, .32f, .32f, 130, -150); break;
            case 6: Hook(1); Round(0, -.2f, .3f, .3f, 0, 360); break;
            case 7: Line((-.28f, .5f), (.28f, .5f)); Line((.28f, .5f), (-.08f, -.5f)); break;
            case 8: Round(0, .25f, .25f, .25f, 0, 360); Round(0, -.24f, .31f, .27f, 0, 360); break;
            case 9: Hook(-1); Round(0, .2f, .3f, .3f, 0, 360); break;
        }

        void Line((float X, float Y) from, (float X, float Y) to) => Bend(2, t => new(from.X + (to.X - from.X) * t, from.Y + (to.Y - from.Y) * t));

        // By degrees, counter-clockwise from the right.
        void Round(float x, float y, float radiusX, float radiusY, float from, float to) =>
            Bend(32, t => new Vector2(x, y) + new Vector2(radiusX, radiusY) * Outline.Angle((from + (to - from) * t) * Motion.DegreesToRadians));

        // What a six wears above its ring, and a nine below.
        void Hook(float up) => Bend(14,
            t => up * Vector2.Lerp(Vector2.Lerp(new(.16f, .5f), new(-.28f, .34f), t), Vector2.Lerp(new(-.28f, .34f), new(-.3f, -.2f), t), t));

        // Seen from the front, x runs to the left.
        void Bend(int steps, Func<float, Vector2> point) => kit.Tube(ModelKit.Path(steps, t => new(-point(t).X, point(t).Y, 0)), bold, 18, 5);
    }
}
