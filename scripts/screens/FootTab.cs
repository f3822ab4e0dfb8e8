/// <summary>The tabs at the foot of the maps, from left to right.</summary>
public enum FootTab
{
    Town,
    World,
    Battle,
    Chat,
}
