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
/// Compiles the code of the battles in the background while the first battle opens. Otherwise the first move would call about a
/// thousand methods that are not compiled yet, which causes a visible stutter. No method is called here.
/// </summary>
internal static class BattleWarmUp
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The classes that a move uses. Derived classes and the types used by them are found by reflection.</summary>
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

    // Compiled code is kept across a soft restart, so this runs only once per process.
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
            // The class library is already compiled, except for generic types with value types of this game.
            .Where(used => used.Assembly == typeof(Tween).Assembly || used.Assembly == typeof(ZEraseFlow).Assembly
                || used.GenericTypeArguments.Any(argument => argument.IsValueType));

    // The code of lambdas and routines is in nested classes.
    private static IEnumerable<Type> WithNested(Type type) => [type, .. type.GetNestedTypes(Declared)];

    private static IEnumerable<MethodBase> Methods(Type type) =>
        type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
            .Where(method => !method.IsAbstract && !method.ContainsGenericParameters);

    private static void Compile(Type type)
    {
        // The runtime provides the methods of arrays, pointers and delegates itself.
        if (type.HasElementType || type.IsSubclassOf(typeof(Delegate))) return;
        RuntimeTypeHandle[] arguments = [.. type.GenericTypeArguments.Select(argument => argument.TypeHandle)];
        foreach (var method in Methods(type)) RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
    }
}
