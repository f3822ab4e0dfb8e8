using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold;
using Ketch.Interfaces;
using Ketch.Patterns;

public class QuietMediator : Mediator;

public class LoudMediator : Mediator
{
    public static readonly List<string> Heard = [];

    public override string MediatorName => "Loud";
    public override IList<string> ListNotificationInterests() => new List<string>(base.ListNotificationInterests()) { "bell" };

    public override void HandleNotification(INotification notification)
    {
        Heard.Add(notification.Name);
        base.HandleNotification(notification);
        if (notification.Name == "bad") throw new InvalidOperationException("bad news");
    }
}

/// <summary>What it inherits counts for methods, but not for properties.</summary>
public class LouderMediator : LoudMediator;

public class QuietProxy : Proxy;

public class Mailbox : BaseProxy
{
    public static string Log = "";

    public override void OnRegister() => RegisterMessageHandler("letter", message => Log += message.messageCode + " ");
    protected override void DoOnRemove() => Log += "removed";
}

public class Letter : IGameProtocol
{
    public int messageCode => 12;
    public string signature => "letter";
    public void Encode(Google.Protobuf.CodedOutputStream writer) => writer.WriteInt32(messageCode);
    public void Decode(Google.Protobuf.CodedInputStream reader) => throw new NotSupportedException();
}

/// <summary>Later calls under the names that native code looks for, and under others.</summary>
public class LaterCalls : ICommunicationUpdateFacade
{
    private class Call : ICloneable, ILimitUpdator
    {
        public object Clone() => new Call();
        public bool active { get; set; }
    }

    ILimitUpdator IUpdateFacade.CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param) => Run(updateHandler, param + " frames");
    ILimitUpdator IUpdateFacade.CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param) => Run(updateHandler, param + " seconds");
    ILimitUpdator? IUpdateFacade.AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param) => null;
    public ILimitUpdator? AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param) => Run(updateHandler, "never");
    public void RemoveLimitUpdatorMethod(ILimitUpdator updator) => updator.active = false;
    public void HandleMessage(object message, long responseTime) => Mailbox.Log += responseTime;

    private static Call Run(Action<object?> handler, object param)
    {
        handler(param);
        return new Call { active = true };
    }
}

public class ShortNames : BaseInputValidator
{
    public override string type => "ShortNames";
    public override string defaultTip => "";
    public override int maxChar => 10;

    public override bool CheckValidation(string? str, out string? error)
    {
        error = str == "Bob" ? "not Bob" : null;
        return error == null;
    }
}

/// <summary>Two numbers by hand, all of it under the interfaces' names.</summary>
public class TwoSteps : IEnumerator
{
    private int _step;

    object IEnumerator.Current => _step;
    public bool MoveNext() => ++_step < 3;
    public void Reset() => _step = 0;
}

public class Steps : IEnumerable
{
    public IEnumerator GetEnumerator() => new TwoSteps();
}

public class Backwards : IComparer, IComparable, ICloneable
{
    public int Compare(object? x, object? y) => 7 * Comparer.Default.Compare(y, x);
    public int CompareTo(object? obj) => -1;
    object ICloneable.Clone() => new Backwards();
}

public class Flock : List<Letter>
{
    public int Doubled => Count * 2;
}

public static class Models
{
    public static object Flock() => new Flock { new(), new() };

    public static IEnumerable<int> Iterate()
    {
        yield return 1;
        yield return 2;
    }
}

/// <summary>Counts down, then has done its part.</summary>
public class Countdown : Cinderhold.Engine.BehaviorTask
{
    public static string Log = "";

    public Countdown(string name) : base(name)
    {
    }

    protected override void DoStart()
    {
        Log += "start ";
        Stopped(true);
    }

    protected override void Stopped(bool success)
    {
        Log += "stopped " + success;
        base.Stopped(success);
    }
}

public class Notice : BaseGamePopupView
{
    public static string Log = "";

    public Notice()
    {
    }

    public Notice(Cinderhold.Engine.SceneObject root) : base(root, null)
    {
    }

    public override void BeforeEnter() => Log += "before ";
    public override void DoBeforeEnter() => Log += "never ";
    public override void DoAfterEnter() => Log += "after";
}

public class DeepMask : AddMaskPopupAction
{
    public override int ZMaskIncrement => base.ZMaskIncrement + 5;
}
