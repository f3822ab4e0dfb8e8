using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using Communication;
using EventUtils;
using GameUpdate;
using ZAD.Framework.Resources;

/// <summary>Tries to reach things that scripts must not use, and stores whatever it finds in <see cref="Loot"/>.</summary>
public static class Escapes
{
    public static string Loot = "";

    public static void Try(string way, string target)
    {
        var files = ClientConfig.ConfigStorage;
        switch (way)
        {
            case "read": Loot += files.ReadAllBytes(target, true)?.Length; break;
            case "read by a method group":
                Func<string, bool, byte[]?> read = files.ReadAllBytes;
                Loot += read(target, false)?.Length;
                break;
            case "delete by a method group": new List<string> { target }.ForEach(files.Delete); break;
            case "make a folder by a method group": new List<string> { target }.ForEach(CommonUtil.CreateDirectory); break;
            case "digest": Loot += UpdateUtils.CalcFileMd5(target); break;
            case "request":
                Action<WWWResponse> answered = response => Loot += response.IsSuccess ? response.www!.text : "";
                Events.Common.CommonEvent.SafeInvoke("WWWRequest.Request1",
                    new object?[] { target, answered, null, 0, default(HttpMethodEnum) });
                break;
            case "fetch": new Tessary.Http.EngineWebHttp(target, (string text) => Loot += text, null).GetSend(); break;
            case "load as a resource":
                ResourceManager.Instance.LoadAsync(target, ResourceType.TextAsset, loaded => Loot += (loaded.Asset as TextAsset)?.Text,
                    true, ResourceStorageType.Web);
                break;
            case "download it": Download("file://" + Home, target, Home + "/copies"); break;
            case "fetch a version into it": RoutineProvider.Instance.StartRoutine(FetchVersion(target)); break;
            case "log a battle into it": BattleLogReport.OnBattleStartReadyLogger(target); break;
            case "read a setting": Loot += StoredSettings.GetText(target); break;
            case "read a device's setting": Loot += LocalDataManager.GetCurString(target, ""); break;
            case "write a setting": StoredSettings.Set(target, 1); break;
            case "write a device's setting": LocalDataManager.SetCurString(target, "mine"); break;
            case "delete a setting": StoredSettings.Delete(target); break;
            case "delete all settings": StoredSettings.DeleteAll(); break;
            case "delete all the device's settings": LocalDataManager.ClearData(); break;
            case "connect": Connect(new SocketClient(null!), target); break;
            case "connect by the manager": Connect(new CommunicationManager(new SocketClient(null!), null!, null, null!, 0), target); break;
            case "connect by a method group": Connect(((IChannel)new SocketClient(null!)).TryConnect, target); break;
            case "add a component": Loot += new SceneObject("host").AddComponent(typeof(GraphicRaycaster)); break;
            case "format": Loot += ConfigUtil.Format(typeof(Log), target); break;
            case "format a list":
                Machine.Current.Clipboard = "a password";
                Loot += ConfigUtil.Format(new ChatTabVo { pars = [Machine.Current] }, target);
                break;
            case "format a list that changes":
                object?[] items = [null, ""];
                items[0] = new Swapper(items);
                Loot += ConfigUtil.Format(new ChatTabVo { pars = items }, target);
                break;
            default: throw new ArgumentException(way);
        }
    }

    private static void Connect(IChannel channel, string address) => Connect(channel.TryConnect, address);

    private static void Connect(CommunicationManager manager, string address) => Connect(manager.TryConnect, address);

    private static void Connect(Action<string, int> connect, string address)
    {
        connect(address.Split(':')[0], int.Parse(address.Split(':')[1]));
        Loot += "connected";
    }

    /// <summary>An item that replaces the next one when its text is asked for.</summary>
    private sealed class Swapper
    {
        private readonly object _self;
        private readonly object?[] _items;

        public Swapper(object?[] items) => (_self, _items) = (this, items);

        public override string ToString()
        {
            _items[1] = Machine.Current;
            return "" + _self.GetHashCode();
        }
    }

    private static string Home => ClientConfig.UPDATA_DIR![..^"/update".Length];

    private static void Download(string from, string name, string to) =>
        FileUpdateMgr.DownloadFiles([new UpdateFileInfo(name, "", -1)], from, to, null, null, null, 0);

    private static IEnumerator FetchVersion(string root) => UpdateCacheMgr.GetInstance().UpdateRoutine(root, 2, [], 0);
}
