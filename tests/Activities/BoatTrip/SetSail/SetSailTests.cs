using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.BoatTrip;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class SetSailTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SetSailSet>(seed: 5);
    private readonly SetSailSceneController scene;

    public SetSailTests()
    {
        scene = game.Find<SetSailSceneController>();
        game.RunUntil(() => scene.zindle.IsHoldingProp, within: 8);
    }

    public void Dispose() => game.Dispose();

    [Theory, InlineData(6), InlineData(9)]
    public void Taps_alone_pack_the_boat_and_send_it_off(int seed)
    {
        Dice.Seed = seed;
        for (int i = 0; i < 90 && !scene.IsFullyLoaded; i++)
        {
            var holder = new[] { scene.zindle, scene.grandpa }.FirstOrDefault(tottle => tottle.IsHoldingProp);
            if (!scene.AllItemsAboard) game.Finger.Tap(holder ?? (IPart)scene.ActiveProps.Last(prop => prop.IsTouchable));
            game.Run(seconds: 2);
        }
        Assert.True(scene.IsFullyLoaded);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.zindle);
        float berth = scene.boat.Transform.Position.X;
        game.Run(seconds: 3);
        Assert.True(scene.boat.Transform.Position.X > berth + 2);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void After_ten_wild_minutes_the_boat_can_still_be_packed(int seed)
    {
        Dice.Seed = seed;
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 610);
        game.Run(seconds: 8);
        if (scene.AllItemsAboard)
        {
            game.RunUntil(() => scene.IsFullyLoaded, within: 15);
            return;
        }
        foreach (var tottle in new[] { scene.zindle, scene.grandpa })
        {
            game.RunUntil(() => tottle.IsIdle, within: 20);
            Assert.True(tottle.IsTouchable, $"{tottle} cannot be touched");
        }
        Assert.All(scene.ActiveProps, prop =>
        {
            Assert.True(prop.IsTouchable, $"{prop} cannot be touched");
            Assert.True(Camera.Main.IsPointInViewport(prop.Transform.Position), $"{prop} lies at {prop.Transform.Position}");
        });
    }
}
