global using System.Runtime.CompilerServices;
global using SkiaSharp;
