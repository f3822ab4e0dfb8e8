using System;
using Cinderhold;
using EventUtils;
using Selvane.Config;
using ZAD.EXCEPTION;
using ZAD.Framework.Resources;

/// <summary>The list of the game's packed files. Until it is read, no screen can be found.</summary>
public static class BundleList
{
    private const int Tries = 3;

    public static void Load(Action loaded)
    {
        string address = AssetBundleManager.GetResPath("Config/Common/Assets.bytes", out _);
        Action<WWWResponse> answered = response =>
        {
            byte[]? list = response.IsSuccess ? response.www?.bytes : null;
            if (list == null || list.Length == 0)
            {
                ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_assetlist, () => Load(loaded));
                return;
            }
            AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = ConfigFormatter.DeserializeAssetsList(list, AssetList.Parse) });
            loaded();
        };
        Events.Common.CommonEvent.SafeInvoke("WWWRequest.Request1", new object?[] { address, answered, null, Tries, HttpMethodEnum.EngineWebRequest });
    }
}
