/*
 * Sets up a burst of tinted hearts that swell, hold and shrink away as they age. The emitter
 * neither starts by itself nor loops, so its owner has to play it for each showing.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Hearts that rise from somebody who has taken a baby to his heart.</summary>
public static class LoveHearts
{
    /// <summary>One of them; it takes any colour.</summary>
    public static readonly Model Heart = new("Heart", kit => kit.Paint(Palette.White, .7f, glow: .2f).Tinted().At(0, 0, 0).Extrude(Outline.Heart(.5f), .3f, .14f, 3));

    public static readonly Template<ParticleSystem> Template = new("Hearts", (hearts, _) =>
    {
        (hearts.Mesh, hearts.Colours) = (Heart.Mesh, [Palette.Pink, Palette.Berry, Palette.Coral]);
        hearts.PlaysAtOnce = false;
        hearts.Loops = false;
        hearts.Duration = 2.4f;
        // About eight hearts come in a run: 3.4 a second for 2.4 seconds.
        hearts.RateOverTime = 3.4f;
        hearts.Lifetime = (1.5f, 2.1f);
        hearts.Source = Source.Disc;
        hearts.Reach = new(.8f, 0, .4f);
        hearts.Angle = 14;
        hearts.Speed = (1, 1.6f);
        hearts.Drag = .4f;
        (hearts.Size, hearts.Turn, hearts.Spin) = ((.34f, .6f), (-18, 18), (-25, 25));
        hearts.SizeOverLife = new Curve((0, 0), (.16f, 1.15f), (.3f, 1), (.8f, 1), (1, 0));
    });
}
