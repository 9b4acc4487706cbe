using Content.Sound;
using Content.Texts;
using Game;

namespace Content.Check;

/// <summary>Finds rows that name missing things, rows that no player can reach, and values that break the game.</summary>
sealed partial class TableCheck(JsonSystemData tables)
{
    /// <summary>
    /// The bonus on strength in dungeons, which nothing may give: it is added to all other bonuses on strength, and from a player's tenth day on these are about
    /// fifty times as large.
    /// </summary>
    const int UselessEffect = Global.EFC_IndexIncPrimeDg;

    readonly List<string> faults = [];

    public static IReadOnlyList<string> Faults(JsonSystemData tables)
    {
        TableCheck check = new(tables);
        check.CheckSkills();
        check.CheckCharacters();
        check.CheckEnemies();
        check.CheckWorld();
        check.CheckDungeons();
        check.CheckQuests();
        check.CheckGear();
        check.CheckRelics();
        check.CheckShop();
        check.CheckGoals();
        check.CheckModes();
        check.CheckEvents();
        check.CheckArt();
        return check.faults;
    }

    /// <param name="message">What is wrong or missing, or what must be.</param>
    void Require(bool holds, string place, string message)
    {
        if (!holds)
            faults.Add($"{place}: {message}");
    }

    void RequireText(string place, params ReadOnlySpan<string> keys)
    {
        foreach (string key in keys)
            Require(GameTexts.Of(GameTexts.English).ContainsKey(key), place, $"write the text \"{key}\" in Texts/EN");
    }

    void RequireSkill(string place, int skill)
        => Require(skill >= -1 && skill < tables.skillDatas!.Length, place, $"there is no skill {skill}; -1 is none");

    void RequireBattlefield(string place, string name)
        => Require(AssetRecipes.Battlefields.ContainsKey(name), place, $"AssetRecipes has no battlefield \"{name}\"");

    void RequireSong(string place, string name)
        => Require(SoundBook.Music.Contains(name), place, $"there is no song \"{name}\"");

    /// <summary>
    /// Checks that the rows are sorted by a value, mostly the identifier. The game searches and shows rows in this order, matches them with players' saves
    /// in it, and sizes its lookups by the last identifier.
    /// </summary>
    void RequireAscending<T>(string table, IReadOnlyList<T> rows, Func<T, long> valueOf)
    {
        long before = -1;
        foreach (long value in rows.Select(valueOf))
        {
            Require(value > before, $"{table} {value}", $"this value must be above that of the row before, {before}");
            before = value;
        }
    }

    /// <summary>
    /// Goods that every reward list can show and grant. Coins of the arena are missing here because their shop is closed.
    /// </summary>
    static readonly HashSet<int> GoodsForAllLists =
    [
        Global.TYPE_DIA, Global.TYPE_EBOX, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON,
        Global.TYPE_CHALLENGE_COIN, Global.TYPE_DREAM_COIN, Global.TYPE_PVP_JOIN,
    ];

    /// <summary>Goods of rewards that come by mail. The additional ones are heroes and relics, which only a mail can give.</summary>
    static readonly HashSet<int> GoodsByMail =
    [
        .. GoodsForAllLists, Global.TYPE_CSUMMON, Global.TYPE_CSUMMON_SET, Global.TYPE_GRADE_RANDOM_SUMMONS,
        Global.TYPE_CSUMMON_X4, Global.TYPE_CSUMMON_SET_X4, Global.TYPE_CBOOTY, Global.TYPE_CSUMMON_NEW,
    ];

    /// <summary>Goods that the reward steps of the monthly event have pictures for.</summary>
    static readonly HashSet<int> GoodsWithPicture = [Global.TYPE_DIA, Global.TYPE_CSUMMON, Global.TYPE_CSUMMON_SET, Global.TYPE_GRADE_RANDOM_SUMMONS, Global.TYPE_CSUMMON_X4, Global.TYPE_CSUMMON_NEW];

    void CheckReward(string place, int type, long count, HashSet<int>? allowed = null)
    {
        if (type != -1)
            Require((allowed ?? GoodsForAllLists).Contains(type) && count > 0, place, $"goods of type {type}, {count} of them, can't be given here");
    }
}
