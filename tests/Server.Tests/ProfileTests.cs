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
        var name = (await client.LoadAccount()).playData!.PlayerName;
        var taken = (await other.LoadAccount()).playData!.PlayerName;
        const string AllowedName = "한국어는아홉글자";
        foreach (var (newName, code) in new[]
        {
            ("abc", InvalidRequest), (AllowedName, NoError), ("seventeen letters", InvalidRequest), ("[b]x[/b]", InvalidRequest),
            // The second of these has the Cyrillic letter, and "MiraFox" is the name of a simulated rival.
            (taken, Unknown), (taken.Replace('a', 'а'), Unknown), (taken.ToUpper(), Unknown), ("ＭiraＦox", Unknown), ("MrShitHead", Unknown),
        })
        {
            await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { prevPlayerName = name, playerName = newName });
            Assert.That(client.Code, Is.EqualTo(code), $"the name \"{newName}\"");
        }
        client.IdempotencyKey = "repeated";
        jPlayerNameBody change = new() { prevPlayerName = AllowedName, playerName = "Velda" };
        for (var time = 0; time < 2; time++)
            Assert.That((await client.Post<jGoodsData>(Global.URL_PlayerName, change))!._GameDia, Is.EqualTo("400"), "the second new name costs 100 diamonds, and only once");
    }

    [Test]
    public async Task Names_that_look_the_same_as_taken_ones_are_refused()
    {
        using Client client = new(Server.Address), other = new(Server.Address, "other");
        foreach (var player in new[] { client, other })
        {
            await player.SignIn();
            await player.LoadAccount();
        }
        foreach (var (taken, newName, code) in new[]
        {
            ("Victiml1", "VictimI1", Unknown), ("Victim", "\U0001D415ictim", Unknown), ("Victim", "\u2164ictim", Unknown), ("Victim", "Vi\u0307ctim", Unknown),
            ("Victim", "Víctim", Unknown), ("Victim", "ꓦꓲꓚꓔꓲꓟ", Unknown), ("Victim", "Victim\u2800", InvalidRequest), ("BOBA", "ВОВА", Unknown),
            ("Victor", "Ѵiϲtor", Unknown), ("Victor", "Viငtor", Unknown), ("YING", "ҮӀNԌ", Unknown), ("Вера", "ВЕРА", Unknown),
            ("한글", "\u1112\u1161\u11AB\u1100\u1173\u11AF", Unknown), ("がくと", "か\u3099くと", Unknown), ("カニエ", "力二工", Unknown),
            // These names only look similar and are allowed.
            ("Ella", "Elia", NoError), ("Lana", "Iana", NoError), ("Müller", "Miller", NoError), ("Сара", "Sara", NoError), ("かくと", "がくと", NoError), ("ユリア", "ユリヤ", NoError),
            ("진달래", "진달레", NoError), ("李明月", "里明月", NoError), ("Sasha", "DJСаша", NoError), ("Mira", "ミラMira", NoError), ("Somchai", "สมชาย88", NoError),
        })
        {
            Change(other, player => player.Play.PlayerName = taken);
            Change(client, player => (player.Play.PlayerName, player.Play.NameChange) = ("nobody", 0));
            await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { prevPlayerName = "nobody", playerName = newName });
            Assert.That(client.Code, Is.EqualTo(code), $"the name \"{newName}\" while \"{taken}\" is taken");
        }
    }

    [Test]
    public async Task A_last_upload_after_a_sign_out_counts_unless_another_device_plays()
    {
        using Client first = new(Server.Address, "first");
        await first.SignIn();
        JsonMainDailyData last = new() { playData = (await first.LoadAccount()).playData };
        await first.Post<ErrorCodeMsg>(Global.URL_Logout, new jIdLvBody(LogoutMgr.LOGOUT_SELF));
        Assert.That(await first.Post<ErrorCodeMsg>(Global.URL_MainDaily, last), Is.Not.Null);

        using Client second = new(Server.Address, "second") { Token = first.Token };
        await second.LoadAccount();
        Assert.That(await first.Post<ErrorCodeMsg>(Global.URL_Logout, new jIdLvBody(LogoutMgr.LOGOUT_SELF)), Is.Not.Null);
        await first.Post<ErrorCodeMsg>(Global.URL_MainDaily, last);
        Assert.That(first.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS), "a late upload of the first device would overwrite the progress of the second");
    }

    [TestCase(4000, NoError)]
    [TestCase(5000, InvalidRequest, Description = "the server would calculate with it for so long that all other requests wait")]
    public async Task Gold_with_too_many_digits_is_refused(int digits, eErrorCode code)
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.LoadAccount()).playData!;
        play.GameGold = new(new string('9', digits));
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = play });
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [Test]
    public async Task Uploaded_stages_are_capped_by_the_time_played()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.LoadAccount()).playData!;
        play.StageBest = 8000;
        foreach (var (minutes, min, max) in new[] { (0, 1, 4), (1, 15, 30), (60, 300, 450), (60 * 24, 400, 1200) })
        {
            Now = Now.AddMinutes(minutes);
            await client.SignInAgain();
            await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = play });
            var best = (await client.LoadAccount()).playData!.StageBest;
            Assert.That(best, Is.InRange(min, max), $"{minutes} minutes later a player can have reached about these stages");
        }
    }

    [Test]
    public async Task A_late_repeated_rebirth_request_undoes_no_progress()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var play = (await client.LoadAccount()).playData!;
        Now = Now.AddHours(1);
        play.Stage = 300;
        JsonReinMainData paidRebirth = new() { ReturnType = ReinPlan.ForDiamonds, playData = play };
        for (var time = 0; time < 2; time++)
        {
            var result = await DoRebirth(paidRebirth);
            Assert.That(
                (result.playData!.ReinCount, result.playData.StageRein, result.goods!._GameDia), Is.EqualTo((1L, 300L, "0")),
                "a repeated request gets the same reply while nothing else was played");
        }

        // The game got no reply to the paid rebirth, so its state is still the one before it. Now the player chooses a normal rebirth instead.
        var playAgain = (await client.LoadAccount()).playData!;
        (playAgain.ReinCount, playAgain.Stage, playAgain.LatestConnect) = (0, 300, Now.AddSeconds(10));
        JsonReinMainData normalRebirth = new() { ReturnType = ReinPlan.Normal, playData = playAgain };
        Assert.That((await DoRebirth(normalRebirth)).goods!._GameDia, Is.EqualTo("500"), "the normal rebirth replaces the paid one, so the player gets the diamonds back");
        Assert.That((await DoRebirth(paidRebirth)).goods!._GameDia, Is.EqualTo("500"), "a late copy of the paid one changes nothing");

        var later = (await client.LoadAccount()).playData!;
        (later.Stage, later.LatestConnect) = (42, Now.AddSeconds(30));
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = later });
        Assert.That((await DoRebirth(paidRebirth)).playData!.Stage, Is.EqualTo(42), "the stage that was reached since is kept");

        async Task<JsonReinResultData> DoRebirth(JsonReinMainData request)
            => (await client.Post<JsonReinResultData>(Global.URL_ReinReturn, request))!;
    }
}
