using System;
using Cinderhold;
using EventUtils;
using Selvane.Config;
using ZAD.EXCEPTION;
using ZAD.Framework.Resources;

/// <summary>Loads the list of the game's packed files. No screen can be loaded before that.</summary>
public static class BundleList
{
    private const int Tries = 3;

    public static void Load(Action loaded)
    {
        string address = AssetBundleManager.GetResPath("Config/Common/Assets.bytes", out _);
        Action<WWWResponse> answered = response =>
        {
            if (Read(response) is not { } list)
            {
                ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_assetlist, () => Load(loaded));
                return;
            }
            AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = list });
            loaded();
        };
        Events.Common.CommonEvent.SafeInvoke("WWWRequest.Request1", new object?[] { address, answered, null, Tries, HttpMethodEnum.EngineWebRequest });
    }

    private static AssetList? Read(WWWResponse response)
    {
        if (!response.IsSuccess || response.www?.bytes is not { Length: > 0 } bytes) return null;
        try
        {
            return ConfigFormatter.DeserializeAssetsList(bytes, AssetList.Parse);
        }
        catch (Exception fault)
        {
            D.error("{0}: {1}", response.url, fault.Message);
            return null;
        }
    }
}
