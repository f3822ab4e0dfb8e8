using System;
using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Cinderhold.Services;
using GameUpdate;

namespace Cinderhold.Scenes;

/// <summary>A temporary player's folder and the servers for an update.</summary>
public sealed class UpdateStage : IDisposable
{
    private readonly string _persistent = Folders.Persistent, _packaged = Folders.Packaged;
    private readonly (string, string, string?) _addresses = (ClientConfig.VMS_EXTRANT_URL, ClientConfig.VMSExtrantUrlBackup1, ClientConfig.UPDATA_DIR);

    /// <param name="package">The folder of the installed content; null for the game's own.</param>
    public UpdateStage(string? package = null)
    {
        Folders.Persistent = Directory.CreateTempSubdirectory("cinderhold-update-").FullName;
        if (package != null) Folders.Packaged = package;
        // Started on another thread, since this one could wait for itself within a frame.
        Servers = Task.Run(() => LocalServices.Start(Folders.Packaged, Path.Combine(Folders.Persistent, "services"))).Result;
        ClientConfig.VMS_EXTRANT_URL = ClientConfig.VMSExtrantUrlBackup1 = Servers.Settings.ForGame["versionService"];
        ClientConfig.UPDATA_DIR = Root;
        UpdateManager.ResetStatic();
        UpdateString.ResetStatic();
    }

    public LocalServices Servers { get; }
    public string Root => Path.Combine(Folders.Persistent, "update");
    public string Resources => Path.Combine(Root, "res");
    public static UpdateManager Update => UpdateManager.GetInstance();

    /// <summary>Publishes artificial content as a newer version.</summary>
    public void Publish(int number, IReadOnlyDictionary<string, byte[]> files)
    {
        string folder = Path.Combine(Folders.Persistent, "published", number.ToString());
        MadeVersion.Write(folder, number, files);
        Servers.Content.Publish(new PublishedVersion(folder));
    }

    /// <summary>Starts an update in the same way as the start of the game.</summary>
    public Routine Start(SceneObject? panelParent = null, bool skipUpdate = false)
    {
        UpdateManager.ResetStatic();
        UpdateString.ResetStatic();
        if (panelParent != null) Update.InitLanguage("English");
        return RoutineProvider.Instance.StartRoutine(
            Update.UpdateRoutine(Root, Path.Combine(Folders.Persistent, "Bundles/ver"), panelParent, skipUpdate, null));
    }

    public void Dispose()
    {
        Update.appExsit = true;
        UpdateManager.ResetStatic();
        UpdateString.ResetStatic();
        Task.Run(async () => await Servers.DisposeAsync()).Wait();
        (ClientConfig.VMS_EXTRANT_URL, ClientConfig.VMSExtrantUrlBackup1, ClientConfig.UPDATA_DIR) = _addresses;
        Directory.Delete(Folders.Persistent, recursive: true);
        (Folders.Persistent, Folders.Packaged) = (_persistent, _packaged);
    }
}
