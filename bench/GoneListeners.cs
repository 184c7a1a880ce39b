/*
 * Searches the memory of the running program for delegates that still call parts which no longer
 * exist. Run plays and leaves one scene after another and calls Find after each. Find starts at
 * the static fields of all project types and follows fields and array items, breadth first; GoneIn
 * decides whether a delegate's target is gone, and FieldsOf with Leads keeps the search to fields
 * that can hold references. The exit code is 0 only if no listener was found.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Opens each scene, plays a little and closes it. Whatever lives longer must not call anybody who is gone: it would keep his whole scene,
/// and wake the dead.
/// </summary>
public sealed class GoneListeners : Command
{
    /// <summary>
    /// DeclaredOnly goes together with Line: private fields of a base type are not listed for a
    /// derived one, so each level is asked for its own, and none comes twice.
    /// </summary>
    private const BindingFlags everything =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsOf = [];

    public override string About => "opens and closes scenes; fails when somebody who is gone is still subscribed to what lives longer: [SCENE or PLAYSET]...";

    public override int Run(string[] arguments)
    {
        int count = 0;
        var rings = Playset.All.Select(playset => playset.Scene).Where(playset => arguments.Length == 0 || arguments.Contains(playset));
        string[] forParents = [.. new[] { MainMenu.SceneName, ParentCenter.SceneName }.Where(scene => arguments.Length == 0 || arguments.Contains(scene))];
        foreach (string scene in Visit.ScenesOf(arguments).Union(rings).Union(forParents))
        {
            using var visit = new Visit(scene, seed: 5, before: StudioServer.Open);
            visit.Play("wait 4", "random 8", "wait 1");
            // The scene must be left before the search, or its parts would still exist and nothing
            // would be found.
            visit.Leave();
            foreach (string listener in Find())
            {
                Console.WriteLine($"{scene}: {listener}");
                count++;
            }
        }
        Console.WriteLine($"{count} listeners are gone but still subscribed");
        return count == 0 ? 0 : 1;
    }

    /// <summary>Looks through all that can be reached from static fields, which is all that lives.</summary>
    private static HashSet<string> Find()
    {
        var found = new HashSet<string>();
        // Compares by reference, so that circles end and two equal but separate objects are both
        // looked into.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var waiting = new Queue<(object Thing, string Name)>();
        // Line adds the base types, and with them closed generic ones, whose static fields can be
        // read. Those of open generic types cannot, so they are dropped.
        var types = Projects.All.SelectMany(project => project.GetTypes()).SelectMany(Line).Where(type => !type.ContainsGenericParameters).Distinct();
        foreach (var field in types.SelectMany(type => type.GetFields(everything)).Where(field => field is { IsStatic: true, IsLiteral: false }))
            Look(field.GetValue(null), $"{field.DeclaringType!.Name}.{NameOf(field)}");
        while (waiting.TryDequeue(out var next))
        {
            // A component starts a new name, such as its type and field; anything else passes on
            // the name by which it was reached. So a listener deep in a list is reported under the
            // field that holds the list.
            if (next.Thing is Array array)
                foreach (object? item in array) Look(item, next.Name);
            else
                foreach (var field in FieldsOf(next.Thing.GetType()))
                    Look(field.GetValue(next.Thing), next.Thing is Component owner ? $"{owner.GetType().Name}.{NameOf(field)}" : next.Name);
        }
        return found;

        void Look(object? thing, string name)
        {
            if (thing is null or string or Type or MemberInfo or Pointer || !seen.Add(thing)) return;
            // A delegate with several targets is queued like any object, and its single calls are
            // reached through its own fields.
            if (thing is Delegate { HasSingleTarget: true } call && GoneIn(call.Target) is { } gone)
                found.Add($"{gone.GetType().Name}.{call.Method.Name} still listens to {name}");
            // What is gone may know others who are gone: they are no loss.
            else if (thing is not IPart part || part.Exists()) waiting.Enqueue((thing, name));
        }
    }

    /// <summary>Who is called: the target itself, or whoever was named when the call was written down.</summary>
    private static IPart? GoneIn(object? target) =>
        target is IPart part ? part.Exists() ? null : part
        : target == null || !target.GetType().Name.StartsWith('<') ? null
        : FieldsOf(target.GetType()).Select(field => field.GetValue(target)).OfType<IPart>().FirstOrDefault(owner => !owner.Exists());

    private static IEnumerable<Type> Line(Type type)
    {
        for (var level = type; level != null && level != typeof(object); level = level.BaseType) yield return level;
    }

    /// <summary>
    /// The field behind an automatic property has the property's name between angle brackets, and
    /// only that is kept.
    /// </summary>
    private static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    /// <summary>Those that can lead to somebody else.</summary>
    private static FieldInfo[] FieldsOf(Type type) => fieldsOf.GetOrAdd(type, static type =>
        [.. Line(type).SelectMany(level => level.GetFields(everything)).Where(field => !field.IsStatic && Leads(field.FieldType))]);

    /// <summary>
    /// A struct leads on only if one of its fields does: three floats do not, a struct with an
    /// object inside does. An array counts as its elements do, so int[] is skipped. A field of the
    /// struct's own type is left out, or the question would never end.
    /// </summary>
    private static bool Leads(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsByRefLike && type != typeof(string) && (!type.IsArray || Leads(type.GetElementType()!))
        && (!type.IsValueType || type.GetFields(everything).Any(field => !field.IsStatic && field.FieldType != type && Leads(field.FieldType)));
}
