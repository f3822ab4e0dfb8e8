/// <summary>An answer that tells only that the request has arrived. What became of it comes in a chat packet.</summary>
public sealed class Receipt : WireRecord;
