using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Lines of a story, one after the other: a touch brings the next, or some seconds do.</summary>
public class DialogBox : Component
{
    private readonly Queue<DialogLine> _lines = new Queue<DialogLine>();
    private Label _speaker = null!, _words = null!;
    private TextureWidget _face = null!;
    private float _seconds, _left;

    /// <summary>Called once, after the last line.</summary>
    public Action? Over;

    public static DialogBox Open(IEnumerable<DialogLine> lines, float seconds, Action? over)
    {
        var box = ResourceFacade.instance.LoadTemplate("UI/DialogBox", false)!;
        box.Transform.SetParent(UIManager.instance!.guideLayer!.Transform, false);
        var dialog = box.AddComponent<DialogBox>();
        dialog.Over = over;
        dialog._seconds = seconds;
        foreach (var line in lines) dialog._lines.Enqueue(line);
        dialog.Next();
        return dialog;
    }

    private void OnCreated()
    {
        _speaker = Transform.Find("box/speaker")!.GetComponent<Label>()!;
        _words = Transform.Find("box/words")!.GetComponent<Label>()!;
        _face = Transform.Find("box/face")!.GetComponent<TextureWidget>()!;
        EventListener.Get(Transform.Find("touch")!.SceneObject).onClick = _ => Next();
    }

    private void OnFrame()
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
            SceneObject.Destroy();
            var over = Over;
            Over = null;
            over?.Invoke();
            return;
        }
        var line = _lines.Dequeue();
        _speaker.text = line.Speaker;
        _words.text = line.Words;
        _face.mainTexture = line.Face == "" ? null : ResourceFacade.instance.LoadTexture2D("UITexture/LeaderHead/" + line.Face);
        if (line.Sound != "") AudioFacade.PlayOnce(line.Sound);
    }
}
