/*
 * Tests how SkiaFonts finds a font among the files it is given, and whether that font has a
 * picture for each letter a player's name may contain. Both tests use the fonts installed on the
 * machine and need NotoSansCJK-Bold.ttc or a font in its place.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using Cinderhold.Desktop;
using Xunit;

namespace Cinderhold.Tests.Drawing;

public sealed class SystemFontTests
{
    [Theory]
    [InlineData("NotoSansCJK-Bold.ttc", true)] // ours, in a folder of no system
    [InlineData("Other.ttc", true)] // any font rather than boxes
    [InlineData(null, false)]
    public void A_font_is_found_wherever_it_lies(string? name, bool isFound)
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-fonts-");
        // The broken file comes first, so the search has to get past a file that cannot be read as
        // a font.
        List<string> files = [Path.Combine(folder.FullName, "BrokenSans-Bold.ttf")];
        File.WriteAllText(files[0], "no font");
        if (name != null)
        {
            files.Add(Path.Combine(folder.FullName, name));
            // The link gives a real font another name without copying it, which shows that the
            // name alone does not decide.
            File.CreateSymbolicLink(files[1], SystemFonts.Files().Find(file => file.EndsWith("NotoSansCJK-Bold.ttc"))!);
        }
        Assert.Equal(isFound, new SkiaFonts(() => files).FindInstalled("Noto Sans CJK SC", black: false) != null);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Every_letter_of_a_players_name_is_drawn()
    {
        var rule = new PlayerNameRule();
        var face = new SkiaFonts(SystemFonts.Files).FindInstalled("Noto Sans CJK SC", black: false)!;
        // Each valid code point is tried behind a plain name, so the rule judges that one letter.
        // A width of 0 means nothing was drawn, which is right only for the space.
        var blank = Enumerable.Range(0, 0x110000).Where(Rune.IsValid).Where(code =>
            rule.CheckValidation("Tobin" + new Rune(code), out _) && code != ' ' && face.Draw(code, 16, slanted: false).Width == 0);
        // Comparing with an empty text makes a failure list the codes of the missing letters.
        Assert.Equal("", string.Join(' ', blank.Select(code => code.ToString("X"))));
    }
}
