using System.Reflection;
using Diorama;
using Mabbo.Audio;
using Quillamar.AssetValidation;

namespace Mabbo.Tests;

/// <summary>What holds for every scene of the project that is tested here.</summary>
public sealed class SetTests
{
    private static string Room => typeof(SetTests).Assembly.GetName().Name![..^".Tests".Length];

    [Fact]
    public void Every_scene_opens_and_plays_without_an_error_and_forgets_no_field()
    {
        foreach (var type in Assembly.Load(Room).GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet)) && !type.IsAbstract))
        {
            bool standsAlone = ((SceneSet)Activator.CreateInstance(type)!).StandsAlone;
            using var game = TestGame.Open(type);
            game.ExpectsErrors = !standsAlone;
            Assert.Empty(Forgotten(game.Scene));
            if (standsAlone) game.Run(seconds: 2);
        }
    }

    [Fact]
    public void Every_sound_of_its_table_can_be_made_in_one_way()
    {
        using var game = TestGame.Empty();
        foreach (string id in MabboSounds.IdsOf(Room.Split('.')[^1]).Where(id => !id.Contains("silenttrigger")))
        {
            Assert.True(MabboSounds.GroupOf(id) is { Takes.Count: > 0 }, id);
            Assert.True(MabboSounds.RecipesFor(id).Count <= 1, id);
        }
    }

    /// <summary>Fields that the set has left empty or filled wrongly.</summary>
    internal static IEnumerable<string> Forgotten(Scene scene)
    {
        Assert.True(Utilities.IsActiveSceneValid(shouldLogErrors: true), Log.FirstError);
        return from part in scene.FindAll<Component>(withInactive: true)
               from problem in SetFields.LeftEmpty(part).Select(field => $"{field} is empty").Concat(QuillamarValidationAttribute.Broken(part))
               select $"{scene.Name}: {part.Transform.Path} {part.GetType().Name}: {problem}";
    }
}
