/*
 * Lets scripts reach native managers by a command name and one untyped argument. CommonEvent runs
 * commands without a result, and CommonFunc answers queries. OnObjectDestroyed unsubscribes both,
 * and RequestAtlas too, so a new handler of this kind has to be removed there as well.
 */
using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold;

// Executes commands that scripts send by name. Unknown names are ignored.
public partial class AppLaunch
{
    private static void CommonEvent(string name, object? args)
    {
        switch (name)
        {
            case "RemoveAllRedPointNode": RedPointSystem.Instance.RemoveAllRedPointNode(); break;
            case "SDKManager.SdkRestartApp": SDKManager.Instance!.SdkRestartApp(); break;
            case "SdkManager.BuyIapProductAll": Buy(args!.ToString()!); break;
            case "WWWRequest.Request1":
                // Expects five entries in this order. A wrong type in the first three turns into
                // "" or null, but the last two are unboxed and throw if they are null or of
                // another type.
                var request = (IList<object?>)args!;
                WWWRequest.Request1(request[0] as string ?? "", request[1] as Action<WWWResponse>,
                    request[2] as Action<float>, (int)request[3]!, (HttpMethodEnum)request[4]!);
                break;
            case "UiSpriteRendererToWidget.Set_onRenderQueueChange":
                // An argument of another shape is skipped silently, as in the cases below; extra
                // elements are ignored.
                if (args is object[] { Length: >= 2 } pair && pair[0] is UiSpriteRendererToWidget widget && pair[1] is Action<int> changed)
                    widget.onRenderQueueChange = changed;
                break;
            case "ZEraseManager.SetGuideElementOrder":
                if (args is int[] { Length: >= 3 } order) ZEraseManager.Instance.SetGuideElementOrder(order[0], order[1], order[2]);
                break;
            case "ZEraseManager.EraseMove":
                if (args is List<ZElementName> elements) ZEraseManager.Instance.EraseMove(elements);
                break;
            case "ZEraseManager.GiftUpdateBooster":
                if (args is List<string> boosters) ZEraseManager.Instance.GiftUpdateBooster(boosters);
                break;
        }
    }

    /// <summary>
    /// An unknown name and an argument that fails its guard both give "", never null, so a caller
    /// that expects a number has to check the type first.
    /// </summary>
    private static object CommonFunc(string name, object? args) => name switch
    {
        "SdkManager.GetKeyboardHeight" => SDKManager.Instance!.GetKeyboardHeight(args is true),
        "ZEraseManager.GetGuideElementOrder" when args is int[] { Length: >= 2 } cell => ZEraseManager.Instance.GetGuideElementOrder(cell[0], cell[1]),
        "GameUpdateCheck.GetNewInstallUrl" when args is GameUpdate.VMSData { versionSetting: { showUpdate: true } setting } => setting.updateUrl ?? "",
        _ => "",
    };

    private static void Buy(string text)
    {
        // Text that is not valid JSON, or not a JSON object, throws here before any purchase
        // starts.
        var order = JsonNode.Parse(text)!.AsObject();
        // All six arguments are strings, so the compiler does not notice swapped ones.
        SDKManager.Instance!.BuyIapProductAll(Part("productId"), Part("goodsName"), Part("orderId"), Part("productSn"), Part("showPrice"), Part("roleId"));

        // Numbers become text and missing keys become "": {"orderId": 12} gives "12" for orderId
        // and "" for the rest.
        string Part(string key) => order[key]?.ToString() ?? "";
    }

    /// <summary>Loads a sprite atlas when the first of its sprites is drawn.</summary>
    private static void RequestAtlas(string name, Action<SpriteAtlas?> callback) =>
        callback(ResourceFacade.instance.LoadObject(name, ResourceType.SpriteAtlas, "", false) as SpriteAtlas);
}
