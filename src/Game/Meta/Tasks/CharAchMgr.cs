using Engine;
using static Game.Global;

namespace Game;

/// <summary>
/// Trophies: the achievements of each character. Shows those of one character, and the list of all.
/// The server stores their states. The game also computes what has become claimable since then.
/// </summary>
public sealed partial class CharAchMgr : Node, IScreenMgr
{
    public static CharAchMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckReInitTrophy() => curMgr?.ShowTrophies();
    public static void SReInitBadge(int index) => curMgr?.ShowTrophies(); // updates the badges of all characters
    public static void SOpenPopupCharAch() => curMgr?.OpenPopupCharAch();
    public static void SOpenPopupTrophy() => curMgr?.OpenPopupTrophy();

    /// <summary>Whether a trophy of this character waits to be claimed.</summary>
    public static bool SIsAchGetAvail(int index) => curMgr?.IsAchGetAvail(index) ?? false;

    /// <summary>Whether a trophy of any character waits to be claimed.</summary>
    public static bool SIsAnyAvail => DataMgr.charDataList?.Index().Any(hero => SIsAchGetAvail(hero.Index)) == true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    /// <summary>The player's states of a character's trophies.</summary>
    static dCharAchsStruct[] EntriesOf(int heroIndex) => DataMgr.charAchList?.ElementAtOrDefault(heroIndex)?.achDatas ?? [];

    /// <summary>A trophy's row in the table: its condition and its rewards.</summary>
    static dCharAchData? RowOf(dCharAchsStruct entry) => DataMgr.charAchDatas?.ElementAtOrDefault(DataMgr.CharAchIDToIndex(entry.AchId));

    /// <summary>A character's progress for a condition.</summary>
    /// <param name="episode">Number of the episode. Other conditions ignore it.</param>
    public static int GetCurCond(int charindex, int cond, int episode)
    {
        var character = DataMgr.CharAt(charindex);
        if (character == null)
            return 0;
        return cond switch
        {
            COND_CharLevel => character.BestLevel,
            COND_CharRein => character.ReinStep,
            COND_CharStar => character.CurStar,
            COND_CharKano => character.KanoPlay ? 1 : 0,
            COND_HomeChange => character.IndexSet,
            COND_CharGet => character.GetCnt,
            COND_CharSayo or COND_CharVoice => character.SayoPlay ? 1 : 0, // both are earned by the character's farewell
            COND_DungeonClear => character.DgWin,
            COND_EpClear => character.EpWin.ElementAtOrDefault(episode - 1),
            // These five conditions are numbered in the order of the abilities.
            COND_AbilAtk or COND_AbilDef or COND_AbilHp or COND_AbilPrime or COND_AbilSpecial => character.arAbilLevel[cond - COND_AbilAtk],
            _ => 0,
        };
    }

    /// <summary>The value that earns the trophy. For an episode <c>CondValue</c> is its number, and one win is enough.</summary>
    static int TargetOf(dCharAchData row) => row.CondType == COND_EpClear ? 1 : row.CondValue;

    /// <summary>The trophy's state. Once the server has stored it as earned, it stays so, even if the present values are lower.</summary>
    static int StateOf(int heroIndex, dCharAchsStruct entry, dCharAchData row)
    {
        if (entry.iHave != IHAVE_LOCK)
            return entry.iHave;
        var isReached = GetCurCond(heroIndex, row.CondType, episode: row.CondValue) >= TargetOf(row);
        return isReached ? IHAVE_GET : IHAVE_LOCK;
    }

    static bool IsOwned(int heroIndex) => DataMgr.CharAt(heroIndex) is { Level: > 0 };

    static bool IsClaimable(int heroIndex, dCharAchsStruct entry) => RowOf(entry) is { } row && StateOf(heroIndex, entry, row) == IHAVE_GET;

    bool IsAchGetAvail(int charindex) => IsOwned(charindex) && Array.Exists(EntriesOf(charindex), entry => IsClaimable(charindex, entry));
}
