/*
 * Runs a server in a temporary folder and checks what surrounds the game: sign-in, tokens,
 * notices, settings, limits on requests, and the copy of the player file. Tests talk to it through
 * Client, but some also call Server.Store or edit server.json and the player files in Folder. The
 * copy is made in the background, so WaitForCopy has to poll for it. Tests that damage the player
 * file dispose the server first and then start another on the same folder, which has to recover
 * the players.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.Versioning;
using System.Text;
using Engine;
using Game;

namespace Server.Tests;

class StartTests : ServerFixture
{
    [Test]
    public void Every_path_of_the_game_is_served()
    {
        // Reflection finds the paths, so a new URL_ constant without a route fails here.
        // GetRawConstantValue works only for constants, so these fields must stay const.
        var paths = typeof(Global).GetFields().Where(field => field.Name.StartsWith("URL_"))
            .Select(field => (string)field.GetRawConstantValue()!);
        bool IsServed(string path) => GameRoutes.All.Any(operation => operation.Path.StartsWith(path)); // some paths end with a number
        Assert.That(paths.Where(path => !IsServed(path)), Is.Empty);
    }

    [Test]
    public async Task A_new_player_gets_through_the_start_and_keeps_what_was_played()
    {
        using Client client = new(Server.Address);
        Assert.That((await client.Get<JsonGameData>(Global.URL_GameInfo))!.gameVer, Is.EqualTo(Global.I_GAME_VER), "the game refuses a server of another version");
        await client.SignIn();
        Assert.That((await client.Get<JsonConstData>(Global.URL_ConstInfo))!.PRICE_CharGacha, Is.EqualTo(200), "the prices are sent");
        Assert.That((await client.Get<JsonSystemData>(Global.URL_SystemInfo))!.skillDatas, Has.Length.GreaterThanOrEqualTo(160), "all skills are sent");
        var account = await client.LoadAccount();
        Assert.That((account.playData!._GameDia, account.charDatas.items![0].ID), Is.EqualTo(("500", 0)));
        Assert.That(account.questDatas.items![0].Level, Is.Zero, "the first lessons are for players whose first errand is untouched");

        account.playData.Stage = 12;
        // With 30 digits the number is far beyond the range of a long, so it shows that gold is
        // kept without loss.
        account.playData.UseGold = new("123456789012345678901234567890");
        // The server must ignore this amount: after the restart the player still has 500.
        account.playData.GameDia = 999_999;
        Now = Now.AddMinutes(1);
        account.playData.LatestConnect = Now;
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = account.playData }), Is.Not.Null);
        // The new server knows only what is in the folder, so the values read below, and the
        // token, must have been stored.
        Restart();
        using Client again = new(Server.Address) { Token = client.Token };
        var kept = (await again.LoadAccount()).playData!;
        Assert.That((kept.Stage, kept._UseGold, kept._GameDia), Is.EqualTo((12L, "123456789012345678901234567890", "500")), "only the server counts diamonds");
    }

    [Test]
    public async Task Notices_are_read_in_every_language()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        await client.LoadAccount();
        // A set keeps equal texts once, so two languages that share a text would make the count
        // fall below 12.
        HashSet<string> messages = [];
        for (var language = 0; language < Global.arStrLangName.Length; language++)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_ChangeLang, new jIdDescBody { strDesc = Global.arStrLangName[language] });
            messages.Add((await client.Get<JsonNoticeData>(Global.URL_NoticeRefresh))!.noticeDatas![0].GetMsg(language));
        }
        Assert.That(messages, Has.Count.EqualTo(12), "each language has a text of its own");
    }

    [Test]
    public async Task The_welcome_notice_is_sent_only_before_the_first_game()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        async Task<int> CountNotices() => (await client.Get<JsonSystemData>(Global.URL_SystemInfo))!.noticeDatas!.Length;
        Assert.That(await CountNotices(), Is.EqualTo(1));
        // Loading the account is what ends the time before the first game; signing in alone
        // doesn't.
        await client.LoadAccount();
        Assert.That(await CountNotices(), Is.Zero);
    }

    [TestCase("""{"Maintenance":"Back so""", TestName = "A half written setting leaves the server closed")]
    [TestCase("""{"Maintenance":"Back soon.","MaintenanceEnd":"tomorrow"}""", TestName = "An invalid time leaves the server closed")]
    public async Task The_server_stays_closed_when_the_maintenance_setting_is_invalid(string edited)
    {
        var file = Path.Combine(Folder, "server.json");
        using Client client = new(Server.Address);
        // The valid setting comes first and closes the server. The edited text then replaces it
        // without a restart, and the message must stay the same although the file can't be read
        // properly.
        foreach (var text in new[] { """{"Maintenance":"Back soon."}""", edited })
        {
            File.WriteAllText(file, text);
            Assert.That((await client.Get<JsonGameData>(Global.URL_GameInfo))?.inspectMsg, Is.EqualTo("Back soon."));
        }
    }

    [TestCase("utf-8")]
    [TestCase("utf-16")]
    public void Settings_can_begin_with_the_byte_order_mark_of_PowerShell(string encoding)
    {
        // Encodings from GetEncoding write their byte order mark, whereas WriteAllText without an
        // encoding writes none.
        File.WriteAllText(Path.Combine(Folder, "server.json"), """{"Maintenance":"Back soon."}""", Encoding.GetEncoding(encoding));
        Assert.That(ServerSettings.Read(Folder).Maintenance, Is.EqualTo("Back soon."));
    }

    [Test]
    public async Task An_address_gets_a_limited_number_of_new_guests_in_an_hour()
    {
        File.WriteAllText(Path.Combine(Folder, "server.json"), """{"MostSignIns":1}""");
        using Client client = new(Server.Address);
        // The calls are awaited one after the other, so the first takes the only place of this
        // hour and the second is refused.
        var errors = new[] { await client.SignIn(), await client.SignIn() }.Select(reply => reply.error);
        // A full hour frees the place again, so the third sign-in gets an empty error.
        Now = Now.AddHours(1);
        Assert.That(errors.Append((await client.SignIn()).error), Is.EqualTo(new[] { "", "signin_crowd", "" }));
    }

    [Test]
    public async Task A_returning_guest_keeps_his_account()
    {
        using Client client = new(Server.Address);
        var first = await client.SignIn();
        Assert.That((await client.SignIn("guest", new() { refresh = client.Refresh })).userId, Is.EqualTo(first.userId));
        // An unknown refresh token isn't an error: it leads to a new account.
        Assert.That((await client.SignIn("guest", new() { refresh = "guessed" })).userId, Is.Not.EqualTo(first.userId));
    }

    /// <summary>
    /// After 99 renewals the player has 100 tokens, and the first is the oldest that is still
    /// valid. The hundredth renewal ends it.
    /// </summary>
    [TestCase(99, NoError)]
    [TestCase(100, eErrorCode.ERROR_503_INVALID_TOKEN)]
    public async Task A_token_ends_when_the_player_has_a_hundred_newer_ones(int renewals, eErrorCode code)
    {
        using Client client = new(Server.Address), old = new(Server.Address);
        await client.SignIn();
        // The second client stays with the first token while the other one moves on to newer
        // tokens.
        old.Token = client.Token;
        for (var i = 0; i < renewals; i++)
            await client.SignInAgain();
        await old.Get<JsonTimeData>(Global.URL_Time);
        Assert.That(old.Code, Is.EqualTo(code));
    }

    [TestCase(61_000, HttpStatusCode.OK, Description = "the largest possible upload")]
    [TestCase(150_000, HttpStatusCode.RequestEntityTooLarge)]
    public async Task A_request_much_larger_than_any_of_the_game_is_refused(int size, HttpStatusCode status)
    {
        using HttpClient http = new();
        http.DefaultRequestHeaders.ExpectContinue = true; // otherwise the connection may end before the reply is read
        // The body is all zero bytes, which is no JSON, so the status OK means only that the size
        // was accepted.
        var reply = await http.PostAsync(Server.Address + Global.URL_MainDaily, new ByteArrayContent(new byte[size]));
        Assert.That(reply.StatusCode, Is.EqualTo(status));
    }

    /// <summary>Hundreds of connections can each hold such a request for minutes.</summary>
    [Test]
    public async Task A_request_whose_end_never_comes_takes_hardly_more_memory_than_its_size()
    {
        const int count = 100, size = 131_000;
        // The header announces one byte more than is sent, so the server goes on waiting and has
        // to hold what it has received.
        var header = $"POST {Global.URL_MainDaily} HTTP/1.1\r\nHost: localhost\r\nContent-Length: {size + 1}\r\n\r\n";
        byte[] unfinished = [.. Encoding.ASCII.GetBytes(header), .. new byte[size]];
        List<TcpClient> clients = [];
        var first = await MemoryAfterSending(GC.GetTotalMemory(forceFullCollection: true)); // also fills the pools that the server keeps for all connections
        // Only this second round is judged, because the memory of the first also contains what is
        // set up once for all connections.
        var second = await MemoryAfterSending(first);
        clients.ForEach(client => client.Dispose());
        // Each request may take between 131,000 and 196,500 bytes. The lower bound proves that the
        // server really held the requests while the memory was measured.
        Assert.That((second - first) / count, Is.InRange(size, 1.5 * size));

        // Opens 100 more connections and returns the memory in use once it has settled. Server and
        // test share a process, so the garbage collector's total includes the server's buffers.
        // The connections stay open in the list, or the server could let go of the requests.
        async Task<long> MemoryAfterSending(long before)
        {
            for (var i = 0; i < count; i++)
            {
                clients.Add(new("127.0.0.1", new Uri(Server.Address).Port));
                await clients[^1].GetStream().WriteAsync(unfinished);
            }
            var now = before;
            var hasArrived = false;
            for (var tries = 0; tries < 60 && !hasArrived; tries++)
            {
                var last = now;
                await Task.Delay(500);
                now = GC.GetTotalMemory(forceFullCollection: true);
                // Settled means that all 13.1 million bytes have been added and that the last half
                // second changed the total by less than one request. After 60 tries, about 30
                // seconds, the last value is returned anyway and the caller's assertion decides.
                hasArrived = now > before + count * size && Math.Abs(now - last) < size;
            }
            return now;
        }
    }

    [Test]
    public async Task A_blocked_player_gets_the_reason()
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var code = (await client.LoadAccount()).authData!.UserCode;
        // A code that belongs to no player changes nothing and gives false.
        Assert.That(Server.Store.Block("NOBODY", "x"), Is.False);
        Assert.That(Server.Store.Block(code, "Be kind."));
        // Compares the raw reply, because the reason given to Block must arrive word for word.
        Assert.That(await client.Send(HttpMethod.Get, Global.URL_Time, null), Is.EqualTo("""{"errors":{"code":11,"message":"Be kind."}}"""));
        Assert.That(Server.Store.ChatCodeOf(client.Token), Is.Null, "a blocked player can't chat");
    }

    [Test]
    public async Task The_log_tells_why_nobody_can_sign_in()
    {
        // Breaks the database through a second connection while the server is running. The block
        // closes that connection before the client signs in.
        using (SqlDatabase players = new(PlayerFile))
            players.Run("drop table Pass");
        using Client client = new(Server.Address);
        // CatchAsync accepts any type of exception, since only the log matters here.
        await Assert.CatchAsync(() => client.SignIn());
        Assert.That(LogLines, Has.Some.Contains("no such table"));
    }

    /// <summary>Everybody waits while the database is read, so no request may search the rows of all players.</summary>
    [Test]
    public void A_players_rows_are_found_by_an_index([Values(nameof(Link), nameof(Pass), nameof(Standing), nameof(TransferKey))] string table)
    {
        using SqlDatabase players = new(PlayerFile);
        // SQLite only explains the statement and doesn't run it. The plan says SEARCH where an
        // index or key leads to the rows, and SCAN where the whole table is read.
        var plan = players.Query<PlanStep>($"explain query plan update {table} set User = '' where User = ''");
        Assert.That(plan[0].detail, Does.StartWith("SEARCH"));
    }

    /// <summary>
    /// The field has the name of the column in SQLite's plan that holds the description of a step.
    /// </summary>
    sealed class PlanStep { public string detail = ""; }

    string PlayerFile => Path.Combine(Folder, "players.db");
    string PlayerCopy => Path.Combine(Folder, "players.copy");

    /// <summary>
    /// Polls every 50 milliseconds for up to 20 seconds. Only the existence of the file is checked,
    /// so a test that needs a copy with its latest changes must delete the old one first.
    /// </summary>
    void WaitForCopy() => Assert.That(() => File.Exists(PlayerCopy), Is.True.After(20).Seconds.PollEvery(50));

    /// <param name="length">Length of the damaged file, -1 for none.</param>
    /// <param name="intactBytes">Number of bytes at its beginning that are intact.</param>
    [TestCase(5000)]
    [TestCase(5000, 44, Description = "the header is intact up to the format number, so the file looks like one of a newer format")]
    [TestCase(0, Description = "empty")]
    [TestCase(-1, Description = "gone")]
    public async Task A_damaged_player_file_is_replaced_by_its_copy(int length, int intactBytes = 0)
    {
        using Client client = new(Server.Address);
        await client.SignIn();
        var code = (await client.LoadAccount()).authData!.UserCode;
        File.Delete(PlayerCopy); // it may have been made before the player joined
        WaitForCopy();
        // The file may be read and replaced only after the server has let go of it.
        Server.Dispose();
        var bytes = File.ReadAllBytes(PlayerFile);
        File.Delete(PlayerFile);
        // The intact beginning is followed by bytes of value 9 up to the length: 5000 and 44 give
        // 44 real bytes and 4956 damaged ones. Length 0 writes an empty file, and -1 writes none.
        if (length >= 0)
            File.WriteAllBytes(PlayerFile, [.. bytes[..intactBytes], .. Enumerable.Repeat((byte)9, length - intactBytes)]);
        // A log of one byte, so that there is something to set aside next to the damaged file.
        File.WriteAllBytes(PlayerFile + "-wal", [1]);
        Server = LocalServer.Start(Folder);
        using Client again = new(Server.Address) { Token = client.Token };
        Assert.That((await again.LoadAccount()).authData!.UserCode, Is.EqualTo(code));
        if (length <= 0) // in the other cases SQLite opens the file first, and removes the log because it is invalid
            Assert.That(File.Exists(PlayerFile + ".damaged-wal"), "the log is set aside, since it may hold newer progress than the copy");
    }

    [Test]
    public async Task Only_unreadable_players_are_restored_from_the_copy()
    {
        // The copy has the first and the moved player, but not the last one, and not that the account has moved.
        using Client first = new(Server.Address), moved = new(Server.Address), last = new(Server.Address);
        var firstCode = await Join(first);
        await Join(moved);
        File.Delete(PlayerCopy);
        WaitForCopy();
        var lastCode = await Join(last);
        // Happens after the copy was made, so the copy still shows this account on its old device.
        Server.Store.InTransaction(() => Server.Store.Move(new() { User = Server.Store.UserOf(moved.Token) }, "another", "his device"));
        Server.Dispose();

        // Damages the record of a player whom the copy has, and the page of a table without players. SQLite reports only the latter.
        var bytes = File.ReadAllBytes(PlayerFile);
        // Finds the first place in the file where this field name occurs, which lies in a player's
        // record. The 1000 bytes from there on are overwritten.
        var firstRecord = bytes.AsSpan().IndexOf("_GiftTaken"u8);
        new Random(1).NextBytes(bytes.AsSpan(firstRecord, 1000));
        const int PageSize = 4096;
        const int UsedTokensPage = 1 + 3 * 2; // after the schema, and the three tables before it with their indexes
        // Seven pages come before this one, so the damage covers the bytes from 28,672 to 32,767.
        new Random(1).NextBytes(bytes.AsSpan(UsedTokensPage * PageSize, PageSize));
        File.WriteAllBytes(PlayerFile, bytes);
        Server = LocalServer.Start(Folder);
        // The first player's record is ruined in the file, and the last player is missing from the
        // copy. Both codes are right only if the server combines the two sources.
        Assert.That((await CodeAfterRestart(first), await CodeAfterRestart(last)), Is.EqualTo((firstCode, lastCode)));
        using Client oldDevice = new(Server.Address) { Token = moved.Token };
        await oldDevice.Get<JsonTimeData>(Global.URL_Time);
        Assert.That(oldDevice.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS), "the copy must not bring back an account that has moved to another device");

        static async Task<string> Join(Client client)
        {
            await client.SignIn();
            return (await client.LoadAccount()).authData!.UserCode;
        }

        // Uses a new client with the old token, because the server was started anew and its
        // address may differ.
        async Task<string> CodeAfterRestart(Client client)
        {
            using Client again = new(Server.Address) { Token = client.Token };
            return (await again.LoadAccount()).authData!.UserCode;
        }
    }

    [Test]
    public void The_player_file_is_copied_also_in_the_first_hour()
    {
        WaitForCopy();
        var twoMinutesAgo = Now.AddMinutes(-2); // the second copy follows two minutes after the first
        // Dating the copy back makes the next one due at once, so the test needn't wait two
        // minutes. The write time changes only when a new copy is written.
        File.SetLastWriteTimeUtc(PlayerCopy, twoMinutesAgo);
        Assert.That(() => File.GetLastWriteTimeUtc(PlayerCopy), Is.Not.EqualTo(twoMinutesAgo).After(20).Seconds.PollEvery(50));
    }

    [Test]
    [UnsupportedOSPlatform("windows")]
    public void Only_the_owner_can_read_the_player_files()
    {
        // Without this wait the copy might not exist yet, and its permissions would go unchecked.
        WaitForCopy();
        // The pattern takes in the database, the copy and any log files of SQLite beside them.
        // Unix file modes can't be read on Windows, hence the attribute.
        Assert.That(Directory.GetFiles(Folder, "players*").Select(File.GetUnixFileMode), Is.All.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));
    }
}
