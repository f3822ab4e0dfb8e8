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

    /// <summary>The state of a bundle, whether or not it is loaded.</summary>
    public class AssetBundleInfo(string id)
    {
        public string id = id;
        /// <summary>All bundles that this one needs, directly or indirectly.</summary>
        public List<string> dependence = [];
        public AssetBundleLoadState loadState;
        public AssetBundle? bundle;
        public int refCount;
        public EngineObject? asset;
        public string bundleMainAssetName = "";
        public string bundleFileName = "";

        /// <summary>The number of the last background load. Results of earlier loads are ignored.</summary>
        internal int Ticket;

        public bool IsNotLoaded => loadState is AssetBundleLoadState.NotLoaded or AssetBundleLoadState.UnLoaded;

        /// <summary>Sets the name of the main asset, which is also the bundle's name.</summary>
        internal string SettleMainAssetName()
        {
            if (bundleMainAssetName == "") bundleMainAssetName = Path.GetFileNameWithoutExtension(bundle!.Name);
            return bundleMainAssetName;
        }

        public override string ToString() =>
            $"[id]:{id}\n[extractFromPackage]:[url]:[bundle]:{(bundle == null ? "null" : bundle!.ToString())}\n[dependence " +
            $"list]:{string.Join(';', dependence)}\n";
    }

    /// <summary>Waits for the main asset of a bundle, which can be read in the callbacks.</summary>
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
