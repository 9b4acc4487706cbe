namespace Game;

/// <summary>The battle power of a party in the arena. The server counts it in the same way for the opponents that it makes up.</summary>
public static class BattlePower
{
    /// <param name="factor"><c>BattlePowConstPvp</c> of the balance numbers.</param>
    public static int Of(IEnumerable<sBattleCharInfo> party, float factor)
    {
        var sum = 0f;
        foreach (var member in party)
            if (member.ID >= 0)
                sum += MathF.Sqrt(member.CurAtk + member.CurDef + member.CurHp / 10);
        return (int)MathF.Ceiling(sum * factor);
    }
}
