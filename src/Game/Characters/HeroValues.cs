using static Game.Global;

namespace Game;

/// <summary>The values of a hero in one of the modes, with all that counts there.</summary>
/// <param name="index">The hero's index in the table.</param>
public sealed class HeroValues(int index, StatView view)
{
    readonly sCharData character = DataMgr.charDataList[index];

    /// <summary>Attack, defence and health after <c>steps</c> more steps of kindling.</summary>
    public string Atk(int steps = 0) => StatAfter(steps, AAtkMgr.Instance, character.BaseAtk);
    public string Def(int steps = 0) => StatAfter(steps, ADefMgr.Instance, character.BaseDef);
    public string Hp(int steps = 0) => StatAfter(steps, AHpMgr.Instance, character.BaseHp);

    string StatAfter<T>(int steps, StatBonusMgr<T> bonuses, BigInteger baseValue) where T : StatBonusMgr<T>, new()
    {
        var stars = view.StarsOf(character);
        var rein = view.ReinOf(character) + steps;
        var level = view.LevelOf(character);
        if (view.IsArena) // it has a formula of its own
        {
            var arenaValue = bonuses.GetCalcResult(index, bdungeon: false, bpvp: true, character.BaseStar, stars, rein, level, BigInteger.ToInt64(baseValue));
            return Numbers.Text($"{arenaValue:#,0}");
        }
        var value = DataMgr.CharStatOf(baseValue, level, rein, character.BaseStar, stars);
        // The boosts of the boss challenge (bbsch) are never shown, even in its own view.
        if (!view.IsBase)
            value = BigInteger.MultiplyFloat(value, bonuses.GetTotalPercent(index, view.CountsDungeonBonuses, bbsch: false));
        return value.ToStringFormat(0);
    }

    /// <summary>All values: attack, defence and health first.</summary>
    public Fact[] Facts =>
    [
        new("all_atk", Atk(), arStr_IconCTypeAtk[character.CType]), new("all_def", Def(), arStr_IconCTypeDef[character.CType]), new("all_hp", Hp(), "icon_hp"),
        new("all_spd", Numbers.Text($"{AtkSpeed:#,0.00}")),
        new("all_mov", Numbers.Text($"{MoveSpd:#,0.00}")),
        new("all_crtrate", Numbers.Text($"{CrtRate:#,0.0%}")),
        new("all_crtpow", Numbers.Text($"{CrtPow:#,0%}")),
        new("all_range", Numbers.Text($"{AtkRange:#,0.0}")),
        new("all_avdrate", Numbers.Text($"{AvoidRate:#,0.0%}")),
        new("all_damdec", Numbers.Text($"{DamDec:#,0.0%}")),
    ];

    /// <summary>In points: the more there are, the shorter is the time between two attacks.</summary>
    float AtkSpeed => character.AtkTime * FactorOfMode(ATimeMgr.Instance.GetTotalPercent(index, view.IsArena));
    float MoveSpd => character.MoveSpd * FactorOfMode(AMovMgr.Instance.GetTotalPercent(index, view.IsArena));
    float CrtPow => character.CrtPow + BonusOfMode(CPowMgr.Instance.GetTotalPercent(index, view.IsArena));
    float AtkRange => character.AtkRange * FactorOfMode(ARangeMgr.Instance.GetTotalPercent(index, view.IsArena));

    // The table has this chance and the next one in thousandths, which the managers convert even where no bonus counts.
    float CrtRate => view.IsBase
        ? CRateMgr.Instance.GetTotalPercentBase(character.CrtRate)
        : CRateMgr.Instance.GetTotalPercentF(index, character.CrtRate, view.IsArena);

    float AvoidRate => view.IsBase
        ? ARateMgr.Instance.GetTotalPercentBase(character.AvoidRate)
        : ARateMgr.Instance.GetTotalPercentF(index, character.AvoidRate, view.IsArena);

    float DamDec => view.IsBase
        ? character.DamDec
        : DDecMgr.Instance.GetTotalPercent(index, view.CountsOwnDamDec ? character.DamDec : 0, view.IsArena);

    float BonusOfMode(float bonus) => view.IsBase ? 0 : bonus;
    float FactorOfMode(float bonus) => 1 + BonusOfMode(bonus);

    /// <summary>Bonuses of relics, abilities and gear, each group with the key of its title. Only those that count in this mode.</summary>
    public IEnumerable<(string Key, Fact[] Facts)> Sources
    {
        get
        {
            if (view.CountsRelics)
                yield return ("stat_bootybuff", Relics);
            if (view.CountsAbilities)
                yield return ("stat_abilbuff", Abilities);
            if (view.CountsGear)
                yield return ("stat_equipbuff", Gear);
        }
    }

    float DungeonBonusOfRelics => view.CountsDungeonBonuses ? PrimeMgr.Instance.GetTotalPercentDgBooty() : 0;
    float DungeonBonusOfAbilities => view.CountsDungeonBonuses ? PrimeMgr.Instance.GetTotalPercentDgAbil() : 0;

    Fact[] Relics =>
    [
        BonusFact(EFC_IndexIncAtk, AAtkMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncDef, ADefMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncHp, AHpMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncPrime, PrimeMgr.Instance.GetTotalPercentBooty(view.IsArena) + DungeonBonusOfRelics),
        BonusFact(EFC_IndexIncCrtRate, CRateMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncCrtPow, CPowMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncAvoid, ARateMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexDecAtkTime, ATimeMgr.Instance.GetTotalPercentBooty(view.IsArena)),
        BonusFact(EFC_IndexIncMov, AMovMgr.Instance.GetTotalPercentBooty(view.IsArena)),
    ];

    Fact[] Abilities =>
    [
        // The first three leave out the bonus that raises all three values: the fourth line shows it.
        BonusFact(EFC_IndexIncAtk, AAtkMgr.Instance.GetTotalPercentAbilPure(index, view.IsArena)),
        BonusFact(EFC_IndexIncDef, ADefMgr.Instance.GetTotalPercentAbilPure(index, view.IsArena)),
        BonusFact(EFC_IndexIncHp, AHpMgr.Instance.GetTotalPercentAbilPure(index, view.IsArena)),
        BonusFact(EFC_IndexIncPrime, PrimeMgr.Instance.GetTotalPercentAbil(index, view.IsArena) + DungeonBonusOfAbilities),
        BonusFact(EFC_IndexIncCrtRate, CRateMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexIncCrtPow, CPowMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexDecAtkTime, ATimeMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexIncMov, AMovMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexDecDam, DDecMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexIncAvoid, ARateMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexIncRange, ARangeMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
        BonusFact(EFC_IndexIncAcPow, AcPowMgr.Instance.GetTotalPercentAbil(index, view.IsArena)),
    ];

    /// <summary>Bonuses of gear. Its managers return factors, so 1 is subtracted.</summary>
    Fact[] Gear =>
    [
        BonusFact(EFC_IndexIncAtk, AAtkMgr.Instance.GetTotalPercentEquip(index, view.IsArena) - 1),
        BonusFact(EFC_IndexIncDef, ADefMgr.Instance.GetTotalPercentEquip(index, view.IsArena) - 1),
        BonusFact(EFC_IndexIncHp, AHpMgr.Instance.GetTotalPercentEquip(index, view.IsArena) - 1),
    ];

    /// <param name="effect">One of <c>EFC_Index...</c>, which names it.</param>
    static Fact BonusFact(int effect, float share) => new(arEFC_TextColon[effect], Numbers.Text($"+{share:#,0.0%}"));
}
