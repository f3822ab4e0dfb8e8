/*
 * Carries a native enumeration over to a script enumerator: MoveNext asks the script whether there
 * is an element, and the two forms of Current fetch it. Derived classes supply only the values to
 * return when the script gives no current element.
 */
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Base class of the native objects of script enumerators.</summary>
public abstract class EnumeratorAdaptor<T>(ScriptObject? instance) : InterfaceAdaptor(instance), IEnumerator<T>
{
    /// <summary>
    /// An explicitly implemented interface member is compiled under its qualified name, so both
    /// names are given.
    /// </summary>
    private const string CurrentName = "get_Current", OtherCurrentName = "System.Collections.IEnumerator.get_Current";

    private ForwardedMember
        mCurrentMethod = new(CurrentName, OtherCurrentName) { IsOpen = true },
        mCurrentObjectMethod = new(CurrentName, OtherCurrentName) { IsOpen = true },
        mDisposeMethod = new("Dispose", "System.IDisposable.Dispose") { IsOpen = true },
        mMoveNextMethod = new("MoveNext") { IsOpen = true },
        mResetMethod = new("Reset") { IsOpen = true };

    /// <summary>The value of Current when the enumerator has no current element.</summary>
    protected abstract T? WithoutCurrent { get; }
    protected abstract object? WithoutCurrentObject { get; }

    /// <summary>
    /// The ! only quiets the compiler; for a reference type the caller can receive null.
    /// </summary>
    public T Current => mCurrentMethod.Ask(instance, out T current) ? current : WithoutCurrent!;
    object? IEnumerator.Current => mCurrentObjectMethod.Ask(instance, out object? current) ? current : WithoutCurrentObject;

    /// <summary>
    /// Without an answer this is false, so a foreach loop ends instead of running forever.
    /// </summary>
    public bool MoveNext() => mMoveNextMethod.Ask(instance, out bool isThere) && isThere;
    public void Reset() => mResetMethod.Call(instance);
    public void Dispose() => mDisposeMethod.Call(instance);
}
