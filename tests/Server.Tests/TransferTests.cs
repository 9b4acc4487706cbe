/*
 * Tests how an account moves between devices by a transfer key and a password, and when such a key
 * stops working. Typically two clients sign in and load their accounts, the owner gets a key
 * through GetKey, and the other client redeems it through UseKey. The tests then read the client's
 * Code or load the account again to see who owns it. The first test also moves the clock through
 * Now and searches the stored files and the log for secrets.
 */
using System.Text;
using Game;

namespace Server.Tests;

class TransferTests : ServerFixture
{
    /// <summary>Gets a key that moves the client's account to another device.</summary>
    /// <returns>The key as it is sent, without the marks between its groups.</returns>
    static async Task<string> GetKey(Client client, JsonAllData account, string password)
    {
        // The request for a key also uploads the player's state, and the password travels in
        // strDesc of transData.
        JsonSaveAllData upload = new() { playData = account.playData, transData = new() { strDesc = password } };
        return (await client.Post<jIdDescBody>(Global.URL_GetTransferKey, upload))!.strDesc.Replace("-", "");
    }

    /// <summary>Moves the account of a key to the client's device.</summary>
    static Task<ErrorCodeMsg?> UseKey(Client client, string key, string password)
        => client.Post<ErrorCodeMsg>(Global.URL_SetTransferKey, new jIdDescBody { strDesc = key, strDesc2 = password });

