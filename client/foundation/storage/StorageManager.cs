using System;
using System.Collections.Generic;
using ShareLibs;

namespace Cinderhold;

/// <summary>The storages for the different kinds of files.</summary>
public class StorageManager
{
    public enum eStorageTypes
    {
        Config = 0,
        Log = 1,
        Cache = 2,
    }

    private static StorageManager? inst;

    private readonly Dictionary<eStorageTypes, IStorage> storages = [];

    public static StorageManager Instance => inst ??= new StorageManager();

    public static void ResetStatic() => inst = null;

    /// <summary>Adds a storage, unless there is already one for this kind.</summary>
    public void Add(eStorageTypes key, string baseName, string basePath, string baseNameNew)
    {
        if (!IsInit(key)) storages.Add(key, FactoryStorage.createStorage(baseName, basePath, baseNameNew));
    }

    public bool IsInit(eStorageTypes key) => storages.ContainsKey(key);

    public IStorage Get(eStorageTypes key) =>
        storages.TryGetValue(key, out var storage) ? storage : throw new Exception("The Storage is not exited.");
}
