namespace Game;

/// <summary>What the bonuses can change about a character in battle, and what its next level costs.</summary>
public enum CharStat { Atk, Def, Hp, CrtRate, CrtPow, AvoidRate, Spd, Range, Mov, SRTime, Price }
