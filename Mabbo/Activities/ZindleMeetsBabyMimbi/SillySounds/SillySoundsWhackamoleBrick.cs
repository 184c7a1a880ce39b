namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A big button on the board's edge. Whoever hides behind it pops up, or cheers if it is up already.</summary>
public class SillySoundsWhackamoleBrick : QuickBrick
{
    /// <summary>It stands on its place.</summary>
    /// <param name="badge">By which one knows who is behind it.</param>
    public static Template<SillySoundsWhackamoleBrick> Of(uint colour, Action<ModelKit> badge) => new Model("Whack brick", kit =>
    {
        kit.Paint(colour, .7f).At(0, .42f, 0).Box(1.95f, .84f, 1.1f, .2f, 4);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .46f, .84f, 0).Cylinder(.3f, .2f, .07f, 24, 3);
        kit.Group(0, .42f, .57f, 0, () => badge(kit));
    }).As<SillySoundsWhackamoleBrick>();

    public SillySoundsWhackamoleTottle tottle;

    protected override void HandleTap()
    {
        tottle.InteractWithBrick();
        Sounds.Play(SFX.emb_brick_click);
        Transform.BlendPunchScale(new(.1f, -.18f, .1f), seconds: .45f, vibrato: 5);
    }
}
