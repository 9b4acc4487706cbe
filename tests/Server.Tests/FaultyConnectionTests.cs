using Engine;
using Game;

namespace Server.Tests;

/// <summary>
/// Two players do the same on the same days. One player's connection loses replies, cuts requests and delivers old ones again; game and player
/// repeat what had no reply. In the end both must have the same.
/// </summary>
class FaultyConnectionTests : ServerFixture
{
    const int Days = 15;

    /// <summary>A player who does everything in which no chance is involved.</summary>
    /// <param name="send">Sends a request with the method, the path and the record in its body.</param>
    /// <param name="passFight">Lets the time of a fight pass.</param>
    sealed class Player(Client client, Func<HttpMethod, string, object?, Task<string>> send, Action passFight)
    {
        JsonAllData account = null!;
        int rebirths;

        async Task<T?> Ask<T>(string path, object? body = null) where T : class
            => client.Read<T>(await send(body == null ? HttpMethod.Get : HttpMethod.Post, path, body));

        public async Task<JsonAllData> Load() => account = (await Ask<JsonAllData>(Global.URL_PlayData))!;

        public async Task PlayDay(int day, DateTime now)
        {
            await Load();
            var party = account.charDatas.items!.Where(hero => hero.Level > 0).Select(hero => hero.ID).Take(PartyChar.Size).ToArray();
            var attended = (await Ask<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
            Assert.That(attended.isNewAttend, "the game must learn of the new day");
            account.playData!.ConnectCount++; // with the next upload it tells the server that the game knows of the new day
            await Ask<jComeback>(Global.URL_Comeback);
            await Ask<JsonMailData>(Global.URL_MailGetAll);
            await Ask<JsonMailGoodsData>(Global.URL_MailRecvAll);

            var dungeon = DungeonOpenAt(now);
            await Ask<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(dungeon));
            passFight();
            await Ask<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = dungeon, AddArtfPoint = 1, BattleChar = party });
            await Ask<jPlayEvDgData>(Global.URL_EvDgJoin, EventDungeonEntry);
            passFight();
            await Ask<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = attended.evDgData!.ID, DgDiff = Math.Max(0, attended.playEvDgData!.BestDiff) });
            await Ask<ErrorCodeMsg>(Global.URL_BsChJoin);
            passFight();
            await Ask<JsonBsChClearData>(Global.URL_BsChClear, BossResult(party[0], score: 20_000 + day, party));

            foreach (var quest in account.dailyQuestDatas.items!)
                await Ask<JsonEBoxGoodsData>(Global.URL_DailyQuest, new jIdLvBody(quest.ID));
            foreach (var achievement in account.achieveDatas.items!)
                await Ask<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(achievement.ID, achievement.Level));
            // On the server, a goal stays locked until it is claimed: the game knows itself which ones are reached.
            foreach (var goal in account.goalDatas.items!.Where(goal => goal.IHave == Global.IHAVE_LOCK).Take(3))
                await Ask<JsonEBoxGoodsData>(Global.URL_Goal, new jIdLvBody(goal.ID));
            await Ask<JsonDreamSlotDailyCoin>(Global.URL_DreamSlotDailyDreamCoint);
            await Ask<JsonEventItemFreeGetData>(Global.URL_EventItemGetDaily, new jIdEvBody { ID = attended.payEvent!.ID });

            if (day % 4 == 3) // every fourth day
                await DoRebirth(day);
            await Upload(day);
        }

        async Task DoRebirth(int day)
        {
            var type = rebirths % 2 == 0 ? ReinPlan.ForDiamonds : ReinPlan.Normal;
            (account.playData!.Stage, account.playData.ReinCount) = (100 + 20 * day, rebirths);
            await Ask<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { ReturnType = type, playData = account.playData });
            rebirths++;
            account.playData.ReinCount = rebirths;
        }

        async Task Upload(int day)
        {
            account.playData!.GameGold = 1000 + day;
            account.playData.LatestConnect = account.playData.LatestConnect.AddHours(1); // otherwise the server ignores the upload as an old one
            await Ask<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = account.playData });
        }
    }

    readonly Random random = new(3);

    /// <summary>Requests that may be delivered again later.</summary>
    readonly List<(HttpMethod Method, string Path, byte[]? Body)> sentRequests = [];

    static byte[]? Encode(object? body) => body == null ? null : AsteriskCode.EncodeJson(body);

    /// <summary>Sends a request over a connection with a random fault, or with none.</summary>
    async Task<string> SendWithFault(Client client, HttpMethod method, string path, object? body)
    {
        var bytes = Encode(body);
        var isEntry = path.EndsWith("/join");
        client.IdempotencyKey = isEntry ? $"{random.Next()}" : ""; // without a key a repeated entry would cost another one
        switch (random.Next(4))
        {
            case 0: // The reply is lost. The game asks again after a while, or the player does.
                await client.Send(method, path, bytes);
                Now = Now.AddSeconds(random.Next(5, 11));
                break;
            case 1 when bytes != null: // The request is cut.
                await client.Send(method, path, bytes[..random.Next(bytes.Length)]);
                break;
            case 2 when sentRequests.Count > 0: // An old request arrives again.
                client.IdempotencyKey = ""; // the new request below is sent only once in this case, so it needs no key either
                var old = sentRequests[random.Next(sentRequests.Count)];
                await client.Send(old.Method, old.Path, old.Body);
                break;
        }
        // Old requests are delivered again without a key, so there may be no entries among them.
        if (method == HttpMethod.Post && !isEntry)
            sentRequests.Add((method, path, bytes));
        return await client.Send(method, path, bytes);
    }

    [Test]
    public async Task A_faulty_connection_changes_no_result()
    {
        using Client goodClient = new(Server.Address, "good"), faultyClient = new(Server.Address, "faulty");
        await goodClient.SignIn();
        await faultyClient.SignIn();
        void PassFight() => Now = Now.AddSeconds(10);
        Player good = new(goodClient, (method, path, body) => goodClient.Send(method, path, Encode(body)), PassFight);
        Player faulty = new(faultyClient, (method, path, body) => SendWithFault(faultyClient, method, path, body), PassFight);
        var start = Now;
        for (var day = 0; day < Days; day++)
        {
            Now = start.AddDays(day);
            await goodClient.SignInAgain();
            await faultyClient.SignInAgain();
            await good.PlayDay(day, Now);
            Now = start.AddDays(day);
            await faulty.PlayDay(day, Now);
        }
        Assert.That(await Summarize(faulty, faultyClient), Is.EqualTo(await Summarize(good, goodClient)));
        Assert.That(LogLines, Has.None.Contains("Exception"));
    }

    /// <summary>Everything that must be the same for both players, as text.</summary>
    static async Task<string> Summarize(Player player, Client client)
    {
        var account = await player.Load();
        var mails = (await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!;
        (account.playData!.PlayerName, account.playData._LatestConnectN) = ("", ""); // these differ
        string[] records =
        [
            Json.Write(account.playData).Replace(",", ",\n"), // one value a line, so that a failed test shows which differs
            Json.Write(account.equipData!),
            Json.Write(account.playEvDgData!),
            Json.Write(account.playBossChallenge!),
            Json.Write(account.dgClearDatas.items!.Select(row => row.DgDiff).ToArray()),
            Json.Write(account.achieveDatas),
            Json.Write(account.dailyQuestDatas),
            Json.Write(account.goalDatas),
            Json.Write(account.playDreamSlotData!),
            Json.Write(account.stageDatas!),
            .. mails.Select(mail => $"{mail.Title} {mail.ItemType1} {mail.SubType1} {mail.ItemCount1}"),
        ];
        return string.Join('\n', records);
    }
}
