global using Lanting.Engine;
global using Vector2 = Microsoft.Xna.Framework.Vector2;
global using Keys = Microsoft.Xna.Framework.Input.Keys;
