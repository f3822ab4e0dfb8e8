using System.Numerics;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Unfolds sideways.</summary>
public class ExpandWidth(Vector3 center, float speed) : Expand(center, new Vector3(0.1f, 1, 1), speed);
