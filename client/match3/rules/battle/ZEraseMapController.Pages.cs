using System;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// How a page comes onto the screen.
public sealed partial class ZEraseMapController
{
    /// <summary>Seconds that the pieces take to appear.</summary>
    private const float _appearAnimTime = 0.8f;

    private void StartGame()
    {
        _state = State.INIT;
        _eraseRuntime.Start();
        _predefinedAnim.SetCurrentMap(eraseMap!);
        _eraseMapBoard.Transform.LocalPosition = ZEraseManager.Instance.GetMapBoarPos();
        _gameUI.SetHide(_hideUI);
        if (mapLevelType is ZMapLevelType.KING or ZMapLevelType.STORY)
        {
            _gameUI.SetVisible(true);
            MapAppear(AppearGameUI);
        }
        else
        {
            _gameUI.SetHide(false);
            _gameUI.UpdateNewLevel();
            AppearGameUI();
        }
    }

    /// <summary>The pieces pop in, from the middle or from the corners.</summary>
    private void MapAppear(Action callback)
    {
        if (_eraseRuntime.totalPage > 1)
        {
            callback();
            return;
        }

        const float groundSeconds = 1.1f;
        _eraseMapBoard.currentMapGrid.FadeGround(0, 1, groundSeconds, null);
        // Not the seeded chance of the battle, which must not depend on how it opens.
        Func<int, int, float> delay = EngineRandom.Range(0, 2) == 0 ? Spread : Gather;
        foreach (var cell in eraseMap!.GetAllCell())
        {
            if (cell == null) continue;
            var co = cell.coordinate;
            foreach (var layer in ZElementLayerSort.AllLayerList)
                if (cell.Get(layer, ZCellShape.CENTER) is { } element && element.coordinate == co && element.view != null)
                    _animPlayer.AddAnim(_predefinedAnim.Appearance(element, delay(co.x, co.y)));
        }
        _animPlayer.DelayCall(_appearAnimTime, callback);
    }

    private float Spread(int x, int y) => FromMiddle(x, y) * _appearAnimTime;

    private float Gather(int x, int y) => (1 - FromMiddle(x, y)) * _appearAnimTime;

    /// <summary>0 in the middle, 1 in the farthest corner.</summary>
    private float FromMiddle(int x, int y)
    {
        int middleX = eraseMap!.width / 2, middleY = eraseMap.height / 2;
        return middleX + middleY == 0 ? 0 : (float)(Math.Abs(x - middleX) + Math.Abs(y - middleY)) / (middleX + middleY);
    }

    private void AppearGameUI() => _gameUI.Appear(() =>
    {
        _eraseFlow.Start(eraseMap!, _eraseRuntime.IsInMainPage);
        FillItems();
        var page = _eraseRuntime.mapData;
        // A level that is played again still has those of the board before.
        page.balloonBoxElementList.Clear();
        page.penguinElementList.Clear();
        page.balloonBoxElementList.AddRange(_eraseFlow.GetListElementInMap(ZTargetHelper.GetTargetLayer(ZLvTarget.BALLOONBOX), ZElementName.BALLOONBOX));
        page.penguinElementList.AddRange(_eraseFlow.GetPenguinListElementInMap(ZTargetHelper.GetTargetLayer(ZLvTarget.PENGUIN), ZElementName.PENGUIN));
        ZEventManager.Send(GameTargetDisplayDialogClosed.Create());
        ZEventManager.Send(GameLevelPageStarted.Create($"{_eraseRuntime.levelId}_{_eraseRuntime.currentPage}"));
    });

    /// <summary>What the player brought along goes onto the last page.</summary>
    private void FillItems()
    {
        ZElementName[]? names = null;
        if (_eraseRuntime.IsInMainPage) _eraseFlow.CheckReplaceBoosterItems(_eraseRuntime.UsedItems, true, false, out _, out names);
        _eraseRuntime.FillItemStateInit(names);
        _eraseFlow.FillItem();
    }

    private void NextPage()
    {
        _eraseRuntime.NextPage();
        _currentPage = _eraseRuntime.currentPage;
        ZEventManager.Send(EraseGamePageChanged.Create(_eraseRuntime));
        _gameUI.SetHide(true);
        _eraseMapBoard.MoveToPage(_currentPage, () =>
        {
            _eraseMapBoard.dropDriver.Init(eraseMap!, _eraseMapBoard, mapLevelType, _showBg);
            StartGame();
        });
    }
}
