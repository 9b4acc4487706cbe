using Engine;

namespace Game;

/// <summary>What a unit looks and sounds like. Each part may be missing.</summary>
public sealed record UnitArt(Figure? Figure = null, Controller? Controller = null, Track? AttackSound = null);
