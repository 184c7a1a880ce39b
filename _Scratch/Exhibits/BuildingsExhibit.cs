/*
 * Gives ModelShelf the type Buildings and adds nothing of its own.
 */
namespace Mabbo.Scratch;

public sealed class BuildingsExhibit() : ModelShelf(typeof(Buildings));
