namespace Quillamar
{
    /// <summary>Something that wants a step of its own without being a component.</summary>
    public interface IUpdatable
    {
        void Update();
    }
}

namespace Quillamar.Core
{
    /// <summary>Gives each listed object its step, in the order of the list.</summary>
    public sealed class ServiceUpdater : Singleton<ServiceUpdater>
    {
        private readonly List<IUpdatable> updatables = [];

        public void Add(IUpdatable updatable) => updatables.Add(updatable);
        public void Remove(IUpdatable updatable) => updatables.Remove(updatable);

        protected override void Update()
        {
            // The list may change meanwhile: a newcomer has its step at once.
            for (int i = 0; i < updatables.Count; i++) updatables[i].Update();
        }
    }
}
