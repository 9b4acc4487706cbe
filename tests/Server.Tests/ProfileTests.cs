using Game;

namespace Server.Tests;

class ProfileTests : ServerFixture
{
    [Test]
    public async Task Invalid_and_taken_names_are_refused()
    {
        using Client client = new(Server.Address), other = new(Server.Address, "other");
        await client.SignIn();
        await other.SignIn();
        var name = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!.PlayerName;
        var taken = (await other.Get<JsonAllData>(Global.URL_PlayData))!.playData!.PlayerName;
        foreach (var (wish, code) in new[]
        {
            ("abc", InvalidRequest), ("한국어는아홉글자", NoError), ("seventeen letters", InvalidRequest), ("[b]x[/b]", InvalidRequest),
            (taken, Unknown), (taken.Replace('a', 'а'), Unknown), (taken.ToUpper(), Unknown), ("ＭiraＦox", Unknown), ("MrShitHead", Unknown),
        })
        {
            await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { prevPlayerName = name, playerName = wish });
            Assert.That(client.Code, Is.EqualTo(code), wish);
        }
        client.IdempotencyKey = "7";
        jPlayerNameBody change = new() { prevPlayerName = "한국어는아홉글자", playerName = "Velda" };
        for (var time = 0; time < 2; time++)
            Assert.That((await client.Post<jGoodsData>(Global.URL_PlayerName, change))!._GameDia, Is.EqualTo("400"), "the first one was free, and the second is paid once");
    }

    [Test]
    public async Task Names_that_look_the_same_as_taken_ones_are_refused()
    {
        using Client client = new(Server.Address), other = new(Server.Address, "other");
        foreach (var player in new[] { client, other })
        {
            await player.SignIn();
            await player.Get<JsonAllData>(Global.URL_PlayData);
        }
        foreach (var (taken, wish, code) in new[]
        {
            ("Victiml1", "VictimI1", Unknown), ("Victim", "\U0001D415ictim", Unknown), ("Victim", "\u2164ictim", Unknown), ("Victim", "Vi\u0307ctim", Unknown),
            ("Victim", "Víctim", Unknown), ("Victim", "ꓦꓲꓚꓔꓲꓟ", Unknown), ("Victim", "Victim\u2800", InvalidRequest), ("BOBA", "ВОВА", Unknown), ("Victor", "Ѵiϲtor", Unknown), ("Victor", "Viငtor", Unknown), ("YING", "ҮӀNԌ", Unknown), ("Вера", "ВЕРА", Unknown),
            ("한글", "\u1112\u1161\u11AB\u1100\u1173\u11AF", Unknown), ("がくと", "か\u3099くと", Unknown), ("カニエ", "力二工", Unknown),
            // These names only look similar and are allowed.
            ("Ella", "Elia", NoError), ("Lana", "Iana", NoError), ("Müller", "Miller", NoError), ("Сара", "Sara", NoError), ("かくと", "がくと", NoError), ("ユリア", "ユリヤ", NoError),
            ("진달래", "진달레", NoError), ("李明月", "里明月", NoError), ("Sasha", "DJСаша", NoError), ("Mira", "ミラMira", NoError), ("Somchai", "สมชาย88", NoError),
        })
        {
            Change(other, player => player.Play.PlayerName = taken);
            Change(client, player => (player.Play.PlayerName, player.Play.NameChange) = ("nobody", 0));
            await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { prevPlayerName = "nobody", playerName = wish });
            Assert.That(client.Code, Is.EqualTo(code), $"{taken}, {wish}");
        }
    }

    [Test]
    public async Task A_last_upload_after_a_sign_out_counts_unless_another_device_plays()
    {
        using Client first = new(Server.Address, "first");
        await first.SignIn();
        JsonMainDailyData last = new() { playData = (await first.Get<JsonAllData>(Global.URL_PlayData))!.playData };
        await first.Post<ErrorCodeMsg>(Global.URL_Logout, new jIdLvBody(1));
        Assert.That(await first.Post<ErrorCodeMsg>(Global.URL_MainDaily, last), Is.Not.Null);

        using Client second = new(Server.Address, "second") { Token = first.Token };
        await second.Get<JsonAllData>(Global.URL_PlayData);
        Assert.That(await first.Post<ErrorCodeMsg>(Global.URL_Logout, new jIdLvBody(1)), Is.Not.Null);
        await first.Post<ErrorCodeMsg>(Global.URL_MainDaily, last);
        Assert.That(first.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS), "a late upload of the first device would overwrite the progress of the second");
    }

    [TestCase(4000, NoError)]
    [TestCase(5000, InvalidRequest, Description = "with more digits it would hold up everybody")]
    public async Task Gold_with_too_many_digits_is_refused(int digits, eErrorCode code)
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        play.GameGold = new(new string('9', digits));
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = play });
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [Test]
    public async Task Uploaded_stages_are_capped_by_the_time_played()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        play.StageBest = 8000;
        foreach (var (minutes, least, most) in new[] { (0, 1, 4), (1, 15, 30), (60, 300, 450), (60 * 24, 400, 1200) })
        {
            Now = Now.AddMinutes(minutes);
            await client.SignIn("token", new() { refresh = client.Refresh });
            await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = play });
            var best = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!.StageBest;
            Assert.That(best, Is.InRange(least, most));
        }
    }

    [Test]
    public async Task A_late_repeated_rebirth_request_undoes_no_progress()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        Now = Now.AddHours(1);
        play.Stage = 300;
        JsonReinMainData rebirth = new() { ReturnType = 1, playData = play };
        for (var time = 0; time < 2; time++)
        {
            var reborn = (await client.Post<JsonReinResultData>(Global.URL_ReinReturn, rebirth))!;
            Assert.That((reborn.playData!.ReinCount, reborn.playData.StageRein, reborn.goods!._GameDia), Is.EqualTo((1L, 300L, "0")), "a repeated request gets the same reply while nothing else was played");
        }
        var plain = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        (plain.ReinCount, plain.Stage, plain.LatestConnect) = (0, 300, Now.AddSeconds(10));
        foreach (var asked in new[] { new JsonReinMainData { ReturnType = -1, playData = plain }, rebirth })
            Assert.That((await client.Post<JsonReinResultData>(Global.URL_ReinReturn, asked))!.goods!._GameDia, Is.EqualTo("500"), "a plain rebirth replaces the paid one, and a late copy of the paid one changes nothing");
        var later = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        (later.Stage, later.LatestConnect) = (42, Now.AddSeconds(30));
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = later });
        Assert.That((await client.Post<JsonReinResultData>(Global.URL_ReinReturn, rebirth))!.playData!.Stage, Is.EqualTo(42));
    }
}
