namespace Cinderhold;

/// <summary>The members of a message that its translation and its list item use.</summary>
public interface ITranslator
{
    bool IsShowTranslation { get; set; }
    bool IsTranslating { get; set; }
    string Src_msg { get; set; }
    string? Trans_msg { get; set; }
    bool HasTranslation { get; }
    float ItemHeight { get; set; }
    float ItemTransHeight { get; set; }
    string? From_lang { get; set; }
    bool CanTranslation { get; }
    bool CanShowTips { get; }
}
