namespace Mabbo.Scratch;

/// <summary>A present full of soap bubbles.</summary>
public sealed class BubblesExhibit : Exhibit
{
    private static readonly Model room = new("Party room", kit => kit.Room(Rooms.Decor.Parlour));

    private static readonly Model present = new("Present", kit =>
    {
        kit.Paint(Palette.Berry).At(0, .9f, 0).Box(2.2f, 1.8f, 2.2f, .14f, 2).At(0, 1.85f, 0).Box(2.4f, .4f, 2.4f, .12f, 2);
        kit.Paint(Palette.Sunflower).At(0, 1, 0).Box(.4f, 2.02f, 2.26f, .08f).At(0, 1, 0).Box(2.26f, 2.02f, .4f, .08f).At(0, 1.87f, 0).Box(.42f, .44f, 2.46f, .08f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .42f, 2.3f, 0, roll: side * -24).Ball(.42f, .24f, .26f, 4);
        kit.At(0, 2.25f, 0).Ball(.2f, 3);
    });

    public override Mood Mood => Moods.Room;

    public override void Build(SetBuilder set)
    {
        set.Place(room);
        set.Place(Rooms.Rug(3.6f, Palette.Teal, Palette.Cream, Palette.Sky), new(0, .02f, -1));
        set.Place(present.As<PresentBubbles>((box, parts) => box.poppingBubbleController = parts.Add(PoppingBubbleController.Template, new(0, 2.6f, 0)),
            yaw: 20), new(0, 0, -1));
    }
}
