using System.Diagnostics.CodeAnalysis;

namespace Game;

sealed partial class PlayerState
{
    [AllowNull] public List<int> iCharHaveList, iCharNoneList, iCharBattleList;
    public readonly List<int> iNewList = [];
    public CharPickData[] charPickDataList = [];
    public bool IsCharRefreshF, IsCharRefreshD;
    public float iCount50, iCount50EventA, iCount50EventB, iCount50EventC;
}
