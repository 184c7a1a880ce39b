global using Mabbo.Materials;
global using Mabbo.Touchables;
