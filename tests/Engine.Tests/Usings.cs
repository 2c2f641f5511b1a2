global using System.Collections;
global using Color = Microsoft.Xna.Framework.Color;
global using Curve = Microsoft.Xna.Framework.Curve;
global using Vector2 = Microsoft.Xna.Framework.Vector2;
global using Vector3 = Microsoft.Xna.Framework.Vector3;
