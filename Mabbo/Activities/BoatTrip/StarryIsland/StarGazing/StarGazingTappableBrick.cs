/*
 * A brick that starts the star game and, with each further tap, brings the next picture. HandleTap
 * lets the controller change the picture and then takes the glow of the new one for the brick's
 * star, light and sparks.
 */
namespace Mabbo.BoatTrip.StarGazing;

/// <summary>A star on a brick. Each tap calls the next picture into the sky, and the star shines in its colour.</summary>
public class StarGazingTappableBrick : AbstractTappable
{
    private static readonly Model foot = new("Foot of the star", kit => kit.Paint(Palette.Lavender).Brick(-1, 0, -1, 2, 2, .8f, studs: false).Paint(Palette.Butter).At(0, .78f, 0).Cylinder(.5f, .16f, .05f, 24));

    public static readonly Template<StarGazingTappableBrick> Template = new("Star brick", (brick, parts) =>
    {
        parts.Add(foot);
        brick.starBrick = parts.Add(Toys.SkyStar(FaceMood.Smiling), new(0, 1.62f, 0), yaw: 180, scale: 1.7f).Get<MeshRenderer>()!;
        brick.starBrick.Colour = Palette.Butter;
        brick.lightBrick = parts.Add<SpriteRenderer>("Light", new(0, 1.62f, .5f), scale: 1.8f);
        (brick.lightBrick.Sprite, brick.lightBrick.Colour) = (StarGazingStar.Halo, Colour.Hex(Palette.Butter, lightAlpha));
        brick.glowParticles = parts.Add(SceneEffects.Sparks, new(0, 1.6f, 0));
    });

    /// <summary>
    /// Serves the first butter light and each picture's colour alike, so a tap changes the hue and
    /// not the strength.
    /// </summary>
    private const float lightAlpha = .5f;

    public StarGazingController starGazingController;
    public ParticleSystem glowParticles;
    public MeshRenderer starBrick;
    public SpriteRenderer lightBrick;

    protected override void HandleTap()
    {
        // Has to come first: before it CurrentLevel is still the last picture, or null at the
        // first tap.
        starGazingController.InitStargazing();
        this.PlayFlat(SFX.rem_brick_starlight);
        var glow = starGazingController.CurrentLevel!.GlowColor;
        (glowParticles.StartColour, starBrick.Colour, lightBrick.Colour) = (glow, glow, glow.Fade(lightAlpha));
    }
}
