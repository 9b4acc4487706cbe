namespace Engine;

/// <summary>A named moment of a clip or an effect, in seconds after its start. What the name and the number mean is up to the game.</summary>
public readonly record struct Cue(float At, string Name, int? Number = null);