    [Test]
    public async Task A_transfer_key_moves_the_whole_account_once()
    {
        using Client old = new(Server.Address, "old"), other = new(Server.Address, "other"), third = new(Server.Address, "third");
        foreach (var client in new[] { old, other, third })
            await client.SignIn();
        var mine = await old.LoadAccount();
        var theirs = await other.LoadAccount();
        await third.LoadAccount();

        // The other device uploads an hour after the accounts were loaded, so its own state is
        // recent when the moved one has to replace it.
        Now = Now.AddHours(1);
        await other.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = theirs.playData });
        // Only the local copy changes here. Stage 77 reaches the server with the request for the
        // key, so finding it later proves that this upload was kept.
        mine.playData!.Stage = 77;
        const string Password = "pä$s";
        JsonSaveAllData upload = new() { playData = mine.playData, transData = new() { strDesc = Password } };
        var key = (await old.Post<jIdDescBody>(Global.URL_GetTransferKey, upload))!.strDesc;
        Assert.That(key, Does.Match("^....-....-....-....$"));
        // Repeating the same upload must return the same key, not a second one.
        Assert.That((await old.Post<jIdDescBody>(Global.URL_GetTransferKey, upload))!.strDesc, Is.EqualTo(key));
        Now = Now.AddDays(30); // the key has no expiry date
        foreach (var client in new[] { old, other, third })
            await client.SignInAgain();

        var sentKey = key.Replace("-", "");
        // One wrong password must not use up the key, since the right one has to work just after
        // it.
        await UseKey(other, sentKey, "pass");
        Assert.That(other.Code, Is.EqualTo(InvalidRequest), "a wrong password");
        for (var time = 0; time < 2; time++)
            Assert.That(await UseKey(other, sentKey, Password), Is.Not.Null, "the device may repeat its request");
        await UseKey(third, sentKey, Password);
        Assert.That(third.Code, Is.EqualTo(Unknown), "another device has used the key");

        // The other game still has its old state and uploads it.
        Assert.That(await other.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = theirs.playData }), Is.Not.Null);
        // The late upload got an answer, but must not have replaced the moved account: the stage
        // is still 77 and the user code is that of the old device.
        var moved = await other.LoadAccount();
        Assert.That((moved.playData!.Stage, moved.authData!.UserCode), Is.EqualTo((77L, mine.authData!.UserCode)));
        Assert.That(moved.playData.LatestConnect, Is.GreaterThan(Now), "the game must take the moved state for newer than its own");
        moved.playData.Stage = 78;
        await other.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = moved.playData });
        Assert.That((await other.LoadAccount()).playData!.Stage, Is.EqualTo(78), "later progress on the new device");

        // The server is closed before its files are read, so they are searched in their final
        // state. No request can follow.
        Server.Dispose();
        // The pattern also finds files with a longer ending, such as "x.db-wal". Decoding as UTF-8
        // replaces bytes that aren't text, but keeps stored text searchable, including the "ä" of
        // the password.
        var files = Directory.EnumerateFiles(Folder, "*.db*").Select(file => Encoding.UTF8.GetString(File.ReadAllBytes(file)));
        var storeAndLog = string.Concat(files.Concat(LogLines));
        // The key is listed with and without its marks, because a search for one form wouldn't
        // find the other.
        string[] secrets = [key, sentKey, Password, old.Token, old.Refresh, other.Token, other.Refresh];
        Assert.That(secrets.Where(storeAndLog.Contains), Is.Empty, "secrets in the store or the log");
    }

    [Test]
    public async Task The_old_device_gets_a_new_account_after_a_transfer()
    {
        using Client old = new(Server.Address, "old"), other = new(Server.Address, "other");
        await old.SignIn();
        await other.SignIn();
        var mine = await old.LoadAccount();
        var key = await GetKey(old, mine, "0000");
        // The key is sent in lower case, and the checks below need the move to succeed, so its
        // case must not matter.
        await UseKey(other, key.ToLowerInvariant(), "0000");
        // The reply itself doesn't matter; the request is there to make the old device learn that
        // its account is gone. Loading after that must give it a different user code.
        await old.Get<JsonTimeData>(Global.URL_Time);
        Assert.That(old.Code, Is.EqualTo(eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS));
        Assert.That((await old.LoadAccount()).authData!.UserCode, Is.Not.EqualTo(mine.authData!.UserCode));
    }

    [Test]
    public async Task A_transfer_key_doesnt_open_a_later_account()
    {
        using Client owner = new(Server.Address), other = new(Server.Address, "other");
        await owner.SignIn();
        await other.SignIn();
        var account = await owner.LoadAccount();
        var key = await GetKey(owner, account, "0000");
        await owner.Post<ErrorCodeMsg>(Global.URL_DeleteAccount);
        // Loading after the deletion gives the same device a new account. The old key must neither
        // be accepted nor take this account away, which the last check confirms by its user code.
        var next = await owner.LoadAccount();
        await UseKey(other, key, "0000");
        Assert.That(other.Code, Is.EqualTo(InvalidRequest));
        Assert.That((await owner.LoadAccount()).authData!.UserCode, Is.EqualTo(next.authData!.UserCode));
    }

    [TestCase(true)]
    [TestCase(false, Description = "it has moved to another user")]
    public async Task A_person_can_link_again_after_the_linked_account_is_gone(bool isDeleted)
    {
        const string identity = "google issuer mira";
        using Client owner = new(Server.Address), other = new(Server.Address, "other");
        await owner.SignIn();
        await other.SignIn();
        // The link is made directly in the store, with the refresh token telling whose account it
        // belongs to.
        Server.Store.SignIn("link", new() { refresh = owner.Refresh }, identity);
        var account = await owner.LoadAccount();
        Assert.That(account.authData!.Google);
        var key = await GetKey(owner, account, "0000");
        // The identity's account either disappears or moves to the other device. In both cases the
        // other device must then be able to link the same identity without an error.
        if (isDeleted)
            await owner.Post<ErrorCodeMsg>(Global.URL_DeleteAccount);
        else
            await UseKey(other, key, "0000");
        Assert.That(Server.Store.SignIn("link", new() { refresh = other.Refresh }, identity)!.error, Is.Empty);
    }

    [Test]
    public async Task Wrong_passwords_invalidate_a_transfer_key()
    {
        using Client owner = new(Server.Address), thief = new(Server.Address, "thief");
        await owner.SignIn();
        await thief.SignIn();
        var account = await owner.LoadAccount();
        // The loop tries "0000" to "0009", ten wrong guesses, and reaches the right "0010" only at
        // the eleventh.
        var key = await GetKey(owner, account, "0010");
        for (var guess = 0; guess <= 10; guess++)
        {
            await UseKey(thief, key, $"{guess:0000}");
            Assert.That(thief.Code, Is.EqualTo(InvalidRequest), "the last guess is right, but comes too late");
        }
    }

    /// <summary>
    /// With 99 newer keys the first is still among the latest 100 and works; one more pushes it
    /// out.
    /// </summary>
    [TestCase(99, NoError)]
    [TestCase(100, InvalidRequest)]
    public async Task A_transfer_key_ends_when_the_player_has_a_hundred_newer_ones(int newerKeys, eErrorCode code)
    {
        using Client owner = new(Server.Address), other = new(Server.Address, "other");
        await owner.SignIn();
        await other.SignIn();
        var account = await owner.LoadAccount();
        var key = await GetKey(owner, account, "last");
        // Each request has its own password, because repeating an identical upload returns the
        // existing key and wouldn't add a newer one.
        for (var i = 0; i < newerKeys; i++)
            await GetKey(owner, account, $"{i:0000}");
        await UseKey(other, key, "last");
        Assert.That(other.Code, Is.EqualTo(code));
    }
}
