/*
 * Checks the two kinds of dirt a figure can carry: mud on the boots after a jump into a puddle,
 * and food around the mouth. Both are read from the alpha of a second texture's tint, where 1 is
 * fully dirty and 0 is clean. The constructor adds the mud helper to the figure, and the tests
 * move time past the moment when the dirt must be gone.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class MessTests : IDisposable
{
    private const string tint = "_SecondaryTexColor";

    private readonly TestGame game = TestGame.Empty();
    private readonly MabboTottle zindle;

    public MessTests()
    {
        zindle = Scene.Main.Create(Hobbins.Zindle.As<MabboTottle>((_, parts) => parts.With<MuddyMaterialsHelper>()), at: new(-4, 0, 0));
        game.Run(steps: 3);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_dropped_into_a_puddle_jumps_when_the_finger_lifts_and_is_muddy_for_three_seconds()
    {
        var puddle = Scene.Main.Create(PuddleAttachPointJumping.Of(5, 2.4f, 0), before: puddle => puddle.shouldDirtyTottle = true);
        zindle.AddAttachPoint(puddle.attachPoints[0]);
        int jumps = 0;
        puddle.OnTottleJumpInPuddle += _ => jumps++;
        game.Run(steps: 2);

        game.Finger.Press(zindle);
        game.Finger.MoveTo(puddle.attachPoints[0], seconds: .5f);
        game.Run(seconds: 1);
        // A whole second over the puddle brings no jump as long as the finger holds on.
        Assert.Equal(0, jumps);
        game.Finger.Lift();
        game.RunUntil(() => jumps == 1, within: 1);
        Assert.IsType<JumpInPlaceState>(zindle.CurrentState);

        var boot = zindle.Get<MuddyMaterialsHelper>()!.muddyRenderers[0];
        var colour = boot.Colour;
        game.Run(seconds: 1);
        // The mud lies in the second layer only, so the boot's own colour must be the same as
        // before.
        Assert.Equal((1, colour), (boot.GetColour(tint).A, boot.Colour));
        game.Run(seconds: 2.4f);
        Assert.Equal(0, boot.GetColour(tint).A);

        game.Finger.Tap(puddle);
        game.Run(steps: 3);
        Assert.Equal(2, jumps);
        // Switching the figure off and on cleans it at once, without waiting for the three
        // seconds.
        zindle.Transform.Active = false;
        zindle.Transform.Active = true;
        Assert.Equal(0, boot.GetColour(tint).A);
    }

    [Fact]
    public void A_messy_mouth_is_clean_ten_seconds_after_the_last_bite()
    {
        var face = (MessyMouthFace)zindle.face!;
        face.SetMessyFace(Colour.Hex(Palette.Pink));
        game.Run(seconds: 5);
        face.SetMessyFace(Colour.Hex(Palette.Pink));
        // This is 12.5 seconds after the first bite but 7.5 after the second, so the ten seconds
        // must count from the later one.
        game.Run(seconds: 7.5f);
        Assert.Equal(1, face.faceRenderer.GetColour(tint).A);
        zindle.PushExpression(HumanExpression.Laughing, 2, overwritePreviousExpressions: true);
        game.Run(steps: 5);
        // A new expression shifts the face texture, and the mess has to shift by the same offset
        // to stay on the mouth.
        Assert.Equal(face.faceRenderer.GetVector("_MainTex_Offset"), face.faceRenderer.GetVector("_SecondaryTex_Offset"));
        game.Run(seconds: 2.6f);
        Assert.Equal(0, face.faceRenderer.GetColour(tint).A);
    }
}
