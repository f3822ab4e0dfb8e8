using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>A map object on the tiles of a city, with the conditions under which its components are shown.</summary>
public class InnerCityNodeBaseVO : MapFieldUpdateVO
{
    private const int NotPlaced = int.MinValue;
    private const float ExtentPerTile = 0.014705882f;

    public bool disposed;
    public long identity;
    public byte displayType;
    public string? metaId, assetPath, fallBackPath;
    public bool isSelf;
    public string? cityId;
    public long cityLongId;
    public int cityGlobalX, cityGlobalY;
    public Vector3 worldPosition, centerWorldPosition;
    public int centerX, centerY;

    /// <summary>The configurations of the components, by type.</summary>
    public ILDictionary<byte, BaseComponentConfig>? compConfigs;

    /// <summary>The types of the components that must be refreshed when a field changes, by the name of the field.</summary>
    public ILDictionary<string, List<byte>>? filedUpdateComponents;

    private int _x = NotPlaced, _y = NotPlaced, _gridSize;

    public virtual int x { get => _x; set => _x = value; }
    public virtual int y { get => _y; set => _y = value; }

    /// <summary>The side length of the object's area in tiles.</summary>
    public virtual int gridSize
    {
        get => _gridSize;
        set
        {
            if (_gridSize == value) return;
            _gridSize = value;
            width = height = value * ExtentPerTile;
        }
    }

    public new MapDisplayData displayData => DisplayData;

    /// <summary>Updates the values that depend on the tile and the size.</summary>
    public virtual void RectifyCoorinateInfo()
    {
        centerX = x + gridSize / 2;
        centerY = y + gridSize / 2;
        index = CityUtils.CityGridPosToIndex(x, y);
        UpdateWorldPositions();
    }

    public virtual void SetCityPosition(int cityX, int cityY)
    {
        (cityGlobalX, cityGlobalY) = (cityX, cityY);
        UpdateWorldPositions();
    }

    public virtual void OnUpdateDisplayData()
    {
        var display = displayData;
        display.bound = new RectInt(x, y, 1, 1);
        display.centerIndex = index;
        display.centerX = x;
        display.centerY = y;
        display.signature = identity;
        display.type = displayType;
    }

    public virtual void UpdateQuadTreePosition()
    {
        CityUtils.ToQuadtreePosition(x, y, cityGlobalX, cityGlobalY, out float treeX, out float treeY);
        SetPosition(treeX, treeY);
    }

    public virtual void UpdateQuadTreePosAndDisplayData()
    {
        UpdateQuadTreePosition();
        OnUpdateDisplayData();
    }

    public override void GetDisplayData(VisibleQueue? queue) => queue?.Add(displayData);

    /// <summary>Adds the configuration of a component. It is ignored if there is already one of the same type.</summary>
    public void AddCondition(BaseComponentConfig? config, bool logDuplicated)
    {
        if (config == null)
        {
            Log.Error(" null ");
            return;
        }

        compConfigs ??= new();
        if (compConfigs.ContainsKey(config.compType))
        {
            if (MacroDefinition.ENGINE_EDITOR && logDuplicated) Log.Error(config.compType + "  existed ");
            return;
        }

        config.Reset(this);
        compConfigs.Add(config.compType, config);
    }

    public void RemoveCondition(byte compType) => compConfigs?.Remove(compType);
    public BaseComponentConfig? GetCondition(byte compType) => compConfigs?[compType];
    public void ClearCondition() => compConfigs?.Clear();

    public bool IsCompConditionComplete(byte compType, bool resultIfNoCondition) =>
        GetCondition(compType)?.IsCompleted() ?? resultIfNoCondition;

    public override void DoDispose()
    {
        disposed = true;
        _x = _y = NotPlaced;
        assetPath = fallBackPath = metaId = cityId = null;
        _gridSize = 0;
        identity = cityLongId = -1;
        displayType = 0;
        isSelf = false;
        worldPosition = new Vector3(0, 0, -1000);
        centerX = centerY = cityGlobalX = cityGlobalY = -1;
        ClearCondition();
    }

    private void UpdateWorldPositions()
    {
        worldPosition = CityUtils.CityGridPosToWorldPos(x, y, cityGlobalX, cityGlobalY);
        centerWorldPosition = CityUtils.CityGridPosToWorldPos(centerX, centerY, cityGlobalX, cityGlobalY);
    }
}
