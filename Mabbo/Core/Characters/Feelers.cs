namespace Mabbo.Tottle;

/// <summary>
/// What feels the ground beneath a figure (puddles and water splash where these touch them) and others beside it. They only move with the body.
/// </summary>
public static class Feelers
{
    private const float soles = .3f;

    public static (Collider RightFoot, Collider LeftFoot, Collider Bum) AddFeelers(this FigureBody body)
    {
        return (Feeler(body.FootRight, soles), Feeler(body.FootLeft, soles), Feeler(body.Hips, 0));

        static Collider Feeler(Transform part, float below) =>
            part.Add("Feeler", new(0, -below, 0)).Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.12f, true));
    }

    /// <summary>Lets a figure feel others that bump into it, with a shape so slim that nobody is felt from as far as this.</summary>
    public static void AddFeeler(this MabboTottle tottle, float distance = 1.5f)
    {
        if (tottle.Transform.All<Collider>().Exists(shape => shape.IsTrigger) || tottle.Get<CapsuleCollider>() is not { } body) return;
        tottle.Transform.Add<CapsuleCollider>(feeler =>
        {
            (feeler.IsTrigger, feeler.Center, feeler.Height) = (true, body.Center, body.Height);
            feeler.Radius = MathF.Min(body.Radius, distance - body.Radius - .1f);
        });
    }
}
