using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Cinderhold;

namespace ZMatch3Editor;

// Lets the bot play the edited level or a series of files. It runs for a short time in each frame, so that the window stays
// responsive.
public sealed partial class ZEditorEraseUI
{
    private const double BotMillisecondsAFrame = 25;

    /// <summary>A level of the series passes if the bot wins one of this many battles.</summary>
    private const int BattlesOfASeriesLevel = 5;

    private IEnumerator? _botWork;
    private bool _runMoving, _totalDifficulty, _isRunningAI;
    private int _aiSimCount = 20, _runMovingCount = 100, _runMovingLimit = 1000;
    private float _aiSimProcess, _autoShuffCount;
    private int _aiWinCount;
    private readonly List<float> _aiLeftMoveList = [];
    private readonly List<bool> _aiResultList = [];

    /// <summary>The sum over all lost runs of how much of a goal was reached; for spreading sand, of how much was left.</summary>
    private readonly Dictionary<ZLvTarget, int> _aiLostTargetFinished = [];
    private short _aiMode;
    private ZEraseMapData? _aiMapData;

    /// <summary>The level that the results belong to.</summary>
    private string? _botText;
    private int _unitCount, _unitPassed, _currentLevel = 1, _endLevel = 50, _AddMoveCount = 100;
    private string _unitTestPath = "", _unitUnPassedMsg = "";

    public bool IsBotRunning => _botWork != null;

    private int RunCount => _runMoving ? _runMovingCount : _aiSimCount;

    /// <summary>Checks the level, and lets the bot play it as often as its panel says.</summary>
    public void StartBot()
    {
        // The bot gets a copy, since the record shares lists with the window.
        var level = Checked(SaveAsTyped());
        string text = JsonFields.Write(level);
        ZEraseMapData plain = ZEraseMapData.Parse(text, "level"), eased = ZEraseMapData.Parse(text, "level");
        if (_runMoving) plain.limit = eased.limit = _runMovingLimit;
        if (_totalDifficulty || _needDynamicDifficulty) eased.DynamicDifficulty(DynamicForce);
        ForgetBotResults();
        _botText = LevelText.Write(level);
        _aiMapData = plain;
        _aiMode = (short)plain.mode;
        _isRunningAI = true;

        // For the overall difficulty the bot plays the level both with and without the help that players get.
        _botWork = PlayRuns(RunCount, _totalDifficulty ? [plain, eased] : [eased]);
    }

    private void StopBot()
    {
        if (_isRunningAI) ForgetBotResults();
        (_botWork, _isRunningAI) = (null, false);
    }

    /// <summary>Ends the runs and removes their results once the level is no longer the one that the bot plays.</summary>
    private void ForgetBotOf(string? changedLevel)
    {
        if (changedLevel == _botText) return;
        // A series of files does not depend on the edited level.
        if (_isRunningAI) StopBot();
        else ForgetBotResults();
    }

    private void ForgetBot()
    {
        StopBot();
        ForgetBotResults();
    }

    private void ForgetBotResults()
    {
        _aiWinCount = 0;
        _aiSimProcess = 0;
        _autoShuffCount = 0;
        _aiLeftMoveList.Clear();
        _aiResultList.Clear();
        _aiLostTargetFinished.Clear();
    }

    private void RunBot()
    {
        if (_botWork is not { } work) return;
        long start = Stopwatch.GetTimestamp();
        bool goesOn = true;
        bool isSound = Attempt(() =>
        {
            while (goesOn && Stopwatch.GetElapsedTime(start).TotalMilliseconds < BotMillisecondsAFrame) goesOn = work.MoveNext();
        });
        if (!isSound || !goesOn) StopBot();
    }

    private IEnumerator PlayRuns(int count, ZEraseMapData[] levels)
    {
        int shuffles = 0;
        for (int run = 0; run < count; run++)
        {
            // When moves are counted, so many are left over that their bonus would take longer than the battle.
            var battle = new BotBattle(levels[run % levels.Length], seed: run + 1, playsBonus: !_runMoving);
            do
            {
                battle.Move();
                yield return null;
            }
            while (!battle.IsOver);
            CountRun(battle);
            shuffles += battle.Runtime.autoShuffCount;
            _aiSimProcess = (run + 1f) / count;
        }
        (_autoShuffCount, _isRunningAI) = ((float)shuffles / count, false);
    }

    private void CountRun(BotBattle battle)
    {
        _aiResultList.Add(battle.IsWon);
        _aiLeftMoveList.Add(battle.Left);
        if (battle.IsWon)
        {
            _aiWinCount++;
            return;
        }
        foreach (var goal in battle.Runtime.goal.targets)
        {
            int done = Math.Min(goal.current, goal.need);
            _aiLostTargetFinished[goal.target] =
                _aiLostTargetFinished.GetValueOrDefault(goal.target) + (goal.target == ZLvTarget.SPREAD_SAND ? goal.need - done : done);
        }
    }

    /// <summary>The levels of a series are the files in its folder, sorted by name and counted from 1.</summary>
    private void StartUnitTest()
    {
        int skipped = Math.Max(1, _currentLevel) - 1;
        string[] files = [.. Match3FileUtil.List(_unitTestPath).Take(_endLevel).Skip(skipped)];
        _unitCount = files.Length;
        _unitPassed = 0;
        _unitUnPassedMsg = "";
        _botWork = PlaySeries(_unitTestPath, files, _AddMoveCount);
    }

    private IEnumerator PlaySeries(string folder, string[] files, int moreMoves)
    {
        foreach (string file in files)
        {
            BotBattle? battle = null;
            string? fault = null;
            for (int seed = 1; seed <= BattlesOfASeriesLevel && fault == null && battle is not { IsWon: true }; seed++)
            {
                fault = FaultOf(() =>
                {
                    var level = Match3FileUtil.Read(Path.Combine(folder, file));
                    level.limit += moreMoves;
                    battle = new BotBattle(level, seed);
                });
                while (fault == null && !battle!.IsOver)
                {
                    fault = FaultOf(battle.Move);
                    yield return null;
                }
            }
            if (fault == null && battle!.IsWon) _unitPassed++;
            else _unitUnPassedMsg += $"{file}: {fault?.Replace(file + ": ", "") ?? "never won"}\n";
        }
    }
}
