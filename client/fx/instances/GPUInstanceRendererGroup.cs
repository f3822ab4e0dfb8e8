/*
 * Manages the places of the units in one draw call. Add gives a unit a data index and a culling
 * index and enlarges the arrays when needed; the unit then writes its matrix and shader values
 * straight into them. Render sends these values and draws the first visibleCount places. Remove
 * moves the unit to the end before taking it out, so that the data indices stay without gaps. An
 * empty group counts down in UpdateRemoveTimer and then has the asset dispose of it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

/// <summary>
/// Up to 1023 units of one model, which are drawn with one call. The visible units hold the first places of the arrays, so a unit that
/// appears or disappears swaps places with another one.
/// </summary>
public partial class GPUInstanceRendererGroup
{
    /// <summary>
    /// The arrays grow from 0 to 256, 512, 768 and then 1023, since the last step is cut to the 255
    /// that remain.
    /// </summary>
    public const int MAX_COUNT = 1023, LEN_INCREASE_GAP = 256;

    private const float SecondsUntilDropped = 30, LongestStart = 2;

    public static readonly Vector3 INVISIBLE_POSITION = new(0, 999999, 0);

    private CullingSpheres? cullingGroup;
    private readonly GPUInstanceRendererAsset rendererAsset;

    // The spheres (center and radius) are indexed by culling index, the matrices by data index.
    private Vector4[]? boundingSpheres;
    public Matrix4x4[]? worldMatrix;
    private readonly List<ArrayData> arrays = [];
    public ArrayData? Vertical_0, Vertical_1, SampleLerp;

    /// <summary>
    /// The first is keyed by data index, the second by culling index; both hold the same units.
    /// </summary>
    private readonly Dictionary<int, GPUInstanceRendererGroupUpdater> updaterDic = [], cullingDic = [];
    private readonly Queue<int> unusedCullingQueue = [];
    private readonly HashSet<int> visibleCullingIndex = [];
    /// <summary>
    /// The largest float means that no countdown runs: taking a frame time from it leaves it
    /// unchanged.
    /// </summary>
    private float removeTimer = float.MaxValue;

    public int arrayLength { get; private set; }
    public int dataCount { get; private set; }
    public int visibleCount { get; private set; }

    /// <summary>The highest culling index in use so far.</summary>
    public int cullingGroupCount { get; private set; }

    internal MaterialPropertyBlock Block { get; } = new();

    public GPUInstanceRendererGroup(GPUInstanceRendererAsset asset)
    {
        rendererAsset = asset;
        InitCullingGroup();
        Vertical_0 = AddArray("_Vertical_0");
        Vertical_1 = AddArray("_Vertical_1");
        SampleLerp = AddArray("_SampleLerp");
    }

    public bool IsFull() => dataCount >= MAX_COUNT;

    public bool Add(GPUInstanceRendererGroupUpdater? updater)
    {
        if (updater == null) return false;
        int index = dataCount;
        // A full group refuses the unit, and indices of -1 mark it as being in no group.
        if (updaterDic.ContainsKey(index) || index >= arrayLength && arrayLength >= MAX_COUNT)
        {
            (updater.dataIdx, updater.cullingIdx) = (-1, -1);
            return false;
        }
        int sphere = GetCullingIdx();
        cullingGroupCount = Math.Max(cullingGroupCount, sphere);
        (updaterDic[index], cullingDic[sphere]) = (updater, updater);
        updater.dataIdx = index;
        updater.cullingIdx = sphere;
        updater.rendererGroup = this;
        dataCount++;
        if (index >= arrayLength)
        {
            arrayLength += Math.Min(LEN_INCREASE_GAP, MAX_COUNT - arrayLength);
            OnCapacityChanged();
        }
        // Growing replaces the array of spheres, so the culling object must be given it again,
        // along with the new count.
        RefreshCullingGroup();
        // The unit sends its sphere here, which needs its culling index, its group and the resized
        // array.
        updater.OnAdded();
        if (visibleCullingIndex.Contains(sphere)) updater.instanceVisible = true;
        removeTimer = float.MaxValue;
        return true;
    }

    public void Remove(GPUInstanceRendererGroupUpdater? controller)
    {
        if (controller == null || cullingGroup == null) return;
        int sphere = controller.cullingIdx;
        SetBondingShpereEmpty(sphere);
        // Two swaps keep the order: with 5 units, 3 of them visible, a visible unit at 0 first
        // goes to 2 and then to 4. Places 0 and 1 stay visible, and 2 gets the hidden unit from 4.
        if (controller.instanceVisible)
        {
            SwapLastVisible(sphere);
            visibleCullingIndex.Remove(sphere);
            visibleCount = visibleCullingIndex.Count;
        }
        SwapDataIdx(controller.dataIdx, dataCount - 1);
        unusedCullingQueue.Enqueue(sphere);
        cullingDic.Remove(sphere);
        cullingGroup.Forget(sphere); // the next unit with this index is reported as visible again
        if (sphere >= cullingGroupCount) cullingGroup.Count = --cullingGroupCount + 1;
        // OnRemoved sets the unit's indices to -1, so its entry must go first.
        updaterDic.Remove(controller.dataIdx);
        dataCount = updaterDic.Count;
        controller.OnRemoved();
        if (dataCount == 0 && rendererAsset != null) removeTimer = SecondsUntilDropped;
    }

    public void Render()
    {
        if (rendererAsset == null) return;
        // Clears the block that the asset has just set to this group's, before the arrays are
        // written to it.
        rendererAsset.Prepare();
        SyncData();
        rendererAsset.DrawInstance(worldMatrix, visibleCount);
    }

    /// <summary>Drops the group when it has been empty for 30 seconds.</summary>
    public void UpdateRemoveTimer(float deltaTime)
    {
        if (dataCount > 0 || rendererAsset == null) return;
        removeTimer -= deltaTime;
        if (removeTimer <= 0) rendererAsset.OnUpdaterCleaned(this);
    }

    public void Dispose()
    {
        // Remove does nothing without a culling object, so the units are released while it still
        // exists. The copy is needed because a release changes updaterDic.
        foreach (var unit in updaterDic.Values.ToArray()) unit.Release(); // so that they can join another group
        visibleCullingIndex.Clear();
        updaterDic.Clear();
        cullingDic.Clear();
        unusedCullingQueue.Clear();
        Vertical_0 = null;
        Vertical_1 = null;
        SampleLerp = null;
        arrays.Clear();
        arrayLength = 0;
        dataCount = 0;
        visibleCount = 0;
        cullingGroupCount = 0;
        cullingGroup?.Dispose();
        cullingGroup = null;
    }

    private ArrayData AddArray(string arrayKey)
    {
        var added = new ArrayData(arrayKey, rendererAsset, LEN_INCREASE_GAP);
        arrays.Add(added);
        return added;
    }

    private void SyncData()
    {
        foreach (var array in arrays) array.SyncData();
    }

    private void OnCapacityChanged()
    {
        boundingSpheres = ResizeArray(boundingSpheres, arrayLength);
        worldMatrix = ResizeArray(worldMatrix, arrayLength);
        foreach (var array in arrays) array.OnCapacityIncreased(arrayLength);
    }

    private static T[] ResizeArray<T>(T[]? array, int newCapacity)
    {
        // Array.Resize keeps the old values, and makes a new array from null.
        Array.Resize(ref array, newCapacity);
        return array;
    }
}
