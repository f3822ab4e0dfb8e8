using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>A scene of small components, each group of them at a place of its own in three columns.</summary>
public abstract class ComponentGrid : VisualScene
{
    private const int Columns = 3;

    private Transform _top = null!;
    private int _places;

    /// <summary>Returns the scene's camera.</summary>
    protected Camera Begin()
    {
        GameAssets.Use();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        (camera.Orthographic, camera.OrthographicSize, camera.BackgroundColor) = (true, 7.6f, UiKit.Night);
        _top = new SceneObject("top").Transform;
        return camera;
    }

    /// <summary>Creates the next place in the grid. Its name lists the components that it shows.</summary>
    protected Transform Place(string name)
    {
        var place = new SceneObject(name).Transform;
        place.SetParent(_top);
        place.Position = new Vector3((_places % Columns - 1) * 2.8f, 5.4f - _places / Columns * 3.4f, 0);
        _places++;
        return place;
    }

    protected static Sprite Piece(string name) => BuiltInAssets.Load<Sprite>("art/pieces/" + name)!;

    protected static SceneObject Picture(Transform parent, string art, float x, float y, float size = 1, bool active = true)
    {
        var picture = new SceneObject(art, active: false);
        picture.Transform.SetParent(parent, keepWorldPlacement: false);
        var renderer = picture.AddComponent<SpriteRenderer>();
        renderer.Sprite = BuiltInAssets.Load<Sprite>(art);
        picture.Transform.LocalPosition = new Vector3(x, y, 0);
        picture.Transform.LocalScale = new Vector3(size / renderer.Sprite!.LocalRect.Height);
        picture.SetActive(active);
        return picture;
    }
}
