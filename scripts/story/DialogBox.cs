using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Shows the lines of a story dialogue one after the other. The next line follows after a touch, or after some seconds.
/// </summary>
public sealed class DialogBox : GameScreen
{
    /// <summary>The notification that is sent when a box opens (true) or closes (false).</summary>
    public const string Shown = "DialogShown";

    private const float SecondsToNotice = 0.4f;

    private readonly Queue<DialogLine> _lines = new Queue<DialogLine>();
    private readonly Label _speaker, _words;
    private readonly TextureWidget _face;
    private readonly float _seconds;
    private readonly Action? _over;
    private readonly double _openedAt = Time.UnscaledNow;
    private float _left;

    /// <param name="seconds">The duration of each line; 0 waits for the player's touch.</param>
    /// <param name="over">Called once, after the last line or when the player ends the dialogue with Escape.</param>
    public DialogBox(IEnumerable<DialogLine> lines, float seconds, Action? over) : base("UI/DialogBox", UIManager.instance!.guideLayer!)
    {
        _speaker = Part<Label>("speaker");
        _words = Part<Label>("words");
        _face = Part<TextureWidget>("face");
        _seconds = seconds;
        _over = over;
        foreach (var line in lines) _lines.Enqueue(line);
        OnClick("touch", OnTouch);
        OnEscape(End);
        EveryFrame(CountDown);
        ApplicationFacade.instance.SendNotification(Shown, true);
        UntilClosed(() => ApplicationFacade.instance.SendNotification(Shown, false));
        Next();
    }

    private void OnTouch()
    {
        // A click that was meant for the town, just when the box opened, must not skip a line that the player has not seen.
        if (Time.UnscaledNow >= _openedAt + SecondsToNotice) Next();
    }

    private void End()
    {
        Close();
        _over?.Invoke();
    }

    private void CountDown()
    {
        if (_seconds <= 0) return;
        _left -= Time.DeltaTime;
        if (_left <= 0) Next();
    }

    private void Next()
    {
        _left = _seconds;
        if (_lines.Count == 0)
        {
            End();
            return;
        }
        var line = _lines.Dequeue();
        _speaker.text = line.Speaker;
        Part("plate").SetActive(line.Speaker != "");
        _words.text = line.Words;
        var face = line.Face == "" ? null : ResourceFacade.instance.LoadTexture2D("UITexture/Story/" + line.Face);
        _face.mainTexture = face;
        _face.SceneObject.SetActive(face != null);
        if (line.Sound != "") AudioFacade.PlayOnce(line.Sound);
    }
}
