/*
 * Starts the particles unless they are still playing; the tap is passed on either way.
 */
namespace Mabbo.Touchables.Decorators;

public class ParticlePlayOnTapDecorator : TapStrategyDecorator
{
    public ParticleSystem particleSystem;

    public override void Execute()
    {
        if (!particleSystem.IsPlaying) particleSystem.Play();
        base.Execute();
    }
}
