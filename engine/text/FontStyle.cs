namespace Cinderhold.Engine;

public enum FontStyle { Normal, Bold, Italic, BoldItalic }
