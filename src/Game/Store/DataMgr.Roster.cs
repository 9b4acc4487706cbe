using Engine;

namespace Game;

/// <summary>The player's characters: merges the table with the rows of server and save file, and assigns characters to battle or bench.</summary>
public partial class DataMgr
{
    static IdIndex indexOfCharacter = IdIndex.Empty;

    /// <summary>Indices of all owned characters. Null until the roster is built, as are the next two lists.</summary>
    public static ref List<int> iCharHaveList => ref PlayerState.iCharHaveList;
    /// <summary>Indices of the owned characters on the bench.</summary>
    public static ref List<int> iCharNoneList => ref PlayerState.iCharNoneList;
    /// <summary>Indices of the characters in battle.</summary>
    public static ref List<int> iCharBattleList => ref PlayerState.iCharBattleList;

    internal static List<sCharData> Deployed => iCharBattleList?.ConvertAll(index => charDataList[index]) ?? [];

    /// <summary>Indices of the characters, grouped by rarity.</summary>
    public static List<List<int>> newCharIndexWList = [];

    /// <summary><c>ID</c>s of the characters in the order of the book.</summary>
    public static int[] arICharIDBookSort = [];
    /// <summary>The position of each character in the book, by the character's index.</summary>
    public static int[] arICharIDBookSortIndex = [];

    /// <summary>The characters that the general summon offers.</summary>
    public static ref CharPickData[] charPickDataList => ref PlayerState.charPickDataList;

    /// <summary>Levels of the partner skills, by the <c>ID</c> of the character.</summary>
    public static ref Dictionary<int, int> kanoCharDic => ref PlayerState.kanoCharDic;

    /// <summary>The highest number of stars that the player has added to a character.</summary>
    public static int iMaxEvoCnt;

    /// <summary>The highest <see cref="sCharData.Area"/>, the region that a character comes from.</summary>
    public static int iMaxArea;

    public static int iHaveCharCnt => iCharHaveList?.Count ?? 0;

    /// <summary>Index of a character in the table, -1 for an unknown one.</summary>
    public static int CharIDToIndex(int id) => indexOfCharacter[id];

    public static bool IsVisibleChar(int icharindex) => CharAt(icharindex) is { } character && TimeUtils.DT_Now >= character.ReleaseDate;
    public static bool IsVisibleBook(int icharindex) => IsVisibleChar(icharindex) && CharAt(icharindex)!.IsVisibleBook > 0;

    internal static sCharData? CharAt(int index) => charDataList is { } all && index >= 0 && index < all.Length ? all[index] : null;

    internal static sCharData? CharOf(int id) => CharAt(indexOfCharacter[id]);

    public static void LoadBaseCharData(dCharData[] rows)
    {
        charDataList = ToCharacters(rows);
        indexOfCharacter = IdIndex.Of(charDataList, character => character.ID);
        newCharIndexWList = Grouped(Enumerable.Range(0, charDataList.Length), index => charDataList[index].Rairity);
        iMaxArea = charDataList.Select(character => character.Area).DefaultIfEmpty(0).Max();
        // PrimeMgr comes last, as it copies into the others.
        Action[] inits =
        [
            AAtkMgr.Instance.Init, ADefMgr.Instance.Init, AHpMgr.Instance.Init, AcPowMgr.Instance.Init, AMovMgr.Instance.Init,
            ARateMgr.Instance.Init, ARangeMgr.Instance.Init, ATimeMgr.Instance.Init, CPowMgr.Instance.Init, CRateMgr.Instance.Init,
            DDecMgr.Instance.Init, DIgnMgr.Instance.Init, SRTimeMgr.Instance.Init, PrimeMgr.Instance.Init,
        ];
        foreach (var init in inits)
            init();
        CharBookSort();
    }

    /// <summary>Sort key: higher grades first, then by role and <c>ID</c>.</summary>
    public static long CharSortOrderBook(int index) => CharAt(index) is { } character
        ? (Global.STAR_Max - character.BaseStar) * 1_000_000L + character.PType * 10_000 + character.ID
        : -1;

