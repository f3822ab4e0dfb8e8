namespace Cinderhold;

public enum UIType { _2D, _3D }
public enum UIPopType { None, Window, FullScreen }
public enum UILayType { Main, GAME, CHAT, LOG, SCENE, NET, NETCONFIRM, BACKCONFIRM }

/// <summary>Describes a <see cref="BaseUI"/> window.</summary>
public class UIDataInfo
{
    public UIDataInfo() { }

    public UIDataInfo(string uiName, string resPath, bool canBack, UIType uIType)
    {
        UIName = uiName;
        ResPath = resPath;
        Canback = canBack;
        UIType = uIType;
    }

    public bool CanDragMap { get; set; }
    public UILayType Old_UI_LayType { get; set; } = UILayType.GAME;
    public UILayType UI_LayType { get; set; } = UILayType.GAME;
    public string? UIName { get; set; }
    public UIType UIType { get; set; }
    public string? ResPath { get; set; }
    public string BackPNGName { get; set; } = "";
    public UIPopType PopType { get; set; }
    public bool CanDestory { get; set; } = true;
    public bool BackCloseUI { get; set; } = true;
    public float Width { get; set; }
    public float Height { get; set; }
    public bool Canback { get; set; }
    public BaseUI? ParentUI { get; set; }
    public int Exclusive { get; set; }
}
