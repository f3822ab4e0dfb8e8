/*
 * Connects the loading screen's customer service button to the SDK. StartCustomerService registers
 * the click and, 0.2 seconds later, SetUpCustomerService reads the player's stored data into
 * fields that OnServiceClick hands to the SDK. Unread counts go through ShowUnread into the red
 * point system under one key, to which the dot is bound.
 */
using Cinderhold.Engine;

namespace Cinderhold;

// The button for customer service. It appears only if an earlier run has stored the player's data.
public partial class LoadingComponent
{
    private const string UnreadKey = "MainSet.PlayerSetting.ServiceUnReadCount";

    public TextureWidget? keFuIcon;
    public RedPointObj? keFuRedPoint;

    private string userId = "", roleId = "", roleLevel = "", roleName = "", castleLevel = "", createTime = "", zoneId = "", totalCost = "";

    private void StartCustomerService()
    {
        Listen(keFuIcon, OnServiceClick);
        CallLater(nameof(SetUpCustomerService), 0.2f);
    }

    private void SetUpCustomerService()
    {
        if (SDKManager.Instance is not { } sdk || keFuIcon == null) return;
        sdk.SDKGetUnReadMsg();
        // The icon is hidden before the data is read, so the return on an empty user id leaves it
        // hidden.
        keFuIcon.SceneObject.SetActive(false);
        userId = Stored("userId");
        if (userId == "") return;
        roleId = Stored("roleId");
        roleLevel = Stored("roleLevel");
        roleName = Stored("roleName");
        castleLevel = Stored("castleLevel");
        createTime = Stored("createTime");
        zoneId = Stored("zoneId");
        totalCost = Stored("totalCost");
        keFuIcon.SceneObject.SetActive(true);
        // Assigning replaces any handler set before. The count known by now is shown at the end,
        // after the node is added and the dot is bound.
        sdk.onSdkGetServiceUnReadCount = ShowUnread;
        RedPointSystem.Instance.AddRedPointNode(UnreadKey);
        if (keFuRedPoint != null) RedPointSystem.Instance.BindRedPointObj(UnreadKey, keFuRedPoint, null, null);
        ShowUnread(sdk.serviceUnReadCount);
    }

    private void OnServiceClick()
    {
        // Hides just the dot; the state under UnreadKey is not changed here.
        if (keFuRedPoint != null) keFuRedPoint.SceneObject.SetActive(false);
        SDKManager.Instance?.ShowConversation(userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);
        SDKManager.Instance?.SendLoginFunnel(-1, -1, -1, "", "UI-LOADING_CONTACT_US_CLICK", "", "", "", "UI", "");
    }

    private static void ShowUnread(int count) => RedPointSystem.Instance.SetRedPointState(UnreadKey, count > 0);

    private static string Stored(string what) => StoredSettings.GetText("ServiceInfo_" + what);
}
