/*
 * Draws the bot panel and turns the results of the runs into statistics. AIInfo works from top to
 * bottom: BotSettings reads the inputs first, since they decide which button and figures follow.
 * The buttons only start or stop work; RunBot plays it in slices and fills the counters and lists
 * that are read here. NormalStatistics or RunMovesStatistics computes its figures anew on each
 * draw, once the runs have ended. UnitTestPanel starts a series of level files, which occupies the
 * same _botWork, so the two kinds of work exclude each other.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The panel with the settings and results of the bot.
public sealed partial class ZEditorEraseUI
{
    private const int MostRuns = 10000;

    private bool _showBot;
    private Vector2 _botScroll;
    /// <summary>
    /// Set by BotSettings on each draw; while it is not null, AIInfo shows it in place of the GO
    /// button.
    /// </summary>
    private string? _inputError;
    private float _runMovingMin, _runMovingMax, _runMovingAve;

    private GuiStyle redStyle => field ??= EditorLook.Quiet with { TextColor = EditorLook.Wrong };

    /// <summary>Returns the variance of the values; 0 if there are none.</summary>
    public static float GetDxt(List<int> values) =>
        values.Count == 0 ? 0 : Variance(values.Select(value => (float)value), (float)values.Sum() / values.Count, values.Count);

    /// <summary>Returns the number of lost runs before each run that was won.</summary>
    public static List<int> LosingStreaks(List<bool> results)
    {
        // Lost, lost, won, won, lost gives [2, 0]: a win right after a win adds 0, and losses
        // after the last win are not counted.
        var streaks = new List<int>();
        int lost = 0;
        foreach (bool isWon in results)
        {
            if (isWon) streaks.Add(lost);
            lost = isWon ? 0 : lost + 1;
        }
        return streaks;
    }

    /// <summary>
    /// Divides by the full count, not by count - 1: 1, 2 and 3 with mean 2 give 2/3. The count must
    /// not be 0.
    /// </summary>
    private static float Variance(IEnumerable<float> values, float mean, int count) =>
        values.Sum(value => (value - mean) * (value - mean)) / count;

    private void AIInfo()
    {
        using var scroll = GuiLayout.ScrollView(ref _botScroll);
        BotSettings();
        // Divides by the planned runs, so the rate climbs during the work: 5 wins so far of 20
        // planned runs show 25%.
        float rate = RunCount > 0 ? (float)_aiWinCount / RunCount : 0;
        Share("胜率:", rate);
        if (_isRunningAI) Share("进度:", _aiSimProcess);
        // Also true during a series of files, whereas _isRunningAI is set only for runs of the
        // edited level.
        if (IsBotRunning)
        {
            if (GuiLayout.Button(_captions.Of("停止"), size: GuiSize.Stretched)) StopBot();
        }
        else if (_inputError != null) GuiLayout.Label(_inputError, redStyle);
        else if (GuiLayout.Button("GO", size: GuiSize.Stretched)) Attempt(StartBot);

        // The statistics need a list with entries, as Average, Min and Max throw on an empty one.
        // PlayRuns clears _isRunningAI after its last run, so the list is complete by then.
        if (!_isRunningAI && _aiLeftMoveList.Count > 0)
        {
            using var box = Boxed();
            if (_runMoving) RunMovesStatistics();
            else NormalStatistics();
            Figure("平均shuff次数：", _autoShuffCount);
        }
        UnitTestPanel();
    }

    private void BotSettings()
    {
        var before = (_runMoving, _aiSimCount);
        _runMoving = EitherOr(_runMoving, "正常模式", "跑步数模式");
        // Negated twice because the overall difficulty is the first option, while EitherOr works
        // with whether the second is selected.
        _totalDifficulty = !EitherOr(!_totalDifficulty, "整体难度", "当前难度");
        if (!_runMoving) _aiSimCount = WholeNumberField("计算次数", _aiSimCount);
        // Must follow the inputs above, since RunCount depends on the mode and count just read.
        _inputError = RunCount is < 1 or > MostRuns ? $"Expected 1 to {MostRuns} runs." : null;

        // The statistics depend on these two settings, so earlier runs are discarded when they change.
        if (before != (_runMoving, _aiSimCount)) ForgetBot();
    }

    /// <summary>Shows two options; returns true while the second is selected.</summary>
    private bool EitherOr(bool isSecond, string first, string second)
    {
        using var row = GuiLayout.Row();
        bool firstIsOn = Radio(!isSecond, first, EditorLook.TallToggle, new GuiSize(110)),
            secondIsOn = Radio(isSecond, second, EditorLook.TallToggle, new GuiSize(150));
        // The option that was off turns on only by a click, so both are on just when the choice
        // changes. A click on the selected option leaves both off and changes nothing.
        return firstIsOn && secondIsOn ? !isSecond : isSecond;
    }

    /// <summary>
    /// Text that is not a whole number leaves the value as it was.
    /// </summary>
    private int WholeNumberField(string caption, int value) => TypedNumber.ReadOr(LabeledField(caption, TypedNumber.Of(value), 56), value);

    private void Share(string caption, float share)
    {
        GuiLayout.Label(_captions.Of(caption, string.Format(CultureInfo.InvariantCulture, "{0:F}%", share * 100)));
        GuiLayout.HorizontalSlider(share, 0, 1);
    }

    private void Figure(string caption, float value)
    {
        GuiLayout.Label(_captions.Of(caption, value.ToString("0.##", CultureInfo.InvariantCulture)), EditorLook.TwoLines, new GuiSize(350));
    }

    private void NormalStatistics()
    {
        bool isTime = _aiMode != 0;
        float mean = _aiLeftMoveList.Average();
        Figure(isTime ? "平均剩余时间：" : "平均剩余步数：", mean);
        Figure(isTime ? "剩余时间方差：" : "剩余步数方差：", Variance(_aiLeftMoveList, mean, _aiLeftMoveList.Count));
        Figure("连败方差: ", GetDxt(LosingStreaks(_aiResultList)));
        Label("失败局平均剩余目标", EditorLook.TwoLines, 350);

        // Valid only because all planned runs have been played, and because BotSettings discards
        // the results when the mode or count changes.
        int lost = RunCount - _aiWinCount;
        foreach (var (goal, sum) in _aiLostTargetFinished)
        {
            bool spreads = goal == ZLvTarget.SPREAD_SAND;
            // For spreading sand the whole is the number of cells in the map; for other goals it
            // is the count that the level asks for.
            int count =
                spreads ? _mapController.CountCellInMap() : _aiMapData!.targets.Find(target => target.name == goal.ToString()).count;
            if (lost < 1 || count < 1) continue;
            // The sum holds what was left for sand, but what was reached for other goals. With a
            // count of 10 and a sum of 28 over 4 lost runs, 10 - 7 = 3 are left, or 30%.
            float left = spreads ? (float)sum / lost : count - (float)sum / lost;
            string name = ZTableManager.Instance.GetM3GoalByID(goal)?.Name is { Length: > 0 } named ? named : _captions.Name(goal);
            GuiLayout.Label(
                string.Format(CultureInfo.InvariantCulture, "\t{0}:{1:F2}/{2}({3:F2}%)", name, left, count, left * 100 / count));
        }
    }

    private void RunMovesStatistics()
    {
        bool isTime = _aiMode != 0;
        // StartBot gave every level this limit, so the difference is what a run used: 985 left of
        // 1000 means 15.
        var used = _aiLeftMoveList.ConvertAll(left => _runMovingLimit - left);
        (_runMovingMin, _runMovingMax) = (Math.Min(_runMovingLimit, used.Min()), Math.Max(0, used.Max()));
        _runMovingAve = used.Sum() / _runMovingCount;
        Figure("运行次数：", _runMovingCount);
        Figure(isTime ? "最长时间：" : "最大步数：", _runMovingMax);
        Figure(isTime ? "最短时间：" : "最小步数：", _runMovingMin);
        Figure(isTime ? "平均时间：" : "平均步数：", _runMovingAve);
        Figure(isTime ? "时间方差：" : "步数方差：", Variance(used, _runMovingAve, _runMovingCount));
    }

    private void UnitTestPanel()
    {
        // Reads the stored folder on the first draw; afterwards the field holds the path.
        if (_unitTestPath == "") _unitTestPath = StoredSettings.GetText(Match3FileUtil.UnitPathKey, Folders.Application + "/M3UnitTest");
        using var box = Boxed();
        using (GuiLayout.Row(size: GuiSize.Stretched))
        {
            GuiLayout.Label(_captions.Of("单元测试目录"), EditorLook.TwoLines, GuiSize.Stretched);
            // The callback sets the field and the stored setting together, so the choice is kept
            // for later sessions.
            if (GuiLayout.Button(_captions.Of("选择")))
                _fileDialog = Match3FileUtil.SelectTargetFolder("单元测试目录", _unitTestPath,
                    folder => StoredSettings.Set(Match3FileUtil.UnitPathKey, _unitTestPath = folder));
        }
        Paragraph(_unitTestPath);
        GuiLayout.Label(_captions.Of("进度 : ", $"{_unitPassed}/{_unitCount}"));
        GuiLayout.HorizontalSlider(_unitCount < 1 ? 0 : (float)_unitPassed / _unitCount, 0, 1);
        GuiLayout.TextArea(_unitUnPassedMsg, "Levels that were not won", EditorLook.Report, GuiSize.Stretched);
        Label("测试关卡能否通过", EditorLook.TwoLines);
        using (GuiLayout.Row(EditorLook.Spaced))
        {
            // Both ends are included and counted from 1: 3 to 5 plays the third, fourth and fifth
            // file.
            _currentLevel = WholeNumberField("从", _currentLevel);
            _endLevel = WholeNumberField("到", _endLevel);
        }
        _AddMoveCount = WholeNumberField("增加步数", _AddMoveCount);
        if (!IsBotRunning && GuiLayout.Button(_captions.Of("开始"), size: GuiSize.Stretched)) Attempt(StartUnitTest);
    }
}
