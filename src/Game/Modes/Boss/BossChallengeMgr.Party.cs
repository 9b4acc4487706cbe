namespace Game;

/// <summary>The party of a run, and the damage that each hero has dealt.</summary>
public partial class BossChallengeMgr
{
    readonly List<sCharData> bossCharList = [];
    readonly List<BigInteger> biDealList = [];

    /// <summary>Takes the heroes up to the first empty place, as copies at the highest level that their stars allow.</summary>
    void SetParty(int[] charids)
    {
        bossCharList.Clear();
        bossCharList.AddRange(charids.Select(DataMgr.CharOf).TakeWhile(hero => hero != null).Select(hero => Fighters.AtHighestLevel(hero!)));
        biDealList.Clear();
        biDealList.AddRange(bossCharList.Select(_ => new BigInteger(0)));
    }

    void UpdateCharHp(int index, BigInteger bihpbattle, float fhp)
    {
        if (index < 0 || index >= bossCharList.Count)
            return;
        bossCharList[index].CurHpBattle = bihpbattle;
        fightPanel.SetHp(index, fhp);
    }

    void AddCharDeal(int index, BigInteger bideal)
    {
        if (index >= 0 && index < biDealList.Count)
            biDealList[index] += bideal;
    }

    /// <summary>The party by the damage dealt, the best first. <c>Share</c> is that of the best hero's damage. Equal ones keep the order of the party.</summary>
    IEnumerable<(sCharData Hero, BigInteger Deal, float Share)> PartyByDamage
    {
        get
        {
            var bestDeal = biDealList.DefaultIfEmpty(0).Max()!;
            return bossCharList.Zip(biDealList, (character, deal) => (character, deal, BigInteger.DivideToFloat(deal, bestDeal)))
                .OrderByDescending(member => member.deal);
        }
    }
}
