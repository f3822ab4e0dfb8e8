using Cinderhold;
using Cinderhold.Engine;

/// <summary>Tells the player once when his saved game was damaged and an earlier copy has taken its place.</summary>
public static class SavesNotice
{
    // The setting that stores the time of the last restoration that this device knows of.
    private const string Known = "SavesRestoredAt";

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
