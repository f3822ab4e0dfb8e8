using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Measures the download speed, each time over a little more than a second.</summary>
internal sealed class DownloadSpeed
{
    private double _since = Time.SinceStartup;
    private long _before;

    public string Text { get; private set; } = "";

    public void Measure(long bytes)
    {
        double now = Time.SinceStartup, seconds = now - _since;
        if (seconds <= 1) return;
        long arrived = bytes - _before;
        Text = UpdateUtils.FormatFileSize(arrived < 1 ? 0 : (long)(arrived / seconds));
        (_since, _before) = (now, bytes);
    }
}
