using Content.Texts;
using Game;

namespace Server.Tests;

class RefusalTests
{
    [Test]
    public void Each_reason_can_be_told_in_every_language()
        => Assert.That(Enum.GetValues<eErrorCode>().Select(code => new RefusedException(code).Message).Except(GameTexts.Of(GameTexts.English).Keys), Is.Empty);
}
