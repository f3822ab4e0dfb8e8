using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using Communication;
using Ketch.Interfaces;
using Ketch.Patterns;
using ZAD.Framework.FSM;
using ZAD.Framework.Threading;

/// <summary>What the classes below were called for.</summary>
public static class Diary
{
    public static readonly List<string> Lines = new();

    public static void Note(string line) => Lines.Add(line);
}

public class Prize : IRankRewards
{
    public int Start => 1;
    public int End => 3;
    public string? RewardObjects => "gold";
}

public class Product : IPlatformPayProduct
{
    public string id => "pack";
    public bool isSubscription => true;
}

public class Crier : ICommunicationMessageBroadcaster
{
    public void Broadcast(string messageSignature, object messageBody) => Diary.Note(messageSignature + " " + messageBody);
}

public class Supply : IResourceUnit
{
    public string id => "unit";
    public bool ImmedDestroy { get => true; set => Diary.Note("never called"); }
}

public class Errand : IAsynchronousRequest
{
    public int Ticket { get; set; }
}

public class Spot : IPopupMenuData
{
    public int menuType => 6;
}

public class Bringer : IPopupMenuItemFactory
{
    public IPopupMenuItem CreateMenuItem()
    {
        Diary.Note("create");
        return null!;
    }

    public void DestroyMenuItem(IPopupMenuItem item) => Diary.Note("destroy " + (item == null));
}

public class Slide : IPopupMenuItemAnimation
{
    public SceneObject? target { get; set; }
    public float speed { get; set; }

    public bool PlayForward(float delay, MenuAnimationCallback? callback)
    {
        callback?.Invoke(this);
        return delay > 1;
    }

    public bool PlayBackward(float delay, MenuAnimationCallback? callback) => false;
    public void GoFront() => Diary.Note("front " + speed);
    public void GoEnd() => Diary.Note("end");
}

public class Batch : IBatchRenderContext
{
    public bool active => true;
    public bool supportGPUInstance => false;
    public void OnGPUInstanceRender() => Diary.Note("instances");
    public void OnNormalRender() => Diary.Note("one by one");
}

public class Chime : BasePopupAction
{
    public override void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) =>
        Diary.Note("chime " + (view is Placard));

    public override void Refresh(IPopupView? view, PopupParam? popupParam)
    {
        base.Refresh(view, popupParam);
        Diary.Note("refresh");
    }
}

public class Placard : IPopupView
{
    public int popupId => 44;
    public string popupName => "never asked";
    public Panel? mainPanel => null;
    public Panel[] panels => new Panel[0];
    public SceneObject? gameObject => null;
    public bool maskInteractive { get; set; }
    public Action? onMaskClick { get; set; }
    public BasePopupAnimation? popupAnimation => null;
    public void BeforeEnter() => Diary.Note("before enter");
    public void AfterEnter() { }
    public void BeforeExit() { }
    public void AfterExit() { }
    public void Dispose() => Diary.Note("disposed");
}

public class Bill : AbstractPopupView
{
    public override void DoBeforeEnter() => Diary.Note("do before enter");

    public override void BeforeEnter()
    {
        Diary.Note("bill");
        base.BeforeEnter();
    }
}

public class Poster : AsyncTexture
{
    public override IAsyncResourceRequest? GetRequest(string path)
    {
        Diary.Note("ask " + path);
        return base.GetRequest("UITexture/Wall");
    }

    public override void AssetSetter(TextureWidget? widget, EngineObject? asset)
    {
        Diary.Note("set " + (asset == null ? "none" : asset.Name));
        base.AssetSetter(widget, asset);
    }
}

public class PlainPoster : AsyncEtc1Texture
{
    public override EngineObject? AssetGetter(TextureWidget? widget) => base.AssetGetter(widget);
}

public class Prowl : State
{
    private readonly int _number;

    public Prowl(int number) => _number = number;

    public override int id => _number;

    public override void OnEnter(StateMachine sm, int prevStateId)
    {
        Diary.Note($"enter {_number} from {prevStateId}");
        if (_number == 1) sm.ChangeState(2);
    }

    public override void Execute(StateMachine sm) => Diary.Note($"execute {_number}");
    public override void OnExit(StateMachine sm) => Diary.Note($"exit {_number}");
}

public class Twig : BehaviorNode
{
    public Twig() : base("twig") { }

    protected override void DoStart()
    {
        Diary.Note("start");
        base.DoStart();
    }

    protected override void DoStop()
    {
        Diary.Note("stop");
        Stopped(false);
    }

    protected override void Stopped(bool success)
    {
        Diary.Note("stopped " + success);
        base.Stopped(success);
    }
}

public class March : BaseCommand
{
    public void Execute<T>(T order) => Diary.Note("never called");

    public override void Execute(INotification notification)
    {
        base.Execute(notification);
        Diary.Note("march " + notification.Name + " " + notification.Body);
    }
}

public class Chimes : TimerHandle
{
    public int Rings;
}

public class Guest : Cinderhold.QueueNode
{
    public string Name = "me";
}

public class Veil : MaskContext
{
    public int Folds = 3;
}

public static class SmallModels
{
    public static string Count()
    {
        var chimes = new Chimes();
        return $"{chimes.IsActive} {chimes.Rings} {new Guest { Priority = 2 }.Priority}";
    }

    public static string Hang(SceneObject owner)
    {
        var veil = owner.AddComponent<Veil>();
        veil.resId = "veil";
        return $"{veil.Folds} {veil.id} {ReferenceEquals(owner.GetComponent<Veil>(), veil)} {owner.GetComponent<MaskContext>() != null}";
    }
}
