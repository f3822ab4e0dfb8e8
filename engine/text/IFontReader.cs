namespace Cinderhold.Engine;

/// <summary>Opens font files; the desktop brings one.</summary>
public interface IFontReader
{
    /// <summary>A face of a file; collections hold several. Null when the bytes are no font or have no such face.</summary>
    IFontFace? Read(byte[] file, int face);

    /// <summary>A face of the machine's own, by family name, in its bold or its black cut; null when there is none.</summary>
    IFontFace? FindInstalled(string family, bool black);
}
