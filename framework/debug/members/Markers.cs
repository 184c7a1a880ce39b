using Quillamar.DebugWindow.Models;

// Marks and modifiers that are written before a member to show it in the debug window.

namespace Quillamar.DebugWindow.Models
{
    /// <summary>Puts a member on show.</summary>
    public interface IDebugInfo;

    /// <summary>Says how it is shown.</summary>
    public interface IDebugModifier;

    public interface IHasDebugModifiers
    {
        IReadOnlyList<IDebugModifier> Modifiers { get; }
    }

    public interface ICustomName : IDebugModifier
    {
        string Name { get; }
    }

    public interface IShowAsList : IDebugModifier;

    /// <summary>No complaint about a type that nothing can edit.</summary>
    public interface ISuppressUnhandledTypeWarningModifier : IDebugModifier;

    public interface IShowAsString : ISuppressUnhandledTypeWarningModifier;

    public interface IPeriodicUpdateConfig : IDebugModifier
    {
        float PeriodSeconds { get; }
    }

    public interface ISliderConfig : IDebugModifier
    {
        float Min { get; }
        float Max { get; }
    }

    public interface IFixedAlpha : IDebugModifier
    {
        float Alpha { get; }
    }

    public static class DebugModifierExtensions
    {
        public static bool HasModifier<T>(this IHasDebugModifiers model) where T : IDebugModifier => model.TryGetModifier<T>(out _);

        /// <summary>The first of its kind.</summary>
        public static bool TryGetModifier<T>(this IHasDebugModifiers model, [NotNullWhen(true)] out T? modifier) where T : IDebugModifier
        {
            modifier = model.Modifiers.OfType<T>().FirstOrDefault();
            return modifier != null;
        }
    }
}

namespace Quillamar.DebugWindow
{
    /// <summary>Shown among the scene's items, or the static ones.</summary>
    [AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
    public sealed class ShowInDebugWindowAttribute : Attribute, IDebugInfo;
}

namespace Quillamar.DebugWindow.Attributes
{
    /// <summary>Shown among what is known about the app.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    public sealed class AppInfoAttribute : Attribute, IDebugInfo;

    // Waits for its first user.
    public sealed class CustomNameAttribute(string name) : Attribute, ICustomName
    {
        public string Name => name;
    }

    /// <summary>For what can be counted through but is no list.</summary>
    public sealed class ShowAsListAttribute : Attribute, IShowAsList;

    public sealed class ShowAsStringAttribute : Attribute, IShowAsString;

    /// <summary>In seconds of real time.</summary>
    public class UpdateEveryAttribute(float periodSeconds) : Attribute, IPeriodicUpdateConfig
    {
        public float PeriodSeconds => periodSeconds;
    }

    public sealed class UpdateEverySecond() : UpdateEveryAttribute(1);

    // Waits for its first user.
    public sealed class UpdateOften() : UpdateEveryAttribute(.15f);

    // Waits for its first user.
    public sealed class SliderAttribute(float min, float max) : Attribute, ISliderConfig
    {
        public float Min => min;
        public float Max => max;
    }

    // Waits for its first user.
    public sealed class FixedAlphaAttribute(float alpha) : Attribute, IFixedAlpha
    {
        public float Alpha => alpha;
    }
}
