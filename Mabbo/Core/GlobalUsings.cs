global using System.Collections;
global using System.Diagnostics.CodeAnalysis;
global using System.Numerics;
global using Diorama;
global using Mabbo.AttachPoints;
global using Mabbo.Input;
global using Mabbo.Props;
global using Quillamar.Core;
