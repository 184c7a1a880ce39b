/*
 * Sets up camera and lawn, then stands the given figures in a shallow arc centred on x = 0.
 */
namespace Mabbo;

/// <summary>A row of figures that answer to taps and can be carried about.</summary>
public abstract class CompanyExhibit(params Figure[] company) : Exhibit
{
    private const float between = 2.5f;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 4.8f, -16), lookAt: new(0, 2.1f, 0), fieldOfView: 30);
        set.Place(new Model("Lawn", kit => kit.Paint(Palette.Lawn, .2f).At(0, -.02f, 6).Sheet(60, 40, .5f).Hills(0x8FCB6A, 0x7FC05F, 24)));
        for (int i = 0; i < company.Length; i++)
        {
            // Six figures stand from x = -6.25 to 6.25; the outermost come .625 nearer to the
            // camera and turn 13.75 degrees.
            float x = (i - (company.Length - 1) / 2f) * between;
            set.Figure<MabboTottle>(company[i], new(x, 0, MathF.Abs(x) * -.1f), yaw: 180 + x * 2.2f);
        }
    }
}
