/*
 * Build places the car, seats four figures in it, and sets a house with a separate, opened door
 * behind it on a ground of its own.
 */
namespace Mabbo.Scratch;

/// <summary>The family in its car, before their house with the open door.</summary>
public sealed class FamilyCarExhibit : Exhibit
{
    private sealed class Car : Component;

    private static readonly Template<Car> car = new("Family car", (_, parts) => FamilyCar.Assemble(parts));

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.45f, 0));
        var vehicle = set.Place(car, new(2.6f, 0, 0), yaw: 90);
        // Zip pairs by position, the children's seats first, so the order of the figures decides
        // who sits where. It stops at the shorter list: a figure without a seat would be left out.
        foreach (var (figure, seat) in new[] { Hobbins.Zindle, Hobbins.Tobble, Hobbins.Mummy,
            Hobbins.Daddy }.Zip(FamilyCar.ChildrensSeats.Concat(FamilyCar.ParentsSeats)))
        {
            // Placed under the vehicle, so the seat's place and yaw count from the car and not
            // from the scene.
            var place = set.Place<AttachPoint>($"{figure.Name}'s seat", seat.Place, seat.Yaw, under: vehicle);
            place.BecomeSeat();
            place.attachedItem = set.Figure<MabboTottle>(figure, default);
        }
        var house = set.Place(Buildings.House(hasDoor: false), new(-6.2f, 0, 7), yaw: 180);
        // The house is built without a door, and this one hangs at its hinges, turned by 70
        // degrees.
        set.Place(Buildings.HouseDoor(), Buildings.HouseDoorHinges, yaw: 70, under: house);
        set.Place(new Model("Ground", kit => kit.Paint(Palette.Lawn, .2f).At(0, 0, 0).Sheet(50, 30, .6f).Hills(Palette.Leaf, 0x7CCB58)));
    }
}
