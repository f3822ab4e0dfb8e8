using System;
using System.IO;
using ShareLibs;
using ZAD.EXCEPTION;

namespace Cinderhold;

/// <summary>Loads the texts of the player's language, which the loading screen needs first.</summary>
public class LoadLocalLocaleStep
{
    private const string Fallback = "English";

    private string langSuffix = "";
    private byte[]? localeBytes;
    private bool loadLangSuffix;

    public void Enter()
    {
        langSuffix = ChooseLanguage();
        string file = $"Locale_{langSuffix}.bytes";
        if (ClientConfig.ConfigStorage.Exists(file, true) && !ClientConfig.IsForceUseLocalConfig)
        {
            localeBytes = ClientConfig.ConfigStorage.ReadAllBytes(file, true);
            if (TryInstall())
            {
                Finish();
                return;
            }
            File.Delete(((MyStorage)ClientConfig.ConfigStorage).GetFullPath(file, true));
        }
        loadLangSuffix = true;
        LoadPackaged(langSuffix);
    }

    internal static string ChooseLanguage() =>
        ClientConfig.supportLanguages == null || ClientConfig.supportLanguages.Contains(Language.currentLanguage) ? Language.currentLanguage : Fallback;

    private void LoadPackaged(string language)
    {
        string path = ClientConfig.ConfigStorage.GetRelativePath(string.Format(ClientConfig.LOCAL_LOCALE_PATH, language));
        WWWRequest.Get($"{PlatformManager.streamingAssetsWWWPath}/{path}", response =>
        {
            if (!response.IsSuccess)
            {
                OutputLogger.Error("load locale file failed: " + response.url);
                if (loadLangSuffix)
                {
                    loadLangSuffix = false;
                    LoadPackaged(Fallback);
                    return;
                }
            }
            else if (response.www!.bytes is { Length: > 0 } bytes)
            {
                localeBytes = bytes;
                if (!TryInstall()) ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_locale, null);
            }
            else OutputLogger.Error("load locale file failed " + language);
            Finish();
        }, null, 0);
    }

    private bool TryInstall()
    {
        try
        {
            if (localeBytes != null) DataCountUtils.SetInfoEvent(DataCountUtils.TAG_LOGIN, $"locale size:{localeBytes.Length} {langSuffix}");
            Language.SetLocale(localeBytes);
            localeBytes = null;
            return true;
        }
        catch (Exception exception)
        {
            OutputLogger.Error("load locale failed:" + exception.Message);
            return false;
        }
    }

    private static void Finish() => PreLoadView.ShowGameNewIntallInfo();
}
