using System;
using System.IO;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ShareLibs;

namespace Cinderhold;

/// <summary>Scripts are downloaded: the files and folders that they name must lie in the player's folder.</summary>
internal static class FileRedirections
{
    public static void Register(ScriptDomain domain)
    {
        Replace(domain, typeof(IStorage), nameof(IStorage.Exists), 3, static (stack, first) =>
            stack.Write(first, stack.Read<IStorage>(first).Exists(Name(stack, first + 1), stack.Read<bool>(first + 2))));
        Replace(domain, typeof(IStorage), nameof(IStorage.ReadAllBytes), 3, static (stack, first) =>
            stack.Write(first, stack.Read<IStorage>(first).ReadAllBytes(Name(stack, first + 1), stack.Read<bool>(first + 2))));
        Replace(domain, typeof(IStorage), nameof(IStorage.Delete), 2, static (stack, first) => stack.Read<IStorage>(first).Delete(Name(stack, first + 1)));
        Replace(domain, typeof(CommonUtil), nameof(CommonUtil.CreateDirectory), 1, static (stack, first) => CommonUtil.CreateDirectory(Place(stack, first)));
        Replace(domain, typeof(CommonUtil), nameof(CommonUtil.CheckDirectory), 1, static (stack, first) => CommonUtil.CheckDirectory(Place(stack, first)));
    }

    private delegate void Call(ScriptEvalStack stack, int first);

    private static void Replace(ScriptDomain domain, Type type, string name, int arguments, Call call)
    {
        var native = type.GetMethod(name)!;
        int results = native.ReturnType == typeof(void) ? 0 : 1;
        domain.RegisterRedirection(native, (stack, top, _, _) =>
        {
            int first = top - arguments;
            call(stack, first);
            for (int i = first + results; i < top; i++) stack.Release(i);
            return first + results;
        });
    }

    /// <summary>A name in a storage, which must not lead out of it.</summary>
    private static string Name(ScriptEvalStack stack, int position)
    {
        string name = stack.Read<string>(position);
        return Folders.Inside(Folders.Persistent, name) != null ? name : throw Refused(name);
    }

    /// <summary>A whole path.</summary>
    private static string Place(ScriptEvalStack stack, int position)
    {
        string path = stack.Read<string>(position), below = Path.GetRelativePath(Folders.Persistent, path);
        return below == "." || Folders.Inside(Folders.Persistent, below) != null ? path : throw Refused(path);
    }

    private static UnauthorizedAccessException Refused(string path) => new($"scripts may name what lies in the player's folder, not '{path}'");
}
