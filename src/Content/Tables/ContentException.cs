namespace Content.Tables;

/// <summary>Thrown for content that can't be read. The message names the place.</summary>
public sealed class ContentException(string message) : Exception(message);
