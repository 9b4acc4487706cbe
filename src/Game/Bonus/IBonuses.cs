/*
 * Lets sources of bonuses insert entries and alter them later by handle, whichever manager holds
 * the sum.
 */
namespace Game;

interface IAccountBonuses
{
    int InsertAbilAdd(float fpercent);
    void AlterAbilAdd(int index, float fpercent);
    int InsertBootyAdd(float fpercent);
    void AlterBootyAdd(int index, float fpercent);
}

/// <summary>
/// Handles count separately for each character, so alter an entry with the same character as at its
/// insert.
/// </summary>
interface ICharBonuses
{
    int InsertAbilCharAdd(int icharindex, float fpercent);
    void AlterAbilCharAdd(int icharindex, int index, float fpercent);
}

/// <summary>
/// The party type comes last here, unlike the character index above; swapped integers would still
/// compile.
/// </summary>
interface IPartyTypeBonuses
{
    int InsertAbilAddP(float fpercent, int ptype);
    void AlterAbilAddP(int index, float fpercent, int ptype);
}

interface IGearBonuses
{
    int InsertEquipCharAdd(int icharindex, float fpercent);
    void AlterEquipCharAdd(int icharindex, int index, float fpercent);
}

interface IBossBonuses
{
    int InsertBsChAbilAdd(float fpercent);
    void AlterBsChAbilAdd(int index, float fpercent);
    int InsertBsChBootyAdd(float fpercent);
    void AlterBsChBootyAdd(int index, float fpercent);
}
