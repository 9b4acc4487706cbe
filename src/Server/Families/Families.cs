/*
 * Joins the operation tables of nine classes into one sequence, in the order listed and built anew
 * at each read.
 */
namespace Server;

/// <summary>All paths of the game server.</summary>
static class Families
{
    public static IEnumerable<Operation> All =>
    [
        .. StartUp.Operations,
        .. Uploads.Operations,
        .. Profile.Operations,
        .. Mailbox.Operations,
        .. Characters.Operations,
        .. GearBench.Operations,
        .. Relics.Operations,
        .. Dungeons.Operations,
        .. Home.Operations,
    ];
}
