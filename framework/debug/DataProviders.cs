/*
 * Collects the members that the debug window shows and hands them over in titled groups. They come
 * from three places: marked static members by type, marked members of components in the scenes,
 * and the fields and methods of one given object. The first two get their marked members from the
 * DebugServiceContainer and keep what they found once it is not empty. The third needs neither
 * service nor marks, as it goes by the type of the object.
 */
using Quillamar.DebugWindow.Attributes;
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI;

namespace Quillamar.DebugWindow.DataProviders;

/// <summary>Has something for a tab of the debug window.</summary>
public interface IDataProvider
{
    string Title { get; }
}

public interface IMemberCollectionProvider : IDataProvider
{
    /// <summary>
    /// False means that the marked members could not be had, or that there are none; the groups are
    /// then an empty array, not null. True does not promise content, as the array can be empty here
    /// too.
    /// </summary>
    bool TryGetMembers(out IMemberCategoryGroup[] groups);
}

/// <summary>Members under one heading.</summary>
public interface IMemberCategoryGroup
{
    string Title { get; }
    IReadOnlyList<IMemberInstance> MemberInstances { get; }
}

public sealed record MemberGroup(string Title, IReadOnlyList<IMemberInstance> MemberInstances) : IMemberCategoryGroup;

public sealed class SceneComponentCategoryGroup(Component component) : IMemberCategoryGroup
{
    private readonly List<IMemberInstance> memberInstances = [];

    /// <summary>
    /// Settled when the group is made, as in "Lamp [CrossPromoPanel]". A component renamed later
    /// shows its new name when the groups are made again.
    /// </summary>
    public string Title { get; } = $"{component.Name} [{component.GetType().Name}]";
    public IReadOnlyList<IMemberInstance> MemberInstances => memberInstances;

    public void AddMember(IMemberInstance member) => memberInstances.Add(member);
}

/// <summary>The marked members of classes themselves.</summary>
public abstract class StaticClassMemberProviderBase<T> : IMemberCollectionProvider where T : IDebugInfo
{
    /// <summary>
    /// Empty stands for not found yet. An empty result is therefore not kept, and the next call
    /// asks again, so a provider may be used before the service is ready.
    /// </summary>
    private IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> staticDebugMembers = new Dictionary<Type, IReadOnlyList<IMemberInstance>>();

    public virtual bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        groups = [];
        if (staticDebugMembers.Count == 0)
        {
            if (DebugServiceContainer.Instance is not { } service || !service.TryGetAttributeMapping(out var mapping)) return false;
            staticDebugMembers = mapping.GetStaticMembersForAttribute<T>(null);
            if (staticDebugMembers.Count == 0) return false;
        }
        // Types without members get no heading. The groups are new on each call, but the member
        // instances in them are the kept ones.
        groups = [.. staticDebugMembers.Where(entry => entry.Value.Count > 0).Select(entry => new MemberGroup(entry.Key.Name, entry.Value))];
        return true;
    }

    public abstract string Title { get; }
}

/// <summary>The marked members of everything in the scenes, looked for anew each time.</summary>
public abstract class SceneMemberProviderBase<T> : IMemberCollectionProvider where T : IDebugInfo
{
    /// <summary>
    /// Only the descriptors are kept, as they belong to types. The components come and go with the
    /// scenes and are searched for in each call.
    /// </summary>
    private IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> componentInstanceDescriptors = new Dictionary<Type, IReadOnlyList<IMemberDescriptor>>();

    public virtual bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        groups = [];
        if (!TryGetDebugComponents(out var components)) return false;
        // The grouping serves the order alone: components of one object come to stand together. If
        // A1, B1, A2 were found, the result is A1, A2, B1.
        groups = [.. components.GroupBy(component => component.Transform).SelectMany(thing => thing).Select(Describe)
            .Where(group => group.MemberInstances.Count > 0)];
        return true;
    }

    public abstract string Title { get; }

    /// <summary>
    /// False only if no descriptors could be had. A scene without fitting components gives true and
    /// an empty list.
    /// </summary>
    public bool TryGetDebugComponents(out List<Component> components)
    {
        components = [];
        if (componentInstanceDescriptors.Count == 0)
        {
            if (DebugServiceContainer.Instance is not { } service || !service.TryGetAttributeMapping(out var mapping)) return false;
            componentInstanceDescriptors = mapping.GetInstanceDescriptorsForAttribute<T>(typeof(Component));
            if (componentInstanceDescriptors.Count == 0) return false;
        }
        // The permanent scene is added to the others so that its components are found too, and
        // inactive ones count as well.
        var all = Scene.All.Append(Scene.Permanent).SelectMany(scene => scene.FindAll<Component>(withInactive: true)).ToList();
        // A component fits several keys when both its class and a base class are among them. Add
        // returns false the second time, so it is listed once.
        var found = new HashSet<Component>();
        // Generic types are passed over; no object is ever an instance of an open generic
        // definition.
        foreach (var type in componentInstanceDescriptors.Keys.Where(type => !type.IsGenericType))
            components.AddRange(all.Where(component => type.IsInstanceOfType(component) && found.Add(component)));
        return true;
    }

    private SceneComponentCategoryGroup Describe(Component component)
    {
        var group = new SceneComponentCategoryGroup(component);
        // The lookup goes by the exact type, while the search also accepts derived ones. A
        // component whose own class is no key gets an empty group, which TryGetMembers then leaves
        // out.
        if (componentInstanceDescriptors.TryGetValue(component.GetType(), out var descriptors))
            foreach (var descriptor in descriptors)
                if (MemberInstanceUtilities.Create(descriptor, component) is { } member) group.AddMember(member);
        return group;
    }
}

/// <summary>All that one object has.</summary>
public sealed class InstanceDataProvider : IMemberCollectionProvider
{
    /// <summary>
    /// One mark shared by all members shown this way, as they need not carry an attribute of their
    /// own.
    /// </summary>
    public static readonly IDebugInfo InstanceDebugInfo = new Shown();

    /// <summary>
    /// The mask narrows what is shown to a base class or interface of the object; one that does not
    /// fit throws ArgumentException. Without a mask the object's own type is used. The title goes
    /// by the own type in either case, unless a name is given.
    /// </summary>
    public InstanceDataProvider(object instance, Type? instanceTypeMask, string? name = null)
    {
        if (instanceTypeMask != null && !instanceTypeMask.IsInstanceOfType(instance))
            throw new ArgumentException($"{instance.GetType().FullName} must inherit from {instanceTypeMask.Name}!");
        (Instance, InstanceType) = (instance, instanceTypeMask ?? instance.GetType());
        Title = name ?? ParseUtilities.PretifyCamelCase(instance.GetType().Name);
    }

    public string Title { get; }
    public object Instance { get; }
    public Type InstanceType { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        // Descriptors and instances are made anew in each call, bound to the one object kept here.
        var members = MemberDescriptorUtilities.GetMembersDynamic(InstanceType, MemberBindingFlags.InstanceBindingFlags, InstanceDebugInfo)
            .Select(descriptor => MemberInstanceUtilities.Create(descriptor, Instance)!).ToList();
        IMemberCategoryGroup[] both = [new MemberGroup("Fields", members.FindAll(member => member is IFieldInstance)),
            new MemberGroup("Methods", members.FindAll(member => member is IMethodInstance))];
        // A heading with nothing under it is left out, so an object without methods gives only
        // "Fields", and one with neither gives an empty array.
        groups = Array.FindAll(both, group => group.MemberInstances.Count > 0);
        return true;
    }

    private sealed class Shown : IDebugInfo;
}
