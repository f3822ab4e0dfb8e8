using System.IO;
using System.Text;

namespace Cinderhold.Services;

/// <summary>
/// Writes the log of the services. On a full disk the text is dropped, so that nothing fails because of its log line. So is all text
/// beyond a length that only a flood of invalid requests reaches, which could otherwise fill the disk.
/// </summary>
internal sealed class LogWriter(TextWriter log) : TextWriter
{
    private const int MostCharacters = 10_000_000;

    private int _written;

    public override Encoding Encoding => log.Encoding;

    public override void Write(char value) => Write(value.ToString());
    public override void WriteLine(string? value) => Write(value + NewLine);

    public override void Write(string? value)
    {
        if (_written > MostCharacters) return;
        _written += value?.Length ?? 0;
        try
        {
            log.Write(value);
        }
        catch (IOException)
        {
            // There is no other place to report this.
        }
    }
}
