/*
 * Lets the user pick a level file to open, a name to save under, or a folder, and hands the full
 * path to a callback. The constructor reads the folder, and Show draws the window and applies the
 * input of that pass, so it has to be called repeatedly until IsClosed is true. Both buttons,
 * Escape and Enter end up in Show; only Confirm calls the callback, and only when no fault is
 * left.
 */
using System;
using System.IO;
using System.Numerics;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>A modal list of the files in a folder, with a field for the folder and one for the name.</summary>
public sealed class LevelFileDialog
{
    public enum Purpose { Open, Save, Folder }

    private const float Width = 900, Height = 720, CaptionWidth = 130;
    private const int Columns = 4;

    private readonly Purpose _purpose;
    private readonly string _title, _extension;
    private readonly Action<string> _chosen;
    /// <summary>
    /// An empty _fault means that nothing is wrong. Reading the folder sets it anew, and editing or
    /// picking a name clears it.
    /// </summary>
    private string _folder, _name, _fault = "";
    private string[] _files = [];
    private Vector2 _scroll, _titleScroll;

    public LevelFileDialog(Purpose purpose, string title, string folder, string name, string extension, Action<string> chosen)
    {
        _purpose = purpose;
        _title = title;
        _folder = folder;
        _name = name;
        _extension = extension;
        _chosen = chosen;
        ReadFolder();
    }

    public bool IsClosed { get; private set; }

    /// <summary>
    /// The extension is held without its dot and compared by case: with "json", both "a" and
    /// "a.json" give "a.json", but "a.JSON" gives "a.JSON.json".
    /// </summary>
    private string FileName => _name.EndsWith("." + _extension, StringComparison.Ordinal) ? _name : $"{_name}.{_extension}";

    public void Show(EditorCaptions captions)
    {
        var place = new Rect(0, 0, Width, Height) { Center = Gui.Size / 2 };
        using var window = GuiLayout.ModalWindow(place, captions.Of(_title), ref _titleScroll);
        using var body = GuiLayout.Column(EditorLook.Spaced, GuiSize.Filling);
        // Each edit of the folder reads it again, so a half-typed path shows a fault until it
        // names a readable folder.
        if (Field(captions, "目录", ref _folder)) ReadFolder();
        ShowFiles();
        if (_purpose != Purpose.Folder && Field(captions, "文件名", ref _name)) _fault = "";

        // There is no second question before overwriting; the warning and the changed caption of
        // the button are the only notice.
        bool replaces = _purpose == Purpose.Save && Array.IndexOf(_files, FileName) >= 0;
        using var foot = GuiLayout.Row(EditorLook.Spaced, GuiSize.Stretched);
        string warning = _fault == "" && replaces ? $"There is already a {FileName}." : _fault;
        GuiLayout.Label(warning, EditorLook.Paragraph with { TextColor = EditorLook.Wrong }, new GuiSize(580, 44));
        var size = new GuiSize(CaptionWidth);
        var confirm = replaces ? captions.Of("覆盖") : EditorCaptions.Pair("确认", "OK");
        if (GuiLayout.Button(captions.Of("取消"), EditorLook.TallButton, size) || Gui.WasPressed(Key.Escape)) IsClosed = true;
        if (GuiLayout.Button(confirm, EditorLook.MainButton, size) || Gui.WasPressed(Key.Enter)) Confirm();
    }

    private void ShowFiles()
    {
        using var box = GuiLayout.Column(EditorLook.Margin, GuiSize.Filling);
        using var list = GuiLayout.ScrollView(ref _scroll);
        if (_files.Length == 0) return;
        // A typed name that is not in the list gives -1, which leaves the grid without a
        // selection. Picking an entry stores its name without extension, and FileName adds it
        // again.
        int chosen = Array.IndexOf(_files, FileName);
        var names = Array.ConvertAll(_files, file => new GuiContent(Path.GetFileNameWithoutExtension(file)));
        int picked = GuiLayout.SelectionGrid(chosen, names, Columns, EditorLook.ListEntry, GuiSize.Stretched);
        if (picked != chosen) (_name, _fault) = (names[picked].Text, "");
    }

    private static bool Field(EditorCaptions captions, string caption, ref string text)
    {
        using var row = GuiLayout.Row(size: GuiSize.Stretched);
        GuiLayout.Label(captions.Of(caption), size: new GuiSize(CaptionWidth));
        string before = text;
        text = GuiLayout.TextField(text, captions.English(caption), size: GuiSize.Stretched);
        return text != before;
    }

    private void ReadFolder()
    {
        // A failed read also empties the list, so the files of the previous folder do not stay on
        // show. Other kinds of exception pass through.
        try
        {
            (_files, _fault) = (Match3FileUtil.List(_folder, _extension), "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            (_files, _fault) = ([], "There is no such folder, or it cannot be read.");
        }
    }

    private void Confirm()
    {
        // The folder may have changed since it was last read, so the name is checked against a
        // fresh list.
        ReadFolder();
        if (_fault == "" && _purpose != Purpose.Folder) _fault = FaultOfName();
        if (_fault != "") return;
        // Set before the call, so the dialog counts as closed even if the callback throws.
        IsClosed = true;
        _chosen(Path.GetFullPath(_purpose == Purpose.Folder ? _folder : Path.Combine(_folder, FileName)));
    }

    /// <summary>
    /// The test for a blank name has to come first, since _name[0] fails on an empty text. Refusing
    /// separators, colons and a leading dot keeps names such as "../a" from leading out of the
    /// folder.
    /// </summary>
    private string FaultOfName() =>
        _name.Trim() == "" || _name[0] == '.' || _name.AsSpan().IndexOfAny("/\\:\0") >= 0
            ? $"Expected a plain file name without a folder, got '{_name}'."
            : _purpose == Purpose.Open && Array.IndexOf(_files, FileName) < 0 ? $"There is no {FileName} in this folder." : "";
}
