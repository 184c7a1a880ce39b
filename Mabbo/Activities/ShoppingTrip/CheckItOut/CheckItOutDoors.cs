/*
 * Moves two mirrored wings by one number, open: at 0 they meet in the middle, at 1 each is its
 * whole width aside and switched off. Awake begins with open doors. Close and Open go through
 * Slide, which plays the sound and runs a tween that hands its value to Stand, and Stand sets the
 * places of both wings.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>The shop's sliding doors, seen from outside: they close behind the family, and when they open again the next customers are at the till.</summary>
public class CheckItOutDoors : Component
{
    private const float width = 7, height = 8, closingTime = .8f, openingTime = 1;

    private static Model Wing(int side) => Model.Shared("Shop door", side, kit =>
    {
        // From the middle, where both meet, outwards. So near to the viewer it would throw its shadow over the whole shop.
        kit.AsDetail();
        // Seven panels, one unit apart, make up the 7 of width, by which the wing also slides and
        // its collider is measured; change them together.
        for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? 0x52C9C0 : 0x8FDDD5u, .5f).At(side * (i + .5f), 0, 0).Box(.98f, height, .2f, .06f, 2);
        for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : 0xF6E3D2u, .5f).At(side * (i + .5f), 2.05f, -.22f, pitch: -12).Box(.97f, .9f, .2f, .09f, 3).At(side * (i + .5f), 1.62f, -.3f).Ball(.48f, .34f, .1f, 5);
        kit.Paint(Palette.Sunflower, .6f).At(side * .14f, 0, -.1f).Box(.28f, height, .34f, .1f, 3).Paint(Palette.Coral, .6f).At(side * .52f, -.2f, -.32f).Capsule(.11f, 1.2f, 5);
        kit.Paint(side < 0 ? Palette.Coral : Palette.Tangerine, .6f).At(side * 2.05f, -.15f, -.16f).Ball(1.02f, 1, .2f, 9);
        kit.Paint(Palette.Leaf, .5f).At(side * 2.05f + .24f, .98f, -.2f, roll: 24).Ball(.34f, .12f, .08f, 5).Paint(Palette.Bark, .4f).At(side * 2.05f, .96f, -.2f).Capsule(.06f, .4f, 3);
        kit.Group(side * 2.05f, -.2f, -.14f, 180, () => kit.AddFace(.22f, 2.6f, side < 0 ? FaceMood.Laughing : FaceMood.Smiling));
    });

    public static readonly Template<CheckItOutDoors> Template = new("Shop doors", (doors, parts) =>
    {
        (doors.left, doors.right) = (parts.Add(Wing(-1)), parts.Add(Wing(1)));
        foreach (var (wing, side) in new[] { (doors.left, -1), (doors.right, 1) })
            wing.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(side * width / 2, 0, 0), new(width, height, .5f), true));
    });

    public Transform left, right;

    protected override void Awake() => Stand(open: 1);

    public void Close() => Slide(1, 0, closingTime, Ease.OutBounce, SFX.sho_supermarket_door_close);
    public void Open() => Slide(0, 1, openingTime, Ease.InOutSine, SFX.sho_supermarket_door_open);

    /// <summary>
    /// The way begins at from, wherever the wings are, so Close expects open doors and Open closed
    /// ones.
    /// </summary>
    private void Slide(float from, float to, float seconds, Ease ease, string sound)
    {
        this.PlayFlat(sound);
        // Has to come before Run: an older slide would go on moving the same wings, and afterwards
        // it would end the new one.
        Tween.KillAll(this);
        Tweens.Run(from, to, seconds, Stand, ease, this);
    }

    private void Stand(float open)
    {
        (left.LocalPosition, right.LocalPosition) = (new(-open * width, 0, 0), new(open * width, 0, 0));
        // Only at exactly 1 do the wings go, and their colliders with them; the first step below 1
        // brings both back.
        left.Active = right.Active = open < 1;
    }
}
