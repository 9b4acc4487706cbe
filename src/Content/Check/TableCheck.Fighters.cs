using Content.Sound;
using Content.Tables;
using Game;

namespace Content.Check;

/// <summary>Checks of skills, heroes and monsters.</summary>
partial class TableCheck
{
    /// <summary>Skills whose first BaseValueI divides a heal, or counts shots, targets or uses. It can't be 0.</summary>
    static readonly int[] CountingSkills =
    [
        Global.Actv_VitalSea, Global.Actv_SustainRecovery, Global.Actv_SustainRecoveryUp, Global.Actv_CallAngel, Global.Actv_CollSu2, Global.Actv_Acid,
        Global.Actv_DarkSwordKill, Global.Actv_ContFiring, Global.Actv_MonFiring, Global.Actv_BeachServe, Global.Actv_DishKnock,
        Global.Actv_SnowWillow, Global.Actv_CamelliaPurse,
    ];

    /// <summary>Skills that share the cooldown of the hero's passive skill when they are the hero's partner skill.</summary>
    static readonly int[] SharedCooldown = [Global.Pasv_PromFraud, Global.Pasv_PromMon, Global.Pasv_FightCharge];

    /// <summary>Median duration of a fight in a stage.</summary>
    const int MedianFightSeconds = 8;
    /// <summary>Duration that only a fifth of these fights reach.</summary>
    const int LongFightSeconds = 11;

    /// <summary>Identifiers of characters that the game's code names: presenters, loading tips, the charge event, the summary of an absence.</summary>
    static readonly int[] NamedInCode = [0, 1, 2, 3, 4, 5, 6, 7, 12, 14, 15, 18, 20, 22, 24, 31, 34, 36, 39, 40, 52, 65, 78];

    /// <summary>Kinds of a hero's texts, as their keys name them.</summary>
    static readonly string[] TextKinds =
    [
        "cv", // name of the person who speaks the hero's voice
        "da", "db", // title and text of the first part of the hero's story
        "kn", // words at the ceremony in which the hero becomes a partner
        "sa", "sb", // title and text of the second part of the story
    ];

    void CheckSkills()
    {
        var skills = tables.skillDatas!;
        Require(skills.Length >= 161, "SkillData", "there must be skills up to 160, which the game knows");
        for (int i = 0; i < skills.Length; i++)
        {
            var skill = skills[i];
            string place = $"SkillData {skill.ID}";
            Require(skill.ID == i, place, $"a skill's number must be its place in the table, here {i}");
            Require(skill.Type == Global.SKILL_PASV || skill.ReuseTime > 0, place, "a skill that is used needs a ReuseTime");
            Require(skill is { BaseValueI.Length: 2, IncValueI.Length: 2, BaseValueF.Length: 2, IncValueF.Length: 2 }, place, "every list must have two values");
            if (CountingSkills.Contains(i))
                Require(skill.BaseValueI[0] >= 1, place, "the first of BaseValueI counts something, so it must be 1 or more");
            RequireText(place, skill.Name, skill.Con);
        }
        var used = UsedSkills().ToHashSet();
        foreach (var skill in skills)
            Require(used.Contains(skill.ID), $"SkillData {skill.ID}", "nobody has this skill, so no player ever meets it");

        var lantern = tables.playerSkillDatas!;
        Require(lantern.Length == 8, "PlayerSkillData", "there must be eight lantern skills");
        foreach (var skill in lantern)
        {
            Require(skill.ReuseTime > 0, $"PlayerSkillData {skill.ID}", "it needs a ReuseTime");
            RequireText($"PlayerSkillData {skill.ID}", skill.Name, skill.Con);
        }
    }

