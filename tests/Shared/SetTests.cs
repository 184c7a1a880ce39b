/*
 * Puts the scene sets, exhibits and sounds of one project through the same checks, whichever
 * project the test assembly is named after. Sets are found by reflection and opened one after the
 * other, each in its own game. Forgotten, ListeningTwice and Places gather their findings as data,
 * and CheckNone fails with the whole list of problems at once. GalleryTests uses Forgotten as
 * well.
 */
using System.Numerics;
using System.Reflection;
using Diorama;
using Mabbo.Audio;
using Quillamar.AssetValidation;

namespace Mabbo.Tests;

/// <summary>What holds for every scene of the project that is tested here.</summary>
public sealed class SetTests
{
    /// <summary>
    /// A test assembly called A.B.Tests gives A.B, so its name has to end in .Tests.
    /// </summary>
    private static string Room => typeof(SetTests).Assembly.GetName().Name![..^".Tests".Length];

    [Fact]
    public void Every_scene_plays_twice_without_an_error_and_forgets_no_field_and_no_listener()
    {
        foreach (var type in Assembly.Load(Room).GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet)) && !type.IsAbstract))
        {
            // This instance is made only to ask the question. A set that does not stand alone may
            // log errors and is checked for its fields alone.
            bool standsAlone = ((SceneSet)Activator.CreateInstance(type)!).StandsAlone;
            using var game = TestGame.Open(type);
            game.ExpectsErrors = !standsAlone;
            string[] forgotten = [.. Forgotten(game.Scene)];
            // These say more than the errors that follow from them.
            game.ExpectsErrors |= forgotten.Length > 0;
            CheckNone(forgotten);
            if (!standsAlone) continue;
            game.Run(seconds: 2);
            if (game.Scene.Find<ITimeOutController>() is { } controller) LeaveAndComeBack(controller);
            game.Run(seconds: 2);
            // Comes after leaving and returning, since a listener that was not removed on the way
            // out is doubled only by the second entry.
            CheckNone(ListeningTwice());
        }
    }

    [Fact]
    public void Every_scene_stands_in_its_ring_as_it_stands_alone()
    {
        const float tolerance = .02f;
        foreach (var type in Assembly.Load(Room).GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet)) && !type.IsAbstract))
        {
            // Chance may have hidden others there.
            var inRing = Places(type, at: 100, withInactive: true).ToLookup(thing => thing.Path, thing => thing.Place);
            // Several things can share a path, so one match within the tolerance is enough. A path
            // missing from the ring has no places and is reported too.
            CheckNone(from thing in Places(type, at: 0)
                      where !inRing[thing.Path].Any(place => Vector3.Distance(place, thing.Place) < tolerance)
                      select $"{thing.Path} stands at {thing.Place}, but in a ring at {string.Join(" and ", inRing[thing.Path])}");
        }
    }

    /// <summary>
    /// Loads the set at an offset and gives places relative to the scene's origin: a thing at X 103
    /// in a scene at 100 counts as 3, just as it does at 0.
    /// </summary>
    private static List<(string Path, Vector3 Place)> Places(Type set, float at, bool withInactive = false)
    {
        using var game = TestGame.Empty();
        game.ExpectsErrors = true;
        // The camera moves along, so whatever is placed by the picture keeps its place in the
        // scene.
        Camera.Main.Transform.Position += new Vector3(at, 0, 0);
        var loading = Scene.Load(SceneSet.NameOf(set), new(at, 0, 0));
        game.RunUntil(() => loading.IsDone, within: 5);
        var scene = loading.Scene!;
        // A ring stands in no ring.
        if (scene.Find<TransitionSystem>() != null) return [];
        // Interface parts are left out, as they are laid out on a canvas and not in the world.
        return [.. scene.FindAll<Transform>(withInactive).Where(thing => thing is not RectTransform)
            .Select(thing => (thing.Path, thing.Position - scene.Origin))];
    }

    [Fact]
    public void Every_exhibit_of_its_own_plays_without_an_error()
    {
        // Exhibits from other assemblies are passed over here.
        foreach (var exhibit in Exhibit.All.Where(exhibit => exhibit.GetType().Assembly.GetName().Name == Room))
        {
            using var game = TestGame.Empty();
            GallerySet.Shown = exhibit;
            Scene.LoadAlone("Gallery");
            game.RunUntil(() => Scene.Main.Name == "Gallery", within: 5);
            CheckNone(Forgotten(Scene.Main));
            game.Run(seconds: 2);
        }
    }

    [Fact]
    public void Every_sound_of_its_table_can_be_made_in_one_way()
    {
        using var game = TestGame.Empty();
        // The last part of the name picks the table: A.B asks for the sounds of B.
        foreach (string id in MabboSounds.IdsOf(Room.Split('.')[^1]).Where(id => !id.Contains("silenttrigger")))
        {
            Assert.True(MabboSounds.GroupOf(id) is { Takes.Count: > 0 }, id);
            // No recipe at all is allowed, two are not.
            Assert.True(MabboSounds.RecipesFor(id).Count <= 1, id);
        }
    }

    /// <summary>Assert.Empty would cut the names short.</summary>
    private static void CheckNone(IEnumerable<string> problems) => Assert.True(!problems.Any(), string.Join("\n", problems));

    /// <summary>
    /// The methods are bound by name at run time, so a controller that lacks one throws here. The
    /// order is that of a real move: away, in, complete.
    /// </summary>
    private static void LeaveAndComeBack(dynamic controller)
    {
        controller.HandleTransitionAway();
        controller.HandleTransitionIn();
        controller.HandleTransitionInComplete();
    }

    /// <summary>Who was not told to stop listening when the scene was left.</summary>
    private static IEnumerable<string> ListeningTwice() =>
        from part in Scene.All.SelectMany(scene => scene.FindAll<Component>(withInactive: true))
        from field in EventsOf(part.GetType())
        from listener in (field.GetValue(part) as Delegate)?.GetInvocationList().CountBy(listener => listener) ?? []
        where listener.Value > 1
        select $"{listener.Key.Method.DeclaringType!.Name}.{listener.Key.Method.Name} listens twice to {field.Name} of {part.Transform.Path} {part.GetType().Name}";

    private static IEnumerable<FieldInfo> EventsOf(Type? type)
    {
        // Climbs from type to type with DeclaredOnly, because reflection does not list a base
        // type's private fields, and a plain event keeps its listeners in just such a field.
        // Component and what lies below it are not searched.
        for (; type != null && type != typeof(Component); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.FieldType.IsSubclassOf(typeof(Delegate))) yield return field;
    }

    /// <summary>Fields that the set has left empty or filled wrongly.</summary>
    internal static IEnumerable<string> Forgotten(Scene scene)
    {
        Assert.True(Utilities.IsActiveSceneValid(shouldLogErrors: true), Log.FirstError);
        // The assertion above runs at the call, but this query runs only when it is read, so it
        // has to be read while the scene is still open.
        return from part in scene.FindAll<Component>(withInactive: true)
               from problem in SetFields.LeftEmpty(part).Select(field => $"{field} is empty").Concat(QuillamarValidationAttribute.Broken(part))
               select $"{part.Transform.Path} {part.GetType().Name}: {problem}";
    }
}
