using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Reads the parameters of a style. A value that cannot be converted to the expected type throws.</summary>
internal static class ParticleParameters
{
    public static float Number(this Dictionary<string, object>? parameters, string key, float usual) =>
        parameters != null && parameters.TryGetValue(key, out var value) ? Convert.ToSingle(value, CultureInfo.InvariantCulture) : usual;

    public static int Whole(this Dictionary<string, object>? parameters, string key, int usual) =>
        parameters != null && parameters.TryGetValue(key, out var value) ? Convert.ToInt32(value, CultureInfo.InvariantCulture) : usual;

    public static bool Flag(this Dictionary<string, object>? parameters, string key, bool usual) =>
        parameters != null && parameters.TryGetValue(key, out var value) ? Convert.ToBoolean(value, CultureInfo.InvariantCulture) : usual;

    public static Vector3 Place(this Dictionary<string, object>? parameters, string key, Vector3 usual) =>
        parameters != null && parameters.TryGetValue(key, out var value) ? (Vector3)value : usual;

    /// <summary>Returns a parameter, or null if it is missing or has another type.</summary>
    public static T? Find<T>(this Dictionary<string, object>? parameters, string key) where T : class =>
        parameters != null && parameters.TryGetValue(key, out var value) && value is T found && value is not EngineObject { IsDestroyed: true } ? found : null;
}
