global using System.Collections;
global using System.Numerics;
global using Diorama;
global using Mabbo.AttachPoints;
global using Mabbo.Gadgets;
global using Mabbo.Input;
global using Mabbo.Tottle;
global using Mabbo.Tottle.States;
