using System.Numerics;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Lets a menu item grow sideways.</summary>
public class ExpandWidth(Vector3 center, float speed) : Expand(center, new Vector3(0.1f, 1, 1), speed);
