namespace Mabbo.DayAtTheFair;

/// <summary>The brick with the brush on it: whoever sits on the chair is painted when it is tapped.</summary>
public class FacePaintingBrick : AbstractTappable
{
    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_brick_dispenser_open);
        Transform.BlendPunchScale(new(.1f, -.2f, .1f), seconds: .5f, vibrato: 5);
    }
}
