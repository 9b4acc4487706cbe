namespace Engine;

/// <summary>Places its children side by side.</summary>
public class Row() : Chain(isDown: false);

/// <summary>Places its children below each other.</summary>
public class Column() : Chain(isDown: true);
