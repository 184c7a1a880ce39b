/*
 * Lines up seven figures, each paired in one table with an act and a tool. The loop first places a
 * figure with its act. Then it hands over the tool, asking for both hands with the paddle and for
 * the right hand otherwise.
 */
namespace Mabbo.Scratch;

/// <summary>Full hands: what is held must go where it is used.</summary>
public sealed class HandiworkExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 4.8f, -18), lookAt: new(0, 2.1f, 0), fieldOfView: 30);
        set.Place(Meadow.Ground);
        (Figure, string, Model)[] workers =
        [
            (Hobbins.Grandpa, "Watering", Toys.WateringCan()), (Hobbins.Mummy, "Pouring", Foods.Mug(Palette.Lavender)), (Hobbins.Daddy, "Digging", Toys.Paddle),
            (Hobbins.Zindle, "Eating", Foods.Apple()), (Hobbins.Tobble, "Throwing", Toys.Ball(.28f)), (Friends.Velka, "ShakeHeld", Toys.Duck()),
            (Friends.Fennick, "Serving", Foods.Plate()),
        ];
        for (int i = 0; i < workers.Length; i++)
        {
            var (figure, act, tool) = workers[i];
            // With seven workers x runs from -6.3 to 6.3, and the outermost stand .315 nearer the
            // camera.
            float x = i * 2.1f - 6.3f;
            set.Give(set.Extra(figure, new(x, 0, MathF.Abs(x) * -.05f), yaw: 180 + x * 2, act), tool == Toys.Paddle ? "Both hands hold"
                : "Right hand holds", tool);
        }
    }
}
