/*
 * Bundles the optional figure, clips and attack sound of a unit.
 */
using Engine;

namespace Game;

/// <summary>
/// Record equality compares Clips by reference, not by content.
/// </summary>
public sealed record UnitArt(Figure? Figure = null, AnimatorState[]? Clips = null, Track? AttackSound = null);
