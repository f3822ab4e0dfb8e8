using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows components that change the material of sprites and meshes: its color, shadow, order or detail.</summary>
public sealed class MaterialsScene : ComponentGrid
{
    public override string About => "sprites and meshes whose color, shadow, order or detail changes";

    protected override void AddPlaces()
    {
        AddGlow();
        AddDyedShields();
        AddShadows();
        AddOrder();
        AddCollectedMeshes();
        AddFarMeshes();
    }

    private void AddGlow()
    {
        var place = Place("MaterialFloatParamDriver");
        var dyed = Picture(place, "art/pieces/shield", 0, 0, active: false);
        var material = new Material("Sprites/ColorMask");
        material.SetColor("_ColorMaskTo", new Color(1, 0.3f, 0.3f));
        dyed.GetComponent<SpriteRenderer>()!.SharedMaterial = material;
        var driver = dyed.AddComponent<MaterialFloatParamDriver>();
        (driver.paramName, driver.endVal) = ("_Blend", 1);
        dyed.SetActive(true);
    }

    private void AddDyedShields()
    {
        var place = Place("BatchRendererScriptableAdjustColor");
        var batch = place.AddComponent<BatchRendererScriptableAdjustColor>();
        var material = new Material("Engine/Particle");
        batch.renderers = [.. new[] { -0.7f, 0.7f }.Select(x => Picture(place, "art/pieces/shield", x, 0).GetComponent<SpriteRenderer>())];
        foreach (var renderer in batch.renderers) renderer!.SharedMaterial = material;
        Later(() => batch.ChangeColor(new Color(1, 0.5f, 0.4f)));
    }

    private void AddShadows()
    {
        var place = Place("SpriteShadowFadeIn", "SpriteShadowWithScale");
        var global = new SceneObject("GlobalShadow", active: false).AddComponent<GlobalShadow>();
        global.m_match3ShadowProfile = new()
        {
            s_SpriteShadowColor = new Color(0, 0, 0, 0.6f),
            s_SpriteShadowFadeInSpeed = 1,
            s_SpriteShadowOffset = new Vector2(0.1f, -0.1f)
        };
        global.SceneObject.SetActive(true);

        var sparks = Sparks(place, -0.7f);
        sparks.SharedMaterial = new Material("Sprites/Shadow");
        sparks.AddComponent<SpriteShadowFadeIn>();

        var riser = Picture(place, "art/pieces/moth", 0.7f, 0, active: false);
        var shadow = riser.AddComponent<SpriteShadowWithScale>();
        shadow.mat = new Material("Sprites/Shadow");
        shadow.trans = new SceneObject("height").Transform;
        shadow.shadowOffsetSpeed = 1;
        shadow.mat.SetVector("_ShadowMatch3CurrentOffset", new Vector4(0.1f, -0.1f, 0, 0));
        riser.GetComponent<SpriteRenderer>()!.SharedMaterial = shadow.mat;
        riser.SetActive(true);
        Later(() => shadow.trans.LocalScale = new Vector3(1.5f));
    }

    private void AddOrder()
    {
        var place = Place("TransparentRendererOrderAdjustor");
        Picture(place, "art/pieces/shield", -0.2f, 0).AddComponent<TransparentRendererOrderAdjustor>().sortingOrder = 2;
        Picture(place, "art/pieces/flame", 0.2f, 0).AddComponent<TransparentRendererOrderAdjustor>().sortingOrder = 1;
    }

    /// <summary>Adds two squares whose mesh and material are stored once. They get them back when the scene begins.</summary>
    private void AddCollectedMeshes()
    {
        var place = Place("MeshRendererResourceCollector");
        var material = new Material("Engine/Sprite") { Color = UiKit.Glow };
        var mesh = CommonUtil.CreateXYPlaneMesh(0.4f, 0.4f);
        foreach (float x in new[] { -0.6f, 0.6f }) Square(place, x, mesh, material);
        place.AddComponent<MeshRendererResourceCollector>().CollectResource();
    }

    /// <summary>Adds two meshes, one of them for bones. They get a plainer material when they are far from the camera.</summary>
    private void AddFarMeshes()
    {
        var place = Place("MaterialLOD", "MaterialLODSkinned");
        var mesh = CommonUtil.CreateXYPlaneMesh(0.5f, 0.5f);
        float[] distances = [15];
        Material[] materials = [new("Engine/Sprite") { MainTexture = Piece("flame").Texture }, new("Engine/Sprite") { Color = UiKit.Glow }];

        var square = Square(place, -0.6f, mesh, null);
        var levels = square.AddComponent<MaterialLOD>();
        levels.meshRenderer = square;
        levels.lodDistances = distances;
        levels.lodMaterials = materials;

        var skin = new SceneObject("skin").AddComponent<SkinnedMeshRenderer>();
        skin.Transform.SetParent(place, keepWorldPlacement: false);
        skin.Transform.LocalPosition = new Vector3(0.6f, 0, 0);
        skin.SharedMesh = mesh;
        var skinned = skin.AddComponent<MaterialLODSkinned>();
        skinned.meshRenderer = skin;
        skinned.lodDistances = distances;
        skinned.lodMaterials = materials;
        Later(() => place.Position += new Vector3(0, 0, 20));
    }

    private static MeshRenderer Square(Transform parent, float x, Mesh mesh, Material? material)
    {
        var square = new SceneObject("square").AddComponent<MeshRenderer>();
        square.Transform.SetParent(parent, keepWorldPlacement: false);
        square.Transform.LocalPosition = new Vector3(x, 0, 0);
        square.AddComponent<MeshFilter>().SharedMesh = mesh;
        square.SharedMaterial = material;
        return square;
    }
}
