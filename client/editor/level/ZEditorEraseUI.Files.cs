using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// Saving and loading level files.
public sealed partial class ZEditorEraseUI
{
    /// <summary>The suffixes of the files for the difficulties of a level.</summary>
    private static readonly string[] _variants = [".json", "_1.json", "_2.json", "_4.json", "_5.json"];

    private string? _fileName, _filePath;
    private List<string> _losses = [];

    /// <summary>The level as it was last loaded or saved, and as it was last written to any file.</summary>
    private string _savedText = "", _writtenText = "";

    /// <summary>The content of the current file when the editor last read or wrote it.</summary>
    private string? _fileContent;
    private bool _hasChanges, _isCheckingAll;

    /// <summary>Whether the loaded file contains names that have been replaced since. Saving it writes the present ones.</summary>
    private bool _hasOldNames;

    /// <summary>The changes that saving would make to the loaded file, apart from the designer's own.</summary>
    public IReadOnlyList<string> Losses => _losses;

    private string LossesText =>
        $"The editor cannot keep all of {_fileName}. Its file is as it was, but if you change the level and save it, it would also:\n- " +
        string.Join("\n- ", _losses);

    /// <summary>Ends the program. Asks first if the level has unsaved changes.</summary>
    public void Quit() => AskIfUnsaved("Close the editor?", GameLoop.Quit);

    /// <summary>
    /// Checks the level and writes it to its file, unless nothing has changed. For a new level a dialog asks for the file, and a file
    /// that another program has changed is replaced only after confirmation. True if the file contains the level.
    /// </summary>
    public bool SaveFile()
    {
        if (CurrentPath != null)
        {
            bool isForeign = false;
            if (!Attempt(() => isForeign = WasChangedOutside())) return false;
            if (!isForeign) return Attempt(WriteCurrentFile);
            Ask("其他程序修改了这个文件。要覆盖它，并把它保留为 .bak 吗？", WriteCurrentFile);
            return false;
        }
        Attempt(() =>
        {
            var level = SaveChecked();
            string folder = StoredSettings.GetText(Match3FileUtil.LevelPathKey, Folders.Application + "/Resources/Levels");
            _fileDialog = Match3FileUtil.SaveFile("保存", folder, "temp", "json", path => WriteChosen(path, level, () =>
            {
                SetCurrentFile(path);
                RememberAsSaved();
            }));
        });
        return false;
    }

    private string? CurrentPath => string.IsNullOrEmpty(_fileName) || string.IsNullOrEmpty(_filePath) ? null : _filePath + "/" + _fileName;

    private bool WasChangedOutside() => File.Exists(CurrentPath) && File.ReadAllText(CurrentPath) != _fileContent;

    /// <summary>Copies the level to the files of its other difficulties. Each keeps its own spawners and their positions.</summary>
    public void SynchronousDiskSurface(string? fileName, string? filePath)
    {
        if (string.IsNullOrEmpty(fileName) || string.IsNullOrEmpty(filePath)) return;
        string text = JsonFields.Write(Save());

        // All copies are created and checked before the first file is written.
        var siblings = new List<(string Path, ZEraseMapData Level)>();
        foreach (string path in SiblingFiles(fileName, filePath))
        {
            var copy = ZEraseMapData.Parse(text, Path.GetFileName(path));
            copy.SynchronousDropInfo(Match3FileUtil.Read(path));
            LevelCheck.Require(copy);
            siblings.Add((path, copy));
        }
        foreach (var (path, level) in siblings) Match3FileUtil.Write(path, level, keepsBackup: true);
        _news = $"The board is now in: {string.Join(", ", siblings.Select(sibling => sibling.Level.Source).DefaultIfEmpty(fileName))}";
    }

    /// <summary>Loads a level. If the file cannot be loaded, the editor keeps its current level and returns false.</summary>
    public bool LoadLevel(string? path)
    {
        if (string.IsNullOrEmpty(path) || !Attempt(() => ReadFile(path))) return false;
        if (_losses.Count > 0) ShowTip(LossesText);
        return true;
    }

