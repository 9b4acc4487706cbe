/*
 * Turns table rows into the game's own objects and keeps them in static fields, where a newly
 * loaded base table replaces the earlier one. Percentages become fractions right after the
 * conversion, so a loader has to start from raw rows: scaling its own result again would divide by
 * 100 twice. The player's owned skills and skill slots are instead written into the present
 * objects, or into local defaults if there are none yet.
 */
namespace Game;

/// <summary>Loads the tables of enemies, dungeons and skills.</summary>
public partial class DataMgr
{
    /// <summary>
    /// Holds positions in bossEnemyList, so it has to be rebuilt whenever that array is replaced.
    /// </summary>
    static IdIndex indexOfBoss = IdIndex.Empty;

    /// <summary>Index of the boss with this <c>ID</c>, -1 for an unknown one.</summary>
    public static int BossIDToIndex(int idx) => indexOfBoss[idx];

    /// <summary>Converts the rows of a table, and their percentages into fractions.</summary>
    static sEnemyData[] ToEnemies(dEnemyData[] rows)
    {
        var enemies = dEnemyData.ToSEnemyDatas(rows);
        foreach (var enemy in enemies)
        {
            // A table value of 150 becomes 1.5. The rows are reference objects, so the change
            // reaches the array that is returned.
            enemy.CrtPow *= 0.01f;
            enemy.DamDec *= 0.01f;
        }
        return enemies;
    }

    public static void LoadBaseEnemyData(dEnemyData[] rows)
    {
        // Starts from an empty list, as the rows are added one by one and a second load would
        // otherwise double them.
        sEnemyList = [];
        foreach (var enemy in ToEnemies(rows))
        {
            // StageType is the position in the list, and rows may come in any order. If the first
            // row has StageType 2, three groups are added, and 0 and 1 stay empty until their rows
            // come.
            while (sEnemyList.Count <= enemy.StageType)
                sEnemyList.Add(new());
            var group = sEnemyList[enemy.StageType];
            // A row whose MType has no case here is dropped. The last boss is a single field, so a
            // later row of the same StageType replaces an earlier one.
            switch (enemy.MType)
            {
                case Global.MTYPE_Normal: group.Normals.Add(enemy); break;
                case Global.MTYPE_Middle: group.Middles.Add(enemy); break;
                case Global.MTYPE_Boss: group.Boss.Add(enemy); break;
                case Global.MTYPE_LastBoss: group.LastBoss = enemy; break;
            }
        }
    }

    public static void LoadBaseDgEnemyData(dEnemyData[] rows) => dgEnemyList = ToEnemies(rows);

    public static void LoadBaseEvDgEnemyData(dEnemyData[] rows) => evDgEnemyList = ToEnemies(rows);

    public static void LoadBaseBossEnemyData(dEnemyData[] rows)
    {
        bossEnemyList = ToEnemies(rows);
        indexOfBoss = IdIndex.Of(bossEnemyList, boss => boss.ID);
    }

    public static void LoadBaseSpDgEnemyData(dCharData[] rows) => spDgEnemyList = ToCharacters(rows);

    /// <summary>Like <see cref="ToEnemies"/>, for characters and for opponents with the same stats.</summary>
    static sCharData[] ToCharacters(dCharData[] rows)
    {
        var characters = dCharData.ToSCharDatas(rows);
        foreach (var character in characters)
        {
            character.CrtPow *= 0.01f;
            character.DamDec *= 0.01f;
        }
        return characters;
    }

    public static void LoadBaseDgTypeData(dDgTypeData[] rows) => dgTypeList = dDgTypeData.ToSDungeonDatas(rows);

    /// <summary>
    /// DungeonOf reads the result by position, first the type and then the difficulty.
    /// </summary>
    public static void LoadBaseDungeonData(dDungeonData[] rows)
        => dungeonDataWList = Grouped(rows.Select(dDungeonData.ToSDungeonData), dungeon => dungeon.Type);

    public static void LoadBaseSkillData(dSkillData[] rows)
    {
        skillDataList = dSkillData.ToSSkillDatas(rows);
        // BaseValueF sets the number of effects for both arrays, so IncValueF must be at least as
        // long.
        foreach (var skill in skillDataList)
            for (var effect = 0; effect < skill.BaseValueF.Length; effect++)
            {
                skill.BaseValueF[effect] *= 0.01f; // the table has percentages
                skill.IncValueF[effect] *= 0.01f;
            }
    }

    public static void LoadBasePlayerSkillData(dPlayerskillData[] rows) => playerskillDataList = dPlayerskillData.ToSPlayerSkillDatas(rows);

    /// <summary>Marks the operator skills that the player owns.</summary>
    public static void LoadPlayerSkillSHaveData(jPlayerSkillGet[]? rows)
    {
        playerskillDataList ??= sPlayerSkillData.LocalPlayerSkillData();
        PlayerRows.Merge(playerskillDataList, id: skill => skill.ID, apply: (skill, have) => skill.SHave = have, (rows ?? []).Select(row => (row.ID, row.SHave)));
    }

    public static void LoadPlayerSkillSlotData(jPlayerSkillSlot? slots)
    {
        playerskillslotData ??= sPlayerSKillSlot.LocalPlayerSkillSlot();
        // Null keeps the present slots. Otherwise the three values are copied into the existing
        // object, so references to it stay valid.
        if (slots != null)
            (playerskillslotData.Slot1, playerskillslotData.Slot2, playerskillslotData.Slot3) = (slots.Slot1, slots.Slot2, slots.Slot3);
    }

    /// <summary>Diamonds for an operator skill.</summary>
    public static BigInteger CalcPlayerSkillBuyPrice(int ipskill) => playerskillDataList[ipskill].Price;

    /// <summary>Diamonds for taking an operator skill off its button, the same for all skills.</summary>
    public static BigInteger CalcPlayerSkillReleasePrice(int rskill) => constData.RPrice;
}
