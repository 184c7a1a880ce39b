/*
 * Checks which expression a figure's face shows as expressions are pushed, run out, cover one
 * another or are hidden with the figure. Each test starts from a fresh figure that has had three
 * steps to settle. Expressions are read back from the texture offset of the face's renderer, and
 * closed eyes from the texture itself.
 */
using System.Numerics;
using Diorama;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class FaceTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly MabboTottle zindle = Scene.Permanent.Create(Hobbins.Zindle.As<MabboTottle>());
    private readonly TottleHumanFace face;

    public FaceTests()
    {
        face = zindle.face!;
        game.Run(steps: 3);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Expressions are vectors of three, the offset uses two, so Z is filled with 0 to make them
    /// comparable.
    /// </summary>
    private Vector3 Shown => new(face.faceRenderer.GetVector("_MainTex_Offset").X, face.faceRenderer.GetVector("_MainTex_Offset").Y, 0);

    private void Shows(Vector3 expression) => Assert.Equal(expression, Shown);

    [Fact]
    public void The_newest_expression_wins_and_the_one_before_gets_its_time_again()
    {
        Shows(HumanExpression.Smiling);
        face.PushExpression(HumanExpression.Sad, 2, false);
        face.PushExpression(HumanExpression.Shocked, 1, false);
        game.Run(steps: 3);
        Shows(HumanExpression.Shocked);
        // Sad stands still while Shocked covers it: 1 second of Shocked and 2 of Sad end at 3
        // seconds. It therefore still shows at about 2.85 and is gone at about 3.15.
        game.Run(seconds: 1);
        Shows(HumanExpression.Sad);
        game.Run(seconds: 1.8f);
        Shows(HumanExpression.Sad);
        game.Run(seconds: .3f);
        Shows(HumanExpression.Smiling);
    }

    [Fact]
    public void An_expression_survives_a_walk_behind_the_scenes_but_not_for_ever()
    {
        face.PushExpression(HumanExpression.Sad, .5f, false);
        zindle.Transform.Active = false;
        // Two seconds out of sight use up none of the half second, which runs on once the figure
        // is active again.
        game.Run(seconds: 2);
        zindle.Transform.Active = true;
        game.Run(steps: 4);
        Shows(HumanExpression.Sad);
        game.Run(seconds: .6f);
        Shows(HumanExpression.Smiling);
    }

    [Fact]
    public void A_laugh_goes_on_after_a_short_fright()
    {
        zindle.Laugh(null, null);
        game.Run(seconds: .3f);
        face.PushExpression(HumanExpression.Shocked, .5f, false);
        game.Run(steps: 3);
        Shows(HumanExpression.Shocked);
        game.Run(seconds: .6f);
        Shows(HumanExpression.Laughing);
    }

    [Fact]
    public void Closed_eyes_stay_closed_until_it_does_something_else()
    {
        face.CloseEyes();
        // The figure is inactive from step 20 to step 40, and the texture must survive both the
        // switching off and the switching on.
        for (int i = 0; i < 300; i++)
        {
            // Even if it is out of sight for a while.
            zindle.Transform.Active = i is < 20 or > 40;
            game.Run(steps: 1);
            Assert.Same(face.eyesClosedTexture, face.faceRenderer.GetPicture("_MainTex"));
        }
        zindle.Laugh(null, null);
        game.Run(steps: 2);
        // The eyes open first; the laughing offset is given ten more steps to appear.
        Assert.Same(face.eyesOpenTexture, face.faceRenderer.GetPicture("_MainTex"));
        game.Run(steps: 10);
        Shows(HumanExpression.Laughing);
    }
}
