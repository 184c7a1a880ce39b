/*
 * Shows performers in two rows: five standing behind, and four in front in the gaps between them.
 * The first two in front sit on seats, the other two hold something. Build gives each Performer
 * its starting number, and the front row its own programme and lasting condition as well.
 */
namespace Mabbo.Scratch;

/// <summary>All that a figure can do: some show it standing, some sitting, some with full hands.</summary>
public sealed class MovementsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -17), lookAt: new(0, 2.3f, 0), fieldOfView: 32);
        set.Place(new Model("Floor", kit => kit.Paint(0xBFE3DC, .25f).At(0, -.02f, 6).Sheet(60, 40, .5f).Hills(0xA9D8CF, 0x9CCFC6, 24)));
        Figure[] actors = [Hobbins.Zindle, Hobbins.Daddy, Hobbins.Tobble, Friends.Harlo, Friends.Velka];
        // Starting numbers 0, 9, 18, 27 and 36 keep the back row from doing the same thing
        // together.
        for (int i = 0; i < actors.Length; i++) set.Figure<Performer>(actors[i], new(i * 3 - 6, 0, 2.5f), yaw: 180 + (i * 3 - 6) * 2).first = i * 9;
        for (int i = 0; i < 4; i++)
        {
            float x = i * 3 - 4.5f;
            var seat = new Model("Seat", kit => kit.Paint(Palette.Coral).At(0, .45f, .1f).Box(1.5f, .9f, 1.3f, .12f, 3));
            if (i < 2) set.Place(seat, new(x, 0, -1.5f));
            // The sitters' height of .9 is that of the seat box; change both together.
            var actor = set.Figure<Performer>(actors[(i + 2) % actors.Length], new(x, i < 2 ? .9f : 0, -1.5f), yaw: 180 + x * 2);
            actor.always = i < 2 ? ["IsSitting"] : ["IsHoldingItem"];
            actor.program = ["Laugh", "Wav", "Cheer", "Celebrating", "Freak", "Amazed", "Dizzy", "Sneeze"];
            actor.first = i * 2;
        }
    }
}
