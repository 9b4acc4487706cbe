/*
 * Turns each eErrorCode into a RefusedException and checks that its message is a key of the
 * English texts.
 */
using Content.Texts;
using Game;

namespace Server.Tests;

class RefusalTests
{
    [Test]
    public void Every_error_code_has_a_text()
    {
        var keys = Enum.GetValues<eErrorCode>().Select(code => new RefusedException(code).Message);
        Assert.That(keys.Except(GameTexts.Of(GameTexts.English).Keys), Is.Empty);
    }
}
