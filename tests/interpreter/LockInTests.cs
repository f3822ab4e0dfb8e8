using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net.Http;
using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;
using Xunit;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Tests that scripts can use only the members that are bound for them, even with code that uses wrong types.</summary>
public sealed class LockInTests
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    public static TheoryData<Type, string, Type[]> Forbidden => new()
    {
        { typeof(File), "ReadAllText", [typeof(string)] },
        { typeof(Process), "Start", [typeof(string)] },
        { typeof(HttpClient), ".ctor", [] },
        { typeof(Assembly), "LoadFrom", [typeof(string)] },
        { typeof(Type), "GetType", [typeof(string)] },
        { typeof(Type), "GetMethod", [typeof(string)] },
        { typeof(Marshal), "AllocHGlobal", [typeof(int)] },
        { typeof(Thread), ".ctor", [typeof(ThreadStart)] },
        { typeof(Task), "Run", [typeof(Action)] },
        { typeof(Environment), "Exit", [typeof(int)] },
        { typeof(string), ".ctor", [typeof(char*)] },
        { typeof(StreamReader), ".ctor", [typeof(string)] },
        { typeof(Activator), "CreateInstance", [typeof(Type)] },
        { typeof(MemoryExtensions), "Trim", [typeof(Span<char>)] }, // would give a span of native memory
        { typeof(Action), "get_Method", [] }, // inherited by every delegate
        { typeof(Action), "get_Target", [] },
        { typeof(Action), "DynamicInvoke", [typeof(object[])] },
        { typeof(Action), "CreateDelegate", [typeof(Type), typeof(object), typeof(string)] },
        { typeof(RuntimeTypeHandle), "FromIntPtr", [typeof(nint)] },
        { typeof(RuntimeFieldHandle), "FromIntPtr", [typeof(nint)] },
        { typeof(Vector2), "LoadUnsafe", [typeof(float).MakeByRefType()] },
        { typeof(Vector), "StoreUnsafe", [typeof(Vector2), typeof(float).MakeByRefType(), typeof(nuint)] },
        { typeof(Attribute), "GetCustomAttributes", [typeof(MemberInfo)] },
        { typeof(Lazy<>), ".ctor", [] }, // would call constructors that are not bound
        { typeof(Vault), "Open", [] }, // the host's own, denied by type
        { typeof(Village), "Ring", [typeof(string)] }, // and by member
    };

    [Theory]
    [MemberData(nameof(Forbidden))]
    public void What_is_not_bound_is_refused_at_load(Type type, string name, Type[] parameters)
    {
        var e = Assert.Throws<ScriptException>(() => Forged.Run(typeof(void), il =>
        {
            if (name == ".ctor") il.Emit(OpCodes.Newobj, type.GetConstructor(parameters)!);
            else
            {
                var method = type.GetMethod(name, All, parameters)!;
                il.Emit(OpCodes.Call, method.DeclaringType == type ? method : new InheritedMethod(type, method));
            }
        }));
        Assert.StartsWith("Forged.Run: ", e.Message);
        Assert.Contains(type.FullName!, e.Message);
    }

    [Theory]
    [InlineData(false, typeof(List<>))]
    [InlineData(false, typeof(Action<>))]
    [InlineData(false, typeof(Array))]
    [InlineData(true, typeof(List<>))]
    public void Asking_for_a_type_that_native_code_cannot_tell_from_another_is_refused_at_load(bool isTypeOf, Type outer)
    {
        Type own = null!;
        using var domain = new ScriptDomain();
        using var assembly = Forged.Assembly(typeof(void), il =>
        {
            il.Emit(OpCodes.Ldnull);
            il.Emit(isTypeOf ? OpCodes.Ldtoken : OpCodes.Isinst, outer == typeof(Array) ? own.MakeArrayType() : outer.MakeGenericType(own));
        }, type => own = type);

        Assert.Contains("cannot be told from", Assert.Throws<ScriptException>(() => domain.LoadAssembly(assembly)).Message);
    }

    [Fact]
    public void Generic_code_is_refused_for_the_type_arguments_that_it_is_given()
    {
        Load(_ => typeof(string));
        Assert.StartsWith("Forged.Handles: ", Assert.Throws<ScriptException>(() => Load(own => own)).Message);

        static void Load(Func<Type, Type> argument)
        {
            MethodInfo handles = null!;
            using var domain = new ScriptDomain();
            domain.LoadAssembly(Forged.Assembly(typeof(void), il => il.Emit(OpCodes.Call, handles), type =>
            {
                var generic = type.DefineMethod("Handles", MethodAttributes.Static);
                var parameter = generic.DefineGenericParameters("T")[0];
                generic.GetILGenerator().Emit(OpCodes.Isinst, typeof(Action<>).MakeGenericType(parameter));
                handles = generic.MakeGenericMethod(argument(type));
            }));
        }
    }

    [Theory]
    [InlineData(typeof(HttpClient), "Forged: System.Net.Http.HttpClient is not bound for scripts")]
    [InlineData(typeof(Task), "Forged: System.Threading.Tasks.Task..ctor is not bound for scripts")]
    [InlineData(typeof(Encoding), "Forged cannot derive from System.Text.Encoding")] // it would get the buffers of other code
    public void Base_classes_are_refused_by_name(Type parent, string fault)
    {
        var e = Assert.Throws<ScriptException>(() => Forged.Run(typeof(void), il => il.Emit(OpCodes.Ret), type => type.SetParent(parent)));
        Assert.StartsWith(fault, e.Message);
    }

    [Theory]
    [InlineData(typeof(Maker<Gate>), "get_Made")]
    [InlineData(typeof(Maker<object>), "Make")]
    public void Native_code_makes_no_object_whose_constructor_is_not_bound(Type owner, string name)
    {
        var method = owner.GetMethod(name)!;
        if (method.IsGenericMethod) method = method.MakeGenericMethod(typeof(Gate));
        using var assembly = Forged.Assembly(typeof(void), il => il.Emit(OpCodes.Call, method));
        using var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Maker<>)).Allow(typeof(Gate), "Open");

        Assert.Contains("Gate..ctor is not bound", Assert.Throws<ScriptException>(() => domain.LoadAssembly(assembly)).Message);
    }

    [Fact]
    public void A_type_is_allowed_whole_or_by_a_list_but_not_both()
    {
        using var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Vault)).Allow(typeof(Gate), "Open").Allow(typeof(Gate), ".ctor");

        Assert.Throws<InvalidOperationException>(() => domain.Bindings.Allow(typeof(Vault), "Open"));
        Assert.Throws<InvalidOperationException>(() => domain.Bindings.Allow(typeof(Gate)));
    }

    [Fact]
    public void Fields_and_native_memory_are_refused_too()
    {
        Assert.Contains("Vault.Key", Refusal(il => il.Emit(OpCodes.Ldsfld, typeof(Vault).GetField("Key")!)));
        Assert.Contains("native memory", Refusal(il => il.Emit(OpCodes.Localloc)));
        Assert.Contains("Calli", Refusal(il => il.EmitCalli(OpCodes.Calli, CallingConvention.Cdecl, typeof(void), [])));

        static string Refusal(Action<ILGenerator> body) => Assert.Throws<ScriptException>(() => Forged.Run(typeof(void), body)).Message;
    }

    public static TheoryData<string, Type, Action<ILGenerator>> Lies => new()
    {
        { "an empty stack", typeof(int), il => il.Emit(OpCodes.Add) },
        { "an object for a number", typeof(int), il => il.Emit(OpCodes.Ldstr, "x") },
        { "a number for an object", typeof(string), il => il.Emit(OpCodes.Ldc_I4, 12345678) },
        { "a number called", typeof(int), il =>
            {
                il.Emit(OpCodes.Ldc_I4_7);
                il.Emit(OpCodes.Callvirt, typeof(string).GetProperty("Length")!.GetMethod!);
            }
        },
        { "arithmetic with references", typeof(int), il =>
            {
                il.DeclareLocal(typeof(int));
                il.Emit(OpCodes.Ldloca, 0);
                il.Emit(OpCodes.Ldc_I4_8);
                il.Emit(OpCodes.Add);
                il.Emit(OpCodes.Ldind_I4);
            }
        },
        { "a reference as a number", typeof(long), il =>
            {
                il.DeclareLocal(typeof(int));
                il.Emit(OpCodes.Ldloca, 0);
                il.Emit(OpCodes.Conv_U);
            }
        },
        { "a number as a reference", typeof(int), il =>
            {
                il.Emit(OpCodes.Ldc_I8, 0x7000_0000_0000);
                il.Emit(OpCodes.Ldind_I4);
            }
        },
        { "a long read from an int's place", typeof(long), il =>
            {
                il.DeclareLocal(typeof(int));
                il.Emit(OpCodes.Ldloca, 0);
                il.Emit(OpCodes.Ldobj, typeof(long));
            }
        },
        { "a string's place for an object", typeof(void), il =>
            {
                il.DeclareLocal(typeof(string));
                il.Emit(OpCodes.Ldloca, 0);
                il.Emit(OpCodes.Newobj, typeof(object).GetConstructor([])!);
                il.Emit(OpCodes.Stobj, typeof(object));
            }
        },
        { "different stacks at one place", typeof(int), il =>
            {
                var label = il.DefineLabel();
                il.Emit(OpCodes.Ldc_I4_1);
                il.Emit(OpCodes.Ldc_I4_1);
                il.Emit(OpCodes.Brtrue, label);
                il.Emit(OpCodes.Pop);
                il.Emit(OpCodes.Ldstr, "x");
                il.MarkLabel(label);
            }
        },
        { "a way into a handler", typeof(void), il =>
            {
                var label = il.DefineLabel();
                il.Emit(OpCodes.Br, label);
                il.BeginExceptionBlock();
                il.BeginFinallyBlock();
                il.MarkLabel(label);
                il.EndExceptionBlock();
            }
        },
        { "a delegate of another shape", typeof(object), il =>
            {
                il.Emit(OpCodes.Ldnull);
                il.Emit(OpCodes.Ldftn, typeof(Math).GetMethod("Sqrt")!);
                il.Emit(OpCodes.Newobj, typeof(Func<string, string>).GetConstructors()[0]);
            }
        },
        { "another number for a delegate", typeof(void), il =>
            {
                il.Emit(OpCodes.Ldnull);
                il.Emit(OpCodes.Ldftn, typeof(GC).GetMethod("KeepAlive")!);
                il.Emit(OpCodes.Newobj, typeof(Action<object>).GetConstructors()[0]);
                il.Emit(OpCodes.Ldnull);
                il.Emit(OpCodes.Ldc_I8, 0x1234L);
                il.Emit(OpCodes.Call, typeof(Action<object>).GetConstructors()[0]);
            }
        },
        { "a delegate of a number", typeof(object), il =>
            {
                il.Emit(OpCodes.Ldnull);
                il.Emit(OpCodes.Ldc_I8, 0x1234L);
                il.Emit(OpCodes.Newobj, typeof(Action).GetConstructors()[0]);
            }
        },
    };

    [Theory]
    [MemberData(nameof(Lies))]
    public void Code_that_mixes_up_types_is_refused(string lie, Type result, Action<ILGenerator> body)
    {
        _ = lie;
        Assert.Throws<ScriptException>(() => Forged.Run(result, il =>
        {
            body(il);
            il.Emit(OpCodes.Ret);
        }));
    }

    [Fact]
    public void An_object_of_another_class_ends_in_an_exception()
    {
        // The code treats a list as a creature, and reads a field beyond the end of the list.
        Assert.Throws<InvalidCastException>(() => Forged.Run(typeof(int), il =>
        {
            il.Emit(OpCodes.Newobj, typeof(List<int>).GetConstructor([])!);
            il.Emit(OpCodes.Ldfld, typeof(Creature).GetField("Field")!);
            il.Emit(OpCodes.Ret);
        }));
        // Does the same through a native list, which accepts any object.
        Assert.Throws<InvalidCastException>(() => Forged.Run(typeof(void), il =>
        {
            il.Emit(OpCodes.Newobj, typeof(List<object>).GetConstructor([])!);
            il.Emit(OpCodes.Call, typeof(string).GetMethod("IsNullOrEmpty")!);
            il.Emit(OpCodes.Pop);
            il.Emit(OpCodes.Ret);
        }));
    }

    [Fact]
    public void A_reference_does_not_outlive_its_variable()
    {
        Assert.Throws<ScriptException>(() => Forged.Run(typeof(int).MakeByRefType(), il =>
        {
            il.DeclareLocal(typeof(int));
            il.Emit(OpCodes.Ldloca, 0);
            il.Emit(OpCodes.Ret);
        }));
    }
}
