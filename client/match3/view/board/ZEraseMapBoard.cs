using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays the board: a grid for each page, and the objects that move on the pages.</summary>
public partial class ZEraseMapBoard : Component
{
    /// <summary>The distance between the centers of two adjacent pages in board pixels.</summary>
    private static readonly float _pageStep = ZEraseDefine.mapWidthInPixel + ZEraseDefine.GRID_MAP_GAP;

    private ZEraseInputBoard? _input;
    private ZPredefinedAnim _prefinedAnim = null!;
    private ZAnimationPlayer _animPlayer = null!;
    private ZEraseDropDriver _dropDriver = null!;
    private ZEraseMapGrid[] _mapGrids = [];
    private int _currentPage;
    private bool _isMoving;

    public ZEraseInputBoard? input => _input;
    public ZPredefinedAnim prefinedAnim => _prefinedAnim;
    public ZAnimationPlayer animPlayer => _animPlayer;
    public ZEraseDropDriver dropDriver => _dropDriver;
    public ZEraseMapGrid currentMapGrid => _mapGrids[_currentPage];

    /// <summary>Whether the board is moving to another page.</summary>
    public bool isMoving => _isMoving;

    /// <summary>Creates a grid for each page and shows the first page.</summary>
    /// <param name="orderLayer">The sorting order of the whole board. If it is below 1, the sorting orders of the board's parts are
    /// used.</param>
    public void InitMap(ZEraseMapData[] mapDatas, int orderLayer)
    {
        _currentPage = 0;
        var first = _mapGrids[0];
        _mapGrids = new ZEraseMapGrid[mapDatas.Length];
        _mapGrids[0] = first;
        for (int page = 1; page < mapDatas.Length; page++)
        {
            _mapGrids[page] = EngineObject.Copy(first, first.Transform.Parent);
            _mapGrids[page].SceneObject.SetActive(false);
            _mapGrids[page].Init(mapDatas[page]);
        }
        first.Init(mapDatas[0]);
        if (_input != null) _input.Init(first.width, first.height);
        SetOrderLayer(orderLayer);
    }

    public void FullFillMap(ZEraseMap[] maps)
    {
        for (int i = 0; i < maps.Length; i++) _mapGrids[i].FullFillMap(maps[i]);
    }

    /// <summary>Moves the board to another page and then runs the callback.</summary>
    public void MoveToPage(int page, Action callback)
    {
        if (page == _currentPage) return;
        var old = currentMapGrid;
        _currentPage = page;
        old.Transform.LocalPosition = new Vector3(-_pageStep, 0, 0);
        currentMapGrid.Transform.LocalPosition = Vector3.Zero;
        currentMapGrid.SceneObject.SetActive(true);
        _isMoving = true;

        const float seconds = 1;
        _content.LocalPosition = _contentBasePos + new Vector3(_content.LocalScale.X * _pageStep, 0, 0);
        _content.DOLocalMove(_contentBasePos.XY(), seconds).WithEase(Ease.OutSine).OnComplete(() =>
        {
            SetCurrentPage(page);
            _isMoving = false;
            callback();
        });
    }

    /// <summary>Shows all pages one after another, then returns to the first page and runs the callback.</summary>
    public void Wander(Action? callback)
    {
        for (int i = 0; i < _mapGrids.Length; i++)
        {
            _mapGrids[i].SceneObject.SetActive(true);
            _mapGrids[i].Transform.LocalPosition = new Vector3(i * _pageStep, 0, 0);
        }
        _isMoving = true;

        const float secondsPerPage = 0.7f;
        float seconds = _mapGrids.Length * secondsPerPage;
        var begin = _contentBasePos.XY();
        var end = begin - new Vector2(_content.LocalScale.X * (_mapGrids.Length - 1) * _pageStep, 0);
        Tweens.Sequence()
            .AppendInterval(1).Append(_content.DOLocalMove(end, seconds))
            .AppendInterval(0.2f).Append(_content.DOLocalMove(begin, seconds))
            .AppendCallback(() =>
            {
                _isMoving = false;
                SetCurrentPage(0);
                callback?.Invoke();
            }).WithLink(SceneObject);
    }

    public void SetCurrentPage(int page)
    {
        _currentPage = page;
        for (int i = 0; i < _mapGrids.Length; i++)
        {
            _mapGrids[i].SceneObject.SetActive(i == page);
            _mapGrids[i].Transform.LocalPosition = Vector3.Zero;
        }
        if (_input != null) _input.Init(currentMapGrid.width, currentMapGrid.height);
    }

    public ZEraseElementView? CreateElement(ZEraseElement? element) => currentMapGrid.CreateElement(element);

    public void ReFillElements(ZEraseMap map) => currentMapGrid.ReFillElements(map);

    public void ReleaseAllElement() => currentMapGrid.ReleaseAllElement();

    public void DoMatchMaskAnim() => _dropDriver.DoMaskAnim();

    public SceneObject? GetSpecialCreator(ZCoordinate co) => currentMapGrid.groundView.GetSpecialCreator(co);

    protected virtual void OnCreated()
    {
        _content = Transform.Find("content")!;
        bgSpriteView = Transform.Find("BgMask/Bg")!.GetComponent<SpriteRenderer>()!;
        _animPlayer = GetComponent<ZAnimationPlayer>()!;
        _dropDriver = GetComponent<ZEraseDropDriver>()!;
        _prefinedAnim = new ZPredefinedAnim(this);
        _input = GetComponentInChildren<ZEraseInputBoard>(includeInactive: true);
        _mapGrids = [GetComponentInChildren<ZEraseMapGrid>(includeInactive: true)!];
    }
}
