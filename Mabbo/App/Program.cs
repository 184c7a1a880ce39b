using Diorama;

return Performance.Run(args, rooms: ["Mabbo.Core", "Scratch"], open: () => Scene.LoadAlone("Gallery"));
