namespace Mabbo.BoatTrip.StarGazing;

/// <summary>A brick with a star on it. Each tap calls the next picture into the sky, and the brick shines in its colour.</summary>
public class StarGazingTappableBrick : AbstractTappable
{
    private static readonly Model foot = new("Star brick", kit => kit
        .Paint(Palette.Lavender).At(0, .6f, 0).Box(1.92f, 1.2f, 1.92f, .12f, 3));

    public static readonly Template<StarGazingTappableBrick> Template = new("Star brick", (brick, parts) =>
    {
        parts.Add(foot);
        brick.starBrick = parts.Add(Toys.SkyStar(FaceMood.Smiling), new(0, 1.95f, 0), yaw: 180, scale: 1.7f).Get<MeshRenderer>()!;
        brick.glowParticles = parts.Add(SceneEffects.Sparks, new(0, 1.6f, 0));
    });

    public StarGazingController starGazingController;
    public ParticleSystem glowParticles;
    public MeshRenderer starBrick;

    protected override void HandleTap()
    {
        starGazingController.InitStargazing();
        this.PlayFlat(SFX.rem_brick_starlight);
        var glow = starGazingController.CurrentLevel!.GlowColor;
        glowParticles.StartColour = glow;
        starBrick.Colour = glow;
    }
}
