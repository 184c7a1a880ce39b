/*
 * Checks who answers a tap when a figure and a thing share the picture. The camera stands at Z -17
 * and looks towards 0, so a smaller Z is nearer to the eye. Both write their name into tapped from
 * OnTap; each test places one toy, lets half a second pass, taps and compares the name.
 */
using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Tests;

/// <summary>The finger touches whom one sees, wherever he stands.</summary>
public sealed class SeenAndTouchedTests : IDisposable
{
    private sealed class Shown : MabboTottle
    {
        /// <summary>
        /// Puts both depths at one Z; null leaves the figure's own.
        /// </summary>
        public float? at;
        public override float FarthestSeen => at ?? base.FarthestSeen;
        public override float NearestSeen => at ?? base.NearestSeen;
    }

    private sealed class LawnSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            set.Figure<Shown>(Hobbins.Zindle, yaw: 180);
        }
    }

    private sealed class Toy : AbstractTouchable;

    private static readonly Model wall = new("Wall", kit => kit.Box(6, 6, .2f, .05f)), crate = new("Crate", kit => kit.Box(.5f, .5f, .5f, .05f));

    private readonly TestGame game = TestGame.Open<LawnSet>();
    private readonly Shown zindle;
    private string? tapped;

    public SeenAndTouchedTests()
    {
        zindle = game.Find<Shown>();
        zindle.OnTap += _ => tapped = "Zindle";
    }

    public void Dispose() => game.Dispose();

    private void Place(Model look, Vector3 at) => game.Scene.Create<Toy>(look.Name, at, toy =>
    {
        look.Furnish(toy.Transform);
        toy.Transform.Add<BoxCollider>(box => box.IsTrigger = true).Fit();
        toy.OnTap += _ => tapped = look.Name;
    });

    private string? Tap(Vector2 point)
    {
        game.Finger.Tap(point);
        return tapped;
    }

    /// <summary>
    /// The wall at -1 hides the figure, unless the figure counts as seen at -2. At 1 the wall
    /// stands behind, unless the figure counts as seen at 2.
    /// </summary>
    [Theory]
    [InlineData(-1, null, "Wall")]
    [InlineData(-1, -2f, "Zindle")]
    [InlineData(1, null, "Zindle")]
    [InlineData(1, 2f, "Wall")]
    public void Whoever_is_seen_before_a_thing_gets_its_tap(float wallAt, float? seenAt, string answering)
    {
        Place(wall, new(0, 3, wallAt));
        zindle.at = seenAt;
        game.Run(seconds: .5f);
        Assert.Equal(answering, Tap(Camera.Main.WorldToScreen(zindle.HeadTransform.Position).XY()));
    }

    [Theory]
    [InlineData(3, "Zindle")]
    [InlineData(-1.5f, "Crate")]
    public void Right_beside_something_small_somebody_is_meant_if_he_stands_before_it(float crateAt, string answering)
    {
        var face = Camera.Main.WorldToScreen(zindle.HeadTransform.Position + .6f * Vector3.UnitY);
        // The third number is distance from the camera: 3 puts the crate behind the face, -1.5
        // before it.
        Place(crate, Camera.Main.ScreenToWorld(face + new Vector3(100, 0, crateAt)));
        game.Run(seconds: .5f);
        var beside = face.XY();
        while (Aim.SeenAt(beside)?.InParents<Toy>() == null && beside.X < Screen.Width) beside.X++;
        var cheek = beside - new Vector2(15, 0);
        // Makes sure that the finger hits the figure itself, 15 pixels short of the crate; when
        // the crate answers, it is because it is near and in front.
        Assert.Same(zindle, Aim.SeenAt(cheek)?.InParents<MabboTottle>());
        Assert.Equal(answering, Tap(cheek));
    }
}
