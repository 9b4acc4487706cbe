namespace Game;

/// <summary>What the bonuses can change about a character in battle, and what its next level costs.</summary>
public enum CharStat { Atk, Def, Hp, CrtRate, CrtPow, DamDec, AvoidRate, Spd, Range, Mov, DefIgn, SRTime, Price }
