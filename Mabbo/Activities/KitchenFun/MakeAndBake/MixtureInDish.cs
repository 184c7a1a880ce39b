namespace Mabbo.KitchenFun;

/// <summary>What the child has mixed stays in the dish until that is empty again.</summary>
public sealed class MixtureInDish : Component
{
    private static readonly Model surface = new("Mixture", kit => kit.Paint(Palette.White, .8f).Tinted().At(0, 0, 0).Cylinder(1, .06f, .03f, 30, 2));

    private MeshRenderer look = null!;

    /// <param name="height">How high it stands in there.</param>
    public static void Add(SetBuilder set, BaseProp dish, float height, float radius) => dish.Transform.Add<MixtureInDish>(mixture =>
    {
        mixture.look = set.Place(surface, new(0, height, 0), scale: radius, under: dish.Get<InHand>()!.look).Get<MeshRenderer>()!;
        mixture.look.Transform.Active = false;
    });

    public void Show(Colour colour) => (look.Colour, look.Transform.Active) = (colour, true);
    public void Hide() => look.Transform.Active = false;
}
