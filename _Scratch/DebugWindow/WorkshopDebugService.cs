/*
 * Provides the debug window with its overlay, its log and the members it can show. The service is
 * its own attribute mapping: both lookups go through Marked, which searches the types of all
 * projects. Static members come back as instances, the others only as descriptors, since they
 * still lack an object.
 */
using Quillamar.DebugWindow;
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI;

namespace Mabbo.Scratch;

/// <summary>A debug service with a real window, for scenes in which somebody works.</summary>
public sealed class WorkshopDebugService : IDebugService, IDebugAttributeMapping
{
    private const int kept = 200, order = 2000;

    private DebugOverlay? overlay;

    /// <summary>
    /// Makes an overlay whenever Exists denies the old one, and keeps it for later calls.
    /// </summary>
    public IDebugOverlay DebugOverlay => overlay.Exists() ? overlay : overlay = Quillamar.DebugWindow.UI.DebugOverlay.Create(order);
    public ILogHistory LogHistory { get; } = new LogHistoryService(kept);

    public bool TryGetAttributeMapping(out IDebugAttributeMapping mapping)
    {
        mapping = this;
        return true;
    }

    /// <summary>
    /// Static members belong to no object, hence the null.
    /// </summary>
    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> GetStaticMembersForAttribute<T>(Type? typeImplements) where T : IDebugInfo =>
        Marked<T>(typeImplements, isStatic: true)
        .ToDictionary(entry => entry.Type,
            entry => (IReadOnlyList<IMemberInstance>)[.. entry.Members.Select(member => MemberInstanceUtilities.Create(member, null)!)]);

    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> GetInstanceDescriptorsForAttribute<T>(Type? typeImplements) where T : IDebugInfo =>
        Marked<T>(typeImplements, isStatic: false).ToDictionary(entry => entry.Type, entry => entry.Members);

    public void Dispose() => LogHistory.Dispose();

    private static IEnumerable<(Type Type, IReadOnlyList<IMemberDescriptor> Members)> Marked<T>(Type? ancestor, bool isStatic) where T : IDebugInfo
    {
        // Distinct matters: an assembly searched twice would yield its types twice, and
        // ToDictionary throws on a repeated key.
        foreach (var type in Projects.All.Append(typeof(Quillamar.Core.Web).Assembly).Distinct().SelectMany(project => project.GetTypes()))
        {
            // Without an ancestor the comparison is null == false, which is not true, so no type
            // is left out on that account.
            if (type.ContainsGenericParameters || ancestor?.IsAssignableFrom(type) == false) continue;
            IMemberDescriptor[] members =
                [.. MemberDescriptorUtilities.GetDebugMemberDescriptors(type, isStatic ? MemberBindingFlags.StaticBindingFlags
                    : MemberBindingFlags.InstanceBindingFlags).Where(member => member.DebugInfo is T)];
            if (members.Length > 0) yield return (type, members);
        }
    }
}
