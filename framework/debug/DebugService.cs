/*
 * Gives the game one shared place to find the debug window's services. The factory puts a service
 * into the static container, and other code reads it from there to reach the overlay, the log
 * history and the attribute mapping. The service installed here accepts calls and does nothing, so
 * calling code can run unchanged without a working window. Install it before first use: the
 * container starts empty and is emptied again when the game closes.
 */
using Quillamar.DebugWindow;
using Quillamar.DebugWindow.DataProviders;
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI;

namespace Quillamar.DebugWindow
{
    /// <summary>What the debug window and its parts can reach.</summary>
    public interface IDebugService : IDisposable
    {
        IDebugOverlay DebugOverlay { get; }
        ILogHistory LogHistory { get; }
        bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping);
    }

    /// <summary>Knows which members of which classes carry a marker.</summary>
    public interface IDebugAttributeMapping
    {
        /// <summary>
        /// Static members need no owner, so they come ready to use. The instance ones below are
        /// bare descriptors and must first be paired with an object, as
        /// MemberInstanceUtilities.Create does.
        /// </summary>
        IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> GetStaticMembersForAttribute<T>(Type? typeImplements) where T : IDebugInfo;
        IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> GetInstanceDescriptorsForAttribute<T>(Type? typeImplements) where T : IDebugInfo;
    }

    public static class DebugServiceContainer
    {
        /// <summary>Null as long as nobody has installed one.</summary>
        public static IDebugService? Instance { get; private set; }

        public static bool IsInitialized => Instance != null;

        public static void Create(IDebugService debugService)
        {
            // Hooks the closing event only while the slot is empty, so replacing a live service
            // adds no second handler. The test has to come before the assignment, which fills the
            // slot.
            if (Instance == null) Game.OnClosing += static () => Instance = null;
            Instance = debugService;
        }
    }
}

namespace Quillamar.DebugUtility
{
    /// <summary>Installs the debug service once. The game ships with one that does nothing.</summary>
    public static class DebugServiceFactory
    {
        public static void Create(int logHistoryLength, int canvasSortingOrder)
        {
            // A second call keeps the first service and only warns, whereas
            // DebugServiceContainer.Create by itself would replace it.
            if (DebugServiceContainer.IsInitialized) Log.Warning("Attempted to create an instance of DebugServiceContainer when one already exists!");
            else DebugServiceContainer.Create(new NullDebugService());
        }

        public sealed class NullDebugService : IDebugService
        {
            public IDebugOverlay DebugOverlay { get; } = new NullDebugOverlay();
            public ILogHistory LogHistory { get; } = new NullLogHistoryService();

            public bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping)
            {
                // Callers must look at the result first, since the mapping is null whenever it is
                // false.
                mapping = null;
                return false;
            }

            public void Dispose() { }
        }

        private sealed class NullDebugOverlay : IDebugOverlay
        {
            public void Show() { }
            public void Hide() { }
            public void SetIconAlignment(IconAlignment alignment) { }
            public void AddObjectInstanceAsTab<T>(T instance, string? title = null) where T : class { }
            public void RemoveObjectInstanceTab(object instance) { }
            public void AddViewForDataProvider(IDataProvider provider) { }
            public void RemoveViewForDataProvider(IDataProvider provider) { }
            public void AddViewFactory(IEngineMemberViewFactory factory) { }
            public Canvas? GetRootDebugCanvas() => null;
            public void DestroyDebugOverlay() { }
        }

        private sealed class NullLogHistoryService : ILogHistory
        {
            /// <summary>
            /// Empty accessors drop the listener instead of storing it, so subscribing keeps
            /// nothing alive.
            /// </summary>
            public event Action<LogMessage>? LogReceived { add { } remove { } }
            public int Count => 0;
            public IEnumerator<LogMessage> GetEnumerator() => Enumerable.Empty<LogMessage>().GetEnumerator();
            IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
            public void Dispose() { }
        }
    }
}
