using System.Numerics;
using Diorama;
using Mabbo.Paths;
using Quillamar.AssetValidation;
using Quillamar.AssetValidation.Attributes;

namespace Mabbo.Tests.Helpers;

public sealed class FieldRuleTests : IDisposable
{
    private sealed class Drum : Component, IValidatable
    {
        public Transform skin;
        public Transform? sticks = null;
        [GreaterThanZero(typeof(int))] public int beats;
        [NotEmpty] public List<string?> songs = [];
        [IsInterface(typeof(IValidatable))] public Component? player;

        public bool IsValid(out string[] errorMessages) => Utilities.AreSerializedFieldsValid(this, out errorMessages);
    }

    private readonly TestGame game = TestGame.Empty();
    private readonly Drum drum;

    public FieldRuleTests() => drum = game.Scene.Create<Drum>("drum");

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_a_set_forgets_is_named()
    {
        Assert.Equal(["skin"], SetFields.LeftEmpty(drum));
        Assert.False(drum.IsValid(out string[] errors));
        Assert.Equal(["skin: Field not assigned", "beats: 0 is not greater than zero"], errors);

        drum.skin = drum.Transform;
        drum.beats = 4;
        Assert.True(drum.IsValid(out _));
    }

    [Fact]
    public void Rules_tell_what_is_wrong()
    {
        Assert.Equal("Property: songs\non Transform: drum\nMust contain AT LEAST (1) item(s)", Check("songs"));
        drum.songs = ["a", null];
        Assert.EndsWith("cannot contain NULL", Check("songs"));

        // Another component of the right thing is put right.
        var other = drum.Transform.Add<WayPath>();
        drum.player = other;
        Assert.Null(Check("player"));
        Assert.Same(drum, drum.player);
        drum.player = game.Scene.Create<WayPath>("elsewhere");
        Assert.EndsWith("Must be of TYPE (IValidatable)", Check("player"));
        Assert.Throws<ArgumentOutOfRangeException>(() => new MinMaxRangeAttribute(1, 1));
    }

    [Fact]
    public void The_edges_of_the_picture_are_found()
    {
        Camera.Main.Transform.Rotation = Quaternion.Identity;
        var edge = Utils.ScreenRightPosition(Camera.Main, new Vector3(0, 1, 3));
        Assert.Equal(1, Camera.Main.WorldToViewport(edge).X, tolerance: 1e-4f);
        Assert.Equal((1, 3), (edge.Y, edge.Z));
        Assert.Equal(edge.X, GeometryClasses.ScreenRightPosition(new(0, 1, 3), Camera.Main).X, tolerance: 1e-3f);
        Assert.True(Camera.Main.IsPointInViewport(edge with { X = edge.X - .1f }));
        Assert.False(Camera.Main.IsPointInViewport(edge with { X = edge.X - .1f }, horizontalEdgeBuffer: .1f));
        Assert.Equal(1.2f, Utils.GetScreenRatioOffset(Camera.Main), tolerance: .01f);
    }

    private string? Check(string name)
    {
        var field = typeof(Drum).GetField(name)!;
        var rule = (QuillamarValidationAttribute)Attribute.GetCustomAttribute(field, typeof(QuillamarValidationAttribute))!;
        return rule.Validate(field, drum) ? null : rule.ErrorMessage;
    }
}
