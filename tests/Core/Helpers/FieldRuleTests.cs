/*
 * Checks the rules that tell a set's author about forgotten or wrong fields, using a Drum whose
 * fields break them in different ways. Two checks work side by side: IsValid goes through
 * AreSerializedFieldsValid, while QuillamarValidationAttribute.Broken applies rules such as
 * NotEmpty and IsInterface. Every test starts with an untouched drum.
 */
using Diorama;
using Mabbo.Paths;
using Quillamar.AssetValidation;
using Quillamar.AssetValidation.Attributes;

namespace Mabbo.Tests;

public sealed class FieldRuleTests : IDisposable
{
    private sealed class Drum : Component, IValidatable
    {
        public Transform skin;
        /// <summary>
        /// Declared nullable and left null, so it may stay empty without being named, unlike skin
        /// above.
        /// </summary>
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
        // The list of songs is still empty here: NotEmpty is not part of what IsValid looks at.
        Assert.True(drum.IsValid(out _));
    }

    [Fact]
    public void Rules_tell_what_is_wrong()
    {
        // Skin and beats are unset too but do not show up, since they belong to the other check.
        Assert.Equal(["Property: songs\non Transform: drum\nMust contain AT LEAST (1) item(s)"], QuillamarValidationAttribute.Broken(drum));
        drum.songs = ["a", null];
        Assert.EndsWith("cannot contain NULL", Assert.Single(QuillamarValidationAttribute.Broken(drum)));
        drum.songs = ["a"];

        // Another component of the right thing is put right.
        var other = drum.Transform.Add<WayPath>();
        // A WayPath does not fit the interface, but the drum on the same transform does, so Broken
        // writes the drum into the field and reports nothing.
        drum.player = other;
        Assert.Empty(QuillamarValidationAttribute.Broken(drum));
        Assert.Same(drum, drum.player);
        // Nothing on this other transform fits, so there is no replacement and the fault is
        // reported.
        drum.player = game.Scene.Create<WayPath>("elsewhere");
        Assert.EndsWith("Must be of TYPE (IValidatable)", Assert.Single(QuillamarValidationAttribute.Broken(drum)));
        // A range needs a lower and an upper end that differ.
        Assert.Throws<ArgumentOutOfRangeException>(() => new MinMaxRangeAttribute(1, 1));
    }
}