    /// <summary>The skills of all heroes and monsters. A dungeon gives its SubType skill to all its monsters.</summary>
    IEnumerable<int> UsedSkills()
    {
        dEnemyData[] monsters = [.. tables.enemyDatas!, .. tables.dgEnemyDatas!, .. tables.evDgEnemyDatas!, .. tables.bossEnemyDatas!];
        return
        [
            .. tables.charDatas!.Concat(tables.spDgEnemyDatas!).SelectMany(hero => new[] { hero.PassiveSkill, hero.ActiveSkill, hero.KanoSkill }),
            .. monsters.SelectMany(monster => new[] { monster.PassiveSkill, monster.ActiveSkill }),
            .. tables.dungeonDatas!.Select(dungeon => dungeon.SubType),
        ];
    }

    void CheckCharacters()
    {
        var characters = tables.charDatas!;
        RequireAscending("CharData", characters, hero => hero.ID);
        foreach (int id in NamedInCode)
            Require(characters.Any(hero => hero.ID == id), "CharData", $"character {id} must exist, as the game's code names it");
        Require(characters.Any(hero => hero.Path == Global.PATH_BaseIcon), "CharData", $"somebody must have the path {Global.PATH_BaseIcon}, the face for unknown characters");
        var growth = GameTables.ConstData().ar_FGradeConst;
        for (int star = 1; star <= 5; star++)
        {
            Require(characters.Any(hero => hero.BaseStar == star), "CharData", $"summons need a hero of {star} stars");
            Require(growth[star] > 0, "ConstData ar_FGradeConst", $"heroes born with {star} stars gain no strength with further ones");
        }
        for (int role = 0; role < 3; role++)
        {
            for (int weapon = 0; weapon < 3; weapon++)
                Require(characters.Any(hero => hero.PType == role && hero.WType == weapon), "CharData", $"nobody has the role {role} with the weapon {weapon}, so its filter finds nothing");
        }
        // Relics can't have these two effects: the chance of a burst of speed, and the chance to skip a stage.
        foreach (int effect in new[] { Global.EFC_IndexGameSpd5, Global.EFC_IndexStage2 })
            Require(characters.Any(hero => hero.arAbilType[^1] == effect), "CharData", $"effect {effect} comes only from a fifth ability, and nobody has it");
        int areas = characters.Max(hero => hero.Area) + 1;
        Require(characters.Select(hero => hero.Area).Distinct().Count() == areas, "CharData", "nobody comes from one of the lands, so its filter finds nothing");

        foreach (var hero in characters)
        {
            string place = $"CharData {hero.ID}";
            Require(AssetRecipes.Characters.ContainsKey(hero.Path), place, $"AssetRecipes has no recipe for {hero.Path}");
            Require(HeroVoices.All.Any(voice => voice.Path == hero.Path), place, $"HeroVoices has no voice for {hero.Path}");
            // An attack takes 1.6 s, less a tenth of a second for each point of AtkTime.
            Require(hero.BaseStar is >= 1 and <= 5 && hero.AtkCnt >= 1 && hero.AtkTime is > 0 and < 16, place, "it must have 1 to 5 stars, an AtkCnt of 1 or more, and an AtkTime below 16");
            bool hasBlade = hero.WType == Global.WTYPE_SWORD, hasBullet = hero.BType >= 0;
            Require(hasBlade != hasBullet, place, "blades must have the bullet -1, all others a picture from 0");
            // The last effect, IncRewRateBsCh (61), is shown to the player, but changes nothing.
            Require(hero.arAbilType is [0, 1, 2, 3, >= 4 and < Global.EFC_IndexIncRewRateBsCh], place, "the first four abilities must be 0 to 3, the fifth any other effect below 61");
            Require(hero.arAbilType[^1] != UselessEffect, place, "its fifth ability does next to nothing: from the tenth day on it adds at most 2 % to the strength in dungeons");
            CheckFighterSkills(place, hero.PassiveSkill, hero.ActiveSkill);
            float cooldown = tables.skillDatas!.ElementAtOrDefault(hero.ActiveSkill)?.ReuseTime ?? 0;
            bool startsLate = hero.ActiveSkill is Global.Actv_CollSu2 or Global.Actv_Acid; // all others begin a fight with half of their cooldown
            float firstUse = startsLate ? cooldown : cooldown * 0.5f;
            Require(firstUse <= LongFightSeconds, place, $"skill {hero.ActiveSkill} is hardly ever used: it starts {firstUse:0.#} s after a fight begins, and few last longer than {LongFightSeconds} s");
            CheckPartnerSkill(place, hero.PassiveSkill, hero.KanoSkill);
            RequireText(place, [hero.Name, .. TextKinds.Select(kind => $"char_{kind}_{hero.Path}")]);
        }
        // Cooldown of skills
        CheckLimit(SRTimeMgr.Limit, Global.EFC_IndexDecSRTimeAll, Global.EFC_IndexDecSRTime);
        // Chance of a critical hit, and to avoid a hit. Only these two limits are in percent.
        CheckLimit(CRateMgr.Limit / 100, Global.EFC_IndexIncCrtRateAll, Global.EFC_IndexIncCrtRate);
        CheckLimit(ARateMgr.Limit / 100, Global.EFC_IndexIncAvoidAll, Global.EFC_IndexIncAvoid);
        // Power of critical hits
        CheckLimit(CPowMgr.Limit, Global.EFC_IndexIncCrtPowAll, Global.EFC_IndexIncCrtPow, Global.EFC_IndexIncCrtPowPT, Global.EFC_IndexIncCrtPowPD, Global.EFC_IndexIncCrtPowPH);
        foreach (var opponent in tables.spDgEnemyDatas!)
        {
            string place = $"SpDgEnemyData {opponent.ID}";
            var recipes = opponent.EType == Global.ETYPE_Mon ? AssetRecipes.Monsters : AssetRecipes.Characters;
            Require(recipes.ContainsKey(opponent.Path), place, $"AssetRecipes has no recipe for {opponent.Path}");
            CheckFighterSkills(place, opponent.PassiveSkill, opponent.ActiveSkill);
            RequireText(place, opponent.Name);
        }
    }

