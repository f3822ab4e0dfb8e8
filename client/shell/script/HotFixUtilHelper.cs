using System;
using System.Collections.Generic;
using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Accesses members of script classes by name. Found and missing members are cached, since the map calls scripts every frame.
/// </summary>
public static class HotFixUtilHelper
{
    private static readonly Dictionary<string, Dictionary<string, ScriptMethod?>> ClassMethodMap = [];
    private static readonly Dictionary<string, Dictionary<string, ScriptField?>> ClassFieldMap = [];
    private static readonly Dictionary<string, Dictionary<string, ScriptProperty?>> ClassPropertyInfoMap = [];

    // The methods of the native assembly. The map is empty, since only the interpreter calls scripts.
    private static readonly Dictionary<string, Dictionary<string, MethodInfo?>> ClassMethodInfoMap = [];
    private static Assembly? hotFixAssembly;

    private static ScriptDomain Domain => HotFixFacade.Instance.appdomain;

    /// <summary>
    /// Calls a static method. All calls of a name must have the same number of arguments, since the method is looked up only once.
    /// </summary>
    public static object? InvokeMethod(string className, string methodName, object?[] param)
    {
        var methods = Members(ClassMethodMap, className);
        if (!methods.TryGetValue(methodName, out var method))
            methods.Add(methodName, method = Domain.LoadedTypes[className].GetMethod(methodName, param.Length));
        return Domain.Invoke(method, null, param);
    }

    public static T? GetField<T>(string className, string fieldName) => Field(className, fieldName).GetValue(null) is { } value ? (T)value : default;
    public static void SetField<T>(string className, string fieldName, T value) => Field(className, fieldName).SetValue(null, value);
    public static T? GetProperty<T>(string className, string propertyName) =>
        Property(className, propertyName).GetValue(null) is { } value ? (T)value : default;
    public static void SetProperty<T>(string className, string propertyName, T value) => Property(className, propertyName).SetValue(null, value);

    /// <summary>Clears the cached members, for a new script domain.</summary>
    public static void Init()
    {
        ClassMethodMap.Clear();
        ClassFieldMap.Clear();
        ClassPropertyInfoMap.Clear();
        ClassMethodInfoMap.Clear();
    }

    public static void ResetStatic()
    {
        Init();
        hotFixAssembly = null;
    }

    /// <summary>Loads the packaged scripts as a native assembly, for <see cref="GetClassType"/>. The interpreter does not use it.</summary>
    public static void LoadPackageScripts() =>
        WWWRequest.Get($"{PlatformManager.streamingAssetsWWWPath}/{ClientConfig.HOTFIXDLL_FILE_NAME}.bytes", static response =>
        {
            if (response.IsSuccess) hotFixAssembly = Assembly.Load(Unpacked(response.www!.bytes!));
            else OutputLogger.Error($"Request HotFixDll Failed!{response.error} url{response.url}");
        }, null, 0);

    /// <summary>Finds a class in the native assembly of the scripts or, if none is loaded, by its full name.</summary>
    public static Type? GetClassType(string className) =>
        hotFixAssembly != null ? hotFixAssembly.GetType(className) : Type.GetType(className);

    // A package may contain the assembly compressed or as it is.
    private static byte[] Unpacked(byte[] file) => file.AsSpan().StartsWith("MZ"u8) ? file : CompressUtil.UnCompress(file);

    private static ScriptField Field(string className, string name)
    {
        var fields = Members(ClassFieldMap, className);
        if (!fields.TryGetValue(name, out var field)) fields.Add(name, field = Domain.LoadedTypes[className].GetField(name));
        return field ?? throw new MissingFieldException(className, name);
    }

    private static ScriptProperty Property(string className, string name)
    {
        var properties = Members(ClassPropertyInfoMap, className);
        if (!properties.TryGetValue(name, out var property)) properties.Add(name, property = Domain.LoadedTypes[className].GetProperty(name));
        return property ?? throw new MissingMemberException(className, name);
    }

    private static Dictionary<string, T> Members<T>(Dictionary<string, Dictionary<string, T>> map, string className)
    {
        if (!map.TryGetValue(className, out var members)) map.Add(className, members = []);
        return members;
    }
}
