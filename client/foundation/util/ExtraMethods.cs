using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static class ExtraMethods
{
    public static readonly DateTime time = DateTime.UnixEpoch;

    /// <summary>Seconds since 1970, to the nearest one.</summary>
    public static int ToUnixTime(this DateTime date) => Convert.ToInt32((date - time).TotalSeconds);

    public static DateTime ToDateTime(this int seconds) => time.AddSeconds(seconds);

    /// <summary>Back to its parent's place, unturned and unscaled.</summary>
    public static void Reset(this Transform trans)
    {
        trans.LocalPosition = Vector3.Zero;
        trans.LocalRotation = Quaternion.Identity;
        trans.LocalScale = Vector3.One;
    }
}
