/*
 * Gives the Foods type to ModelShelf and adds nothing else.
 */
namespace Mabbo.Scratch;

public sealed class FoodExhibit() : ModelShelf(typeof(Foods));
