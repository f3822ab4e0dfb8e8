/*
 * Keeps the visible units in the first places of the draw order. Each unit moves its own bounding
 * sphere, the CullingSpheres object reports a change through CullingStateChanged, and that swaps
 * data indices so that places 0 to visibleCount - 1 hold the visible units. A culling index stays
 * with its unit while it is in the group, but a data index may change with a swap. ArrayData holds
 * one shader value for each data index.
 */
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

// Finds out which units are visible.
public partial class GPUInstanceRendererGroup
{
    /// <summary>Sets the bounding sphere of the unit with this culling index.</summary>
    public void UpdateBoundingSpherePosition(int cullingIdx, Vector3 position, float radius)
    {
        if (boundingSpheres == null) return;
        if (cullingDic.ContainsKey(cullingIdx)) boundingSpheres[cullingIdx] = new Vector4(position, radius);
        else D.error($"尝试更新包围盒失败，找不到这个包围盒索引{cullingIdx}");
    }

    private void InitCullingGroup() => cullingGroup = new CullingSpheres { Changed = CullingStateChanged, Camera = Camera.Main };

    /// <summary>
    /// With no freed index waiting, the units hold 0 to dataCount - 1, so dataCount is the next new
    /// one. Add must therefore call this before it raises dataCount.
    /// </summary>
    private int GetCullingIdx() => unusedCullingQueue.TryDequeue(out int unused) ? unused : dataCount;

    private void RefreshCullingGroup()
    {
        if (cullingGroup == null) return;
        (cullingGroup.Spheres, cullingGroup.Count) = (boundingSpheres!, cullingGroupCount + 1);
    }

    private void CullingStateChanged(int index, bool isVisible)
    {
        if (!cullingDic.TryGetValue(index, out var owner)) return;
        if (isVisible && visibleCullingIndex.Add(index))
        {
            owner.instanceVisible = true;
            // visibleCount is still the old number, which is the first place after the visible
            // units: with 3 visible, a unit at 7 swaps with the one at 3.
            SwapDataIdx(owner.dataIdx, visibleCount);
        }
        else if (!isVisible && visibleCullingIndex.Contains(index))
        {
            owner.instanceVisible = false;
            SwapLastVisible(index);
            visibleCullingIndex.Remove(index);
        }
        visibleCount = visibleCullingIndex.Count;
    }

    /// <summary>
    /// Changes the indices and leaves the arrays alone; units write their values to their new
    /// places in SyncData.
    /// </summary>
    private bool SwapDataIdx(int idx_a, int idx_b)
    {
        if (idx_a < 0 || idx_b < 0 || idx_a == idx_b || !updaterDic.TryGetValue(idx_a, out var a) || !updaterDic.TryGetValue(idx_b, out var b)) return false;
        (a.dataIdx, b.dataIdx) = (idx_b, idx_a);
        (updaterDic[idx_a], updaterDic[idx_b]) = (b, a);
        return true;
    }

    private void SwapLastVisible(int cullingIdx)
    {
        // Needs visibleCount as it was before the unit is taken out of the visible ones.
        if (cullingDic.TryGetValue(cullingIdx, out var owner)) SwapDataIdx(owner.dataIdx, visibleCount - 1);
    }

    private void SetBondingShpereEmpty(int cullingIdx)
    {
        if (boundingSpheres != null && cullingIdx >= 0 && cullingIdx < boundingSpheres.Length)
            boundingSpheres[cullingIdx] = new Vector4(INVISIBLE_POSITION, -1);
    }

    /// <summary>An array with a shader value for each unit.</summary>
    public class ArrayData(string key, GPUInstanceRendererAsset rendererAsset, int capacity)
    {
        private float[] array = new float[capacity];

        /// <summary>Reads 0 beyond the end of the array; writing there does nothing.</summary>
        public float this[int index]
        {
            get => index < array.Length ? array[index] : 0;
            set
            {
                if (index < array.Length) array[index] = value;
            }
        }

        public void OnCapacityIncreased(int newCapacity)
        {
            if (array.Length < newCapacity) System.Array.Resize(ref array, newCapacity);
        }

        /// <summary>
        /// Sends the whole array; the count given to DrawInstance decides how many units are drawn.
        /// </summary>
        public void SyncData() => rendererAsset.SetFloatArray(key, array);
    }
}
