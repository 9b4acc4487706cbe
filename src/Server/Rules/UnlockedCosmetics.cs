/*
 * Works out which icons and backgrounds a player has, from his progress and purchases, each time
 * it is asked. Icons and Backgrounds go through the game's tables and mark each row as had or
 * locked by means of Has. An icon needs an operator level; a background needs a stage or a
 * purchase.
 */
using Game;

namespace Server;

/// <summary>Icons and backgrounds. Most of them are unlocked by progress.</summary>
static class UnlockedCosmetics
{
    public static JsonPlayerIconData Icons(Player player) => new()
    {
        items = [.. MasterData.Tables.operatorDatas!.Select(row =>
        {
            var icon = RecordMapper.To<dPlayerIconData>(row);
            icon.IHave = Has(player, row) ? Global.IHAVE_HAVE : Global.IHAVE_LOCK;
            return icon;
        })],
    };

    public static JsonIndexBgData Backgrounds(Player player) => new()
    {
        items = [.. MasterData.Tables.sysIndexBg!.Select(row => new jIndexBgData
        {
            ID = row.ID,
            IHave = Has(player, row) ? Global.IHAVE_HAVE : Global.IHAVE_LOCK,
        })],
    };

    public static bool Has(Player player, dPlayerIconData icon) => player.Play.OperatorLevel >= icon.BaseCond;

    /// <summary>
    /// Takes the last match, so the table's order decides which class is the highest. Throws if the
    /// player has none.
    /// </summary>
    public static int HighestClassOf(Player player)
        => MasterData.Tables.operatorDatas!.Last(row => row.SubCondType == dPlayerIconData.Class && Has(player, row)).ID;

    public static bool IsSold(sIndexBgData background) => background.CondType == sIndexBgData.ByPurchase;

    /// <summary>
    /// A condition other than ByStage counts as a purchase.
    /// </summary>
    public static bool Has(Player player, sIndexBgData background)
        => background.CondType == sIndexBgData.ByStage
            ? player.Play.StageRein >= background.TargetCond
            : player.BoughtBackgrounds.Contains(background.ID);
}
