/*
 * Passes the Stones type to ModelShelf, which supplies all the behaviour.
 */
namespace Mabbo.Scratch;

public sealed class StonesExhibit() : ModelShelf(typeof(Stones));
