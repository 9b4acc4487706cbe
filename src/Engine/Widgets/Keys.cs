namespace Engine;

/// <summary>The keys that the program knows. Letters come as text through <see cref="Input.Type"/>.</summary>
public enum Keys { None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Shift, Control, A, C, R, V, X }
