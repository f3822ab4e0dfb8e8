using System.Numerics;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Flies in and grows out of nothing.</summary>
public class ExpandTo(Vector3 from, Vector3 to, float speed) : FlyAndScale(from, to, new Vector3(0.01f), Vector3.One, speed);
