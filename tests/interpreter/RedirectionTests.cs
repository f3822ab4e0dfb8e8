using System;
using System.Reflection.Emit;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;
using Xunit;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Tests that the host's replacement of a native method runs in whatever way a script calls the method.</summary>
public sealed class RedirectionTests
{
    [Theory]
    [InlineData("Directly", typeof(Gate))]
    [InlineData("ByMethodGroup", typeof(Gate))]
    [InlineData("ByInterface", typeof(Gate))]
    [InlineData("ByBaseClass", typeof(Gate))]
    [InlineData("ByMethodGroupOfInterface", typeof(Gate))]
    [InlineData("Directly", typeof(IGate))]
    [InlineData("Directly", typeof(Doorway))]
    [InlineData("ByConstraint", typeof(Wicket))]
    [InlineData("ByConstraint", typeof(IGate))]
    [InlineData("ByBox", typeof(Wicket))]
    [InlineData("ByGenericMethodGroup", typeof(Gates))]
    public void A_redirection_is_met(string way, Type redirected)
    {
        using var domain = Sample.Load(d => d.RegisterRedirection(redirected.GetMethod("Open"), (stack, top, method, _) =>
        {
            int first = top - (method.IsStatic ? 1 : 2);
            stack.Write(first, "shut for " + stack.Read<string>(top - 1));
            return first + 1;
        }));

        Assert.Equal("shut for Mara", domain.Run("Callers", way, "Mara"));
    }

    [Fact]
    public void Other_classes_of_the_interface_run_their_own_method()
    {
        using var domain = Sample.Load(d => d.RegisterRedirection(typeof(Gate).GetMethod("Open"), (_, _, _, _) => throw new Exception()));

        Assert.Equal("wicket Mara", domain.Run("Callers", "ByBox", "Mara"));
    }

    [Fact]
    public void A_method_group_makes_no_object_whose_constructor_is_not_bound()
    {
        using var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Gate), "Open");
        domain.LoadAssembly(Forged.Assembly(typeof(object), il =>
        {
            il.Emit(OpCodes.Ldnull);
            il.Emit(OpCodes.Ldftn, typeof(Activator).GetMethod("CreateInstance", 1, [])!.MakeGenericMethod(typeof(Gate)));
            il.Emit(OpCodes.Newobj, typeof(Func<object>).GetConstructors()[0]);
            il.Emit(OpCodes.Callvirt, typeof(Func<object>).GetMethod("Invoke")!);
            il.Emit(OpCodes.Ret);
        }));

        Assert.Throws<ScriptException>(() => domain.Invoke(domain.LoadedTypes["Forged"].GetMethod("Run"), null));
    }
}
