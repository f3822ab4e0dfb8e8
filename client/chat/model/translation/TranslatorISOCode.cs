namespace Cinderhold;

/// <summary>Languages of the translation; the name of a member is the code.</summary>
public enum TranslatorISOCode { zh_TW, zh_CN, vi, tr, tl, th, sv, ru, pt, pl, no, nl, ko, ja, it, id, fr, es, en, el, de, ar }
