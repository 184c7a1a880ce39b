namespace Mabbo.Scratch;

/// <summary>What a child sees while a playset is on its way.</summary>
public sealed class LoadingExhibit : Exhibit
{
    public override void Build(SetBuilder set) => LoadingSceneSet.Screen(set).Progress.Fill = .6f;
}
