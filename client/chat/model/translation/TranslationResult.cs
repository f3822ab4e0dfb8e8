namespace Cinderhold;

/// <summary>What the translation service answers for one text.</summary>
public sealed record TranslationResult(DetectedLanguage? detectedLanguage, TranslationContent[]? translations);

public sealed record DetectedLanguage(string? language);

public sealed record TranslationContent(string? text, string? to);
