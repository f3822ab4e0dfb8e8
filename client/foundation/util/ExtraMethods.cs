using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static class ExtraMethods
{
    public static readonly DateTime time = DateTime.UnixEpoch;

    /// <summary>The seconds since 1970, rounded.</summary>
    public static int ToUnixTime(this DateTime date) => Convert.ToInt32((date - time).TotalSeconds);

    public static DateTime ToDateTime(this int seconds) => time.AddSeconds(seconds);

    /// <summary>Resets position, rotation and scale relative to the parent.</summary>
    public static void Reset(this Transform trans)
    {
        trans.LocalPosition = Vector3.Zero;
        trans.LocalRotation = Quaternion.Identity;
        trans.LocalScale = Vector3.One;
    }
}
