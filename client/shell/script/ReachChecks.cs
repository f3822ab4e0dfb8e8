using System;
using System.IO;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Communication;
using GameUpdate;
using ShareLibs;

namespace Cinderhold;

/// <summary>
/// Checks the arguments of native methods that take a path or a key, by the rules of <see cref="ScriptReach"/>, when scripts call
/// them.
/// </summary>
internal static class ReachChecks
{
    public static void Register(ScriptDomain domain)
    {
        // A storage is a subfolder of the player's folder, so a relative path must not lead out of it.
        Check(domain, typeof(IStorage), static name => !Path.IsPathRooted(name) && !name.Split('/', '\\').Contains(".."),
            nameof(IStorage.Exists), nameof(IStorage.ReadAllBytes), nameof(IStorage.Delete));
        Check(domain, typeof(CommonUtil), ScriptReach.MayWrite, nameof(CommonUtil.CreateDirectory), nameof(CommonUtil.CheckDirectory));
        Check(domain, typeof(UpdateUtils), ScriptReach.MayRead, nameof(UpdateUtils.CalcFileMd5));

        Check(domain, typeof(StoredSettings), static key => !ScriptReach.IsOwnSetting(key),
            nameof(StoredSettings.Has), nameof(StoredSettings.GetInt), nameof(StoredSettings.GetFloat), nameof(StoredSettings.GetText),
            nameof(StoredSettings.Set), nameof(StoredSettings.Delete));
        // The other methods of LocalDataManager add the player's number or a suffix to the key, so they never reach a protected
        // setting.
        Check(domain, typeof(LocalDataManager), static key => !ScriptReach.IsOwnSetting(key),
            nameof(LocalDataManager.HasKey), nameof(LocalDataManager.GetCurInt), nameof(LocalDataManager.SetCurInt),
            nameof(LocalDataManager.GetCurString), nameof(LocalDataManager.SetCurString));
        domain.RegisterRedirection(typeof(StoredSettings).GetMethod(nameof(StoredSettings.DeleteAll)), DeleteSettings);
        domain.RegisterRedirection(typeof(LocalDataManager).GetMethod(nameof(LocalDataManager.ClearData)), DeleteSettings);

        foreach (var type in new[] { typeof(IChannel), typeof(CommunicationManager) })
            domain.RegisterCheck(type.GetMethod(nameof(IChannel.TryConnect))!, (stack, first) =>
            {
                string address = $"{stack.Read<string>(first)}:{stack.Read<int>(first + 1)}";
                if (!ScriptReach.MayConnect(address)) throw Refused(address);
            });

        // Every object tells its type, also if scripts may not create objects of it.
        foreach (var method in new[] { typeof(SceneObject), typeof(LuaHelper) }.SelectMany(type => type.GetMethods())
            .Where(method => method.Name is nameof(SceneObject.AddComponent) or nameof(LuaHelper.GetOrAddComponent)))
        {
            if (Array.Find(method.GetParameters(), parameter => parameter.ParameterType == typeof(Type)) is not { } given) continue;
            domain.RegisterCheck(method, (stack, first) =>
            {
                var type = stack.Read<Type>(first + given.Position);
                if (!domain.Bindings.AllowsNew(type)) throw Refused(type.Name);
            });
        }

        // Placeholders in the text can read any property of the object, and of the items in its lists, so scripts may pass only objects
        // whose type is allowed as a whole. A script may change the lists while the text is filled.
        domain.RegisterRedirection(typeof(ConfigUtil).GetMethod(nameof(ConfigUtil.Format)), (stack, top, _, _) =>
        {
            stack.Write(top - 2, ConfigUtil.Format(stack.Read<object>(top - 2), stack.Read<string>(top - 1), read =>
            {
                if (read is not (null or ScriptObject) && !domain.Bindings.AllowsWhole(read.GetType())) throw Refused(read.GetType().Name);
            }));
            return top - 1;
        });
    }

    /// <summary>Registers a check of the first argument, a string, for all overloads of these methods.</summary>
    private static void Check(ScriptDomain domain, Type type, Predicate<string> isAllowed, params string[] methods)
    {
        foreach (var method in methods.SelectMany(name => type.GetMember(name)).Cast<MethodInfo>())
            domain.RegisterCheck(method, (stack, first) =>
            {
                string name = stack.Read<string>(first);
                if (!isAllowed(name)) throw Refused(name);
            });
    }

    private static int DeleteSettings(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        StoredSettings.DeleteAllBut(ScriptReach.IsOwnSetting);
        return top;
    }

    private static UnauthorizedAccessException Refused(string name) => new($"'{name}' is not within the scripts' reach");
}
