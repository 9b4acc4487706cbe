namespace Game;

/// <summary>
/// Maps the effects of abilities, gear and relics to the bonus managers. Each manager returns a handle with which the bonus can be changed. Records of
/// the game keep the handles in fields such as <see cref="sCharData.arAbilEfcIndex"/>.
/// </summary>
static class Effects
{
    /// <summary>In place of a handle: the bonus hasn't been added yet.</summary>
    public const int NoHandle = -1;

    /// <param name="Insert">Gets the character's index and a fraction; returns the handle.</param>
    /// <param name="Alter">Gets the character's index, the handle and the new fraction.</param>
    public readonly record struct BonusAccess(Func<int, float, int> Insert, Action<int, int, float> Alter);

    /// <summary>By the number of the effect. Effects without an entry do nothing.</summary>
    public static readonly Dictionary<int, BonusAccess> OfAbilities = new(MakeAccountBonuses(fromRelics: false))
    {
        [Global.EFC_IndexIncAtk] = ForOwner(() => AAtkMgr.Instance),
        [Global.EFC_IndexIncDef] = ForOwner(() => ADefMgr.Instance),
        [Global.EFC_IndexIncHp] = ForOwner(() => AHpMgr.Instance),
        [Global.EFC_IndexIncPrime] = ForOwner(() => PrimeMgr.Instance),
        [Global.EFC_IndexIncCrtRate] = ForOwner(() => CRateMgr.Instance),
        [Global.EFC_IndexIncCrtPow] = ForOwner(() => CPowMgr.Instance),
        [Global.EFC_IndexDecAtkTime] = ForOwner(() => ATimeMgr.Instance),
        [Global.EFC_IndexIncMov] = ForOwner(() => AMovMgr.Instance),
        [Global.EFC_IndexDecDam] = ForOwner(() => DDecMgr.Instance),
        [Global.EFC_IndexIncAvoid] = ForOwner(() => ARateMgr.Instance),
        [Global.EFC_IndexIncDefIgn] = ForOwner(() => DIgnMgr.Instance),
        [Global.EFC_IndexIncRange] = ForOwner(() => ARangeMgr.Instance),
        [Global.EFC_IndexDecSRTime] = ForOwner(() => SRTimeMgr.Instance),
        [Global.EFC_IndexIncAcPow] = ForOwner(() => AcPowMgr.Instance),
        [Global.EFC_IndexIncAcPowAll] = ForAll(() => AcPowMgr.Instance, fromRelics: false),

        // Chances that only count while the character is in battle
        [Global.EFC_IndexGameSpd5] = new((_, value) => GTimeMgr.Instance.InsertAbilAddRate(value), (_, handle, value) => GTimeMgr.Instance.AlterAbilAddRate(handle, value)),
        [Global.EFC_IndexStage2] = new((_, value) => SRateMgr.Instance.InsertAbilAddRate(value), (_, handle, value) => SRateMgr.Instance.AlterAbilAddRate(handle, value)),

        // For all characters of a role: T for tankers in front, D for attackers, H for healers at the back
        [Global.EFC_IndexIncAtkPT] = ForRole(() => AAtkMgr.Instance, Global.PTYPE_FRONT),
        [Global.EFC_IndexIncAtkPD] = ForRole(() => AAtkMgr.Instance, Global.PTYPE_MID),
        [Global.EFC_IndexIncAtkPH] = ForRole(() => AAtkMgr.Instance, Global.PTYPE_BACK),
        [Global.EFC_IndexIncDefPT] = ForRole(() => ADefMgr.Instance, Global.PTYPE_FRONT),
        [Global.EFC_IndexIncDefPD] = ForRole(() => ADefMgr.Instance, Global.PTYPE_MID),
        [Global.EFC_IndexIncDefPH] = ForRole(() => ADefMgr.Instance, Global.PTYPE_BACK),
        [Global.EFC_IndexIncHpPT] = ForRole(() => AHpMgr.Instance, Global.PTYPE_FRONT),
        [Global.EFC_IndexIncHpPD] = ForRole(() => AHpMgr.Instance, Global.PTYPE_MID),
        [Global.EFC_IndexIncHpPH] = ForRole(() => AHpMgr.Instance, Global.PTYPE_BACK),
        [Global.EFC_IndexIncPrimePT] = ForRole(() => PrimeMgr.Instance, Global.PTYPE_FRONT),
        [Global.EFC_IndexIncPrimePD] = ForRole(() => PrimeMgr.Instance, Global.PTYPE_MID),
        [Global.EFC_IndexIncPrimePH] = ForRole(() => PrimeMgr.Instance, Global.PTYPE_BACK),
        [Global.EFC_IndexIncCrtPowPT] = ForRole(() => CPowMgr.Instance, Global.PTYPE_FRONT),
        [Global.EFC_IndexIncCrtPowPD] = ForRole(() => CPowMgr.Instance, Global.PTYPE_MID),
        [Global.EFC_IndexIncCrtPowPH] = ForRole(() => CPowMgr.Instance, Global.PTYPE_BACK),
    };

