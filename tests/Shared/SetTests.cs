using System.Reflection;
using Diorama;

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
            if (!((SceneSet)Activator.CreateInstance(type)!).StandsAlone) continue;
            using var game = TestGame.Open(type);
            string[] forgotten = [.. game.Scene.Roots.SelectMany(root => root.AllInChildren<Component>(withInactive: true))
                .SelectMany(part => SetFields.LeftEmpty(part).Select(field => $"{type.Name} leaves {part.Transform.Path}: {part.GetType().Name}.{field} empty"))];
            Assert.Empty(forgotten);
            game.Run(seconds: 2);
        }
    }
}