    /// <summary>
    /// Loads, checks and saves each file, and then opens the current one again. Files that fail, or that would lose data when saved,
    /// are reported and not written; files in which nothing would change are not written either.
    /// </summary>
    public IEnumerator CheckAllLevel(string rootPath, IReadOnlyList<string> levelFiles)
    {
        if (levelFiles.Count == 0) yield break;
        var (faults, losses, written) = (new List<string>(), new List<string>(), new List<string>());
        string? open = CurrentPath;
        _isCheckingAll = true;
        foreach (var (i, name) in levelFiles.Index())
        {
            _news = $"Checking {name}, {i + 1} of {levelFiles.Count}";
            yield return null;
            string? fault = FaultOf(() => ReadFile(rootPath + "/" + name));
            yield return null;
            bool isOld = _hasOldNames;
            bool loses = fault == null && _losses.Count > 0;
            if (!loses) fault ??= FaultOf(WriteCurrentFile);
            if (loses) losses.Add($"{name} would {string.Join("; ", _losses)}");
            else if (fault != null) faults.Add($"{name}: {_captions.English(fault).Replace(name + ": ", "")}");
            else if (isOld) written.Add(name);
            yield return null;
        }
        _isCheckingAll = false;
        if (open == null || FaultOf(() => ReadFile(open)) != null) NewLevel();
        _news = $"{levelFiles.Count} levels were checked, and {(written.Count == 0 ? "no file" : written.Count)} had to be changed.";
        ShowTip(_news + Listed("These had old names in them, and were written with the present ones:", written)
            + Listed("These have a fault. Their files were not changed:", faults)
            + Listed("These are in order, but the editor cannot keep all of them. Their files were not changed. " +
                "If you edited and saved them:", losses));

        static string Listed(string heading, List<string> lines) =>
            lines.Count == 0 ? "" : $"\n\n{heading}\n{string.Join('\n', lines)}";
    }

    /// <summary>Runs the checks before saving, except for that of the ropes. A failure is shown in the dialog.</summary>
    public bool SaveCheck(ZEraseMapData mapData, ZEraseMap eraseMap)
    {
        string? fault = ZEditorCheckUtils.CheckGiftBox(mapData, eraseMap)
            ? ZEditorCheckUtils.FaultOfSpawnersOrGround(mapData, eraseMap)
            : ZEditorCheckUtils.GiftBoxFault;
        if (fault != null) ShowTip(fault);
        return fault == null;
    }

    private static IEnumerable<string> SiblingFiles(string fileName, string folder)
    {
        string baseName = Difficulty().Replace(Path.GetFileNameWithoutExtension(fileName), "");
        return _variants.Select(variant => Path.Combine(folder, baseName + variant)).Where(File.Exists);
    }

    private void AskToSync()
    {
        if (_fileName == null || _filePath == null)
        {
            SaveFile();
            return;
        }
        SaveChecked(); // the level is checked before the designer is asked
        string foreign = WasChangedOutside() ? $"Another program has changed {_fileName} since it was loaded. " : "";
        string others = string.Join(", ", SiblingFiles(_fileName, _filePath).Select(Path.GetFileName).Except([_fileName]));
        Ask($"{foreign}This saves {_fileName} and copies its board, goals and rules into the files of its other difficulties, " +
            $"which keep their spawners and get a .bak: {(others == "" ? "there are none" : others)}. Go on?", () =>
        {
            WriteCurrentFile();
            SynchronousDiskSurface(_fileName, _filePath);
            _fileContent = File.ReadAllText(CurrentPath!);
        });
    }

    private void CheckLevelFolder()
    {
        string folder = Match3FileUtil.GetDefaultLevelFolderPath();
        StartRoutine(CheckAllLevel(folder, Match3FileUtil.List(folder)));
    }

    /// <summary>Writes a copy. The editor keeps its current file.</summary>
    private void SaveAs()
    {
        var level = SaveChecked();
        _fileDialog = Match3FileUtil.SaveFile("保存", Folders.Application + "/Resources/Levels", "Level", "json",
            path => WriteChosen(path, level, () =>
            {
                if (path == _filePath + "/" + _fileName) RememberAsSaved();
                else _news = $"A copy was saved as {Path.GetFileName(path)}. Load it to go on with the copy.";
            }));
    }

    private ZEraseMapData SaveChecked()
    {
        ZEraseRandom.Init(0);
        return Checked(SaveAsTyped());
    }

