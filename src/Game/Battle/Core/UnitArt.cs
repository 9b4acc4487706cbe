using Engine;

namespace Game;

public sealed record UnitArt(Figure? Figure = null, Controller? Controller = null, Track? AttackSound = null);
