using System.Collections;

namespace Game;

sealed partial class Mine
{
    public List<sMailData> mailDataList = [];

    /// <summary>Single mails whose receipt the server hasn't answered yet, by the question; and what asks it again.</summary>
    public readonly Dictionary<string, (sMailData Mail, Func<IEnumerator> Again)> Receipts = [];
}
