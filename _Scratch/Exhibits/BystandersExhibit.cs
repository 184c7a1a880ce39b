namespace Mabbo.Scratch;

/// <summary>Who else is about.</summary>
public sealed class BystandersExhibit() : CompanyExhibit(Bystanders.Fox, Bystanders.Baker, Bystanders.Gardener, Bystanders.Frog);
