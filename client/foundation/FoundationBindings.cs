/*
 * Declares to a BindingList what scripts may reach in the foundation, in one straight pass without
 * conditions. Whole enters a type, while Only enters a single named member of a type that is not
 * entered whole. Except takes members back out of types entered whole further up, and PassOn
 * covers types that scripts meet just as arguments or results. A type therefore belongs to one of
 * Whole, Only and PassOn, and Except refines the first.
 */
using ShareLibs;
using ZAD.Framework.Threading;

namespace Cinderhold;

/// <summary>The foundation's types and members that scripts can use.</summary>
internal static class FoundationBindings
{
    /// <summary>
    /// The caller owns the list, and this method just adds to it. Since types are given by typeof
    /// and most members by nameof, renaming or removing one breaks the build here instead of
    /// leaving a stale entry.
    /// </summary>
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ZEventListener));
        list.Whole(typeof(ObjectPool2<>));
        list.Whole(typeof(LocalDataManager));
        // Not the same type as the Singleton<> entered further down, so both lines are needed.
        list.Whole(typeof(ZSingleton.Singleton<>));
        list.Whole(typeof(ZGameEvent));
        list.Whole(typeof(ZGameEventBase<>));
        list.Whole(typeof(NoHandlerMessageBroadcaster));

        // Logs, events and messages between the parts of the game
        list.Whole(typeof(D));
        list.Whole(typeof(Debugger));
        list.Whole(typeof(OutputLogger));
        list.Whole(typeof(EventUtils.Events));
        list.Whole(typeof(EventUtils.EventsExtension));
        // Each number of type parameters is a separate type in .NET and needs its own line:
        // SafeAction is entered with none, one and two, SafeFunc with two to four.
        list.Whole(typeof(EventUtils.SafeAction));
        list.Whole(typeof(EventUtils.SafeAction<>));
        list.Whole(typeof(EventUtils.SafeAction<,>));
        list.Whole(typeof(EventUtils.SafeFunc<,>));
        list.Whole(typeof(EventUtils.SafeFunc<,,>));
        list.Whole(typeof(EventUtils.SafeFunc<,,,>));
        list.Whole(typeof(ZEventManager));
        list.Whole(typeof(ApplicationFacade));
        list.Whole(typeof(BaseProxy));
        list.Whole(typeof(Ketch.Interfaces.ICommand));
        list.Whole(typeof(Ketch.Interfaces.CreateCommandDelegate));
        list.Whole(typeof(Ketch.Interfaces.IFacade));
        list.Whole(typeof(Ketch.Interfaces.IMediator));
        list.Whole(typeof(Ketch.Interfaces.INotification));
        list.Whole(typeof(Ketch.Interfaces.INotifier));
        list.Whole(typeof(Ketch.Interfaces.IObserver));
        list.Whole(typeof(Ketch.Interfaces.IProxy));
        list.Whole(typeof(Ketch.Interfaces.NotificationDelegate));
        list.Whole(typeof(Ketch.Patterns.BaseCommand));
        list.Whole(typeof(Ketch.Patterns.Facade));
        list.Whole(typeof(Ketch.Patterns.MacroCommand));
        list.Whole(typeof(Ketch.Patterns.Mediator));
        list.Whole(typeof(Ketch.Patterns.Notification));
        list.Whole(typeof(Ketch.Patterns.Notifier));
        list.Whole(typeof(Ketch.Patterns.Observer));
        list.Whole(typeof(Ketch.Patterns.Proxy));

        // Time and collections
        list.Whole(typeof(RealTimer));
        list.Whole(typeof(RunTimer));
        list.Whole(typeof(Tessary.CM.TimerManager));
        list.Whole(typeof(Tessary.CM.Timer));
        list.Whole(typeof(RoutineProvider));
        list.Whole(typeof(RoutineHelper));
        list.Whole(typeof(ILDictionary<,>));
        list.Whole(typeof(CommonUtil));
        list.Whole(typeof(MathUtil));
        list.Whole(typeof(TimeUtil));
        list.Whole(typeof(LiangBarsky));

        // Managers and notifications
        list.Whole(typeof(Ketch.Core.View));
        list.Whole(typeof(Ketch.Interfaces.IView));
        list.Whole(typeof(Ketch.Patterns.DefaultFacadeImpl));
        list.Whole(typeof(Singleton<>));
        list.Whole(typeof(CM_Singleton<>));

        // Time, logs and the kind of build
        list.Whole(typeof(OnCallBack));
        list.Whole(typeof(OnCallBackFloat));
        list.Whole(typeof(OnCallBackBool));
        list.Whole(typeof(GameTimeManager));
        list.Whole(typeof(TimeUtils));
        list.Whole(typeof(ExtraMethods));
        list.Whole(typeof(DebugLogger));
        list.Whole(typeof(MacroDefinition));

        // Collections
        list.Whole(typeof(IntHashtable<>));
        // T must be ICloneable here, because the list clones its prototype whenever it has no
        // removed element to reuse.
        list.Whole(typeof(CachableList<>));

        // Colors, places and shapes
        list.Whole(typeof(ColorUtil));
        list.Whole(typeof(ColorExtensions));
        list.Whole(typeof(MathExtensions));
        list.Whole(typeof(RectExtensions));
        list.Whole(typeof(LuaHelper));

        // Only single members of these types
        list.Only(typeof(TaskScheduler), "get_instance");
        list.Only(typeof(Scheduler), nameof(Scheduler.ScheduleHigh));
        list.Only(typeof(Scheduler), nameof(Scheduler.Schedule));
        list.Only(typeof(Scheduler), nameof(Scheduler.UpdateCountReset));
        list.Only(typeof(Scheduler), nameof(Scheduler.Remove));
        list.Only(typeof(Scheduler), nameof(Scheduler.Clear));
        list.Only(typeof(DebugHelper), nameof(DebugHelper.GetSystemInfo));
        list.Only(typeof(EncryptUtility), nameof(EncryptUtility.EncryptString));
        list.Only(typeof(PathManager), nameof(PathManager.persistentDataPath));

        // Files of the player. ReachChecks checks their names
        list.Only(typeof(IStorage), nameof(IStorage.Exists));
        list.Only(typeof(IStorage), nameof(IStorage.ReadAllBytes));
        list.Only(typeof(IStorage), nameof(IStorage.Delete));

        // These members find code by its name
        list.Except(typeof(LuaHelper), nameof(LuaHelper.GetType));
        list.Except(typeof(LuaHelper), nameof(LuaHelper.GetEngineType));
        // A bare name would not tell overloads apart, so this one is picked by its parameter
        // types, the second being the component's name as a string. GetMethod returns null if no
        // public method fits them, and the "!" only silences the compiler, so this line must
        // follow changes to the signature.
        list.Except(typeof(LuaHelper).GetMethod(nameof(LuaHelper.GetOrAddComponent), [typeof(Engine.SceneObject), typeof(string)])!);
        list.Except(typeof(Ketch.Patterns.MacroCommand), "AddSubCommand");

        // These members take an unchecked path
        list.Except(typeof(CommonUtil), nameof(CommonUtil.DeleteDir));
        list.Except(typeof(CommonUtil), nameof(CommonUtil.IsExistsDirectory));

        // Types that the members above take or return
        list.PassOn(typeof(AsyncTask));
        list.PassOn(typeof(AsyncTaskResult));
        list.PassOn(typeof(GameBase.ObjectPool));
        list.PassOn(typeof(ZAD.Framework.Threading.IScheduledTask));
    }
}
