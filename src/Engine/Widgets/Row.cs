/*
 * Binds the direction of a Chain by type: Row horizontal, Column vertical.
 */
namespace Engine;

public class Row() : Chain(isVertical: false);

public class Column() : Chain(isVertical: true);
