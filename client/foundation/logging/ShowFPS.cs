/*
 * Counts frames in OnFrame until more than updateInterval seconds have passed, then stores their
 * average rate, which OnDrawOverlay shows until the next one is ready.
 */
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the frame rate in a corner of the screen.</summary>
public class ShowFPS : Component
{
    public float updateInterval = 0.5f;

    private double lastInterval;
    private int frames;
    private float currFPS;

    protected void OnFirstFrame()
    {
        lastInterval = RealTimer.elapsedSeconds;
        frames = 0;
    }

    protected void OnFrame()
    {
        frames++;
        var now = RealTimer.elapsedSeconds;
        if (now <= lastInterval + updateInterval) return;
        // Dividing by the time really passed, not by updateInterval, allows for late frames: 31
        // frames in 0.51 seconds give 60.78.
        currFPS = (float)(frames / (now - lastInterval));
        lastInterval = now;
        frames = 0;
    }

    protected void OnDrawOverlay() => GuiLayout.Label("  FPS: " + currFPS.ToString("f2", CultureInfo.InvariantCulture));
}
