using System.Text;
using Game;

namespace Server.Tests;

class TransferTests : ServerFixture
{
    [Test]
    public async Task A_transfer_key_moves_the_whole_account_once()
    {
        using Client old = new(Server.Address, "old"), other = new(Server.Address, "other"), third = new(Server.Address, "third");
        foreach (var client in new[] { old, other, third })
            await client.SignIn();
        var mine = (await old.Get<JsonAllData>(Global.URL_PlayData))!;
        var theirs = (await other.Get<JsonAllData>(Global.URL_PlayData))!;
        await third.Get<JsonAllData>(Global.URL_PlayData);

        Now = Now.AddHours(1);
        await other.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = theirs.playData });
        mine.playData!.Stage = 77;
        JsonSaveAllData upload = new() { playData = mine.playData, transData = new() { strDesc = "pä$s" } };
        var key = (await old.Post<jIdDescBody>(Global.URL_GetTransferKey, upload))!.strDesc;
        Assert.That(key, Does.Match("^....-....-....-....$"));
        Assert.That((await old.Post<jIdDescBody>(Global.URL_GetTransferKey, upload))!.strDesc, Is.EqualTo(key));
        Now = Now.AddDays(30); // the key has no expiry date
        foreach (var client in new[] { old, other, third })
            await client.SignIn("token", new() { refresh = client.Refresh });

        jIdDescBody told = new() { strDesc = key.Replace("-", ""), strDesc2 = "pass" };
        await other.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, told);
        Assert.That(other.Code, Is.EqualTo(InvalidRequest));
        told.strDesc2 = "pä$s";
        for (var time = 0; time < 2; time++)
            Assert.That(await other.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, told), Is.Not.Null);
        await third.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, told);
        Assert.That(third.Code, Is.EqualTo(Unknown));

        // The other game still has its old state and uploads it.
        Assert.That(await other.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = theirs.playData }), Is.Not.Null);
        var moved = (await other.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That((moved.playData!.Stage, moved.authData!.UserCode), Is.EqualTo((77L, mine.authData!.UserCode)));
        Assert.That(moved.playData.LatestConnect, Is.GreaterThan(Now));

        Server.Dispose();
        var kept = string.Concat(Directory.EnumerateFiles(Folder, "*.db*").Select(file => Encoding.UTF8.GetString(File.ReadAllBytes(file)))) + string.Concat(Lines);
        Assert.That(new[] { key, told.strDesc, told.strDesc2, old.Token, old.Refresh, other.Token, other.Refresh }.Where(kept.Contains), Is.Empty, "secrets in the store or the log");
    }

    [Test]
    public async Task The_old_device_gets_a_new_account_after_a_transfer()
    {
        using Client old = new(Server.Address, "old"), other = new(Server.Address, "other");
        await old.SignIn();
        await other.SignIn();
        var mine = (await old.Get<JsonAllData>(Global.URL_PlayData))!;
        var key = (await old.Post<jIdDescBody>(Global.URL_GetTransferKey, new JsonSaveAllData { playData = mine.playData, transData = new() { strDesc = "0000" } }))!.strDesc;
        await other.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, new jIdDescBody { strDesc = key.Replace("-", "").ToLowerInvariant(), strDesc2 = "0000" });
        await old.Get<JsonTimeData>(Global.URL_Time);
        Assert.That(old.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS));
        Assert.That((await old.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode, Is.Not.EqualTo(mine.authData!.UserCode));
    }

    [Test]
    public async Task A_transfer_key_doesnt_open_a_later_account()
    {
        using Client owner = new(Server.Address), other = new(Server.Address, "other");
        await owner.SignIn();
        await other.SignIn();
        var all = (await owner.Get<JsonAllData>(Global.URL_PlayData))!;
        var key = (await owner.Post<jIdDescBody>(Global.URL_GetTransferKey, new JsonSaveAllData { playData = all.playData, transData = new() { strDesc = "0000" } }))!.strDesc.Replace("-", "");
        await owner.Post<ErrorCodeMsg>(Global.URL_DeleteAccount);
        var next = (await owner.Get<JsonAllData>(Global.URL_PlayData))!;
        await other.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, new jIdDescBody { strDesc = key, strDesc2 = "0000" });
        Assert.That(other.Code, Is.EqualTo(InvalidRequest));
        Assert.That((await owner.Get<JsonAllData>(Global.URL_PlayData))!.authData!.UserCode, Is.EqualTo(next.authData!.UserCode));
    }

    [TestCase(true)]
    [TestCase(false, Description = "it has moved to another user")]
    public async Task A_person_can_link_again_after_the_linked_account_is_gone(bool isDeleted)
    {
        const string person = "google issuer mira";
        using Client owner = new(Server.Address), other = new(Server.Address, "other");
        await owner.SignIn();
        await other.SignIn();
        Server.Store.SignIn("link", new() { refresh = owner.Refresh }, person);
        var all = (await owner.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That(all.authData!.Google);
        var key = (await owner.Post<jIdDescBody>(Global.URL_GetTransferKey, new JsonSaveAllData { playData = all.playData, transData = new() { strDesc = "0000" } }))!.strDesc.Replace("-", "");
        if (isDeleted)
            await owner.Post<ErrorCodeMsg>(Global.URL_DeleteAccount);
        else
            await other.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, new jIdDescBody { strDesc = key, strDesc2 = "0000" });
        Assert.That(Server.Store.SignIn("link", new() { refresh = other.Refresh }, person)!.error, Is.Empty);
    }

    [Test]
    public async Task Wrong_passwords_invalidate_a_transfer_key()
    {
        using Client owner = new(Server.Address), thief = new(Server.Address, "thief");
        await owner.SignIn();
        await thief.SignIn();
        var all = (await owner.Get<JsonAllData>(Global.URL_PlayData))!;
        var key = (await owner.Post<jIdDescBody>(Global.URL_GetTransferKey, new JsonSaveAllData { playData = all.playData, transData = new() { strDesc = "0010" } }))!.strDesc.Replace("-", "");
        for (var guess = 0; guess <= 10; guess++)
        {
            await thief.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, new jIdDescBody { strDesc = key, strDesc2 = $"{guess:0000}" });
            Assert.That(thief.Code, Is.EqualTo(InvalidRequest));
        }
    }
}
