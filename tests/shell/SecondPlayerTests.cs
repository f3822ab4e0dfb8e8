using System;
using System.Reflection;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Shell;

public sealed class SecondPlayerTests : IDisposable
{
    private static readonly PropertyInfo _number = typeof(Folders).GetProperty(nameof(Folders.PlayerNumber))!;

    private readonly string _title = Screen.Title;

    public void Dispose()
    {
        PlayerModel.Take(new PlayerState());
        _number.SetValue(null, 1);
        Screen.Title = _title;
    }

    [Theory]
    [InlineData(1, "Cinderhold")]
    [InlineData(2, "Cinderhold: Maren")]
    public void The_windows_of_further_players_have_their_names(int player, string title)
    {
        Screen.Title = "Cinderhold";
        _number.SetValue(null, player);
        PlayerModel.Take(new PlayerState { Name = "Maren" });
        Assert.Equal(title, Screen.Title);
    }
}
