using System;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The start of a page.
public sealed partial class ZEraseMapController
{
    /// <summary>The duration of the appearance in seconds.</summary>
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

    /// <summary>Lets the pieces appear, starting in the middle or at the corners.</summary>
    private void MapAppear(Action callback)
    {
        if (_eraseRuntime.totalPage > 1)
        {
            callback();
            return;
        }

        const float groundSeconds = 1.1f;
        _eraseMapBoard.currentMapGrid.FadeGround(0, 1, groundSeconds, null);
        // The engine's random source is used, since the opening must not affect the seeded source of the battle.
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

    /// <summary>Returns the distance of a cell from the middle, from 0 to 1 in the farthest corner.</summary>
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
        // The lists still contain the elements of the last battle if the level is played again.
        page.balloonBoxElementList.Clear();
        page.penguinElementList.Clear();
        page.balloonBoxElementList.AddRange(_eraseFlow.GetListElementInMap(ZTargetHelper.GetTargetLayer(ZLvTarget.BALLOONBOX), ZElementName.BALLOONBOX));
        page.penguinElementList.AddRange(_eraseFlow.GetPenguinListElementInMap(ZTargetHelper.GetTargetLayer(ZLvTarget.PENGUIN), ZElementName.PENGUIN));
        ZEventManager.Send(GameTargetDisplayDialogClosed.Create());
        ZEventManager.Send(GameLevelPageStarted.Create($"{_eraseRuntime.levelId}_{_eraseRuntime.currentPage}"));
    });

    /// <summary>Places the items that the player has brought on the last page.</summary>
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
