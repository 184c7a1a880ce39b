/*
 * Lets QVZ_GameLoader prepare and open the game, and returns the run's result as exit code.
 */
using Diorama;

return Performance.Run(args, rooms: ["Mabbo.Core", "Scratch"], begin: QVZ_GameLoader.InitializeGameLoader, open: QVZ_GameLoader.Open,
    icon: "interface/head-joy.webp");
