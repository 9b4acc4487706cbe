using System.Collections;
using Engine;

namespace Game;

/// <summary>The card that names both sides. It covers the screen from the button until the battle stands.</summary>
public partial class PvpMgr
{
    readonly Speaker asGo = new();
    VersusCard? card;

    static Spectacle versus => Screen.goPopupPvpVersus.Window;

    /// <summary>The player looks at an opponent, and may want to fight: all that the fight shows first is read meanwhile.</summary>
    void ExpectFight(jPvpMatch rival)
    {
        var store = DataMgr.Instance;
        string[] heroes = [ArenaViews.FaceOf(rival.CharID), ArenaViews.FaceOf(Player.IndexChar)];
        foreach (var hero in heroes)
            store.ExpectIndex(hero);
        foreach (var fighter in FightersAgainst(rival))
            store.ExpectCharAnim(fighter, blarge: false);
        store.ExpectSpriteBG(DataMgr.pvpData.BgName);
        expected?.Stop();
        expected = Run(PrepareLater());

        IEnumerator PrepareLater()
        {
            while (heroes.Any(store.IsIndexExpected))
                yield return null;
            Prepare(rival);
        }
    }
    Routine? expected;

    IEnumerable<string> FightersAgainst(jPvpMatch rival) => battleCharFriendly.Select(one => one.ID)
        .Concat(rival.BattleCharInfoEnemy.Select(one => one.ID)).Select(DataMgr.CharIDToIndex).Where(index => index >= 0).Select(index => DataMgr.charDataList![index].Path);

    /// <summary>PERF: who takes a figure that is still being read reads it once more, and holds up the card.</summary>
    IEnumerator AwaitFighters()
    {
        while (enemy != null && FightersAgainst(enemy).Any(DataMgr.Instance.IsCharAnimExpected))
            yield return null;
    }

    void Prepare(jPvpMatch rival)
    {
        card = new(
            new(rival.PlayerName, Numbers.Text($"{rival.Point:#,0}"), new(ArenaViews.FaceOf(rival.CharID)), FacesOf(rival.BattleCharInfoEnemy.Select(one => one.ID))),
            new(Player.PlayerName, Numbers.Text($"{CalcFriendlyBattlePow():#,0}"), new(ArenaViews.FaceOf(Player.IndexChar)), FacesOf(battleCharFriendly.Select(one => one.ID))));
        versus.Expect(card);
    }

    internal static Image[] FacesOf(IEnumerable<int> party)
        => [.. from id in party where id >= 0 select DataMgr.Instance.GetAtlasCharIcon()?[ArenaViews.FaceOf(id)] into face where face != null select face];

    internal void PlayCard(jPvpMatch rival)
    {
        expected?.Stop();
        if (card == null)
            Prepare(rival);
        Screen.goPopupPvpVersus.Active = true;
        versus.Play(card!);
    }

    /// <summary>What it covers is ready: the halves part, but not before they were seen.</summary>
    IEnumerator OpenCard()
    {
        card?.Open(versus.Time);
        while (versus.Time < card?.Opens)
            yield return null;
        asGo.Play();
    }

    /// <summary>The player has looked, and doesn't fight.</summary>
    internal void ForgetCard()
    {
        if (!Screen.goPopupPvpVersus.Active)
            CloseCard();
    }

    internal void CloseCard()
    {
        expected?.Stop();
        card = null;
        Screen.goPopupPvpVersus.Active = false;
        versus.Leave();
    }
}
