namespace Content.Tables;

/// <summary>Content that can't be read; the message names the place.</summary>
public sealed class ContentException(string message) : Exception(message);
