using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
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
        Post("login", form => Answer(form("id") == "" || form("token") == "" ? null : accounts.Enter(form("id"), form("token"))));
        Post("bind", form => Answer(accounts.Bind(form("oid"), form("otoken"), form("nid"), form("ntoken"), form("name"))));
        Post("unbind", form => new { ret = accounts.Unbind(form("token")) ? 0 : Refused });
        Post("findUsersOnLogin", form => new { ret = 0, users = accounts.Find(form("token")).Select(static one => new { userId = one.Id, name = one.Name }) });
        Post("euopen", form => new
        {
            ret = int.TryParse(form("userId"), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            && accounts.SetConsent(id, form("open")) ? 0 : Refused
        });

        void Post(string path, Func<Func<string, string>, object> answer) => app.MapPost("/api/" + path, async (HttpRequest request) =>
        {
            if (!request.HasFormContentType) return Results.BadRequest();
            var form = await request.ReadFormAsync();
            return Results.Json(answer(name => form[name].ToString()));
        });
    }

    /// <summary>The version service sends this address to the game.</summary>
    protected override void Tell(ServiceSettings settings) => settings.ForGame["accountService"] = Address;

    private object Answer(Accounts.Account? account) => account == null
        ? new { ret = Refused, msg = "This login does not fit the account." }
        : new { ret = 0, userId = account.Id, name = account.Name, loginToken = tokens.Give(account.Id), gameServer = _gameServer };
}
