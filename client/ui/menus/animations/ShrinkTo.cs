using System.Numerics;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Moves a menu item away while it shrinks to nothing.</summary>
public class ShrinkTo(Vector3 from, Vector3 to, float speed) : FlyAndScale(from, to, Vector3.One, new Vector3(0.01f), speed);
