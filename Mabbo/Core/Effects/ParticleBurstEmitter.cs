namespace Mabbo.Effects;

/// <summary>Lets one small firework follow the other.</summary>
public class ParticleBurstEmitter : Component
{
    public ITemplate<ParticleSystem> particleTemplate;
    public float emissionDelay = .2f;

    // Waits for its first user.
    public void BurstEmit(int amount) => StartRoutine(Emit(amount));

    private IEnumerator Emit(int amount)
    {
        for (int i = 0; i < amount; i++)
        {
            Create(particleTemplate, under: Transform);
            yield return Wait.Seconds(emissionDelay);
        }
    }
}
