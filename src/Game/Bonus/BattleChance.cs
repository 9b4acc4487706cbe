namespace Game;

/// <summary>Abilities that add to a chance, in thousandths, while their character is in battle.</summary>
sealed class BattleChance
{
    readonly List<(int Chance, bool InBattle)> abilities = [];

    public int Total => abilities.Sum(ability => ability.InBattle ? ability.Chance : 0);

    /// <summary>Adds an entry and returns its handle. It doesn't count until <see cref="SetInBattle"/> switches it on.</summary>
    public int Insert(float tenfoldChance)
    {
        abilities.Add((Bonuses.TenfoldToThousandths(tenfoldChance), false));
        return abilities.Count - 1;
    }

    public void Alter(int handle, float tenfoldChance)
        => Change(handle, ability => ability with { Chance = Bonuses.TenfoldToThousandths(tenfoldChance) });

    public void SetInBattle(int handle, bool inBattle) => Change(handle, ability => ability with { InBattle = inBattle });

    public void SwitchAllOff()
    {
        for (int handle = 0; handle < abilities.Count; handle++)
            SetInBattle(handle, inBattle: false);
    }

    void Change(int handle, Func<(int Chance, bool InBattle), (int, bool)> change)
    {
        if (handle >= 0 && handle < abilities.Count)
            abilities[handle] = change(abilities[handle]);
    }
}
