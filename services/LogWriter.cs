using System.IO;
using System.Text;

namespace Cinderhold.Services;

/// <summary>Writes the log of the services. On a full disk the text is dropped, so that nothing fails because of its log line.</summary>
internal sealed class LogWriter(TextWriter log) : TextWriter
{
    public override Encoding Encoding => log.Encoding;

    public override void Write(char value) => Write(value.ToString());
    public override void WriteLine(string? value) => Write(value + NewLine);

    public override void Write(string? value)
    {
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
