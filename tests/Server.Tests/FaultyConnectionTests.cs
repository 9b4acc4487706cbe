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

    /// <summary>Plays a day, without anything that depends on chance.</summary>
    /// <param name="fight">Lets the time of a fight pass.</param>
    sealed class Player(Client client, Func<HttpMethod, string, object?, Task<string>> send, Action fight)
    {
        JsonAllData all = null!;
        int rebirths;

        async Task<T?> Ask<T>(string path, object? body = null) where T : class
            => client.Read<T>(await send(body == null ? HttpMethod.Get : HttpMethod.Post, path, body));

        public async Task<JsonAllData> Load() => all = (await Ask<JsonAllData>(Global.URL_PlayData))!;

        public async Task PlayDay(int day, DateTime now)
        {
            await Load();
            var party = all.charDatas.items!.Where(one => one.Level > 0).Select(one => one.ID).Take(8).ToArray();
            var attended = (await Ask<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
            Assert.That(attended.isNewAttend, "the game must learn of the new day");
            all.playData!.ConnectCount++;
            await Ask<jComeback>(Global.URL_Comeback);
            await Ask<JsonMailData>(Global.URL_MailGetAll);
            await Ask<JsonMailGoodsData>(Global.URL_MailRecvAll);

            var dungeon = sDgTypeData.LoadDgTypeData().First(type => (type.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(now))) != 0).ID;
            await Ask<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(dungeon));
            fight();
            await Ask<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = dungeon, AddArtfPoint = 1, BattleChar = party });
            await Ask<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(5));
            fight();
            await Ask<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = attended.evDgData!.ID, DgDiff = Math.Max(0, attended.playEvDgData!.BestDiff) });
            await Ask<ErrorCodeMsg>(Global.URL_BsChJoin);
            fight();
            await Ask<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = party[0], dataLv2 = 20_000 + day, BattleChar = party });

            foreach (var quest in all.dailyQuestDatas.items!)
                await Ask<JsonEBoxGoodsData>(Global.URL_DailyQuest, new jIdLvBody(quest.ID));
            foreach (var achievement in all.achieveDatas.items!)
                await Ask<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(achievement.ID, achievement.Level));
            foreach (var goal in all.goalDatas.items!.Where(goal => goal.IHave == 0).Take(3))
                await Ask<JsonEBoxGoodsData>(Global.URL_Goal, new jIdLvBody(goal.ID));
            await Ask<JsonDreamSlotDailyCoin>(Global.URL_DreamSlotDailyDreamCoint);
            await Ask<JsonEventItemFreeGetData>(Global.URL_EventItemGetDaily, new jIdEvBody { ID = attended.payEvent!.ID });

            if (day % 4 == 3)
                await TurnBack(day);
            await Upload(day);
        }

        async Task TurnBack(int day)
        {
            all.playData!.ReinCount = rebirths++;
            all.playData.Stage = 100 + 20 * day;
            await Ask<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { ReturnType = day % 8 == 3 ? 1 : -1, playData = all.playData });
            all.playData.ReinCount = rebirths;
        }

        async Task Upload(int day)
        {
            all.playData!.GameGold = 1000 + day;
            all.playData.LatestConnect = all.playData.LatestConnect.AddHours(1);
            await Ask<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = all.playData });
        }
    }

    readonly Random random = new(3);
    readonly List<(HttpMethod, string, byte[]?)> past = [];

    static byte[]? Bytes(object? body) => body == null ? null : AsteriskCode.EncodeJson(body);

    async Task<string> SendBadly(Client client, HttpMethod method, string path, object? body)
    {
        var bytes = Bytes(body);
        client.IdempotencyKey = path.EndsWith("/join") ? $"{random.Next()}" : "";
        switch (random.Next(4))
        {
            case 0: // The reply is lost. The game asks again after a while, or the player does.
                await client.Send(method, path, bytes);
                Now = Now.AddSeconds(random.Next(5, 11));
                break;
            case 1 when bytes != null:
                await client.Send(method, path, bytes[..random.Next(bytes.Length)]);
                break;
            case 2 when past.Count > 0:
                client.IdempotencyKey = "";
                var (oldMethod, oldPath, oldBytes) = past[random.Next(past.Count)];
                await client.Send(oldMethod, oldPath, oldBytes);
                break;
        }
        // Old requests are delivered again without their key. An entry among them would cost another one, so entries are left out.
        if (method == HttpMethod.Post && !path.EndsWith("/join"))
            past.Add((method, path, bytes));
        return await client.Send(method, path, bytes);
    }

    [Test]
    public async Task A_faulty_connection_changes_no_result()
    {
        using Client calm = new(Server.Address, "calm"), unlucky = new(Server.Address, "unlucky");
        await calm.SignIn();
        await unlucky.SignIn();
        void Fight() => Now = Now.AddSeconds(10);
        Player one = new(calm, (method, path, body) => calm.Send(method, path, Bytes(body)), Fight),
            other = new(unlucky, (method, path, body) => SendBadly(unlucky, method, path, body), Fight);
        var start = Now;
        for (var day = 0; day < Days; day++)
        {
            Now = start.AddDays(day);
            await calm.SignIn("token", new() { refresh = calm.Refresh });
            await unlucky.SignIn("token", new() { refresh = unlucky.Refresh });
            await one.PlayDay(day, Now);
            Now = start.AddDays(day);
            await other.PlayDay(day, Now);
        }
        Assert.That(Summary(await other.Load(), await unlucky.Get<JsonMailData>(Global.URL_MailGetAll)), Is.EqualTo(Summary(await one.Load(), await calm.Get<JsonMailData>(Global.URL_MailGetAll))));
        Assert.That(Lines, Has.None.Contains("Exception"));
    }

    static string Summary(JsonAllData all, JsonMailData? mails)
    {
        (all.playData!.PlayerName, all.playData._LatestConnectN) = ("", "");
        return string.Join('\n', Json.Write(all.playData).Replace(",", ",\n"), Json.Write(all.equipData!), Json.Write(all.playEvDgData!),
            Json.Write(all.playBossChallenge!), Json.Write(all.dgClearDatas.items!.Select(row => row.DgDiff).ToArray()),
            Json.Write(all.achieveDatas), Json.Write(all.dailyQuestDatas), Json.Write(all.goalDatas), Json.Write(all.playDreamSlotData!), Json.Write(all.stageDatas!),
            string.Join('\n', mails!.items!.Select(mail => $"{mail.Title} {mail.ItemType1} {mail.SubType1} {mail.ItemCount1}")));
    }
}