    /// <summary>Returns the level, or throws if a battle cannot be built from it or the editor's own checks fail.</summary>
    private static ZEraseMapData Checked(ZEraseMapData level)
    {
        // Checked first, since no board can be built with an empty special spawner, and this error message is clearer.
        if (level.genPositions.TrueForAll(pos => pos.creator < level.creators.Count) && !ZEditorCheckUtils.CheckSpecialCreator(level))
            throw new InvalidOperationException(ZEditorCheckUtils.SpecialCreatorFault);
        ZEditorCheckUtils.SaveCheck(level, new ZEraseMap(level, isMainPage: true),
            static fault => throw new InvalidOperationException(fault));
        return level;
    }

    private void WriteCurrentFile()
    {
        var (path, level) = (CurrentPath!, SaveChecked());
        bool isForeign = WasChangedOutside();
        if (!_hasOldNames && !isForeign && File.Exists(path) && LevelText.Write(level) == _savedText)
        {
            _news = $"Nothing has changed in {_fileName}.";
            return;
        }
        Write(path, level, keepsBackup: isForeign);
        RememberAsSaved();
    }

    /// <summary>Writes to a path from the file dialog. An existing file is replaced only after confirmation.</summary>
    private void WriteChosen(string path, ZEraseMapData level, Action written)
    {
        bool replaces = File.Exists(path);
        void WriteIt()
        {
            Write(path, level, keepsBackup: replaces);
            written();
        }

        string name = Path.GetFileName(path);
        if (replaces) Ask($"There is already a {name}. Replace it? The old one is kept as {name}.bak.", WriteIt);
        else Attempt(WriteIt);
    }

    private void Write(string path, ZEraseMapData level, bool keepsBackup = false)
    {
        Match3FileUtil.Write(path, level, keepsBackup);
        _writtenText = LevelText.Write(level);
        Log.Info("save sucessfully at " + path);
        _news = $"Saved as {Path.GetFileName(path)}.";
        if (!_isCheckingAll && GoalWarnings(level).ToArray() is [_, ..] warnings)
            ShowTip(EditorCaptions.InOneLanguage("已保存，但是：", $"{_news} But:") + $"\n- {string.Join("\n- ", warnings)}");
    }

    private void ReadFile(string path)
    {
        // The text is parsed twice, since loading changes the record.
        string content = File.ReadAllText(path), name = Path.GetFileName(path);
        ZEraseMapData level = ZEraseMapData.Parse(content, name), asInFile = ZEraseMapData.Parse(content, name);
        LoadCheck.Require(level);
        string text = JsonFields.Write(asInFile);
        LoadCheck.Require(asInFile);
        bool hasOldNames = JsonFields.Write(asInFile) != text;

        // If loading fails halfway, the editor contains an incomplete level, which must not be saved to the file.
        (_fileName, _news) = (null, "");
        ForgetBot();
        Load(level, reLoad: false);
        ChangeMapSize(1);
        RememberAsSaved();
        _hasOldNames = hasOldNames;
        _losses = new LevelDifferences(_captions).Between(asInFile, Save());
        if (TickedGoals > MaxTarget) _losses.Add($"keep only {MaxTarget} of its goals");
        SetCurrentFile(Path.GetFullPath(path));
        _fileContent = content;
    }

    private void SetCurrentFile(string path)
    {
        (_fileName, _filePath) = (Path.GetFileName(path), Path.GetDirectoryName(path)!);
        Match3FileUtil.SaveDefaultLevelFolderPath(_filePath);
    }

    private void RememberAsSaved()
    {
        _savedText = LevelText.Write(Save());
        _hasChanges = false;
        _hasOldNames = false;
        _losses = [];
        _fileContent = File.Exists(CurrentPath) ? File.ReadAllText(CurrentPath) : null;
    }

    private void AskIfUnsaved(string question, Action action)
    {
        string? text = null;
        FaultOf(() => text = LevelText.Write(Save()));
        if (text == _savedText || text == _writtenText) action();
        else Ask($"This level has changes that are not saved. They will be lost. {question}", action);
    }

    private void LookForChanges()
    {
        string? text = null;
        FaultOf(() => text = LevelText.Write(Save()));
        _hasChanges = text != _savedText;
        ForgetBotOf(text);
    }

    [GeneratedRegex(@"_\d+")]
    private static partial Regex Difficulty();
}