    /// <summary>
    /// Adds up a bonus for a player who has everything at the highest level, and checks that the sum isn't above the bonus's upper limit. Otherwise some levels,
    /// which cost shards or diamonds, would bring nothing.
    /// </summary>
    /// <param name="effect">The effect that counts for every hero.</param>
    /// <param name="ownEffect">The effect that counts only for the hero who has it.</param>
    /// <param name="roleEffects">Effects that count for all tanks, strikers and healers, if there are any.</param>
    void CheckLimit(float limit, int effect, int ownEffect, params int[] roleEffects)
    {
        var heroes = tables.charDatas!;
        var constants = GameTables.ConstData().ToSConstData();
        float fromHeroes = SumOf(effect);
        float fromRelics = tables.bootyDatas!.Where(relic => relic.arEfcType.Contains(effect))
            .Sum(relic => constants.RelicValue(effect, relic.BaseStar, relic.Proper, constants.I_BootyMaxLevel));
        float fromSets = tables.bootySetDatas!.Where(set => set.arEfcType.Contains(effect))
            .Sum(set => constants.RelicValue(effect, set.BaseStar, set.Proper, ilevel: 1));
        float ofBestHero = heroes.Max(hero => AbilityOf(hero, ownEffect) + RoleBonusOf(hero));
        float highest = ofBestHero + fromHeroes + fromRelics + fromSets;
        const float rounding = 0.001f;
        Require(highest < limit + rounding, "ConstData", $"effect {effect} and its kin come to {highest:0.##}, of which {limit:0.##} count: make arF_AbilBaseValue or arF_BootyBaseValue smaller");

        float RoleBonusOf(dCharData hero) => roleEffects.Length > 0 ? SumOf(roleEffects[hero.PType]) : 0;
        float SumOf(int effect) => heroes.Sum(hero => AbilityOf(hero, effect));

        // The highest level of the hero's fifth ability, if it has this effect.
        float AbilityOf(dCharData hero, int effect)
            => hero.arAbilType[^1] == effect
                ? constants.AbilityValue(sConstData.SpecialAbility, constants.arI_AbilMaxLevel[^1], effect, hero.BaseStar)
                : 0;
    }

