using System;

namespace Cinderhold;

/// <summary>How a file operation went.</summary>
public class FileCatchData
{
    public bool state = true;

    /// <summary>The error's message; empty when only the input or the file was missing.</summary>
    public string message = "";

    /// <summary>What was read.</summary>
    public object? data;

    internal static FileCatchData Missing(object? data = null) => new() { state = false, data = data };

    /// <summary>Runs an operation and keeps the error that it may end with.</summary>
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
