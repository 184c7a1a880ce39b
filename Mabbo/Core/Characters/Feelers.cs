namespace Mabbo.Tottle;

/// <summary>What feels the ground beneath a figure: puddles and water splash where these touch them. They only move with the body.</summary>
public static class Feelers
{
    private const float soles = .3f;

    public static (Collider RightFoot, Collider LeftFoot, Collider Bum) AddFeelers(this FigureBody body)
    {
        return (Feeler(body.FootRight, soles), Feeler(body.FootLeft, soles), Feeler(body.Hips, 0));

        static Collider Feeler(Transform part, float below) => part.Add("Feeler", new(0, -below, 0)).Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.12f, true));
    }
}
