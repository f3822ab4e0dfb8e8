using System.Numerics;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Moves a menu item to its place while it grows from nothing.</summary>
public class ExpandTo(Vector3 from, Vector3 to, float speed) : FlyAndScale(from, to, new Vector3(0.01f), Vector3.One, speed);
