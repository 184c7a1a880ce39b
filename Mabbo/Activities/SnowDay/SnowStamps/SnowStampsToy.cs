namespace Mabbo.SnowDay;

/// <summary>Something that somebody has left in the snow. It hops when it is tapped, and loses the snow that lay on it.</summary>
public class SnowStampsToy : AbstractTappable
{
    public static Template<SnowStampsToy> Of(Model model) => new(model.Name, (toy, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        toy.snow = parts.Add(SnowStampsEffects.Puff, model.Mesh.Bounds.Middle);
    });

    private const float seconds = .45f;

    public ParticleSystem snow;

    private Tween? hop;

    protected override void HandleTap()
    {
        hop?.Complete();
        snow.Play();
        Sounds.Play(SFX.sno_snow_ball_pick_up, Transform);
        // Towards the child, who looks down on it.
        hop = new Sequence(this)
            .Append(this.BlendPunchPosition(new(0, .25f, -.9f), seconds, vibrato: 4, elasticity: .4f))
            .Join(this.BlendPunchRotation(new(0, 0, Dice.Chance(.5f) ? 16 : -16), seconds, vibrato: 6));
    }
}
