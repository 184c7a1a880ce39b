/*
 * Builds a brick for a given number and colour, which fits either hand and clicks when tapped.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A toy brick with a number on it.</summary>
public sealed class NaptimeNumberBrick : BaseProp
{
    private const float size = 1.05f;

    public static Template<NaptimeNumberBrick> Of(int number, uint colour) => new($"Brick {number}", (brick, parts) =>
    {
        // Number and colour are the key of the shared model; whatever else should change its look
        // must join that key.
        parts.Add(Model.Shared("Number brick", (number, colour), kit => kit.Paint(colour, .5f).At(0, size / 2, 0).Box(size, size, size, .16f, 3)
            .Paint(Palette.White, .4f).At(0, size / 2, size / 2).Box(size * .78f, size * .78f, .06f, .03f, 2).Add(Toys.Numeral(number), 0, size / 2, size / 2 + .02f, scale: .5f)));
        (brick.holdPosition, brick.dragRotation, brick.draggingPlane) = (HoldPosition.EitherHand, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
    });

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.emb_brick_click, this);
        // Held or set down in a place, it only clicks.
        if (!IsAttached) this.Wobble();
    }
}
