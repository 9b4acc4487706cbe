/*
 * Checks how request and reply bodies are turned into their wire form and back. Requests are
 * serialized and encrypted into the body of an envelope; replies are also packed before
 * encryption, which the ServerReply helper does on the server's behalf. Failures before the JSON
 * is unpacked give null, usually with one log line, whereas bad JSON inside an intact package
 * throws. The log is collected afresh for each test, so its lines tell which step failed.
 */
using System.Text;
using System.Text.Json;
using Engine;

namespace Game.Tests.Core;

public class AsteriskCodeTests
{
    readonly List<string> log = [];

    [SetUp]
    public void Listen()
    {
        log.Clear();
        Log.Sink = (_, text) => log.Add(text);
        AsteriskCode.IsRedirect = false;
    }

    [TearDown]
    public void Restore()
    {
        AsteriskCode.IsRedirect = false;
        // Fresh settings discard the unusable key that a test may have set.
        Settings.Current = new();
    }

    sealed class Sample
    {
        /// <summary>
        /// A character outside ASCII shows that text survives as UTF-8 and isn't escaped in the
        /// JSON.
        /// </summary>
        public string name = "가";
        public int count = 3;
    }

    const string Plain = """{"name":"가","count":3}""";

    [Test]
    public void Requests_are_ciphered()
    {
        var envelope = Json.Read<jBody>(AsteriskCode.EncodeJson(new Sample()));
        // Decrypting gives the JSON directly, as requests aren't packed.
        Assert.That(Encoding.UTF8.GetString(Cipher.Decrypt(envelope.body)), Is.EqualTo(Plain));
        // AES-128 needs a key of 16 bytes and this one has five, so encryption fails; the caller
        // gets a fixed text and no exception.
        Settings.Current.CipherKey = "short";
        Assert.That(AsteriskCode.EncodeJson(new Sample()), Is.EqualTo("EM"u8.ToArray()), "the server refuses this text");
        Assert.That(log, Has.Count.EqualTo(1).And.All.StartsWith("EncryptAES128: "));
    }

    [Test]
    public void IsRedirect_turns_encryption_off()
    {
        AsteriskCode.IsRedirect = true;
        Assert.That(Encoding.UTF8.GetString(AsteriskCode.EncodeJson(new Sample())), Is.EqualTo(Plain));
        Assert.That(AsteriskCode.DecodeJson<Sample>("""{"count":5}""")?.count, Is.EqualTo(5));
        // Without encryption nothing catches the parser's exception, so a page of HTML throws
        // instead of giving null.
        Assert.That(() => AsteriskCode.DecodeJson<Sample>("<html>"), Throws.InstanceOf<JsonException>());
    }

    [Test]
    public void Packed_replies_are_decoded()
    {
        Assert.That(AsteriskCode.DecodeJson<Sample>(ServerReply.Encode("""{"name":"b","count":5}"""))?.name, Is.EqualTo("b"));
        Assert.That(log, Is.Empty);
    }

    /// <summary>Replies, and how the line begins that each writes to the log; "" for none.</summary>
    static IEnumerable<TestCaseData> BrokenReplies()
    {
        var good = ServerReply.Encode(Plain);
        var body = Json.Read<jBody>(good).body;
        yield return Case("empty", "", "");
        yield return Case("empty body", """{"body":""}""", "");
        yield return Case("no envelope", "[1]", "DecryptJ: ");
        // The cut removes the end of the envelope, so its own JSON is already invalid.
        yield return Case("cut", good[..^20], "DecryptJ: ");
        yield return Case("no Base64", """{"body":"#"}""", "DecryptAES128: ");
        yield return Case("no whole blocks", $$"""{"body":"{{body[..^8]}}"}""", "DecryptAES128: "); // cuts off six bytes
        // Decryption succeeds here and unpacking fails, which is why the log names the outer step.
        yield return Case("no gzip", ServerReply.Encrypt(Encoding.UTF8.GetBytes(Plain)), "DecryptJ: ");

        static TestCaseData Case(string name, string reply, string logged) => new TestCaseData(reply, logged).SetArgDisplayNames(name);
    }

    [TestCaseSource(nameof(BrokenReplies))]
    public void Broken_replies_are_decoded_as_null(string reply, string logged)
    {
        Assert.That(AsteriskCode.DecodeJson<Sample>(reply), Is.Null);
        // With no line expected, the count of 0 decides, and the check of the beginnings holds for
        // an empty log.
        Assert.That(log, Has.Count.EqualTo(logged == "" ? 0 : 1).And.All.StartsWith(logged));
    }

    [TestCase("{", TestName = "cut before it was packed")]
    [TestCase("""{"count":"many"}""", TestName = "a word in place of a number")]
    [TestCase("""{"count":99999999999}""", TestName = "too large a number")]
    [TestCase("null")]
    [TestCase(Plain, 12, TestName = "cut while it was packed")]
    public void Packed_replies_with_invalid_JSON_throw(string json, int lostBytes = 0)
    {
        // Cutting before encryption keeps envelope and cipher intact, so just the packed data is
        // short. Twelve bytes are the eight that close a gzip stream and four of the compressed
        // data, which leaves the JSON incomplete.
        var reply = ServerReply.Encrypt(ServerReply.Pack(json)[..^lostBytes]);
        Assert.That(() => AsteriskCode.DecodeJson<Sample>(reply), Throws.InstanceOf<JsonException>());
    }
}