    public static readonly Dictionary<int, BonusAccess> OfRelics = MakeAccountBonuses(fromRelics: true);

    /// <summary>By the effect of the gear's slot. Rings and earrings affect all characters, other gear only its wearer.</summary>
    public static readonly Dictionary<int, BonusAccess> OfGear = new()
    {
        [Global.EFC_IndexIncAtk] = ForWearer(() => AAtkMgr.Instance),
        [Global.EFC_IndexIncDef] = ForWearer(() => ADefMgr.Instance),
        [Global.EFC_IndexIncHp] = ForWearer(() => AHpMgr.Instance),
        [Global.EFC_IndexIncPrime] = ForWearer(() => PrimeMgr.Instance), // not used: no slot has this effect
        [Global.EFC_IndexIncAtkAll] = new((_, value) => AAtkMgr.Instance.InsertEquipAdd(value), (_, handle, value) => AAtkMgr.Instance.AlterEquipAdd(handle, value)),
        [Global.EFC_IndexIncDefAll] = new((_, value) => ADefMgr.Instance.InsertEquipAdd(value), (_, handle, value) => ADefMgr.Instance.AlterEquipAdd(handle, value)),
    };

    /// <summary>Changes the bonus of a handle, or adds one and stores its handle.</summary>
    /// <param name="character">Index of the character who has the ability or gear, -1 for a relic.</param>
    public static void Set(Dictionary<int, BonusAccess> bonuses, int effect, int character, ref int handle, float value)
    {
        if (!bonuses.TryGetValue(effect, out var bonus))
            return;
        if (handle >= 0)
            bonus.Alter(character, handle, value);
        else
            handle = bonus.Insert(character, value);
    }

