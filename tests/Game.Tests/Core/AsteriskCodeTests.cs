using System.IO.Compression;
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
        Settings.Current = new();
    }

    sealed class Sample
    {
        public string name = "가";
        public int count = 3;
    }

    const string Plain = """{"name":"가","count":3}""";

    static byte[] Pack(string text)
    {
        MemoryStream packed = new();
        using (GZipStream writer = new(packed, CompressionLevel.Optimal))
            writer.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    static string Reply(byte[] packed) => $$"""{"body":"{{Cipher.Encrypt(packed)}}"}""";

    [Test]
    public void Requests_are_ciphered()
    {
        var envelope = Json.Read<jBody>(AsteriskCode.EncodeJson(new Sample()));
        Assert.That(Encoding.UTF8.GetString(Cipher.Decrypt(envelope.body)), Is.EqualTo(Plain));
        Settings.Current.CipherKey = "short";
        Assert.That(AsteriskCode.EncodeJson(new Sample()), Is.EqualTo("EM"u8.ToArray()));
        Assert.That(log, Has.Count.EqualTo(1).And.All.StartsWith("EncryptAES128: "));
    }

    [Test]
    public void IsRedirect_turns_encryption_off()
    {
        AsteriskCode.IsRedirect = true;
        Assert.That(Encoding.UTF8.GetString(AsteriskCode.EncodeJson(new Sample())), Is.EqualTo(Plain));
        Assert.That(AsteriskCode.DecodeJson<Sample>("""{"count":5}""")?.count, Is.EqualTo(5));
        Assert.That(() => AsteriskCode.DecodeJson<Sample>("<html>"), Throws.InstanceOf<JsonException>());
    }

    [Test]
    public void Packed_replies_are_decoded()
    {
        Assert.That(AsteriskCode.DecodeJson<Sample>(Reply(Pack("""{"name":"b","count":5}""")))?.name, Is.EqualTo("b"));
        Assert.That(log, Is.Empty);
    }

    static IEnumerable<TestCaseData> Broken()
    {
        var good = Reply(Pack(Plain));
        yield return Case("empty", "", "");
        yield return Case("empty body", """{"body":""}""", "");
        yield return Case("no envelope", "[1]", "DecryptJ: ");
        yield return Case("cut", good[..^20], "DecryptJ: ");
        yield return Case("no Base64", """{"body":"#"}""", "DecryptAES128: ");
        yield return Case("wrong padding", good.Replace("\"}", "").Replace("=", "")[..^8] + "\"}", "DecryptAES128: ");
        yield return Case("no gzip", Reply(Encoding.UTF8.GetBytes(Plain)), "DecryptJ: ");

        static TestCaseData Case(string name, string reply, string line) => new TestCaseData(reply, line).SetArgDisplayNames(name);
    }

    [TestCaseSource(nameof(Broken))]
    public void Broken_replies_are_decoded_as_null(string reply, string line)
    {
        Assert.That(AsteriskCode.DecodeJson<Sample>(reply), Is.Null);
        Assert.That(log, Has.Count.EqualTo(line == "" ? 0 : 1).And.All.StartsWith(line));
    }

    [TestCase("{", TestName = "cut before it was packed")]
    [TestCase("""{"count":"many"}""", TestName = "a word in place of a number")]
    [TestCase("""{"count":99999999999}""", TestName = "too large a number")]
    [TestCase("null")]
    [TestCase(Plain, 12, TestName = "cut while it was packed")]
    public void Packed_replies_with_invalid_JSON_throw(string json, int lost = 0)
        => Assert.That(() => AsteriskCode.DecodeJson<Sample>(Reply(Pack(json)[..^lost])), Throws.InstanceOf<JsonException>());
}
