using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The holes in the mist. Static holes are drawn into the vertex colors; moving holes are passed to the shader.
public partial class CityFogOfWarMask
{
    private const int MostMovingHoles = 100;

    private static readonly ShaderProperty _areaCount = "_areaCount", _areaPositions = "_areaPositions";

    // The original colors of the mesh, and the copy into which the holes are drawn.
    private static Color[]? _originalColors, _colorBuffer;

    private readonly List<CityFogOfWarData> _maskDatas = [], _dynamicDatas = [];
    private readonly HashSet<long> _maskIds = [];
    private readonly Vector4[] _vecterBuffer = new Vector4[MostMovingHoles];
    private bool _colorClear;

    /// <param name="refreshColor">True to draw a static hole immediately, even if it was already added before.</param>
    public void AddData(CityFogOfWarData? data, bool refreshColor)
    {
        if (data == null || data.isDynamic && data.trans == null) return;
        if (_maskIds.Add(data.ID))
        {
            _maskDatas.Add(data);
            if (data.isDynamic) _dynamicDatas.Add(data);
        }
        if (refreshColor && !data.isDynamic) RefreshMeshColor(data, true);
    }

    /// <param name="refreshColor">True to remove a static hole from the mesh immediately.</param>
    public void RemoveData(CityFogOfWarData? data, bool refreshColor)
    {
        if (data == null) return;
        if (_maskIds.Remove(data.ID))
        {
            _maskDatas.Remove(data);
            _dynamicDatas.Remove(data);
        }
        if (refreshColor && !data.isDynamic) RefreshMeshColor(data, false);
    }

    /// <summary>Draws a hole into the mesh or removes it. Holes are always square.</summary>
    public void RefreshMeshColor(CityFogOfWarData? data, bool add, bool square = true)
    {
        if (data == null || _mesh == null) return;
        Paint(data, add);
        ShowColors();
    }

    /// <param name="debugMode">True to replace the range, the density and the ring of every static hole by the given values.</param>
    public void RefreshMeshColorAll(bool add, bool resetColor, float range, float blur, float cirleRange, bool debugMode)
    {
        if (!_initialized) return;
        if (resetColor) ClearColor();
        foreach (var data in _maskDatas)
        {
            if (data.isDynamic) continue;
            if (debugMode)
            {
                data.blurDensity = blur;
                data.squareRange = range;
                data.cirleRange = cirleRange;
            }
            Paint(data, add);
        }
        ShowColors();
    }

    public void DelayRefreshColor() => RefreshMeshColorAll(true, false, 1, 1, 1, false);

    /// <summary>Restores the original colors of the mesh. The holes remain in the list.</summary>
    public void ClearColor()
    {
        if (_colorClear || _mesh == null) return;
        _originalColors!.CopyTo(_colorBuffer!, 0);
        ShowColors();
        _colorClear = true;
    }

    /// <summary>Passes the current positions of the moving holes to the shader.</summary>
    public void ProcessingBuffer()
    {
        if (!isActive) return;
        for (int i = 0; i < Math.Min(_dynamicDatas.Count, MostMovingHoles); i++)
        {
            var data = _dynamicDatas[i];
            _vecterBuffer[i] = data.trans == null ? default : new Vector4(data.trans.Position.XY(), data.blurDensity, data.squareRange);
        }
        SetAreas(_vecterBuffer);
    }

    /// <summary>Sets the moving holes in the shader. Each entry contains the world position (x, y), the density and the radius.</summary>
    public void SetAreas(Vector4[] array)
    {
        if (_render == null) return;
        _render.GetPropertyBlock(_mpb);
        _mpb.SetVectors(_areaPositions, array);
        _mpb.SetFloat(_areaCount, Math.Min(_dynamicDatas.Count, Math.Min(array.Length, MostMovingHoles)));
        _render.SetPropertyBlock(_mpb);
    }

    /// <summary>
    /// Stores the original colors of the mesh. The arrays are reused for the next mask and must not contain the holes of the
    /// previous one.
    /// </summary>
    private void TakeBaseColors(Mesh mesh)
    {
        if (_originalColors?.Length != mesh.VertexCount) (_originalColors, _colorBuffer) = (new Color[mesh.VertexCount], new Color[mesh.VertexCount]);
        for (int i = 0; i < mesh.VertexCount; i++) _originalColors[i] = _colorBuffer![i] = i < mesh.Colors.Length ? mesh.Colors[i] : Color.White;
        _colorClear = true;
    }

    private void Paint(CityFogOfWarData data, bool add)
    {
        var colors = _colorBuffer!;
        int half = (int)MathF.Floor(data.squareRange / (_width / _widthSegments)), ring = (int)data.cirleRange, reach = half + ring;
        for (int column = Math.Max(0, data.centerX - reach); column <= Math.Min(_widthSegments, data.centerX + reach); column++)
            for (int row = Math.Max(0, data.centerY - reach); row <= Math.Min(_widthSegments, data.centerY + reach); row++)
            {
                int vertex = column + (_widthSegments + 1) * row;
                if (vertex >= colors.Length) break;
                int outside = Math.Max(Math.Abs(column - data.centerX), Math.Abs(row - data.centerY)) - half;
                float part = outside <= 0 ? 1 : 1 - (float)outside / ring, strength = data.blurDensity * part * part;
                colors[vertex] = data.rgb.WithAlpha(Math.Clamp(colors[vertex].A + (add ? -strength : strength), 0, 1));
            }
        _colorClear = false;
    }

    private void ShowColors()
    {
        var shown = _mesh!.ColorStream.Begin(_colorBuffer!.Length);
        for (int i = 0; i < shown.Length; i++) shown[i] = _colorBuffer[i];
    }
}
