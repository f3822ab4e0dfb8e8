using System;

namespace Cinderhold;

/// <summary>The result of a file operation.</summary>
public class FileCatchData
{
    public bool state = true;

    /// <summary>The message of the error; empty when only the argument or the file was missing.</summary>
    public string message = "";

    /// <summary>The data that was read.</summary>
    public object? data;

    internal static FileCatchData Missing(object? data = null) => new() { state = false, data = data };

    /// <summary>Runs an operation and stores the error, if there is one.</summary>
    internal static FileCatchData Catch(Action operation) => Catch(() =>
    {
        operation();
        return new FileCatchData();
    });

    internal static FileCatchData Catch(Func<FileCatchData> operation)
    {
        try
        {
            return operation();
        }
        catch (Exception failure)
        {
            return new FileCatchData { state = false, message = failure.Message };
        }
    }
}
