using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Tells the player when he has lost his saved game, or a part of it.</summary>
public static class SavesNotice
{
    // The setting that stores the time of the last restoration that this device knows of.
    private const string Known = "SavesRestoredAt";

    /// <summary>
    /// Tells the player that the login for his town is lost, before a new town is begun. Only the first player is told, because the
    /// saves are in his folder; a second player may be new.
    /// </summary>
    public static void ShowIfLoginIsLost(Action goOn) => ServerLine.Ask(new CgGetRestoration(), saves =>
    {
        if (!saves.HasOnlyOtherTowns || Folders.PlayerNumber > 1) goOn();
        else Question.Tell(Language.GetContent("saves_login_title"), Language.GetContent("saves_login_lost"), goOn);
    });

    /// <summary>Tells once that the saves were damaged and an earlier copy has taken their place.</summary>
    public static void ShowIfNew() => ServerLine.Ask(new CgGetRestoration(), last =>
    {
        string at = last.At.ToString();
        bool isNew = at != StoredSettings.GetText(Known, "0");
        if (isNew) StoredSettings.Set(Known, at);
        // A new player has lost nothing.
        if (!isNew || PlatformFacade.instance.active.isAppFirstStartup) return;
        Question.Tell(Language.GetContent("saves_title"), last.CopiedAt == 0
            ? Language.GetContent("saves_begun_anew")
            : Language.GetContent("saves_restored", TimeUtil.ParseTimeToString(last.CopiedAt, TimeUtil.TimeStyle.YYYYMMDDHHMM)));
    });
}
