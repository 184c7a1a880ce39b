namespace Mabbo.Outfits;

/// <summary>Makes clothes that fit a figure, and lets figures wear them.</summary>
public static class Tailor
{
    /// <summary>Clothes to measure: colours for the body, bib, buttons or skirt in the usual cuts, and whatever else is put on.</summary>
    public static TottleOutfitSO Sew(this Figure figure, Clothes cut, uint top, uint bottom, uint shoes, uint trim, Picture? print = null,
        params TottleOutfitSO.ClothingItem[] extras)
    {
        var dressed = figure with { Clothes = cut, Top = top, Bottom = bottom, Boots = shoes, Trim = trim };
        var outfit = new TottleOutfitSO
        {
            outfitData =
            [
                new() { tag = OutfitPieceTag.Torso, color = top, decal = print }, new() { tag = OutfitPieceTag.Arms, color = top, decal = print },
                new() { tag = OutfitPieceTag.Hips, color = bottom }, new() { tag = OutfitPieceTag.Legs, color = bottom },
                new() { tag = OutfitPieceTag.Shoes, color = shoes },
            ],
            additionalOutfitData = [Item(OutfitPieceTag.Miscellaneous1, $"{cut} of {figure}", kit => FigureModel.Trim(kit, dressed)), .. extras],
        };
        if (cut is Clothes.Pinafore or Clothes.Coat) outfit.additionalOutfitData.Add(Item(OutfitPieceTag.Skirt, $"Skirt of {figure}", kit => FigureModel.Skirt(kit, dressed, bottom)));
        return outfit;
    }

    /// <summary>A piece of clothing. Hats and masks are built on a head that starts at the neck, skirts around the hips, the rest on the torso.</summary>
    public static TottleOutfitSO.ClothingItem Item(OutfitPieceTag tag, string name, Action<ModelKit> recipe)
    {
        var kit = new ModelKit();
        recipe(kit);
        return new() { tag = tag, mesh = kit.Finish(name) };
    }

    /// <summary>A hat under which the hair disappears.</summary>
    public static TottleOutfitSO.ClothingItem Hat(string name, Action<ModelKit> recipe)
    {
        var hat = Item(OutfitPieceTag.Hat, name, recipe);
        hat.coversHair = true;
        return hat;
    }

    /// <summary>From now on the figure wears what the container says; call GetDressed when it comes on.</summary>
    public static TottleOutfitComponent Wears(this Component character, TottleOutfitContainerSO container)
    {
        var body = character.Get<FigureAnimator>()!.Body;
        return character.Transform.Add<TottleOutfitComponent>(outfits =>
        {
            outfits.outfitContainer = container;
            outfits.outfitPieces =
            [
                Piece(OutfitPieceTag.Head, BodyPart.Head), Piece(OutfitPieceTag.Torso, BodyPart.Torso),
                Piece(OutfitPieceTag.Arms, BodyPart.ArmRight, BodyPart.ArmLeft),
                Piece(OutfitPieceTag.Hands, BodyPart.HandRight, BodyPart.HandLeft), Piece(OutfitPieceTag.Legs, BodyPart.LegRight, BodyPart.LegLeft),
                Piece(OutfitPieceTag.Hips, BodyPart.Hips),
                Piece(OutfitPieceTag.Shoes, BodyPart.FootRight, BodyPart.FootLeft),
            ];
            outfits.additionalOutfitPieces =
            [
                Slot(OutfitPieceTag.Hat, body.Head), Slot(OutfitPieceTag.Mask, body.Head), Slot(OutfitPieceTag.Skirt, body.Skirt),
                Slot(OutfitPieceTag.Backpack, body.Torso),
                Slot(OutfitPieceTag.Miscellaneous1, body.Torso), Slot(OutfitPieceTag.Miscellaneous2, body.Torso),
                Slot(OutfitPieceTag.Miscellaneous3, body.Head),
            ];
            outfits.hair = body.Look(BodyPart.Hair);
            outfits.ownClothes = [body.Look(BodyPart.Trim), body.Look(BodyPart.Skirt)];
        });

        TottleOutfitComponent.OutfitPiece Piece(OutfitPieceTag tag, BodyPart part, BodyPart? other = null) =>
            new() { tag = tag, vantroMaterial = body.Plastic(part)!, otherOne = other is { } second ? body.Plastic(second) : null };

        static TottleOutfitComponent.AdditionalOutfitPiece Slot(OutfitPieceTag tag, Transform on)
        {
            var place = on.Add(tag.ToString());
            var renderer = place.Add<MeshRenderer>(worn => worn.Enabled = false);
            // Clothes bring their own paint.
            return new() { tag = tag, renderer = renderer, vantroMaterial = place.Add<VantroPlasticMaterial>() };
        }
    }
}
