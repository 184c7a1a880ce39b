namespace Mabbo.Scratch;

public sealed class ToysExhibit() : ModelShelf(typeof(Toys));
