/*
 * Holds a list of mails that starts empty, not null.
 */
namespace Game;

sealed partial class Mine
{
    public List<sMailData> mailDataList = [];
}