    public static void CharBookSort()
    {
        var order = Enumerable.Range(0, charDataList.Length).OrderBy(CharSortOrderBook).ToArray();
        arICharIDBookSort = Array.ConvertAll(order, index => charDataList[index].ID);
        arICharIDBookSortIndex = new int[order.Length];
        for (var position = 0; position < order.Length; position++)
            arICharIDBookSortIndex[order[position]] = position;
    }

    /// <summary>Builds the roster from the server's rows. Unless <paramref name="bserverfirst"/> is true, merges them with those of the save file.</summary>
    public static void LoadCharData(jCharData[] rows, bool bserverfirst)
    {
        var sent = PlayerRows.ById(rows, row => row.ID);
        BuildRoster(fill: (character, saved) =>
        {
            if (!sent.TryGetValue(character.ID, out var row))
            {
                FillFromSaveFile(character, saved, levelWithoutRow: 0);
                return;
            }
            FillFromServer(character, row);
            if (saved != null && !bserverfirst)
                Merge(character, row, saved);
        });
        ConnectDBMgr.UpdateCharData(charDataList);
    }

    /// <summary>Builds the roster from the save file alone. A new player gets those characters to whom the table gives a level.</summary>
    public static void LoadCharData() => BuildRoster(fill: (character, saved) => FillFromSaveFile(character, saved, levelWithoutRow: character.Level));

    /// <summary>Reads levels and assignments again after a rebirth has changed them in the save file.</summary>
    public static void ReloadCharData()
    {
        Log.Message("ReloadCharData");
        var saved = PlayerRows.ById(ConnectDBMgr.GetCharData(), row => row.ID);
        foreach (var character in charDataList)
        {
            if (saved.TryGetValue(character.ID, out var row))
                (character.Level, character.ReinStep, character.CharState) = (row.Level, row.ReinStep, row.CharState);
            ComputeStats(character);
        }
        Deploy(sizeIfTooSmall: Global.CNT_BattleMin);
    }

    /// <param name="fill">Gives a character the player's values. Gets its row in the save file, null if there is none.</param>
    static void BuildRoster(Action<sCharData, CharData?> fill)
    {
        if (charDataList == null)
            LoadXmlCharData();
        var saved = PlayerRows.ById(ConnectDBMgr.GetCharData(), row => row.ID);
        List<CharData> missing = [];
        for (var index = 0; index < charDataList!.Length; index++)
        {
            var character = charDataList[index];
            var row = saved.GetValueOrDefault(character.ID);
            fill(character, row);
            if (row == null)
                missing.Add(RowOf(character));
            Array.Fill(character.arAbilEfcIndex, Effects.NoHandle);
            Array.Fill(character.arEquipEfcIndex, Effects.NoHandle);
            ComputeStats(character);
            for (var ability = 0; ability < Global.AbilCount; ability++)
                SetEfcCharAbil(index, ability);
            for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                SetEfcCharEquip(index, slot);
        }
        ConnectDBMgr.InsertCharData(missing);
        Deploy(sizeIfTooSmall: Global.CNT_BattleMax);
        foreach (var character in iCharHaveList!.Select(index => charDataList[index]))
        {
            playData.HighestCharLv = Math.Max(playData.HighestCharLv, character.Level);
            playData.HighestCharRein = Math.Max(playData.HighestCharRein, character.ReinStep);
            playData.HighestCharStar = Math.Max(playData.HighestCharStar, character.CurStar);
        }
    }

    /// <summary>Computes the stats. Needed after a change of level, rebirth steps or stars.</summary>
    internal static void ComputeStats(sCharData character)
    {
        character.CurAtk = CalcCharAtk(character.BaseAtk, character.Level, character.ReinStep, character.BaseStar, character.CurStar);
        character.CurDef = CalcCharDef(character.BaseDef, character.Level, character.ReinStep, character.BaseStar, character.CurStar);
        character.CurHp = CalcCharHp(character.BaseHp, character.Level, character.ReinStep, character.BaseStar, character.CurStar);
        character.CurPrice = CalcCharLvUpPrice(character.CurStar, character.Level);
    }

