/*
 * Sets up a small scene with the camera, the meadow, the clock and one row of six dishes.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>The clock that is an egg, and all that there is for breakfast.</summary>
public sealed class BreakfastExhibit : Exhibit
{
    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5, -14), lookAt: new(0, 2, 0), fieldOfView: 32);
        set.Place(Meadow.Ground);
        set.Place(BreakfastTimeClock.Template, new(-2.6f, 3, 1), yaw: 180, scale: 1.3f);
        ITemplate<BreakfastTimeFoodProp>[] dishes = [BreakfastFoods.Pancake, BreakfastFoods.BlueberryPancake, BreakfastFoods.FriedEgg, BreakfastFoods.Banana,
            BreakfastFoods.Apple, BreakfastFoods.Strawberry];
        // Six dishes, 1.5 apart, run from -3.75 to 3.75 and so stand centred. A seventh would need
        // an offset of 4.5.
        for (int i = 0; i < dishes.Length; i++) set.Place(dishes[i], new(i * 1.5f - 3.75f, 0, -3), yaw: 180, scale: 1.1f);
    }
}
