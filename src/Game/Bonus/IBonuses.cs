namespace Game;

/// <summary>Inserts and alters bonuses for the whole account.</summary>
interface IAccountBonuses
{
    int InsertAbilAdd(float fpercent);
    void AlterAbilAdd(int index, float fpercent);
    int InsertBootyAdd(float fpercent);
    void AlterBootyAdd(int index, float fpercent);
}

/// <summary>Inserts and alters bonuses for one character.</summary>
interface ICharBonuses
{
    int InsertAbilCharAdd(int icharindex, float fpercent);
    void AlterAbilCharAdd(int icharindex, int index, float fpercent);
}

/// <summary>Inserts and alters bonuses for all characters of a party type.</summary>
interface IPartyTypeBonuses
{
    int InsertAbilAddP(float fpercent, int ptype);
    void AlterAbilAddP(int index, float fpercent, int ptype);
}

/// <summary>Inserts and alters bonuses from the gear that a character wears.</summary>
interface IGearBonuses
{
    int InsertEquipCharAdd(int icharindex, float fpercent);
    void AlterEquipCharAdd(int icharindex, int index, float fpercent);
}

/// <summary>Inserts and alters bonuses for the boss challenge.</summary>
interface IBossBonuses
{
    int InsertBsChAbilAdd(float fpercent);
    void AlterBsChAbilAdd(int index, float fpercent);
    int InsertBsChBootyAdd(float fpercent);
    void AlterBsChBootyAdd(int index, float fpercent);
}
