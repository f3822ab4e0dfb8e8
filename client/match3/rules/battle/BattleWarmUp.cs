using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;
using Cinderhold.Engine;
using game.FrameAnim;
using ZMatch3;

namespace Cinderhold;

/// <summary>
/// Has the code of a battle compiled while the first battle opens. The run time compiles a method at its first call, and the
/// first move calls a thousand of them within a few frames: a stutter that a player sees. None of the code is run here.
/// </summary>
internal static class BattleWarmUp
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>What a move goes through. The classes that derive from these, and what they all work with, are found from here.</summary>
    private static readonly Type[] _roots =
    [
        typeof(ZTimelineSegmentBase), typeof(ZEraseFlow), typeof(ZEraseMap), typeof(ZEraseElement), typeof(ZEraseMsgResponse),
        typeof(ZSwapOverUtil), typeof(ZMsgUtil), typeof(ZPatternHelper), typeof(ZPatternUtil), typeof(ZMapPickUtil), typeof(ZStableUtil),
        typeof(ZEraseDefine), typeof(ZTargetHelper), typeof(ZEraseGoal), typeof(ZPredefinedAnim), typeof(ZAnimationPlayer),
        typeof(ZEraseTweenExtension), typeof(ZEraseMapController), typeof(ZEraseBaseView), typeof(ZEraseBaseBattleView),
        typeof(ZEraseElementPool), typeof(LoadUtil), typeof(FrameAnimation), typeof(ParticleSystem), typeof(ClipPlayer),
        typeof(Tween), typeof(Tweens), typeof(TweenSettings), typeof(TransformTweens), typeof(Easing), typeof(TargetFlight),
        typeof(ValueTween<Vector3>), typeof(WindAnimPlayer), typeof(ZEraseDropDriver), typeof(ZEraseFlyElementUi), typeof(ZTweenAnim),
        typeof(ElementHighLightUtil), typeof(OrderedSort), typeof(KilnSDK.ZTimerManager), typeof(ValueTween<float>),
        typeof(QuadRenderer), typeof(BehaviourExt), typeof(AudioFacade),
    ];

    // Compiled code outlasts a soft restart, so this is done once for the whole program.
    private static readonly Lazy<Thread> _worker = new(() =>
    {
        var worker = new Thread(CompileAll) { IsBackground = true, Name = nameof(BattleWarmUp) };
        worker.Start();
        return worker;
    });

    public static void Begin() => _ = _worker.Value;

    private static void CompileAll()
    {
        try
        {
            var all = _roots.Select(root => root.Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()).ToArray();
            Type[] own = [.. _roots.SelectMany(root => all.Where(root.IsAssignableFrom).Prepend(root)).Distinct()];
            foreach (var type in own.Concat(own.SelectMany(TypesUsedBy)).SelectMany(WithNested).Distinct()) Compile(type);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    private static IEnumerable<Type> TypesUsedBy(Type type) =>
        type.GetFields(Declared).Select(field => field.FieldType)
            .Concat(Methods(type).SelectMany(method => method.GetMethodBody()?.LocalVariables ?? []).Select(local => local.LocalType))
            // The class library comes compiled, apart from its generic types for our own values.
            .Where(used => used.Assembly == typeof(Tween).Assembly || used.Assembly == typeof(ZEraseFlow).Assembly
                || used.GenericTypeArguments.Any(argument => argument.IsValueType));

    // Lambdas and routines lie in nested classes.
    private static IEnumerable<Type> WithNested(Type type) => [type, .. type.GetNestedTypes(Declared)];

    private static IEnumerable<MethodBase> Methods(Type type) =>
        type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
            .Where(method => !method.IsAbstract && !method.ContainsGenericParameters);

    private static void Compile(Type type)
    {
        // The run time itself makes the methods of these.
        if (type.HasElementType || type.IsSubclassOf(typeof(Delegate))) return;
        RuntimeTypeHandle[] arguments = [.. type.GenericTypeArguments.Select(argument => argument.TypeHandle)];
        foreach (var method in Methods(type)) RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
    }
}
