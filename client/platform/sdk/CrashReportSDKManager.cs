/*
 * Hooks the process-wide events for unhandled exceptions and for task exceptions nobody observed,
 * and logs them with the player id taken at the last InitCrashReportSDK.
 */
using System;
using System.Globalization;
using System.Threading.Tasks;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Writes crashes into the game's log, with the id of the player.</summary>
public class CrashReportSDKManager
{
    private static CrashReportSDKManager? instance;
    /// <summary>
    /// Stays true after ResetStatic, because the handlers outlive the instance; subscribing again
    /// would log each crash twice.
    /// </summary>
    private static bool _listens;

    public static CrashReportSDKManager Instance => instance ??= new CrashReportSDKManager();
    public static void ResetStatic() => instance = null;

    public string UserId { get; private set; } = "";
    public bool IsDebugMode { get; private set; }

    public void InitCrashReportSDK()
    {
        IsDebugMode = Machine.IsDebugBuild;
        // The id is a snapshot, so call this method again after the role changes.
        UserId = ClientConfig.roleId.ToString(CultureInfo.InvariantCulture);
        if (!_listens)
        {
            _listens = true;
            AppDomain.CurrentDomain.UnhandledException += static (_, crash) => Report(crash.ExceptionObject as Exception);
            TaskScheduler.UnobservedTaskException += static (_, crash) => Report(crash.Exception);
        }
        Log.Info("The crash reporter is ready.");
    }

    private static void Report(Exception? exception)
    {
        // A thrown object that is no Exception arrives as null and is skipped. After ResetStatic
        // the id is blank.
        if (exception != null) Log.Exception(exception, $"player {instance?.UserId}");
    }
}
