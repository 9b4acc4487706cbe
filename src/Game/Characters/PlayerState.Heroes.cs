using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>The player's heroes and summons. <see cref="DataMgr"/> has the same names and explains them.</summary>
sealed partial class PlayerState
{
    [AllowNull] public List<int> iCharHaveList, iCharNoneList, iCharBattleList;
    public readonly List<int> iNewList = [];
    public CharPickData[] charPickDataList = [];
    public bool IsCharRefreshF, IsCharRefreshD;
    public float iCount50, iCount50EventA, iCount50EventB, iCount50EventC;
}
