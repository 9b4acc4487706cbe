namespace Engine;

/// <summary>The keys that the program knows. The letters are those of shortcuts; entered text comes through <see cref="Input.Type"/>.</summary>
public enum Keys { None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Shift, Control, A, C, V, X }
