using System.Diagnostics;
using System.Runtime.Versioning;
using Game;

namespace Server.Tests;

class StartTests : ServerFixture
{
    [Test]
    public void Every_path_of_the_game_is_served()
    {
        var served = GameRoutes.All.Select(operation => operation.Path).ToHashSet();
        var paths = typeof(Global).GetFields().Where(field => field.Name.StartsWith("URL_"))
            .Select(field => (string)field.GetRawConstantValue()!);
        Assert.That(paths.Where(path => !served.Any(one => one.StartsWith(path))), Is.Empty);
    }

    [Test]
    public async Task A_new_player_gets_through_the_start_and_keeps_what_was_played()
    {
        using Client client = new(Server.Address);
        Assert.That((await client.Get<JsonGameData>(Global.URL_GameInfo))!.gameVer, Is.EqualTo(64));
        await client.SignIn();
        Assert.That((await client.Get<JsonConstData>(Global.URL_ConstInfo))!.PRICE_CharGacha, Is.EqualTo(200));
        Assert.That((await client.Get<JsonSystemData>(Global.URL_SystemInfo))!.skillDatas, Has.Length.GreaterThanOrEqualTo(160));
        var all = (await client.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That((all.playData!._GameDia, all.charDatas.items![0].ID), Is.EqualTo(("500", 0)));
        Assert.That(all.questDatas.items![0].Level, Is.Zero, "the first lessons are for players whose first errand is untouched");

        all.playData.Stage = 12;
        all.playData.UseGold = new("123456789012345678901234567890");
        all.playData.GameDia = 999_999;
        all.playData.LatestConnect = Now = Now.AddMinutes(1);
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = all.playData }), Is.Not.Null);
        Restart();
        using Client again = new(Server.Address) { Token = client.Token };
        var kept = (await again.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        Assert.That((kept.Stage, kept._UseGold, kept._GameDia), Is.EqualTo((12L, "123456789012345678901234567890", "500")));
    }

    [Test]
    public async Task Notices_are_read_in_every_language()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        await client.Get<JsonAllData>(Global.URL_PlayData);
        HashSet<string> read = [];
        for (var language = 0; language < Global.arStrLangName.Length; language++)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_ChangeLang, new jIdDescBody { strDesc = Global.arStrLangName[language] });
            read.Add((await client.Get<JsonNoticeData>(Global.URL_NoticeRefresh))!.noticeDatas![0].GetMsg(language));
        }
        Assert.That(read, Has.Count.EqualTo(12));
    }

    [Test]
    public async Task The_welcome_notice_is_sent_only_before_the_first_game()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        async Task<int> Notices() => (await client.Get<JsonSystemData>(Global.URL_SystemInfo))!.noticeDatas!.Length;
        var first = await Notices();
        await client.Get<JsonAllData>(Global.URL_PlayData);
        Assert.That((first, await Notices()), Is.EqualTo((1, 0)));
    }

    [TestCase("""{"Maintenance":"Back so""", TestName = "A half written setting leaves the server closed")]
    [TestCase("""{"Maintenance":"Back soon.","MaintenanceEnd":"tomorrow"}""", TestName = "An invalid time leaves the server closed")]
    public async Task The_server_stays_closed_when_the_maintenance_setting_is_invalid(string edited)
    {
        var file = Path.Combine(Folder, "server.json");
        using Client client = new(Server.Address);
        foreach (var text in new[] { """{"Maintenance":"Back soon."}""", edited })
        {
            File.WriteAllText(file, text);
            Assert.That((await client.Get<JsonGameData>(Global.URL_GameInfo))?.inspectMsg, Is.EqualTo("Back soon."));
        }
    }

    [Test]
    public async Task A_returning_guest_keeps_his_account()
    {
        using Client client = new(Server.Address);
        var first = await client.SignIn();
        Assert.That((await client.SignIn("guest", new() { refresh = client.Refresh })).userId, Is.EqualTo(first.userId));
        Assert.That((await client.SignIn("guest", new() { refresh = "guessed" })).userId, Is.Not.EqualTo(first.userId));
    }

    [Test]
    public async Task A_blocked_player_gets_the_reason()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var code = (await client.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode;
        Assert.That(Server.Store.Block("NOBODY", "x"), Is.False);
        Assert.That(Server.Store.Block(code, "Be kind."));
        Assert.That(await client.Send(HttpMethod.Get, Global.URL_Time, null), Is.EqualTo("""{"errors":{"code":11,"message":"Be kind."}}"""));
        Assert.That(Server.Store.CodeOf(client.Token), Is.Null);
    }

    [TestCase(5000)]
    [TestCase(5000, 44, Description = "noise that passes for an unknown format")]
    [TestCase(0, Description = "empty")]
    [TestCase(-1, Description = "gone")]
    public async Task A_damaged_player_file_is_replaced_by_its_copy(int left, int whole = 0)
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var code = (await client.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode;
        var (file, copy) = (Path.Combine(Folder, "players.db"), Path.Combine(Folder, "players.copy"));
        File.Delete(copy);
        for (var watch = Stopwatch.StartNew(); !File.Exists(copy) && watch.Elapsed.TotalSeconds < 20;)
            await Task.Delay(50);
        Server.Dispose();
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        if (left >= 0)
            File.WriteAllBytes(file, [.. bytes[..whole], .. Enumerable.Repeat((byte)9, left - whole)]);
        File.WriteAllBytes(file + "-wal", [1]);
        Server = LocalServer.Start(Folder);
        using Client again = new(Server.Address) { Token = client.Token };
        Assert.That((await again.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode, Is.EqualTo(code));
        Assert.That(left > 0 || File.Exists(file + ".damaged-wal"), "the log is set aside, since it may hold newer progress than the copy");
    }

    [Test]
    public async Task Only_unreadable_players_are_restored_from_the_copy()
    {
        using Client early = new(Server.Address), late = new(Server.Address), moved = new(Server.Address);
        async Task<string> Join(Client client)
        {
            await client.SignIn();
            return (await client.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode;
        }
        var (file, copy) = (Path.Combine(Folder, "players.db"), Path.Combine(Folder, "players.copy"));
        string[] codes = [await Join(early), ""];
        await Join(moved);
        File.Delete(copy);
        Assert.That(() => File.Exists(copy), Is.True.After(20).Seconds.PollEvery(50));
        codes[1] = await Join(late);
        Server.Store.InTransaction(() => Server.Store.Move(new() { User = Server.Store.UserOf(moved.Token) }, "another", "his device"));
        Server.Dispose();
        var bytes = File.ReadAllBytes(file);
        new Random(1).NextBytes(bytes.AsSpan(bytes.AsSpan().IndexOf("_GiftTaken"u8), 1000));
        new Random(1).NextBytes(bytes.AsSpan(7 * 4096, 4096));
        File.WriteAllBytes(file, bytes);
        Server = LocalServer.Start(Folder);
        foreach (var (client, code) in new[] { early, late }.Zip(codes))
        {
            using Client again = new(Server.Address) { Token = client.Token };
            Assert.That((await again.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode, Is.EqualTo(code));
        }
        using Client left = new(Server.Address) { Token = moved.Token };
        await left.Get<JsonTimeData>(Global.URL_Time);
        Assert.That(left.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS), "the copy must not bring back an account that has moved to another device");
    }

    [Test]
    public void The_player_file_is_copied_also_in_the_first_hour()
    {
        var (copy, before) = (Path.Combine(Folder, "players.copy"), Now.AddMinutes(-2));
        Assert.That(() => File.Exists(copy), Is.True.After(20).Seconds.PollEvery(50));
        File.SetLastWriteTimeUtc(copy, before);
        Assert.That(() => File.GetLastWriteTimeUtc(copy), Is.Not.EqualTo(before).After(20).Seconds.PollEvery(50));
    }

    [Test]
    [UnsupportedOSPlatform("windows")]
    public void Only_the_owner_can_read_the_player_files()
    {
        Assert.That(() => File.Exists(Path.Combine(Folder, "players.copy")), Is.True.After(20).Seconds.PollEvery(50));
        Assert.That(Directory.GetFiles(Folder, "players*").Select(File.GetUnixFileMode), Is.All.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));
    }
}
