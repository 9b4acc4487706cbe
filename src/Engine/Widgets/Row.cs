namespace Engine;

/// <summary>Children side by side.</summary>
public class Row() : Chain(false);

/// <summary>Children below each other.</summary>
public class Column() : Chain(true);
