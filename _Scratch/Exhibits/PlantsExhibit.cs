/*
 * Hands the Plants type to ModelShelf, which does the rest.
 */
namespace Mabbo.Scratch;

public sealed class PlantsExhibit() : ModelShelf(typeof(Plants));
