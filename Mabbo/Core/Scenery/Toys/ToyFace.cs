namespace Mabbo;

public static partial class Toys
{
    private const float eyeAside = .105f, eyeHeight = .045f;

    /// <summary>The face of things that have no business having one: star, sun, moon. It is half a unit wide and lies on a front at this depth.</summary>
    public static ModelKit AddFace(this ModelKit kit, float depth, float size = 1, FaceMood mood = FaceMood.Smiling) => kit.Group(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(0, 0, depth), () =>
    {
        kit.AsDetail();
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Cocoa, .8f);
            if (mood == FaceMood.Smiling)
            {
                kit.At(side * eyeAside, eyeHeight, -.01f).Ball(.042f, .062f, .03f, 4);
                kit.Paint(Palette.White, .5f, glow: .6f).At(side * eyeAside + .014f, .068f, .016f).Ball(.016f, .016f, .01f, 2);
            }
            else kit.At(side * eyeAside, eyeHeight, 0).Tube(Arc(.1f, mood == FaceMood.Laughing ? .045f : -.035f), .016f, 6, 2);
            kit.Paint(Palette.Tangerine, .3f).At(side * .185f, -.035f, -.02f).Ball(.045f, .032f, .02f, 3);
        }
        if (mood == FaceMood.Laughing)
        {
            kit.Paint(Palette.Chestnut, .3f).At(0, -.04f, -.01f).Extrude(Outline.Fillet([new(-.11f, .02f), new(-.075f, -.10f), new(.075f, -.10f), new(.11f, .02f)], .045f, 5, closed: true), .03f, .008f);
            kit.Paint(Palette.Rose, .4f).At(0, -.105f, .004f).Ball(.055f, .03f, .014f, 4);
        }
        else kit.Paint(Palette.Cocoa, .5f).At(0, -.045f, 0).Tube(Arc(.13f, -.05f), .013f, 6, 2);
        kit.AsDetail(false);

        static Vector3[] Arc(float width, float height) => ModelKit.Path(8, t => new(width * (t - .5f), height * MathF.Sin(t * MathF.PI), 0));
    });
}

/// <summary>How a toy looks at the child.</summary>
public enum FaceMood { Smiling, Laughing, Asleep }