    /// <summary>Checks the skills of a fighter. In the wrong column a skill never works, and the game reports nothing.</summary>
    void CheckFighterSkills(string place, int passive, int active)
    {
        RequireSkill(place, passive);
        RequireSkill(place, active);
        Require(TypeOf(passive) is null or Global.SKILL_PASV, place, $"skill {passive} is no passive one");
        Require(TypeOf(active) is not Global.SKILL_PASV, place, $"skill {active} is no active one");

        // Null if there is no such skill.
        int? TypeOf(int skill) => tables.skillDatas!.ElementAtOrDefault(skill)?.Type;
    }

    /// <summary>Checks that a hero's partner skill, which counts only while the hero is one of the player's partners, can work beside the passive skill.</summary>
    void CheckPartnerSkill(string place, int own, int partner)
    {
        RequireSkill(place, partner);
        var passive = tables.skillDatas!.ElementAtOrDefault(own);
        var partnerSkill = tables.skillDatas!.ElementAtOrDefault(partner);
        if (passive == null || partnerSkill == null)
            return;
        bool excludeEachOther = CharFSM.ExclusiveGroups.Any(group => group.Contains(own) && group.Contains(partner));
        Require(!excludeEachOther, place, $"the partner skill {partner} takes the place of the passive one, {own}");
        if (SharedCooldown.Contains(partner))
            Require(passive.ReuseTime == 0, place, $"the partner skill {partner} is hardly ever used: it shares the cooldown of skill {own}");
        // Of the partner skills, active ones and the cocoon begin each fight with their whole cooldown. That of the others goes on from the last fight.
        bool startsWithCooldown = partnerSkill.Type != Global.SKILL_PASV || partner == Global.Pasv_MagicCocoon;
        if (startsWithCooldown)
            Require(partnerSkill.ReuseTime <= MedianFightSeconds, place,
                $"the partner skill {partner} is hardly ever used: its whole ReuseTime passes first in each fight, and most are over after {MedianFightSeconds} s");
    }

    void CheckEnemies()
    {
        foreach (var (table, rows) in new[]
        {
            ("EnemyData", tables.enemyDatas!), ("DgEnemyData", tables.dgEnemyDatas!),
            ("EvDgEnemyData", tables.evDgEnemyDatas!), ("BossEnemyData", tables.bossEnemyDatas!),
        })
        {
            RequireAscending(table, rows, monster => monster.ID);
            foreach (var monster in rows)
            {
                string place = $"{table} {monster.ID}";
                Require(AssetRecipes.Monsters.ContainsKey(monster.Path), place, $"AssetRecipes has no recipe for {monster.Path}");
                Require(monster.AtkRangeMin <= monster.AtkRangeMax && monster is { AtkCnt: >= 1, AtkTime: > 0 and < 16 },
                    place, "the reach must have its smaller end first, AtkCnt must be 1 or more, AtkTime below 16");
                CheckFighterSkills(place, monster.PassiveSkill, monster.ActiveSkill);
            }
        }
        foreach (var boss in tables.enemyDatas!.Concat(tables.bossEnemyDatas!).Where(monster => monster.MType > Global.MTYPE_Normal))
            RequireText($"the boss {boss.Path}", $"boss_{boss.Path}");
        // Only for stages: the event dungeon has no time limit either, but shows before the fight to which attacks its monsters are immune.
        foreach (var monster in tables.enemyDatas!)
            Require(monster.PassiveSkill is not (Global.Pasv_ImPhysic or Global.Pasv_ImMagic), $"EnemyData {monster.ID}", "a stage has no time limit: it would never end if no hero could hurt this monster");
        foreach (var group in tables.enemyDatas!.GroupBy(monster => monster.StageType))
        {
            foreach (int kind in new[] { Global.MTYPE_Normal, Global.MTYPE_Middle, Global.MTYPE_Boss })
                Require(group.Any(monster => monster.MType == kind), $"EnemyData, group {group.Key}", $"a stage needs a monster of MType {kind}");
        }
    }
}
