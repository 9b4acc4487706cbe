namespace Game;

/// <summary>Changes a quantity for the whole account.</summary>
interface IAccountBonuses
{
    int InsertAbilAdd(float fpercent);
    void AlterAbilAdd(int index, float fpercent);
    int InsertBootyAdd(float fpercent);
    void AlterBootyAdd(int index, float fpercent);
}

/// <summary>Changes a quantity for one character.</summary>
interface ICharBonuses
{
    int InsertAbilCharAdd(int icharindex, float fpercent);
    void AlterAbilCharAdd(int icharindex, int index, float fpercent);
}

/// <summary>Changes a stat for all characters of a party type.</summary>
interface IPartyTypeBonuses
{
    int InsertAbilAddP(float fpercent, int ptype);
    void AlterAbilAddP(int index, float fpercent, int ptype);
}

/// <summary>Changes a stat through the gear that a character wears.</summary>
interface IGearBonuses
{
    int InsertEquipCharAdd(int icharindex, float fpercent);
    void AlterEquipCharAdd(int icharindex, int index, float fpercent);
}

/// <summary>Changes a quantity in the boss challenge.</summary>
interface IBossBonuses
{
    int InsertBsChAbilAdd(float fpercent);
    void AlterBsChAbilAdd(int index, float fpercent);
    int InsertBsChBootyAdd(float fpercent);
    void AlterBsChBootyAdd(int index, float fpercent);
}
