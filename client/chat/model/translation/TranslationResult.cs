namespace Cinderhold;

/// <summary>The answer of the translation service for one text.</summary>
public sealed record TranslationResult(DetectedLanguage? detectedLanguage, TranslationContent[]? translations);

public sealed record DetectedLanguage(string? language);

public sealed record TranslationContent(string? text, string? to);
