namespace Mabbo.CampingAdventure;

/// <summary>The banks and whatever lies in the river pass by while the canoes sail.</summary>
public class LazyRiverParallaxingController : ToggleableParallaxingController;
