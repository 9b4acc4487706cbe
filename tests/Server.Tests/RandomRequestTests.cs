/*
 * Sends 4000 random requests straight to GameApi, without a network, then checks that no error was
 * logged and that the saved player still adds up. Begin ties the clock and the log to fields of
 * the class, so the test moves the time by assigning now and finds the errors in a list. The test
 * signs in a guest, requests his play data, has GiveGoods fill his account and then draws
 * operations from the route table. RandomBody builds each body by reflection from RequestRecords.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using Engine;
using Game;

namespace Server.Tests;

/// <summary>Sends requests that no real game sends: every path with random values, by a player who owns a little of everything.</summary>
class RandomRequestTests
{
    /// <summary>
    /// RandomBody merges fields of the same name, and the first record listed here decides their
    /// type. A new kind of request body must be added, or its own fields are never sent.
    /// </summary>
    static readonly Type[] RequestRecords =
    [
        typeof(jIdLvBody), typeof(jLogReinBody), typeof(jDgClearBody), typeof(jDgPartyBody), typeof(JsonSpDgSaveData), typeof(jIdLvCharBody), typeof(JsonPvpSave),
        typeof(jIdLvDescBody), typeof(jIdEvBody), typeof(jPlayerIconBody), typeof(jPlayerNameBody), typeof(dEquipData), typeof(JsonReinMainData), typeof(JsonMainDailyData),
    ];

    /// <summary>Requests after which the player couldn't go on.</summary>
    static readonly string[] LastRequests = [Global.URL_DeleteAccount, Global.URL_Logout];

    /// <summary>
    /// The fixed seed repeats the same draws in each run. One draw more or less changes all the
    /// requests after it.
    /// </summary>
    readonly Random random = new(7);
    readonly List<string> errors = [];
    string folder = "";
    DateTime now = new(2031, 3, 5, 6, 0, 0);

    [SetUp]
    public void Begin()
    {
        folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        Clock.DeviceTime = () => now;
        Log.Sink = (kind, text) => { if (kind == "ERROR") errors.Add(text); };
    }

    [TearDown]
    public void End()
    {
        Clock.Reset();
        // The test method has disposed the store by now, since its using declaration ends with the
        // method.
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Random_requests_damage_neither_the_server_nor_a_player()
    {
        using Store store = new(folder);
        GameApi api = new(store, push: new(), isPlain: true);
        var guest = store.SignIn("guest", new())!;
        Caller caller = new(guest.token, Device: "", Language: "EN");
        var user = store.UserOf(caller.Token);
        // Comes before GiveGoods, which relies on LoadPlayer finding a player.
        api.Answer("GET", Global.URL_PlayData, caller, []);
        GiveGoods(store, user);
        var operations = GameRoutes.All.Where(operation => !LastRequests.Contains(operation.Path)).ToArray();
        for (var i = 0; i < 4000; i++)
        {
            var operation = operations[random.Next(operations.Length)];
            // Steps of 0 to 59 seconds add up to about 33 hours in 4000 requests. The roughly 20
            // jumps below add some 16 days, so the run also crosses many changes of day.
            now = now.AddSeconds(random.Next(60));
            if (random.Next(200) == 0)
            {
                now = now.AddHours(random.Next(40)); // after 24 hours the token is no longer valid
                caller = caller with { Token = store.SignIn("token", new() { refresh = guest.refresh })!.token };
            }
            var body = operation.Method == "GET" ? [] : JsonSerializer.SerializeToUtf8Bytes(RandomBody());
            // The reply is ignored, because nonsense may be refused. Only logged errors and a
            // damaged player count.
            api.Answer(operation.Method, operation.Path, caller, body);
        }
        Assert.That(errors, Is.Empty);

        var player = store.LoadPlayer(user)!;
        object[] records = [player.Play, player.Boxes, player.Archive, player.BossRun, player.EventDungeon, player.Month, .. player.Gear, .. player.Shop, .. player.Characters];
        // Reflection also covers number fields that are added to the records later. Here -1 is
        // still allowed, while the two amounts checked afterwards must not go below 0.
        foreach (var record in records)
            foreach (var field in record.GetType().GetFields().Where(field => field.FieldType == typeof(int) || field.FieldType == typeof(long)))
                Assert.That(Convert.ToInt64(field.GetValue(record)), Is.GreaterThanOrEqualTo(-1), $"{record.GetType().Name}.{field.Name} has fallen below its lowest value");
        Assert.That(player.Play.GameDia >= 0 && player.Play.GameArtfPoint >= 0);
        // The five fields hold IDs of gear, despite their names. If two heroes wear gear 7, its
        // group has two entries, so EquipCount must be 2 and IHave at least 2. Gear that nobody
        // wears gives an empty group, thus 0.
        var wornGear = player.Characters
            .SelectMany(hero => new[] { hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5 }).ToLookup(id => id);
        foreach (var gear in player.Gear)
        {
            Assert.That(gear.EquipCount, Is.EqualTo(wornGear[gear.ID].Count()));
            Assert.That(gear.IHave, Is.GreaterThanOrEqualTo(gear.EquipCount));
        }
    }

    /// <summary>
    /// Loads, changes and saves the player in one transaction. The amounts are high so that many
    /// random purchases get past the price check and reach the code behind it.
    /// </summary>
    static void GiveGoods(Store store, string user) => store.InTransaction(() =>
    {
        var player = store.LoadPlayer(user)!;
        player.Play.GameDia = 3_000_000;
        player.Play.GameArtfPoint = 10_000_000;
        player.Play.StageRein = player.Play.StageBest = 5000;
        player.Play.DreamCoin = player.Play.ArenaCoin = player.Play.NSummons = player.Play.SSummons = player.Play.PayEventGoods = 1000;
        player.Play.ChallengeCoin = 100_000;
        player.Archive.PandoraBox = 200;
        foreach (var gear in player.Gear)
            gear.IHave = 20;
        foreach (var character in player.Characters.Take(20))
            (character.Level, character.CharCount, character.SoulCount) = (1, 50, 500);
        store.Save(user, player);
    });

    /// <summary>A body with all fields that any request has. Most values exist in the tables, a few are absurd.</summary>
    Dictionary<string, object?> RandomBody()
        => RequestRecords.SelectMany(Fields).DistinctBy(field => field.Name)
            .ToDictionary(field => field.Name, field => RandomValue(field.FieldType, depth: 0));

    /// <summary>
    /// The flags leave out static fields and constants, which GetFields would otherwise return too.
    /// </summary>
    static IEnumerable<FieldInfo> Fields(Type type) => type.GetFields(BindingFlags.Public | BindingFlags.Instance);

    /// <param name="depth">Number of records that the value lies in.</param>
    object? RandomValue(Type type, int depth)
    {
        // Applies to numbers as well, so the server also meets null where it expects an int.
        if (random.Next(40) == 0)
            return null;
        // Of 60 cases, two are the limits of int, 14 give -2 to 999 and 44 give -1 to 8, since the
        // upper bound of Next is exclusive.
        if (type == typeof(int) || type == typeof(long))
            return random.Next(60) switch
            {
                0 => int.MaxValue,
                1 => int.MinValue,
                < 16 => random.Next(-2, 1000),
                _ => random.Next(-1, 9),
            };
        if (type == typeof(float))
            return random.NextSingle() * 3 - 1;
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(string))
            return random.Next(3) == 0 ? "x\0 [b]" : $"{random.Next(-9, 99999)}";
        if (type.IsArray)
        {
            // One array in five has a random length from 0 to 19, so code that counts on a fixed
            // length is tried too.
            var length = random.Next(5) == 0 ? random.Next(20) : 8;
            return Enumerable.Range(0, length).Select(_ => RandomValue(type.GetElementType()!, depth + 1)).ToArray();
        }
        // Collections other than arrays become null, and so do records at depth 3, which ends the
        // recursion.
        var isRecord = type.IsClass && !type.IsAssignableTo(typeof(IEnumerable));
        return isRecord && depth < 3
            ? Fields(type).Where(field => field.FieldType != typeof(DateTime)).ToDictionary(field => field.Name, field => RandomValue(field.FieldType, depth + 1))
            : null;
    }
}
