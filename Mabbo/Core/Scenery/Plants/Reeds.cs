/*
 * Plants a row of reeds that fans out from its middle, with a head on every other one.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>Reeds with brown heads.</summary>
    public static Model Reeds(int count = 5) => Model.Shared("Reeds", count, kit =>
    {
        for (int i = 0; i < count; i++)
        {
            // Five reeds lean from -.44 to .44. The remainder of i * .618 varies the heights from
            // 1.7 to below 2.4 without random numbers.
            float lean = (i - (count - 1) / 2f) * .22f, height = 1.7f + .7f * (i * .618f % 1);
            Vector3 foot = new(lean * .9f, 0, .25f * (i % 2)), tip = foot + new Vector3(lean * .8f, height, 0);
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .35f)
                .At(0, 0, 0).Tube(ModelKit.Curve(foot, foot + new Vector3(0, height * .5f, 0), tip, 4), t => .09f * (1 - .5f * t), 6, 2);
            if (i % 2 == 0) kit.Paint(Palette.Chestnut, .3f).At(tip).Ball(.13f, .34f, .13f, 3);
        }
    });
}
