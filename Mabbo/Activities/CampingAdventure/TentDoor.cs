namespace Mabbo.CampingAdventure;

/// <summary>How somebody gets into a tent.</summary>
internal static class TentDoor
{
    private const float sizeInside = .4f;

    /// <summary>The door is lower than most who sleep here: in the air they grow smaller behind it, so that no head comes through the cloth.</summary>
    /// <param name="inside">How far before the middle of the tent one is small.</param>
    /// <param name="large">How far before it one is large again.</param>
    public static IEnumerator SlipThrough(MabboTottle tottle, Transform tent, float inside, float large)
    {
        try
        {
            do
            {
                float depth = tent.ToLocal(tottle.Transform.Position).Z;
                tottle.Transform.LocalScale = new(Motion.Lerp(sizeInside, 1, Math.Clamp((depth - inside) / (large - inside), 0, 1)));
                yield return Wait.NextStep;
            }
            while (tottle.CurrentState is JumpingState);
        }
        finally
        {
            tottle.Transform.LocalScale = Vector3.One;
        }
    }
}
