using System.Collections;
using Engine;

namespace Game;

/// <summary>The card that names both sides of a fight. It covers the screen from the press of the button until the battle is set up.</summary>
public partial class PvpMgr
{
    /// <summary>Plays when the halves of the card part.</summary>
    readonly SoundPlayer asGo = new();
    VersusCard? card;

    static MomentPlayer cardPlayer => Screen.goPopupPvpVersus.Window;

    /// <summary>Preloads all that a fight shows first, while the player still looks at the opponent.</summary>
    void PreloadFight(jPvpMatch rival)
    {
        var store = DataMgr.Instance;
        string[] heroes = [ArenaViews.HeroPathOf(rival.CharID), ArenaViews.HeroPathOf(Player.IndexChar)];
        foreach (var hero in heroes)
            store.PreloadIndex(hero);
        foreach (var figure in FigurePathsOfBothParties(rival))
            store.PreloadCharAnim(figure, blarge: false);
        store.PreloadSpriteBG(DataMgr.pvpData.BgName);
        cardPreparation?.Stop();
        cardPreparation = Run(PrepareCardLater());

        IEnumerator PrepareCardLater()
        {
            while (heroes.Any(store.IsIndexPreloading))
                yield return null;
            PrepareCard(rival);
        }
    }
    Routine? cardPreparation;

    IEnumerable<string> FigurePathsOfBothParties(jPvpMatch rival)
    {
        var ids = battleCharFriendly.Select(fighter => fighter.ID).Concat(rival.BattleCharInfoEnemy.Select(fighter => fighter.ID));
        return ids.Select(DataMgr.CharOf).OfType<sCharData>().Select(hero => hero.Path);
    }

    /// <summary>
    /// Waits until the figures of all fighters are preloaded. PERF: a figure that is requested during its preload is read a second time, and the card
    /// stalls.
    /// </summary>
    internal IEnumerator AwaitFighters(jPvpMatch rival)
    {
        while (FigurePathsOfBothParties(rival).Any(DataMgr.Instance.IsCharAnimPreloading))
            yield return null;
    }

    void PrepareCard(jPvpMatch rival)
    {
        Contender opponent = new(rival.PlayerName, Numbers.Text($"{rival.Point:#,0}"),
            Hero: new(ArenaViews.HeroPathOf(rival.CharID)), FacesOf(rival.BattleCharInfoEnemy.Select(fighter => fighter.ID)));
        Contender player = new(Player.PlayerName, Numbers.Text($"{CalcFriendlyBattlePow():#,0}"),
            Hero: new(ArenaViews.HeroPathOf(Player.IndexChar)), FacesOf(battleCharFriendly.Select(fighter => fighter.ID)));
        card = new(opponent, player);
        cardPlayer.Preload(card);
    }

    /// <summary>Pictures of the heroes with these <c>ID</c>s. Empty places have -1.</summary>
    internal static Image[] FacesOf(IEnumerable<int> party)
        => [.. party.Where(id => id >= 0).Select(id => DataMgr.Instance.GetAtlasCharIcon()?[ArenaViews.HeroPathOf(id)]).OfType<Image>()];

    internal void PlayCard(jPvpMatch rival)
    {
        cardPreparation?.Stop();
        if (card == null)
            PrepareCard(rival);
        Screen.goPopupPvpVersus.Active = true;
        cardPlayer.Play(card!);
    }

    /// <summary>Lets the halves of the card part, as the battle behind it is ready, and waits until they do. The card is shown for a minimum time.</summary>
    internal IEnumerator OpenCard()
    {
        card?.ScheduleOpening(cardPlayer.Time);
        while (cardPlayer.Time < card?.OpensAt)
            yield return null; // a card that is closed meanwhile ends the wait
        asGo.Play();
    }

    /// <summary>Releases the card that was prepared, if the player closes the opponent's window without a fight.</summary>
    internal void ReleaseCard()
    {
        if (!Screen.goPopupPvpVersus.Active)
            CloseCard();
    }

    internal void CloseCard()
    {
        cardPreparation?.Stop();
        card = null;
        Screen.goPopupPvpVersus.Active = false;
        cardPlayer.Stop();
    }
}
