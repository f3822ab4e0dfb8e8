using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

public partial class AssetBundleManager
{
    public enum AssetBundleLoadState
    {
        NotLoaded = 0,
        AssetBundleLoading = 1,
        AssetBundleLoaded = 2,
        AssetLoading = 3,
        Loaded = 4,
        UnLoaded = 5,
        LoadError = 6,
    }

    /// <summary>What is known of a bundle, loaded or not.</summary>
    public class AssetBundleInfo(string id)
    {
        public string id = id;
        /// <summary>All bundles that it needs, and those that they need.</summary>
        public List<string> dependence = [];
        public AssetBundleLoadState loadState;
        public AssetBundle? bundle;
        public int refCount;
        public EngineObject? asset;
        public string bundleMainAssetName = "";
        public string bundleFileName = "";

        /// <summary>Counts the loads in the background. Only the answer of the last one counts.</summary>
        internal int Ticket;

        public bool IsNotLoaded => loadState is AssetBundleLoadState.NotLoaded or AssetBundleLoadState.UnLoaded;

        /// <summary>The bundle bears the name of its main asset.</summary>
        internal string SettleMainAssetName()
        {
            if (bundleMainAssetName == "") bundleMainAssetName = Path.GetFileNameWithoutExtension(bundle!.Name);
            return bundleMainAssetName;
        }

        public override string ToString() =>
            $"[id]:{id}\n[extractFromPackage]:[url]:[bundle]:{(bundle == null ? "null" : bundle!.ToString())}\n[dependence " +
            $"list]:{string.Join(';', dependence)}\n";
    }

    /// <summary>Waits for the main asset of a bundle. The asset can be read while the callbacks run.</summary>
    public class AssetAsyncRequest(string id) : IDisposable
    {
        public string _id = id;
        private EngineObject? _asset;

        public event Action<AssetAsyncRequest>? completed;

        public bool isDone { get; private set; }
        public EngineObject? asset => _asset;

        public void OnAssetLoadComplete(EngineObject? loaded)
        {
            isDone = true;
            _asset = loaded;
            completed?.Invoke(this);
            Dispose();
        }

        public void Dispose() => (completed, _asset) = (null, null);
    }
}
