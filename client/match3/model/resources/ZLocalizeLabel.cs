using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a localized text on the label of the same object.</summary>
public class ZLocalizeLabel : Component
{
    public enum ParamType
    {
        NONE = 0,
        INT = 1,
        FLOAT = 2,
        STRING = 3,
        OBJECTS = 4,
    }

    public string orgText = "";
    [Authored] private ParamType _paramType;
    [Authored] private int _intParam;
    [Authored] private float _floatParam;
    [Authored] private string _stringParam = "";
    private object?[] _objectsParam = [];
    private CanvasText? _label;
    private ZLocalizationManager? _texts;

    /// <summary>Displays the text of a code on the label of a component's object.</summary>
    public static ZLocalizeLabel SetText(Component component, string textCode) => SetText(component, textCode, ParamType.NONE, _ => { });

    public static ZLocalizeLabel SetText(Component component, string textCode, int parameter) =>
        SetText(component, textCode, ParamType.INT, label => label._intParam = parameter);

    public static ZLocalizeLabel SetText(Component component, string textCode, float parameter) =>
        SetText(component, textCode, ParamType.FLOAT, label => label._floatParam = parameter);

    public static ZLocalizeLabel SetText(Component component, string textCode, string parameter) =>
        SetText(component, textCode, ParamType.STRING, label => label._stringParam = parameter);

    public static ZLocalizeLabel SetText(Component component, string textCode, object?[] parameters) =>
        SetText(component, textCode, ParamType.OBJECTS, label => label._objectsParam = parameters);

    public void UpdateText()
    {
        if (_label == null || string.IsNullOrEmpty(orgText)) return;
        var texts = ZLocalizationManager.Instance;
        if (texts.CurrentFont is { } font && font != _label.Font) (_label.Font, _label.FontStyle) = (font, FontStyle.Normal);
        _label.Text = _paramType switch
        {
            ParamType.INT => texts.Translate(orgText, _intParam),
            ParamType.FLOAT => texts.Translate(orgText, _floatParam),
            ParamType.STRING => texts.Translate(orgText, _stringParam),
            ParamType.OBJECTS => texts.Translate(orgText, _objectsParam),
            _ => texts.Translate(orgText),
        };
    }

    protected void OnCreated()
    {
        orgText = orgText.Trim();
        _label = GetComponent<CanvasText>();
        _texts = ZLocalizationManager.Instance;
        _texts.LanguangeChangeEvent += OnLanguageChange;
        UpdateText();
    }

    protected void OnObjectDestroyed()
    {
        if (_texts != null) _texts.LanguangeChangeEvent -= OnLanguageChange;
    }

    private void OnLanguageChange(string code) => UpdateText();

    private static ZLocalizeLabel SetText(Component component, string textCode, ParamType type, Action<ZLocalizeLabel> setParameter)
    {
        var label = component.GetComponent<ZLocalizeLabel>() ?? component.AddComponent<ZLocalizeLabel>();
        label.orgText = textCode;
        label._paramType = type;
        setParameter(label);
        label.UpdateText();
        return label;
    }
}
