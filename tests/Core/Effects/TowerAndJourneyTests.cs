/*
 * Checks how a tower of blocks closes up or falls when one is pulled out, and how tiles of land
 * slide past a boat. Build stacks four blocks and lets a second pass, and the tests then tell
 * blocks apart by their index in the list it returns, counted from the bottom. The land test wires
 * layer, boat and scene check by hand and reads the tiles' positions between runs. The test runner
 * makes a new instance for each case, so no case sees another's scene.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Effects;
using Mabbo.Props;

namespace Mabbo.Tests;

public sealed class TowerAndJourneyTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, "1 2 3")]
    [InlineData(1, "0 2 3")]
    [InlineData(3, "0 1 2")]
    public void Those_above_a_gap_hop_down_and_can_be_touched_again(int taken, string left)
    {
        var (tower, blocks) = Build<WobblingTowerActivity>();
        int reordered = 0;
        tower.OnReorderStack += () => reordered++;
        // A shiver has just lifted them all.
        tower.HandleTimeouts();
        // Stops in the middle of the shiver, so the block is pulled out while the others are still
        // on the move.
        game.Run(seconds: .25f);
        tower.Remove(blocks[taken]);
        game.Run(seconds: .5f);

        var now = new List<Block>();
        // Climbs from the base through each block's own attach point until one holds nothing,
        // which gives the order from the bottom up. With block 1 taken this yields 0, 2, 3.
        for (var at = tower.baseAttachPoint; at.Attached is Block block; at = block.StackPoint) now.Add(block);
        Assert.Equal(left, string.Join(" ", now.Select(block => blocks.IndexOf(block))));
        Assert.All(now, block => Assert.True(block.IsTouchable && block.Transform.LocalPosition.Length() < .01f));
        // Nothing rests on the top block, so taking number 3 leaves nothing to reorder.
        Assert.Equal(taken == 3 ? 0 : 1, reordered);
    }

    [Fact]
    public void A_tumbling_tower_falls_from_the_top_down_to_the_one_that_was_pulled_out()
    {
        var (tower, blocks) = Build<PhysicsWobblingTowerActivity>();
        var fallen = new List<int>();
        int reactions = 0;
        tower.OnStackableRemoved += block => fallen.Add(blocks.IndexOf((Block)block));
        tower.OnTriggerReaction += () => reactions++;
        tower.Remove(blocks[1]);
        // No time passes after Remove, so the whole fall has to be reported inside that call. Only
        // block 0, below the one pulled out, is left.
        Assert.Equal([3, 2, 1], fallen);
        Assert.Equal((2, 1), (reactions, tower.Count));
    }

    [Fact]
    public void The_land_passes_without_a_gap_and_faster_behind_a_boat_that_hurries()
    {
        var scene = Spot().Add<Stage>();
        var boat = Spot(new(0, 0, 2)).Add<Hurrying>();
        var layer = Spot(new(0, 0, 5)).Add<ParallaxingLayer>();
        for (int i = 0; i < 3; i++)
        {
            var tile = Spot(new(0, 0, 5));
            tile.SetParent(layer);
            layer.parallaxingElements.Add(tile.Add<ParallaxingElement>());
        }
        Spot().Add<ParallaxingController>(land =>
        {
            land.activeSceneCheckObject = scene;
            land.parallaxingLayers = [layer];
            land.parallaxingVehicles = [boat];
            land.zDepthMultiplier = 1;
        });
        game.Run(seconds: 1);
        float before = layer.parallaxingElements[1].Transform.Position.X;
        game.Run(seconds: 1);
        float calm = before - layer.parallaxingElements[1].Transform.Position.X;
        boat.Hurry();
        float hurried = layer.parallaxingElements[1].Transform.Position.X;
        game.Run(steps: 6);
        // Six steps are about a tenth of a second, in which the calm land would cover a tenth of
        // its way. More than .3 of it means at least three times the speed.
        Assert.True(hurried - layer.parallaxingElements[1].Transform.Position.X > calm * .3f);

        for (int i = 0; i < 600; i++)
        {
            game.Run(steps: 5);
            // Tiles change places as they wrap around, so they are sorted before the gaps between
            // neighbours are measured. Rounding hides float noise in the 15 units.
            float[] places = [.. layer.parallaxingElements.Select(tile => tile.Transform.LocalPosition.X).Order()];
            Assert.Equal((15f, 15f), (MathF.Round(places[1] - places[0], 3), MathF.Round(places[2] - places[1], 3)));
            Assert.InRange(places[0], -22.6f, 7.5f);
        }
    }

    private (T, List<Block>) Build<T>() where T : WobblingTowerActivity, new()
    {
        var tower = Spot().Add<T>(tower => tower.baseAttachPoint = Spot().Add<AttachPoint>());
        List<Block> blocks = [.. Enumerable.Range(0, 4).Select(_ => Scene.Main.Create(Block.Template))];
        foreach (var block in blocks) tower.Add(block);
        // The blocks need time to settle before a test disturbs them.
        game.Run(seconds: 1);
        return (tower, blocks);
    }

    private static Transform Spot(Vector3 at = default) => Scene.Main.Create(new Model("Spot", kit => kit.Ball(.1f)), at: at);

    private sealed class Block : BaseProp, IStackableProp
    {
        /// <summary>
        /// The attach point sits one unit above the block's origin, and the next block hangs from
        /// it at local position zero.
        /// </summary>
        public static readonly Template<Block> Template = new("Block", (block, parts) => block.top = parts.Add<AttachPoint>("Top", new(0, 1, 0)));

        public AttachPoint top = null!;

        public BaseProp Prop => this;
        public AttachPoint StackPoint => top;
        public Routine? WobbleHandle { get; set; }
    }

    private sealed class Hurrying : ParallaxingVehicle
    {
        /// <summary>
        /// Sets the inherited velocity directly, so the test decides at which moment the land
        /// speeds up.
        /// </summary>
        public void Hurry() => velocity = 1;
    }

    private sealed class Stage : Component, IActiveSceneCheck
    {
        public bool IsActiveScene => true;
    }
}
