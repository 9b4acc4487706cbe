using Game;

namespace Server.Tests;

/// <summary>What the game says that it has done, and the server knows better.</summary>
class ClaimTests : PlayerFixture
{
    [TestCase(5, Unknown)]
    [TestCase(6, Fine)]
    public async Task A_partner_has_six_stars(int stars, eErrorCode code)
    {
        var hero = Master.Tables.charDatas![1].ID;
        Change(client, player => (player.Owned(hero).Level, player.Owned(hero).CurStar) = (1, stars));
        await client.Post<JsonKanoGoodsData>(Global.URL_KanoKano, new jIdLvBody(hero));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [TestCase(9, Senseless)]
    [TestCase(10, Fine)]
    public async Task Boxes_are_counted_here(int boxes, eErrorCode code)
    {
        Change(client, player => player.Boxes.AccumEBox = boxes);
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(Master.Tables.achieveDatas!.Single(row => row.CondType == Global.COND_EBoxCnt).ID, 1));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    /// <summary>The game gives an answer up after a minute.</summary>
    [Test]
    public async Task A_land_is_won_once_however_late_it_is_asked_again()
    {
        client.Exchange = "7";
        for (var time = 0; time < 2; time++, Now = Now.AddMinutes(1))
            await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody());
        Change(client, player => Assert.That(player.Counts[Global.COND_EpClear], Is.EqualTo(1)));
    }
}
