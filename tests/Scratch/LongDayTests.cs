/*
 * Takes one step through the long day's carousel and checks that the sky blends in time with the
 * progress while the picture goes dark and clears again.
 */
using Diorama;
using Mabbo.Effects;
using Mabbo.Materials;
using Mabbo.Scratch;

namespace Mabbo.Tests;

public sealed class LongDayTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<LongDaySet>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void On_the_way_the_sky_takes_on_the_next_colour_and_it_is_dark_for_a_moment()
    {
        var carousel = game.Find<TransitionSystem>();
        game.RunUntil(() => carousel.IsReady, within: 3);
        var colours = game.Find<SkySceneTransitionController>().skyColorsInSceneOrder;
        var sky = game.Find<GradientSkyboxMaterial>();
        var darkness = game.Find<TransitionsFader>().fadeImage;
        Assert.Equal((colours[0].skyColor, false), (sky.TopColor, darkness.Enabled));

        float progress = 0;
        carousel.OnTransitionProgress += now => progress = now;
        carousel.TransitionRight();
        game.RunUntil(() => progress > .5f, within: 2);
        Assert.Equal(Colour.Mix(colours[0].skyColor, colours[1].skyColor, progress), sky.TopColor);
        // Read just past halfway, when the darkness must be full; by the end the image is disabled
        // again.
        float darkest = darkness.Alpha;
        game.RunUntil(() => !carousel.IsTransitionInProgress, within: 3);
        // The first value is the alpha kept from halfway, the other two are the state after
        // arrival.
        Assert.Equal((1, colours[1].skyColor, false), (darkest, sky.TopColor, darkness.Enabled));
    }
}
