namespace Game;

sealed partial class PlayerState
{
    public sKanoData kanoData = new();

    /// <summary>The level of each partner's skill, by the partner's <c>ID</c>.</summary>
    public Dictionary<int, int> kanoCharDic = [];
}
