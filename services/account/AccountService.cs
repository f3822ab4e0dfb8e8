using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Services.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Cinderhold.Services.Account;

/// <summary>The account service. It finds or creates the game account for a login at the platform.</summary>
public sealed class AccountService(Database database, LoginTokens tokens) : WebService
{
    private const int Refused = 1;

    private string _gameServer = "";

    protected override void Map(WebApplication app, ServiceSettings settings)
    {
        var accounts = new Accounts(database);
        accounts.TakeOver(settings.Data);
        _gameServer = settings.ForGame.GetValueOrDefault("gameServer", "");
        app.Use((context, next) =>
        {
            if (!IsForeign(context.Request)) return next(context);
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return Task.CompletedTask;
        });
        Post("login", (form, _) => Answer(form("id") == "" || form("token") == "" ? null : accounts.Enter(form("id"), form("token"))));
        Post("bind", (form, _) => Answer(accounts.Bind(form("oid"), form("otoken"), form("nid"), form("ntoken"), form("name"))));
        Post("unbind", (form, _) => new { ret = accounts.Unbind(form("token")) ? 0 : Refused });
        Post("findUsersOnLogin", (form, _) =>
            new { ret = 0, users = accounts.Find(form("token")).Select(static one => new { userId = one.Id, name = one.Name }) });
        Post("euopen", (form, token) => new
        {
            ret = int.TryParse(form("userId"), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            && accounts.SetConsent(id, token, form("open")) ? 0 : Refused
        });

        // The second argument of an answer is the token from the request's header.
        void Post(string path, Func<Func<string, string>, string, object> answer) => app.MapPost("/api/" + path, async context =>
        {
            var request = context.Request;
            string token = request.Headers.Authorization.ToString().Replace("Bearer ", "");
            var form = await ReadForm(request, settings.TimeForLogin);
            await (form == null ? Results.BadRequest() : Results.Json(answer(name => form[name].ToString(), token))).ExecuteAsync(context);
        });
    }

    /// <summary>The version service sends this address to the game.</summary>
    protected override void Tell(ServiceSettings settings) => settings.ForGame["accountService"] = Address;

    /// <summary>Returns null if the form is broken, too long or too slow.</summary>
    private static async Task<IFormCollection?> ReadForm(HttpRequest request, TimeSpan time)
    {
        if (!request.HasFormContentType) return null;
        using var late = new CancellationTokenSource(time);
        try
        {
            return await request.ReadFormAsync(late.Token);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or OperationCanceledException)
        {
            return null;
        }
    }

    /// <summary>
    /// Whether a page of another address sent the request. It could also reach this service by a name of its own that leads to this
    /// machine.
    /// </summary>
    private bool IsForeign(HttpRequest request) =>
        request.Host.Host is not ("127.0.0.1" or "localhost")
        || request.Headers.Origin.ToString() is not "" and var origin && origin != Address;

    private object Answer(Accounts.Account? account) => account == null
        ? new { ret = Refused, msg = "This login does not fit the account." }
        : new { ret = 0, userId = account.Id, name = account.Name, loginToken = tokens.Give(account.Id), gameServer = _gameServer };
}
