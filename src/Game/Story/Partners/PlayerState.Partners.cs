namespace Game;

sealed partial class PlayerState
{
    public sKanoData kanoData = new();
    public Dictionary<int, int> kanoCharDic = [];
}