    /// <summary>The effects that both abilities and relics have. Their bonuses are counted separately.</summary>
    static Dictionary<int, BonusAccess> MakeAccountBonuses(bool fromRelics) => new()
    {
        [Global.EFC_IndexIncQGold] = ForAll(() => QGoldMgr.Instance, fromRelics),
        [Global.EFC_IndexDecQTime] = ForAll(() => QTimeMgr.Instance, fromRelics),
        [Global.EFC_IndexDecQPrice] = ForAll(() => QPriceMgr.Instance, fromRelics),
        [Global.EFC_IndexIncPrimeDg] = fromRelics
            ? new((_, value) => PrimeMgr.Instance.InsertDgBootyAdd(value), (_, handle, value) => PrimeMgr.Instance.AlterDgBootyAdd(handle, value))
            : new((_, value) => PrimeMgr.Instance.InsertDgAbilAdd(value), (_, handle, value) => PrimeMgr.Instance.AlterDgAbilAdd(handle, value)),
        [Global.EFC_IndexDecMHp] = ForAll(() => MHpMgr.Instance, fromRelics),
        [Global.EFC_IndexIncAGold] = ForAll(() => AGoldMgr.Instance, fromRelics),
        [Global.EFC_IndexIncReinPoint] = ForAll(() => ReinPointMgr.Instance, fromRelics),
        [Global.EFC_IndexIncAtkAll] = ForAll(() => AAtkMgr.Instance, fromRelics),
        [Global.EFC_IndexIncDefAll] = ForAll(() => ADefMgr.Instance, fromRelics),
        [Global.EFC_IndexIncHpAll] = ForAll(() => AHpMgr.Instance, fromRelics),
        [Global.EFC_IndexIncPrimeAll] = ForAll(() => PrimeMgr.Instance, fromRelics),
        [Global.EFC_IndexIncAvoidAll] = ForAll(() => ARateMgr.Instance, fromRelics),
        [Global.EFC_IndexIncCrtRateAll] = ForAll(() => CRateMgr.Instance, fromRelics),
        [Global.EFC_IndexIncCrtPowAll] = ForAll(() => CPowMgr.Instance, fromRelics),
        [Global.EFC_IndexIncMovAll] = ForAll(() => AMovMgr.Instance, fromRelics),
        [Global.EFC_IndexDecAtkTimeAll] = ForAll(() => ATimeMgr.Instance, fromRelics),
        [Global.EFC_IndexDecSRTimeAll] = ForAll(() => SRTimeMgr.Instance, fromRelics),
        [Global.EFC_IndexIncArtfPoint] = ForAll(() => ArtfPointMgr.Instance, fromRelics),
        [Global.EFC_IndexDecCPrice] = ForAll(() => CPriceMgr.Instance, fromRelics),
        [Global.EFC_IndexReinStage] = ForAll(() => ReinStageMgr.Instance, fromRelics),
        [Global.EFC_IndexGameSpd] = ForAll(() => GTimeMgr.Instance, fromRelics),
        [Global.EFC_IndexOfflineSpd] = ForAll(() => SSpdMgr.Instance, fromRelics),
        [Global.EFC_IndexOpSkillAtk] = ForAll(() => OSkillMgr.Instance, fromRelics),
        [Global.EFC_IndexDecMonLevel] = fromRelics
            ? new((_, value) => MStageMgr.Instance.InsertBootySub(value), (_, handle, value) => MStageMgr.Instance.AlterBootySub(handle, value))
            : new((_, value) => MStageMgr.Instance.InsertAbilSub(value), (_, handle, value) => MStageMgr.Instance.AlterAbilSub(handle, value)),
        [Global.EFC_IndexIncAtkBsCh] = InBossChallenge(() => AAtkMgr.Instance, fromRelics),
        [Global.EFC_IndexIncDefBsCh] = InBossChallenge(() => ADefMgr.Instance, fromRelics),
        [Global.EFC_IndexIncHpBsCh] = InBossChallenge(() => AHpMgr.Instance, fromRelics),
        [Global.EFC_IndexIncPrimeBsCh] = InBossChallenge(() => PrimeMgr.Instance, fromRelics),
        [Global.EFC_IndexIncBattleSpdBsCh] = InBossChallenge(() => GTimeMgr.Instance, fromRelics),
        [Global.EFC_IndexIncRewRateBsCh] = ForAll(() => RewRateMgr.Instance, fromRelics),
    };

    // The managers are looked up at each change, as a reload replaces them.

    static BonusAccess ForOwner(Func<ICharBonuses> manager)
        => new(
            (character, value) => manager().InsertAbilCharAdd(character, value),
            (character, handle, value) => manager().AlterAbilCharAdd(character, handle, value));

    static BonusAccess ForWearer(Func<IGearBonuses> manager)
        => new(
            (character, value) => manager().InsertEquipCharAdd(character, value),
            (character, handle, value) => manager().AlterEquipCharAdd(character, handle, value));

    static BonusAccess ForRole(Func<IPartyTypeBonuses> manager, int role)
        => new((_, value) => manager().InsertAbilAddP(value, role), (_, handle, value) => manager().AlterAbilAddP(handle, value, role));

    static BonusAccess ForAll(Func<IAccountBonuses> manager, bool fromRelics) => fromRelics
        ? new((_, value) => manager().InsertBootyAdd(value), (_, handle, value) => manager().AlterBootyAdd(handle, value))
        : new((_, value) => manager().InsertAbilAdd(value), (_, handle, value) => manager().AlterAbilAdd(handle, value));

    static BonusAccess InBossChallenge(Func<IBossBonuses> manager, bool fromRelics) => fromRelics
        ? new((_, value) => manager().InsertBsChBootyAdd(value), (_, handle, value) => manager().AlterBsChBootyAdd(handle, value))
        : new((_, value) => manager().InsertBsChAbilAdd(value), (_, handle, value) => manager().AlterBsChAbilAdd(handle, value));
}
