using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows components that choose a sprite at random or find it by its name.</summary>
public sealed class SpritePacksScene : ComponentGrid
{
    public override string About => "sprites that are chosen at random or found by their names";

    protected override void AddPlaces()
    {
        AddRandomPieces();
        AddAtlasSprites();
        AddPack();
    }

    private void AddRandomPieces()
    {
        var place = Place("RandomSprite");
        for (int i = 0; i < 3; i++)
        {
            var chosen = Picture(place, "art/pieces/shield", i - 1, 0, 0.7f, active: false).AddComponent<RandomSprite>();
            chosen.sprites = Pieces;
            chosen.SceneObject.SetActive(true);
        }
    }

    /// <summary>Adds a sprite that is found by its name in a sprite pack, and a sprite from an interface atlas.</summary>
    private void AddAtlasSprites()
    {
        var place = Place("EngineSpritePack", "SingleUISpriteRenderer");
        var pack = place.AddComponent<EngineSpritePack>();
        pack.groups = [new() { sprites = Pieces }];
        var found = Picture(place, "art/pieces/leaf", -0.7f, 0).GetComponent<SpriteRenderer>()!;
        found.Sprite = pack.GetSprite(Piece("bell").Name);

        var icon = new SceneObject("icon", active: false);
        icon.Transform.SetParent(place, keepWorldPlacement: false);
        icon.Transform.LocalPosition = new Vector3(0.7f, 0, 0);
        icon.AddComponent<MeshFilter>();
        icon.AddComponent<MeshRenderer>();
        var sprite = icon.AddComponent<SingleUISpriteRenderer>();
        (sprite.atlas, sprite.spriteName) = (BuiltInAssets.Load<WidgetAtlas>("UI/Atlas/KitAtlas"), "icon-coin");
        icon.SetActive(true);
    }

    /// <summary>Adds a sprite that stands for a whole template, and is found by the template's path.</summary>
    private void AddPack()
    {
        var place = Place("AdvancedEngineSpritePack");
        var pack = place.AddComponent<AdvancedEngineSpritePack>();
        pack.groups = [new() { mat = new Material("Engine/Sprite"), sprites = [new() { path = "Tower", sprite = Piece("bell"), flipX = true }] }];
        var found = pack.GetSprite("Tower")!;
        var tower = Picture(place, "art/pieces/shield", 0, 0).GetComponent<SpriteRenderer>()!;
        tower.Sprite = found.sprite;
        tower.SharedMaterial = found.mat;
        tower.FlipX = found.flipX;
    }
}
