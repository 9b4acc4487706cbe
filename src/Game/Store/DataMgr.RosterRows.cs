namespace Game;

/// <summary>Merges the rows of a character from server and save file.</summary>
public partial class DataMgr
{
    static void FillFromServer(sCharData character, jCharData row)
    {
        (character.Level, character.ReinStep, character.CurStar, character.CharState) = (row.Level, row.ReinStep, row.CurStar, row.CharState);
        (character.CharCount, character.SoulCount, character.GetCnt) = (row.CharCount, row.SoulCount, row.GetCnt);
        (character.BestLevel, character.BestRein, character.IndexSet) = (row.BestLevel, row.BestRein, row.IndexSet);
        (character.DgWin, character.TrophyCnt) = (row.DgWin, row.TrophyCnt);
        (character.PasvLevel, character.ActvLevel, character.KanoLevel) = (row.PasvLevel, row.ActvLevel, row.KanoLevel);
        (character.KanoPlay, character.SayoPlay, character.SummonGet) = (row.KanoPlay, row.SayoPlay, row.SummonGet);
        character.arAbilLevel = [row.AbilLevel1, row.AbilLevel2, row.AbilLevel3, row.AbilLevel4, row.AbilLevel5];
        character.arAbilMaxLevel = [row.AbilMaxLevel1, row.AbilMaxLevel2, row.AbilMaxLevel3, row.AbilMaxLevel4, row.AbilMaxLevel5];
        character.arEquipLevel = [row.EquipLevel1, row.EquipLevel2, row.EquipLevel3, row.EquipLevel4, row.EquipLevel5];
        character.EpWin = new int[stageDatas.Count];
        Array.Copy(row.EpWin, character.EpWin, Math.Min(row.EpWin.Length, character.EpWin.Length)); // the server may know more world maps
        character.UpdateLv = false;
    }

    /// <summary>
    /// Applies progress of the save file that the server doesn't have. Only the server decides which characters the player owns,
    /// and a character that was obtained on another device keeps the server's values.
    /// </summary>
    static void Merge(sCharData character, jCharData row, CharData saved)
    {
        PayPendingAbilities(row, saved);
        var savedBestRein = saved.ReinStep; // the save file only has the present steps
        // UpdateLv: the best values still have to be reported to the server, which needs them for the trophies.
        character.UpdateLv = row.BestLevel < saved.BestLevel || row.BestRein < savedBestRein;
        character.BestLevel = Math.Max(row.BestLevel, saved.BestLevel);
        character.BestRein = Math.Max(row.BestRein, savedBestRein);
        var isOwnedHere = saved.Level >= 1;
        if (!isOwnedHere)
            return;
        var isOwnedOnServer = row.Level >= 1;
        if (isOwnedOnServer)
            character.Level = saved.Level;
        (character.ReinStep, character.CharState) = (saved.ReinStep, saved.CharState); // without a level they have no effect
    }

    /// <summary>
    /// Takes the rebirth points for ability levels that the server has confirmed. The server counts the levels, but the game counts the points:
    /// if the program was killed between the two, they haven't been paid yet.
    /// </summary>
    internal static void PayPendingAbilities(jCharData row, CharData saved)
    {
        // The fifth ability costs diamonds, which the server counts.
        int[] confirmed = [row.AbilLevel1, row.AbilLevel2, row.AbilLevel3, row.AbilLevel4];
        int[] paid = [saved.AbilLevel1, saved.AbilLevel2, saved.AbilLevel3, saved.AbilLevel4];
        for (var ability = 0; ability < paid.Length; ability++)
        {
            if (paid[ability] < 0)
                continue; // damaged: it has no price, and each start would fail
            for (var level = paid[ability]; level < confirmed[ability]; level++)
            {
                var price = CalcCharAbilPrice(ability, level);
                playData.GameReinPoint -= price;
                playData.UseReinPoint += price;
            }
        }
        if (playData.GameReinPoint < 0)
            playData.GameReinPoint = 0; // the levels may have been bought on another device, with points that this one never had
    }

    /// <summary>Gives a character the values of the save file. Those that it lacks are 0, but the best rebirth step is the present one.</summary>
    /// <param name="levelWithoutRow">The level if the file has no row. 0 means that the player doesn't own the character.</param>
    static void FillFromSaveFile(sCharData character, CharData? saved, int levelWithoutRow)
    {
        var row = saved ?? new CharData { Level = levelWithoutRow, CurStar = character.BaseStar, ActvLevel = 1, KanoLevel = 1 };
        (character.Level, character.ReinStep, character.CurStar, character.CharState) = (row.Level, row.ReinStep, row.CurStar, row.CharState);
        (character.CharCount, character.BestLevel, character.BestRein) = (row.CharCount, row.BestLevel, row.ReinStep);
        character.SoulCount = character.GetCnt = character.IndexSet = character.DgWin = character.TrophyCnt = 0;
        (character.PasvLevel, character.ActvLevel, character.KanoLevel) = (row.PasvLevel, row.ActvLevel, row.KanoLevel);
        (character.KanoPlay, character.SayoPlay, character.SummonGet) = (row.KanoPlay, row.SayoPlay, row.SummonGet);
        character.arAbilLevel = [row.AbilLevel1, row.AbilLevel2, row.AbilLevel3, row.AbilLevel4, row.AbilLevel5];
        character.arAbilMaxLevel = [.. constData.arI_AbilMaxLevel.Take(Global.AbilCount)];
        character.arEquipLevel = [row.EquipLevel1, row.EquipLevel2, row.EquipLevel3, row.EquipLevel4, row.EquipLevel5];
        character.EpWin = new int[stageDatas.Count];
        character.UpdateLv = false;
    }

    static CharData RowOf(sCharData character) => new()
    {
        ID = character.ID,
        Level = character.Level,
        ReinStep = character.ReinStep,
        CurStar = character.CurStar,
        CharCount = character.CharCount,
        BestLevel = character.BestLevel,
        CharState = character.CharState,
        PasvLevel = character.PasvLevel,
        ActvLevel = character.ActvLevel,
        KanoLevel = character.KanoLevel,
        AbilLevel1 = character.arAbilLevel[0],
        AbilLevel2 = character.arAbilLevel[1],
        AbilLevel3 = character.arAbilLevel[2],
        AbilLevel4 = character.arAbilLevel[3],
        AbilLevel5 = character.arAbilLevel[4],
        EquipLevel1 = character.arEquipLevel[0],
        EquipLevel2 = character.arEquipLevel[1],
        EquipLevel3 = character.arEquipLevel[2],
        EquipLevel4 = character.arEquipLevel[3],
        EquipLevel5 = character.arEquipLevel[4],
        KanoPlay = character.KanoPlay,
        SayoPlay = character.SayoPlay,
        SummonGet = character.SummonGet,
    };
}
