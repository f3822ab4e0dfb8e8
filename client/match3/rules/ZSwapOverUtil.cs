namespace Cinderhold;

/// <summary>What a swap of two pieces does, apart from the matches it makes.</summary>
public static partial class ZSwapOverUtil
{
    public const string DEFAULT_ACTION = ZEraseDefine.Default;

    /// <summary>The action that the swap table names for two groups.</summary>
    public static string GetActionName(string f, string t) =>
        ZTableManager.Instance.GetM3SwapByID(f)?.GetValue(t) is { Length: > 0 } name ? name : DEFAULT_ACTION;
}
