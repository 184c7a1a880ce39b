namespace Mabbo.BoatTrip;

/// <summary>Hangs from its hook and swings when somebody pulls its string.</summary>
public class ShipsBell : BaseProp
{
    private static readonly Model look = new("Ship's bell", kit =>
    {
        kit.Paint(Palette.Sunflower, .8f).At(0, 0, 0).Lathe(24, new(.42f, -.62f), new(.43f, -.56f), new(.33f, -.42f), new(.26f, -.12f), new(.17f, .02f), new(0, .05f));
        kit.At(0, .06f, 0).Ball(.09f, 3).Paint(Palette.Bark).At(0, -.62f, 0).Ball(.12f, 3);
        // As red as its knob: one sees it before the white post.
        kit.Paint(Palette.Coral).At(0, -1.42f, 0).Cylinder(.04f, .8f, 0, 8).At(0, -1.48f, 0).Ball(.11f, .15f, .11f, 3);
    });

    public static readonly Template<ShipsBell> Template = new("Ship's bell", (bell, parts) =>
    {
        parts.Add(look);
        bell.IsDraggable = false;
    });

    protected override void HandleTap() => Ring();
    protected override void OnBeginDrag(Finger finger) => Ring();

    public void Ring()
    {
        Swing();
        Sounds.Play(SFX.bot_bell_ring, Transform);
    }

    public void Swing(float seconds = 1.5f) => this.PunchRotation(new(18, 0, 0), seconds, vibrato: 5, elasticity: .9f);
}
