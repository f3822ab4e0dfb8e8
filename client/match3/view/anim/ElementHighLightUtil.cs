namespace Cinderhold;

/// <summary>Lights up the piece under the finger.</summary>
public sealed class ElementHighLightUtil
{
    private static ElementHighLightUtil? _instance;

    public static ElementHighLightUtil Instance => _instance ??= new ElementHighLightUtil();

    public static void ResetStatic() => _instance = null;

    public void SetElementHighLightState(bool isHighLight, ZCoordinate co) { }

    public void SetElementHighLightState(bool isHighLight, ZEraseElement? e) { }
}
