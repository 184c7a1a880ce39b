using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Something in the chest: what comes out, and the picture that lies there for it.</summary>
public sealed record StageToy(string Name, ITemplate<IPart> Template, Snapshot Portrait)
{
    private const int pictureSize = 260;

    /// <param name="yaw">How it is turned in its picture.</param>
    public static StageToy Of<T>(string name, Action<T, Parts> recipe, float yaw = -18) where T : BrickBuildingProp, new()
    {
        var template = new Template<T>(name, recipe);
        return new(name, template, Snapshot.CutOut($"ZindlesStagePlay/{name}", set =>
        {
            var toy = set.Place(template);
            toy.dragRotation += new Vector3(0, yaw, 0);
            toy.Transform.Add<Body>(body => body.IsKinematic = true);
        }, pictureSize));
    }

    public static implicit operator Spawnable(StageToy toy) => new(toy.Template, toy.Portrait.Picture);
}
