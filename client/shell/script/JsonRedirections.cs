using System;
using System.Linq;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Replaces the JSON methods of the class library that cannot create objects of script classes.</summary>
internal static class JsonRedirections
{
    private static readonly Type[] _sources = [typeof(string), typeof(JsonNode), typeof(JsonElement)];

    public static void Register(ScriptDomain domain)
    {
        Register(domain, typeof(string), static (stack, position) => JsonNode.Parse(stack.Read<string>(position)));
        Register(domain, typeof(JsonNode), static (stack, position) => stack.Read<JsonNode?>(position));
        Register(domain, typeof(JsonElement), static (stack, position) => JsonSerializer.SerializeToNode(stack.Read<JsonElement>(position)));
    }

    public static bool IsReplaced(MethodInfo method) =>
        method.Name == nameof(JsonSerializer.Deserialize) && method.IsGenericMethod && method.GetParameters() is [var source, var options] &&
        _sources.Contains(source.ParameterType) && options.ParameterType == typeof(JsonSerializerOptions);

    private delegate JsonNode? Source(ScriptEvalStack stack, int position);

    private static void Register(ScriptDomain domain, Type source, Source read)
    {
        var native = typeof(JsonSerializer).GetMethods(BindingFlags.Public | BindingFlags.Static).FirstOrDefault(m =>
            IsReplaced(m) && m.GetParameters()[0].ParameterType == source);
        domain.RegisterRedirection(native, (stack, top, method, _) =>
        {
            object? value = ScriptJson.Read(read(stack, top - 2), method.GenericArguments[0]);
            stack.Release(top - 1);
            stack.WriteObject(top - 2, method.GenericArguments[0], value);
            return top - 1;
        });
    }
}
