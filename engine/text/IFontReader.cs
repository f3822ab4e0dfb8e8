namespace Cinderhold.Engine;

/// <summary>Reads font files. The desktop program supplies an implementation.</summary>
public interface IFontReader
{
    /// <summary>Reads one face of a file. Returns null when the bytes are not a font or have no such face.</summary>
    IFontFace? Read(byte[] file, int face);

    /// <summary>Finds an installed face by its family name, in its bold or black weight; null when there is none.</summary>
    IFontFace? FindInstalled(string family, bool black);
}
