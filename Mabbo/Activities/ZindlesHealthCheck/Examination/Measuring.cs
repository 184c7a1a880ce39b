using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Can stand at the height chart.</summary>
public interface IMeasurable : IPart
{
    /// <summary>As a part of the chart.</summary>
    float Height { get; }

    /// <summary>The marker has found its height.</summary>
    void HandleMeasured();
}

/// <summary>Can stand on the scales.</summary>
public interface IWeighable : IPart
{
    /// <summary>The scales show up to 1, and follow every change.</summary>
    ReadOnlyReactiveProperty<float> Mass { get; }

    /// <param name="onTapAction">Moves the needle to a weight.</param>
    void StartWeighing(Action<float> onTapAction);
    void StopWeighing();
}

/// <summary>Has a heart that can be heard.</summary>
public interface IAuscultative : IPart
{
    string AudioID { get; }

    /// <summary>The heart is about to be heard.</summary>
    void PrepareForAuscultation();
}
