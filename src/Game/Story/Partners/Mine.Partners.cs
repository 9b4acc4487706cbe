/*
 * Keeps the partners' places and, by hero ID, their KanoLevel.
 */
namespace Game;

sealed partial class Mine
{
    public sKanoData kanoData = new();
    public Dictionary<int, int> kanoCharDic = [];
}
