/*
 * Builds or loads the two mist meshes, keeps their position, color and layer, and converts world
 * positions into grid cells. The setters store a value and pass it on only if the scene objects
 * exist; Initialize applies what was stored before. It also copies the base vertex colors, into
 * which the holes are then painted and from which ClearColor restores them. Dispose releases the
 * objects in the way they were obtained and empties the list of holes, but keeps the stored
 * position, alpha and visibility for the next Initialize.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;

namespace Cinderhold;

/// <summary>
/// The mist above and around the town. It consists of a flat mesh whose vertex colors contain the alpha, and a larger mesh for the
/// surroundings. Each <see cref="CityFogOfWarData"/> adds a hole.
/// </summary>
public partial class CityFogOfWarMask
{
    private const float _width = 0.68f;
    /// <summary>
    /// The border is 5 * 0.68 = 3.4 wide in 20 cells of 0.17, so the town covers exactly its four
    /// middle cells in each direction.
    /// </summary>
    private const int BorderSegments = 20, BorderWidths = 5;

    private static readonly Vector3 right = new(-0.70710677f, 0.70710677f, 0), up = new(0.70710677f, 0.70710677f, 0);
    private static CityFogOfWarMask? _instance;

    /// <summary>
    /// The value -1 means not yet calculated; GetCityPivotPos then fills it.
    /// </summary>
    public static float pivotOffset = -1;
    public static Vector3 cityBasePosOffset;

    private readonly MaterialPropertyBlock _mpb = new();
    private Vector3 _posValue;
    private float _zValue, _alpha = 1;
    /// <summary>
    /// The alpha starts at 0 although _alpha is 1, so this color must not be applied before the
    /// alpha setter has run.
    /// </summary>
    private Color _color = new(1, 1, 1, 0);
    private bool _isVisible, _initialized, _usingTemplate;
    private int _widthSegments = 1, _lengthSegments = 1;
    private Mesh? _mesh, _borderMesh;
    private MeshRenderer? _render, _outerRender;
    private SceneObject? _borderObject;

    public int selfCityX, selfCityY;

    public static CityFogOfWarMask instance => _instance ??= new CityFogOfWarMask();

    public bool initialized => _initialized;
    public SceneObject? fogSceneObject { get; set; }

    /// <summary>Whether the moving holes are updated.</summary>
    public bool isActive { get; set; }

    /// <summary>The local position of the center.</summary>
    public Vector3 posValue
    {
        get => _posValue;
        set
        {
            // A value near the stored one is dropped without being stored, so small steps are
            // measured from the last accepted position.
            if (_posValue.Near(value)) return;
            _posValue = value;
            if (fogSceneObject != null) fogSceneObject.Transform.LocalPosition = value;
        }
    }

    public float ZValue
    {
        get => _zValue;
        set
        {
            if (_zValue == value) return;
            _zValue = value;
            if (fogSceneObject != null) fogSceneObject.Transform.LocalPosition = fogSceneObject.Transform.LocalPosition with { Z = value };
        }
    }

    public float alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = _color.A = value;
            SetColor(_color);
        }
    }

    public bool isVisible
    {
        get => _isVisible;
        set
        {
            if (_isVisible == value) return;
            _isVisible = value;
            SetLayer(value ? Layers.CITY_FOG : Layers.DONT_SHOW);
        }
    }

    public static void ResetStatic()
    {
        _instance = null;
        pivotOffset = -1;
        cityBasePosOffset = Vector3.Zero;
        _originalColors = null;
        _colorBuffer = null;
        CityFogOfWarData.Dispose();
    }

    public static Vector3 GetCityPivotPos(int cityGridX, int cityGridY)
    {
        if (pivotOffset == -1) pivotOffset = CityConst.halfSqrtTwo * (-CityConst.CityRealWidth / CityConst.CityWidth);
        return MapUtils.GlobalGridPosToWorldPos(cityGridX, cityGridY) + new Vector3(0, pivotOffset, 0);
    }

    public static void WorldPostoCityGridPos(Vector3 worldPos, int cityGridX, int cityGridY, out int x, out int y)
    {
        var way = worldPos + cityBasePosOffset - GetCityPivotPos(cityGridX, cityGridY);
        // Floor keeps the tiles uniform across zero: -0.2 tiles gives -1, where a plain cast would
        // give 0. The result is not limited to the town, so it can be negative.
        x = (int)MathF.Floor(Vector3.Dot(way, CityConst.rightVector) / CityConst.CityTileRealWidth);
        y = (int)MathF.Floor(Vector3.Dot(way, CityConst.upVector) / CityConst.CityTileRealWidth);
    }

    /// <summary>Returns the nearest point of a grid along the town's axes, with a step of <paramref name="scale"/>.</summary>
    public void WorldPostoGridPos(Vector3 pivotPos, Vector3 worldPos, float scale, out int x, out int y)
    {
        // A quotient halfway between two points goes to the even one: 2.5 gives 2 and 3.5 gives 4.
        // The scale must not be 0.
        x = (int)MathF.Round(Vector3.Dot(worldPos - pivotPos, right) / scale);
        y = (int)MathF.Round(Vector3.Dot(worldPos - pivotPos, up) / scale);
    }

    public void SetCityXY(int x, int y) => (selfCityX, selfCityY) = (x, y);

    /// <summary>Creates the mask if it does not exist yet. The materials and the template are specified by their paths.</summary>
    public void Initialize(
        int widthSegCount, int heightSegCount, string borderPath, string vertMat, string fragMat, string templatePath,
        bool useTemplate, bool useFragment)
    {
        // A second call is ignored with all its arguments; Dispose must come first to change them.
        if (_initialized) return;
        // Needed before the mesh is built, and used later to find the vertices of a hole. With a
        // template the counts do not shape the mesh, so they must match its grid.
        _widthSegments = widthSegCount;
        _lengthSegments = heightSegCount;
        _usingTemplate = useTemplate;
        if (useTemplate) TakeTemplate(templatePath);
        else BuildObjects();
        // The property setters only react to changes, so the values that were set earlier must be applied here.
        fogSceneObject!.Transform.LocalPosition = _posValue with { Z = _zValue };
        // At 1 the new renderers need no override, and _color may still have its initial alpha of
        // 0.
        if (_alpha != 1) SetColor(_color);
        SetLayer(_isVisible ? Layers.DEFAULT : Layers.DONT_SHOW);
        _render!.SharedMaterial = ResourceFacade.instance.LoadMaterial(useFragment ? fragMat : vertMat);
        _outerRender!.SharedMaterial = ResourceFacade.instance.LoadMaterial(borderPath);
        fogSceneObject.Transform.EulerAngles = new Vector3(0, 180, 45);
        // Takes the colors without holes. Holes added earlier are in the list but not yet drawn;
        // RefreshMeshColorAll draws them.
        TakeBaseColors(_mesh!);
        _initialized = true;
    }

    public void SetColor(Color color)
    {
        foreach (var renderer in (ReadOnlySpan<MeshRenderer?>)[_render, _outerRender])
        {
            if (renderer == null) continue;
            // Reading first keeps the other values of the renderer, such as the moving holes set
            // by SetAreas.
            renderer.GetPropertyBlock(_mpb);
            _mpb.SetColor(ShaderProperty.Color, color);
            renderer.SetPropertyBlock(_mpb);
        }
    }

    public void Dispose()
    {
        _maskDatas.Clear();
        _dynamicDatas.Clear();
        _maskIds.Clear();
        if (_mesh != null) _mesh.Destroy();
        if (_borderMesh != null) _borderMesh.Destroy();
        if (_usingTemplate) ResourceFacade.instance.Unload(fogSceneObject);
        else
        {
            GiveBack(_borderObject);
            GiveBack(fogSceneObject);
        }
        CityFogOfWarData.Dispose();
        fogSceneObject = null;
        _borderObject = null;
        _mesh = null;
        _borderMesh = null;
        _render = null;
        _outerRender = null;
        _initialized = false;
    }

    /// <summary>Creates a white grid around the origin.</summary>
    private static Mesh GridMesh(string name, int columns, int rows, float width)
    {
        int count = (columns + 1) * (rows + 1);
        var (vertices, uv, colors, triangles) = (new Vector3[count], new Vector2[count], new Color32[count], new int[columns * rows * 6]);
        Array.Fill(colors, Color32.White);
        for (int i = 0, corner = 0; i < count; i++)
        {
            // Vertices run row by row, so the index is column + (columns + 1) * row; Paint relies
            // on the same order.
            var (row, column) = Math.DivRem(i, columns + 1);
            uv[i] = new Vector2(width / columns * column, width / rows * row);
            vertices[i] = new Vector3(uv[i] - new Vector2(width / 2), 0);
            // The last column and the last row start no cell, which leaves exactly columns * rows
            // cells.
            if (column == columns || row == rows) continue;
            int above = i + columns + 1;
            // Two triangles with the same winding fill each cell. With 2 columns, vertex 0 gives
            // 3, 1, 0 and 3, 4, 1.
            foreach (int vertex in (ReadOnlySpan<int>)[above, i + 1, i, above, above + 1, i + 1]) triangles[corner++] = vertex;
        }
        return new Mesh { Name = name, Vertices = vertices, Uv = uv, Colors = colors, Triangles = triangles };
    }

    private static MeshRenderer Show(SceneObject holder, Mesh mesh)
    {
        holder.Name = mesh.Name;
        holder.SetActive(true);
        holder.AddComponent<MeshFilter>().SharedMesh = mesh;
        return holder.AddComponent<MeshRenderer>();
    }

    /// <summary>Returns an object to the pool. The pool only contains empty objects, so the mesh is removed.</summary>
    private static void GiveBack(SceneObject? holder)
    {
        if (holder == null) return;
        holder.GetComponent<MeshRenderer>()?.DestroyNow();
        holder.GetComponent<MeshFilter>()?.DestroyNow();
        holder.Layer = Layers.DEFAULT;
        SceneObjectPool.instance.Recycle(holder);
    }

    private void BuildObjects()
    {
        (fogSceneObject, _borderObject) = (SceneObjectPool.instance.Get(), SceneObjectPool.instance.Get());
        // As a child, the border follows the position and rotation set on fogSceneObject; the
        // layer must be set on both.
        _borderObject.Transform.SetParent(fogSceneObject.Transform, false);
        _mesh = GridMesh("CityFogOfWar", _widthSegments, _lengthSegments, _width);
        _borderMesh = GridMesh("Border", BorderSegments, BorderSegments, BorderWidths * _width);

        // The mesh for the surroundings is transparent above the town.
        var colors = _borderMesh.Colors.ToArray();
        // Rows and columns 9 to 11 become clear. Vertices 8 and 12 lie on the edge of the town,
        // 0.34 from the center, so the border mist reaches full alpha exactly there.
        const int middle = BorderSegments / 2;
        for (int row = middle - 1; row <= middle + 1; row++)
            for (int column = middle - 1; column <= middle + 1; column++) colors[row * (BorderSegments + 1) + column] = Color.White.WithAlpha(0);
        _borderMesh.Colors = colors;
        (_render, _outerRender) = (Show(fogSceneObject, _mesh), Show(_borderObject, _borderMesh));
    }

    private void TakeTemplate(string path)
    {
        fogSceneObject = ResourceFacade.instance.LoadTemplate(path, false);
        _borderObject = fogSceneObject?.Transform.Find("Border")?.SceneObject;
        _mesh = fogSceneObject?.GetComponent<MeshFilter>()?.Mesh;
        (_render, _outerRender) = (fogSceneObject?.GetComponent<MeshRenderer>(), _borderObject?.GetComponent<MeshRenderer>());
        // A missing template or child leaves one of these null, so one check covers all cases.
        if (_mesh != null && _render != null && _outerRender != null) return;
        // Unloads the unusable template, which works because Initialize sets _usingTemplate before
        // this call.
        Dispose();
        throw new InvalidOperationException($"{path}: expected a template with a mesh and a child \"Border\" with another");
    }

    private void SetLayer(int layer)
    {
        if (fogSceneObject != null) fogSceneObject.Layer = layer;
        if (_borderObject != null) _borderObject.Layer = layer;
    }
}
