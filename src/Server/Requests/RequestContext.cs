using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Game;

namespace Server;

/// <summary>The headers of a request that describe its sender.</summary>
/// <param name="IdempotencyKey">Identifies the request. It stays the same when the request is sent again because no reply came.</param>
/// <param name="IsUndo">Whether the player no longer wants the request: what the first try has done is to be undone.</param>
readonly record struct Caller(string Token, string Device, string Language, string IdempotencyKey = "", bool IsUndo = false);

/// <summary>A request while it is being answered: its sender, its time, and the player's state that it may change.</summary>
sealed partial class RequestContext(Store store, string user, Caller caller, byte[] body, DateTime now)
{
    Player? player;

    public Store Store => store;

    /// <summary>The sign-in user.</summary>
    public string User => user;
    public Caller Caller => caller;

    /// <summary>The time of the request in whole seconds, as times are sent.</summary>
    public DateTime Now => now;

    public ServerRandom Random => store.Random;

    /// <summary>The player's state, loaded when it is first needed; null if the user has no account.</summary>
    Player? LoadedPlayer => player ??= store.LoadPlayer(user);

    public bool HasPlayer => LoadedPlayer != null;

    /// <summary>The player's state. Changes are stored if the operation succeeds.</summary>
    public Player Player
    {
        get => LoadedPlayer ?? throw new RefusedException(eErrorCode.ERROR_503_INVALID_TOKEN);
        set => player = value;
    }

    public PlausibleLimits Limits => new(this);

    /// <summary>Returns a value that the game has reported. A shared server lowers it to the upper limit of what the player can have reached.</summary>
    /// <param name="name">What the value is, for the log.</param>
    public T LimitToPlausible<T>(T reported, T limit, string name) where T : IComparable<T>
    {
        if (reported.CompareTo(limit) <= 0)
            return reported;
        LogImplausible($"{name} {reported}, at most {limit} is possible");
        return store.IsShared ? limit : reported;
    }

    /// <summary>Checks something that the game has reported. A shared server refuses the request if it is impossible.</summary>
    public void CheckPlausible(bool isPossible, string what)
    {
        if (isPossible)
            return;
        LogImplausible(what);
        Require(!store.IsShared, InvalidRequest);
    }

    /// <summary>Logs an impossible report for whoever runs the server, as no honest game sends one.</summary>
    void LogImplausible(string what) => store.PlayerLog.Write(Log.Warning, user, $"{ImplausiblePrefix} {user}: {what}");

    /// <summary>Prefix of these warnings in the log. Tests fail when an honest player causes one.</summary>
    public const string ImplausiblePrefix = "Impossible report of";

    /// <summary>News for other players. They are sent if the operation succeeds.</summary>
    public List<News> News { get; } = [];

    /// <summary>Whether the reply is an error record, which isn't encrypted.</summary>
    public bool IsErrorRecord { get; private set; }

    /// <summary>
    /// Replies with an error record whose code is 0, which means no error. Operations with gear do so when they have no data to send, all others reply with
    /// <see cref="Operation.Ok"/>.
    /// </summary>
    public object NoData()
    {
        IsErrorRecord = true;
        return new ReqError { errors = new() };
    }

    /// <summary>Replies with an error, but keeps what the operation has changed, unlike a thrown <see cref="RefusedException"/>.</summary>
    public object Fail(eErrorCode code)
    {
        IsErrorRecord = true;
        return new ReqError { errors = new() { code = (int)code, message = TextOf(code) } };
    }

    /// <summary>
    /// Longest text or number in a request, far above what a game sends. A number of a million digits takes half a minute to read, and all other requests would
    /// wait for it.
    /// </summary>
    const int MaxTextLength = 4096;

    /// <summary>Highest number of JSON tokens in a request. A whole player's upload has 4,000.</summary>
    const int MaxTokens = 20_000;

    public T Read<T>()
    {
        try
        {
            Require(!IsTooLarge(), InvalidRequest);
            return Json.Read<T>(body);
        }
        catch (JsonException) { throw new RefusedException(InvalidRequest); }
    }

    bool IsTooLarge()
    {
        Utf8JsonReader reader = new(body);
        for (var tokens = 0; reader.Read(); tokens++)
        {
            if (reader.ValueSpan.Length > MaxTextLength || tokens > MaxTokens)
                return true;
        }
        return false;
    }

    public string BodyHash => Convert.ToHexString(SHA256.HashData(body));

    /// <summary>
    /// How many replies are kept for requests that are sent again. The game repeats a request before it sends any other; older versions send others in between.
    /// </summary>
    const int MaxKeptReplies = 4;

    /// <summary>Kept in place of a reply when an entry was undone. Without this mark, a copy of the request that arrives late would enter again.</summary>
    const string UndoneEntry = "";

    /// <summary>
    /// Runs the operation and returns the JSON of its reply. A request that is sent again with the same key gets the first reply, and nothing is done twice.
    /// </summary>
    public byte[] RunOnce(Operation operation)
    {
        if (caller.IdempotencyKey == "" || !HasPlayer || !operation.KeepsReply)
            return Json.WriteWithoutNulls(operation.Answer(this));
        var kept = Array.Find(Player.Answers, IsForThisRequest);
        var wasUndone = kept?.Reply == UndoneEntry;
        if (operation.Undo != null && (caller.IsUndo || wasUndone)) // a late copy of an undone entry is answered like the undo: with the present state
        {
            var hasEntered = kept != null && !wasUndone; // without a kept reply, the request to enter has never arrived
            var state = Json.WriteWithoutNulls(operation.Undo(this, hasEntered));
            KeepReply(UndoneEntry);
            return state;
        }
        if (kept != null)
        {
            IsErrorRecord = kept.IsPlain;
            return Encoding.UTF8.GetBytes(kept.Reply);
        }
        var reply = Json.WriteWithoutNulls(operation.Answer(this));
        KeepReply(Encoding.UTF8.GetString(reply));
        return reply;
    }

    bool IsForThisRequest(AnswerGiven answer) => answer.Sum == caller.IdempotencyKey;

    void KeepReply(string reply)
    {
        if (!HasPlayer) // the operation may have deleted the account
            return;
        var others = Player.Answers.Where(answer => !IsForThisRequest(answer));
        Player.Answers = [.. others.TakeLast(MaxKeptReplies - 1), new() { Sum = caller.IdempotencyKey, Reply = reply, IsPlain = IsErrorRecord }];
    }

    /// <summary>Deletes the user's account. His next start begins a new game.</summary>
    public void Delete()
    {
        store.DeleteAccountAndLinks(user);
        player = null;
    }

    /// <summary>Gives the user the account of a transfer key. False if that no longer exists.</summary>
    public bool TakeOver(TransferKey key)
    {
        var hasMoved = store.Move(key, user, caller.Device);
        player = null;
        return hasMoved;
    }

    /// <summary>Stores the player's state if the request has loaded it. The store skips a state that hasn't changed.</summary>
    public void Save()
    {
        if (player != null)
            store.Save(user, player);
    }
}

/// <summary>A reply that is kept for a repeated request.</summary>
sealed class AnswerGiven
{
    /// <summary>The idempotency key of the request.</summary>
    public string Sum = "";
    public string Reply = "";
    /// <summary>Whether it is an error record, which isn't encrypted.</summary>
    public bool IsPlain;
}
