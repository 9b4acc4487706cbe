using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// The end of a fight. <see cref="FinishPvp"/> and <see cref="LeavePvp"/> end it and report the result; <see cref="PvpFinish"/> gives the field back.
/// Several callers may end it, but only the first one reports the result. A player who leaves a fight has lost it.
/// </summary>
public partial class PvpMgr
{
    /// <summary>Seconds of game time for which the field is still shown after the end.</summary>
    const float FieldTimeAfterEnd = 1.5f;

    /// <summary>Ends the fight when the battle is decided or the time is up.</summary>
    void FinishPvp(bool bwin)
    {
        if (!IsSeasonOn)
        {
            ClosePvp(bmsgpopup: true);
            return;
        }
        var wasRunning = EndFight();
        if (wasRunning)
            Run(SvPostBattleEnd(bwin, fieldTime: FieldTimeAfterEnd));
    }

    /// <summary>Ends the fight as lost, because another mode needs the field at once.</summary>
    void LeavePvp()
    {
        var wasRunning = EndFight();
        PvpFinish();
        if (wasRunning && IsSeasonOn)
            Run(SvPostBattleEnd(isWon: false, fieldTime: 0));
    }

    /// <summary>Stops the clock, and notes that the fight is over. The field stays until <see cref="PvpFinish"/>.</summary>
    /// <returns>Whether a fight went on until now.</returns>
    bool EndFight()
    {
        clock?.Stop();
        var wasRunning = bPvp;
        bPvp = false;
        return wasRunning;
    }

    /// <summary>Gives the field back to the stages, after <see cref="FinishPvp"/> or another caller has ended the fight. A second call does nothing.</summary>
    void PvpFinish()
    {
        var stages = GameMgr.curMgr;
        if (stages?.Mode != BattleMode.Pvp)
            return;
        CloseCard();
        GTimeMgr.Instance.SetPvp(bable: false, fbase: 1);
        stages.FinishPvp(); // not this class's method: it lets the campaign go on
        if (Screen.IsOpenPvp())
            Screen.OpenPvpMain();
    }

    /// <param name="fieldTime">Seconds for which the field is still shown.</param>
    IEnumerator SvPostBattleEnd(bool isWon, float fieldTime)
    {
        var (rankBefore, scoreBefore) = (iMyRank, Own.Score);
        return new ModeRequest<JsonPvpRank>(Global.URL_PvpBattleEnd)
        {
            MustBeDelivered = true,
            Body = new jIdLvDescBody
            {
                dataId = enemy!.ID,
                dataLv = isWon ? RECORD_WIN : RECORD_LOSE,
                dataLv2 = DataMgr.constData.BattleTime - iPvpTime, // seconds that the fight has taken
                strDesc = $"{biBestDamFriendly}",
                strDesc2 = $"{biBestDamEnemy}",
            },
            IsComplete = reply => reply.pvpPlayData != null,
            Done = ApplyResult,
            Steps = _ => ShowResult(isWon, rankBefore, scoreBefore, fieldTime),
            Ended = outcome =>
            {
                if (outcome != RequestOutcome.Fatal)
                    PvpFinish();
            },
        }.Send();
    }

    void ApplyResult(JsonPvpRank reply)
    {
        if (IsRemoved) // the player has left the game screen meanwhile, so only the score counts
        {
            DataMgr.LoadPvpData(reply.pvpPlayData);
            return;
        }
        SetRanking(reply);
        UnlockScoreRewards();
    }

    IEnumerator ShowResult(bool isWon, int rankBefore, int scoreBefore, float fieldTime)
    {
        if (IsRemoved || !Screen.IsOpenPvp())
            yield break;
        Screen.OpenPopupPvpResult(); // still empty, but while a popup is open, no story can begin before the result
        LargeHero hero = new(ArenaViews.HeroPathOf(Player.IndexChar));
        var headline = LocalizationText.GetText(isWon ? "arena_won" : "arena_lost");
        ArenaResult result = new(hero, headline, Player.PlayerName, (rankBefore, iMyRank), (scoreBefore, Own.Score), isWon);
        Screen.goPopupPvpResult.Window.Preload(result);
        yield return new WaitForSeconds(fieldTime);
        PvpFinish();
        if (!IsRemoved) // the player may have signed out meanwhile
            Screen.goPopupPvpResult.Window.Play(result);
    }
}
