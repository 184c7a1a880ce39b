using static Mabbo.Beat;

namespace Mabbo.GetReadyForTheDay;

/// <summary>What the two large hands can say.</summary>
internal static class HandGestures
{
    /// <summary>Nearer to each other, their thumbs would grow together.</summary>
    private const float apart = 28;
    public const float ClapSeconds = .5f;

    public static Animator For(Transform pair, IReadOnlyList<IndividualHandController> hands)
    {
        var animator = pair.Add<Animator>();
        Add(new("Resting", 3, Both((t, side) => (new(Aside(side, apart), 6 * Swing(t, 1, side * .1f), 0), side * 3)), loops: true));
        Add(new("Waving", 1.5f, Both((t, side) => (new(Aside(side, apart) + 24 * Swing(t, 3), 14 * Bounce(t, 3), 0), -17 * Swing(t, 3))), on: "Wave"));
        // Hands that are being washed stay together under the water.
        Add(new("Shrugging", 1.1f, Both((t, side) =>
        {
            float up = Stay(t, 0, .2f, .6f, 1);
            // Leaning farther apart, the long sleeves would meet below.
            return (new(side * 90 * up, 46 * up, 0), side * -9 * up);
        }), on: "Shrug", when: "!IsRubbingHands"));
        // Palm on palm, up and down against each other.
        Add(new("Rubbing", .7f, Both((t, side) => (new(Aside(side, -128), side * 62 * Swing(t), side * 38), side * 13)), when: "IsRubbingHands", loops: true));
        Add(new("Clapping", ClapSeconds, Both((t, side) => (new(side * -118 * Stay(t, 0, .35f, .5f, 1), 10 * Bounce(t), 0), side * 12 * Bounce(t))), on: "Tap"));
        Add(new("Celebrating", 2.6f, Both((t, side) =>
        {
            float on = Stay(t, 0, .1f, .9f, 1);
            return (new(side * 40 * on, (60 * Bounce(t, 5) + 20) * on, 0), side * (6 + 10 * Swing(t, 5)) * on);
        }), on: "Celebrate"));
        return animator;

        void Add(Clip clip) => animator.Repertoire.Add(clip);

        // However near to each other a finger has left them, they neither grow together nor cross.
        float Aside(int side, float place) => side * (place + MathF.Max(0, -side * hands[side < 0 ? 0 : 1].PulledToTheRight));

        // Side is -1 for the left hand and 1 for the right one.
        Action<Transform, float> Both(Func<float, int, (Vector3 Place, float Lean)> pose) => (_, t) =>
        {
            for (int i = 0; i < hands.Count; i++)
            {
                var (place, lean) = pose(t, i == 0 ? -1 : 1);
                hands[i].Gesture(place, lean);
            }
        };
    }
}
