namespace Game;

/// <summary>The values of a character that bonuses change: its stats in battle, and the price of its next level.</summary>
public enum CharStat { Atk, Def, Hp, CrtRate, CrtPow, DamDec, AvoidRate, Spd, Range, Mov, DefIgn, SRTime, Price }
