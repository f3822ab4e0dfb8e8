using System;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Storage;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Tests the account service with the game's own requests and with those of others.</summary>
public sealed class AccountRequestTests : IDisposable
{
    private const string Form = "application/x-www-form-urlencoded", Accepted = """{"ret":0}""", Refused = """{"ret":1}""";

    private readonly World _world = new();
    private readonly Database _database = Database.InMemory();
    private readonly HttpClient _client = new();
    private readonly AccountService _service;

    public AccountRequestTests()
    {
        _service = new AccountService(_database, new LoginTokens(_database));
        Task.Run(() => _service.Start(new ServiceSettings("", "") { TimeForLogin = TimeSpan.FromSeconds(2) })).Wait();
        Assert.Contains("10001", Post("login", "id=mara&token=secret").Text);
    }

    public void Dispose()
    {
        Task.Run(async () => await _service.DisposeAsync()).Wait();
        _client.Dispose();
        _database.Dispose();
        MainReloadManager.ResetStaticVariableAndProperty();
        _world.Dispose();
    }

    [Theory]
    [InlineData("secret", "userId=10001&open=1", Accepted)]
    [InlineData("", "userId=10001&open=1", Refused)]
    [InlineData("other", "userId=10001&open=1", Refused)]
    [InlineData("secret", "userId=10002&open=1", Refused)]
    [InlineData("secret", "userId=10001&open=perhaps", Refused)]
    public void Only_the_player_gives_his_consent(string token, string form, string expected)
    {
        Post("login", "id=other&token=other");
        Assert.Equal(expected, Post("euopen", form, ("Authorization", "Bearer " + token)).Text);
        Assert.Equal(expected == Accepted, Consent != "");
    }

    [Fact]
    public void The_game_reports_the_consent_of_its_player()
    {
        ClientConfig.PRELOGIN_IP = _service.Address;
        new SceneObject("app").AddComponent<AppLaunch>().SDKToken = "secret";
        PlatformFacade.ResponseMessage? answer = null;
        PlatformFacade.instance.SetUserPrivacyPolicyAgreeState("10001", false, message => answer = message);
        for (var clock = Stopwatch.StartNew(); answer == null && clock.Elapsed.TotalSeconds < 20; Thread.Sleep(1)) _world.Step(1);
        Assert.True(answer!.succ);
        Assert.Equal("0", Consent);
    }

    [Theory]
    [InlineData("Host", "127.0.0.1", HttpStatusCode.OK)]
    [InlineData("Host", "games.example", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "https://games.example", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "null", HttpStatusCode.Forbidden)]
    public void Pages_of_other_addresses_are_refused(string header, string value, HttpStatusCode expected) =>
        Assert.Equal(expected, Post("login", "id=mara&token=secret", (header, value)).Status);

    [Theory]
    [InlineData(Form, "id=%", HttpStatusCode.OK)]
    [InlineData("text/plain", "id=mara", HttpStatusCode.BadRequest)]
    [InlineData("multipart/form-data", "id=mara", HttpStatusCode.BadRequest)]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nid", HttpStatusCode.BadRequest)]
    [InlineData(Form, null, HttpStatusCode.BadRequest)] // more than 4 KB
    public void A_broken_form_is_the_senders_fault(string type, string? body, HttpStatusCode expected) =>
        Assert.Equal(expected, Post("login", body ?? new string('x', 4097), type: type).Status);

    [Fact]
    public void The_id_of_a_login_is_short()
    {
        Assert.Contains("\"ret\":1", Post("login", $"id={new string('x', 65)}&token=t").Text);
        Assert.Contains("\"ret\":1", Post("bind", $"oid=mara&otoken=secret&nid={new string('x', 65)}&ntoken=t").Text);
    }

    private string Consent => _database.Run(db => db.Row($"SELECT consent FROM accounts WHERE id = 10001", row => row.GetString(0)))!;

    private (HttpStatusCode Status, string Text) Post(
        string path, string body, (string Name, string Value)? header = null, string type = Form)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{_service.Address}/api/{path}");
        request.Content = new StringContent(body, Encoding.UTF8);
        request.Content.Headers.Remove("Content-Type");
        request.Content.Headers.TryAddWithoutValidation("Content-Type", type);
        if (header is { } more) request.Headers.TryAddWithoutValidation(more.Name, more.Value);
        using var response = _client.Send(request);
        using var reader = new StreamReader(response.Content.ReadAsStream());
        return (response.StatusCode, reader.ReadToEnd());
    }
}
