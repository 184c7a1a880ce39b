/*
 * Gives the Furniture type to ModelShelf and adds nothing else.
 */
namespace Mabbo.Scratch;

public sealed class FurnitureExhibit() : ModelShelf(typeof(Furniture));
