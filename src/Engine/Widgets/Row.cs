namespace Engine;

/// <summary>Places its children side by side.</summary>
public class Row() : Chain(isVertical: false);

/// <summary>Places its children below each other.</summary>
public class Column() : Chain(isVertical: true);
