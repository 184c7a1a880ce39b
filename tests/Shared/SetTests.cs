using System.Reflection;
using Diorama;
using Quillamar.AssetValidation;

namespace Mabbo.Tests;

/// <summary>What holds for every scene of the project that is tested here.</summary>
public sealed class SetTests
{
    [Fact]
    public void Every_scene_opens_and_plays_without_an_error_and_forgets_no_field()
    {
        string room = typeof(SetTests).Assembly.GetName().Name![..^".Tests".Length];
        foreach (var type in Assembly.Load(room).GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet)) && !type.IsAbstract))
        {
            bool standsAlone = ((SceneSet)Activator.CreateInstance(type)!).StandsAlone;
            using var game = TestGame.Open(type);
            game.ExpectsErrors = !standsAlone;
            Assert.Empty(Forgotten(game.Scene));
            if (standsAlone) game.Run(seconds: 2);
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
