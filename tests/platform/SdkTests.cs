using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Platform;

public sealed class SdkTests : IDisposable
{
    private readonly World _world = new();
    private readonly SDKManager _sdk = new SceneObject("SDK").AddComponent<SDKManager>();
    private readonly JavaObject? _activity = Java.CurrentActivity;

    // Each test has an activity that was never started, because the SDK answers a later start more slowly.
    public SdkTests() => Java.CurrentActivity = new DesktopActivity();

    public void Dispose()
    {
        Java.CurrentActivity = _activity;
        SDKManager.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void The_sdk_answers_on_a_later_frame_and_gives_a_token_that_stays()
    {
        var told = new List<string>();
        _sdk.OnSDKInitOver += success => told.Add($"init {success}");
        _sdk.StartInit(false);
        Assert.Empty(told);
        _world.Step(2);

        string first = "", second = "";
        _sdk.SDKLogin((success, data) => first = data);
        _world.Step(2);
        _sdk.SDKLogin((success, data) => second = data);
        _world.Step(2);
        Assert.Equal("init True", string.Join(" ", told));
        Assert.Contains("\"token\":\"", first);
        Assert.Equal(first, second);
    }

    /// <summary>Starts the SDK in the middle of a frame, and counts the frames until the answer.</summary>
    private sealed class Starter : Component
    {
        public int Frames;
        private bool _isStarted;

        private void OnFrame()
        {
            if (_isStarted) return;
            _isStarted = true;
            SDKManager.Instance!.StartInit(false);
        }

        private void OnLateFrame() => Frames++;
    }

    [Fact]
    public void An_answer_never_comes_in_the_frame_that_asked()
    {
        var starter = new SceneObject().AddComponent<Starter>();
        int frames = -1;
        _sdk.OnSDKInitOver += _ => frames = starter.Frames;
        _world.Step(4);
        Assert.Equal(1, frames);
    }

    [Fact]
    public void A_photo_is_answered_by_the_last_request_alone()
    {
        var told = new List<string>();
        PhotoUtil.TakePhotoAndCrop(64, 64, _ => told.Add("first"));
        PhotoUtil.PickPhotoAndCrop(64, 64, bytes => told.Add($"second {bytes == null}"));
        PhotoUtil.OnGetPermission(PhotoUtil.READ_EXTERNAL_STORAGE_REQUEST_CODE);
        _world.Step(4);
        Assert.Equal(["second True"], told);
        Assert.Null(SceneObject.Find("[Temp]PhotoResultHandler"));
    }

    [Fact]
    public void A_photo_s_answer_brings_no_file_that_scripts_may_not_read()
    {
        StoredSettings.Set("login", "secret");
        byte[]? got = [];
        PhotoUtil.PickPhotoAndCrop(64, 64, bytes => got = bytes);
        SceneObject.Find("[Temp]PhotoResultHandler")!.GetComponent<PhotoResultHandler>()!.message(Folders.Persistent + "/settings.json");
        Assert.Null(got);
    }

    private sealed class Store : JavaObject
    {
        public readonly List<string> Bought = [];
        public void SDKGetGoogleProductInfoAsync() { }
        public void SDKPay(string userId, string productId, string goodsName, string markMsg, double amount,
            string notifyUrl, string currency, string serverId) =>
            Bought.Add(FormattableString.Invariant($"{productId} {amount} {currency} {markMsg}"));
    }

    [Fact]
    public void A_purchase_takes_its_price_from_the_store_or_else_the_shown_one()
    {
        var store = new Store();
        Java.CurrentActivity = store;
        _sdk.OnGetGoogleProductInfoSuccess(
            """
            [{"mSku":"gems","mPriceCurrencyCode":"EUR","mPriceUI":"1 €","mAmout":0.99},
              {"mSku":"gems","mPriceCurrencyCode":"USD","mPriceUI":"","mAmout":5}]
            """);
        _sdk.BuyIapProduct("wood", "Wood", "o1", "s1"); // not on the list: nothing is bought
        _sdk.BuyIapProduct("gems", "Gems", "o2", "s2");
        _sdk.BuyIapProductAll("wood", "Wood", "o3", "s3", "2.5", "r3");
        _sdk.BuyIapProductAll("wood", "Wood", "o4", "s4", "free", "r4");
        Assert.Equal(
        [
            """gems 0.99 EUR {"orderId":"o2","productSn":"s2","serverId":"-1"}""",
            """wood 2.5 USD {"orderId":"o3","productSn":"s3","serverId":"-1","roleId":"r3"}""",
            """wood 0 USD {"orderId":"o4","productSn":"s4","serverId":"-1","roleId":"r4"}""",
        ], store.Bought);
        Assert.Contains(_world.Errors, error => error.StartsWith("[Product ID is duplicate] : gems"));
    }

    private sealed class Binder : JavaObject
    {
        public readonly List<int> Tags = [];
        public void SDKInit() { }
        public void bindThirdUser(int tag) => Tags.Add(tag);
    }

    [Fact]
    public void Only_an_account_tag_reaches_the_sdk_and_a_second_start_hears_once()
    {
        var binder = new Binder();
        Java.CurrentActivity = binder;
        _sdk.StartInit(false);
        _sdk.StartInit(true);
        foreach (object? tag in new object?[] { 3, -1, "3", null }) SDKManager.hotToMainEvent.SafeInvoke("SDKBind", tag);
        Assert.Equal([3], binder.Tags);
    }

    [Fact]
    public void The_first_who_waits_for_a_sign_out_hears_of_it_once()
    {
        var told = new List<string>();
        var receiver = _sdk.AddComponent<GoogleAuthMessageReciever>();
        receiver.SignOut(() => told.Add("first"));
        receiver.SignOut(() => told.Add("second"));
        for (int i = 0; i < 2; i++) receiver.SceneObject.Send("OnRecieveSignOutCallback");
        Assert.Equal(["first"], told);
    }

    [Theory]
    [InlineData("<size=30>Terms</size>\nplain", "30:Terms</size>|0:plain")]
    [InlineData("<size=99999999999>Big", "0:Big")] // no number that fits
    [InlineData("", "0:")]
    public void An_agreement_comes_apart_into_lines_and_sizes(string text, string lines) =>
        Assert.Equal(lines, string.Join("|", PrivacyAgreementUtils.GetEsrbStringSet(text).ConvertAll(line => $"{line.TextSize}:{line.TextContent}")));
}
