/*
 * Holds a list of mails that starts empty, not null.
 */
namespace Game;

sealed partial class PlayerState
{
    public List<sMailData> mailDataList = [];
}
