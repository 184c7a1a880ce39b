/*
 * Checks at two picture widths that a canoe making way for another, dragged towards it, stays in
 * the camera's view up to its left end.
 */
using System.Numerics;
using Diorama;
using Mabbo.CampingAdventure;

namespace Mabbo.Tests;

public sealed class CanoesInSightTests
{
    [Theory, InlineData(960), InlineData(1280)]
    public void A_canoe_that_makes_way_stays_wholly_in_the_picture(int width)
    {
        // Measured from the canoe's position towards negative X, where the picture's edge is
        // nearest.
        const float stern = 3;
        using var game = TestGame.Open<LazyRiverSet>(seed: 5, size: (width, 720));
        var canoes = game.Find<LazyRiverSceneController>().canoes;
        game.Run(seconds: 2);
        game.Finger.Drag(canoes[1], to: Camera.Main.WorldToScreen(new Vector3(.6f, 0, -1)).XY(), seconds: 1);
        game.Run(seconds: 3);
        var place = canoes[0].Transform.Position;
        Assert.True(place.X < -2.8f && Camera.Main.IsPointInViewport(place.Add(x: -stern)), $"It lies at {place}");
    }
}
