/*
 * Joins the operation tables of the game's families into one sequence, built anew at each read.
 * Gear comes from GearOperations. GearBench has the same gear paths, so adding it as well would
 * list each of them twice.
 */
namespace Server;

static class GameRoutes
{
    public static IEnumerable<Operation> All =>
    [
        .. StartUp.Operations,
        .. Uploads.Operations,
        .. Transfers.Operations,
        .. Attendance.Operations,
        .. Profile.Operations,
        .. Mailbox.Operations,
        .. Characters.Operations,
        .. GearOperations.Operations,
        .. Relics.Operations,
        .. Dungeons.Operations,
        .. Home.Operations,
        .. Rebirth.Operations,
        .. Summons.Operations,
        .. Shops.Operations,
        .. Achievements.Operations,
        .. Trophies.Operations,
        .. EventDungeon.Operations,
        .. SpecialDungeon.Operations,
        .. BossChallenge.Operations,
        .. Arena.Operations,
        .. MonthEvent.Operations,
        .. SlotMachine.Operations,
    ];
}