    /// <summary>Assigns each owned character to battle or bench. Old saves can have characters on errands, who go to the bench.</summary>
    /// <param name="sizeIfTooSmall">
    /// A party below the minimum is filled up to this size. At a load only new players have such a party, and all their characters fight. After a
    /// rebirth the player has chosen the party, so it only gets the characters that it needs.
    /// </param>
    static void Deploy(int sizeIfTooSmall)
    {
        (iCharHaveList, iCharNoneList, iCharBattleList) = ([], [], []);
        iMaxEvoCnt = 0;
        for (var index = 0; index < charDataList.Length; index++)
        {
            var character = charDataList[index];
            if (character.Level < 1)
                continue;
            iCharHaveList.Add(index);
            iMaxEvoCnt = Math.Max(iMaxEvoCnt, character.CurStar - character.BaseStar);
            var isDeployed = character.CharState == Global.CSTATE_Battle && iCharBattleList.Count < Global.CNT_BattleMax;
            var list = isDeployed ? iCharBattleList : iCharNoneList;
            character.CharState = isDeployed ? Global.CSTATE_Battle : Global.CSTATE_NONE;
            character.IndexAtState = list.Count;
            list.Add(index);
        }
        if (iCharBattleList.Count < Global.CNT_BattleMin)
            DeployFromBench(sizeIfTooSmall - iCharBattleList.Count);
        RememberPartners();
    }

    static void DeployFromBench(int maxCount)
    {
        var count = Math.Min(maxCount, iCharNoneList.Count);
        foreach (var index in iCharNoneList[..count])
        {
            var character = charDataList[index];
            character.CharState = Global.CSTATE_Battle;
            character.IndexAtState = iCharBattleList.Count;
            iCharBattleList.Add(index);
            ConnectDBMgr.UpdateCharDataState(character.ID, Global.CSTATE_Battle);
        }
        iCharNoneList.RemoveRange(0, count);
        for (var position = 0; position < iCharNoneList.Count; position++)
            charDataList[iCharNoneList[position]].IndexAtState = position;
    }

    static void RememberPartners()
    {
        kanoCharDic.Clear();
        foreach (var id in kanoData.arSlot.TakeWhile(id => CharOf(id) != null)) // partners fill the slots from the first one on, without gaps
            kanoCharDic.TryAdd(id, CharOf(id)!.KanoLevel);
    }

    /// <summary>Loads the offer of the general summon, from the save file if the server has sent none.</summary>
    public static void LoadCharPickData(jCharPickData?[]? rows) => charPickDataList = rows is { Length: > 0 }
        ? Array.ConvertAll(rows, row => row?.ToCharPickData() ?? new())
        : [.. ConnectDBMgr.GetCharPickData()];

    /// <summary>Updates the bonus of an ability. Characters that the player doesn't own give none.</summary>
    public static void SetEfcCharAbil(int icharindex, int iabilindex)
    {
        var character = CharAt(icharindex);
        if (character == null || character.Level < 1 || iabilindex is < 0 or >= Global.AbilCount)
            return;
        int effect = character.arAbilType[iabilindex];
        float value = CalcCharAbilValue(iabilindex, character.arAbilLevel[iabilindex], effect, character.BaseStar);
        ref int handle = ref character.arAbilEfcIndex[iabilindex];
        if (handle == Effects.NoHandle && value == 0)
            return; // most abilities have no level yet, and need no bonus
        Effects.Set(Effects.OfAbilities, effect, icharindex, ref handle, value);
    }

    /// <summary>Updates the bonus of the gear in a slot. An empty slot gives 0.</summary>
    public static void SetEfcCharEquip(int icharindex, int iequipindex)
    {
        var character = CharAt(icharindex);
        if (character == null || iequipindex is < 0 or >= Global.GEAR_COUNT)
            return;
        var gearId = character.arEquipLevel[iequipindex];
        float value = GearOf(gearId)?.EfcValue1 ?? 0;
        Effects.Set(Effects.OfGear, Global.arI_EquipType[iequipindex], icharindex, ref character.arEquipEfcIndex[iequipindex], value);
    }
}
