using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using GameUpdate;
using ZAD.Framework.Resources;

namespace Cinderhold;

// The lists of all files that can be downloaded, and of those that are downloaded when they are first needed (pack B). The scripts
// register the functions that download them.
public partial class ResourceFacade
{
    /// <summary>The file names of the bundles in pack B.</summary>
    private static readonly HashSet<string> m_packBFiles = [];

    /// <summary>Downloads bundles by their ids. It must always report the end, since loads wait for it.</summary>
    public static Func<HashSet<string>, Action<float, long, object?>?, Action<FileUpdateMgr.Result, long, object?>?, object?, bool>?
        MainProjectDownloadResCustomize;
    /// <summary>Downloads the files for a screen.</summary>
    public static Func<int, Action<float, long, object?>?, Action<FileUpdateMgr.Result, long, object?>?, object?, bool>?
        MainProjectDownloadMergeResGroupsWithUIID;
    public static Func<string[], Action<float, long, object?>?, Action<FileUpdateMgr.Result, long, object?>?, object?, bool>?
        MainProjectDownloadMergeResGroupsWithUIArray;

    public ResList? _resList;
    private ResList? _resListLocal;
    private readonly Dictionary<string, string> _ResToResPathMap = [];

    public void InitResList(WWWResponse response) => InitResListFromString(response.www?.text ?? "");
    public void InitResListFromString(string json)
    {
        _resList = ResList.Parse(json);
        Take(_resList);
    }

    /// <summary>Reads the packaged list.</summary>
    public void InitResListLocal()
    {
        string path = PlatformManager.streamingAssetsPath + "/Config/Common/ResList.json";
        _resListLocal = File.Exists(path) ? ResList.Parse(File.ReadAllText(path)) : null;
        Take(_resListLocal);
        InitResPathMapfromResList();
    }

    /// <summary>Stores the folder of each file in the project. For duplicate names, the first folder counts.</summary>
    public void InitResPathMapfromResList()
    {
        if (_resListLocal == null) return;
        foreach (var entry in _resListLocal.ListBundle_A) _ResToResPathMap.TryAdd(entry.Name.Split('.')[0], "Bundle_A");
        foreach (var (group, entries) in _resListLocal.DicBundle_B)
            foreach (var entry in entries) _ResToResPathMap.TryAdd(entry.Name, "Bundle_B/" + group);
        foreach (var (group, entries) in _resListLocal.DicBundle_C)
            foreach (var entry in entries) _ResToResPathMap.TryAdd(entry.Name, "Bundle_C/" + group);
    }

    public string? GetResPathfromResList(string fileName, string extension) =>
        _ResToResPathMap.GetValueOrDefault(fileName) ?? _ResToResPathMap.GetValueOrDefault(fileName + extension + ".bytes");

    public bool IsInResListBundleB(AssetBundleManager.AssetBundleInfo bundleInfo) =>
        _resList != null && bundleInfo.bundleFileName != "" && m_packBFiles.Contains(bundleInfo.bundleFileName);

    /// <param name="name">The id of a bundle.</param>
    public bool IsInResListBundleBForAssetName(string name)
    {
        if (AssetBundleManager.Instance.GetAssetBundleInfo(name) is { } info) return IsInResListBundleB(info);
        D.error("{0}", "得不到UpdateFileInfo: " + name);
        return false;
    }

    /// <summary>The files of pack B that these bundles need, without duplicates.</summary>
    public List<UpdateFileInfo> GetUpdateInfoListByResFileName(HashSet<string> setNames)
    {
        var found = new HashSet<UpdateFileInfo>();
        foreach (string id in setNames)
        {
            if (Bundle(id) is not { } info) continue;
            foreach (string need in info.dependence)
                if (Bundle(need) is { } needed) Add(needed, need + " ");
            Add(info, id + "   ");
        }
        return [.. found];

        static AssetBundleManager.AssetBundleInfo? Bundle(string id)
        {
            var info = AssetBundleManager.Instance.GetAssetBundleInfo(id);
            if (info == null) Log.Error("得不到BundleInfo: " + id);
            return info;
        }

        void Add(AssetBundleManager.AssetBundleInfo info, string place)
        {
            if (!IsInResListBundleB(info)) return;
            if (_resList!.updateFileInfoDic.TryGetValue(info.bundleFileName, out var file)) found.Add(file);
            else Log.Error("得不到UpdateFileInfo: " + place + info.bundleFileName);
        }
    }

    private static void Take(ResList? list)
    {
        m_packBFiles.Clear();
        if (list == null) return;
        foreach (var entries in list.DicBundle_B.Values)
            foreach (var entry in entries)
            {
                m_packBFiles.Add(entry.Name);
                list.updateFileInfoDic[entry.Name] = new(entry.Name, entry.Md5, entry.Length);
            }
        foreach (var entries in list.DicBundle_C.Values)
            foreach (var entry in entries) list.updateFileInfoDic[entry.Name] = new(entry.Name, entry.Md5, entry.Length);
    }

    private static void ResetLists()
    {
        MainProjectDownloadResCustomize = null;
        MainProjectDownloadMergeResGroupsWithUIID = null;
        MainProjectDownloadMergeResGroupsWithUIArray = null;
        m_packBFiles.Clear();
    }
}
