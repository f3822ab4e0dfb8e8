namespace Cinderhold;

/// <summary>A page that explains a booster.</summary>
public class ZM3BoosterGuidPage : ZComponentBase;
