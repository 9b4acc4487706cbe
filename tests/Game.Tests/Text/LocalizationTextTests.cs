/*
 * Tests how LocalizationText reads XML tables of texts, chooses a language and falls back to
 * showing the key. Its state is static, so Begin sets the language and loads the same small table
 * before each test, and End leaves a table without usable texts behind. CreateContent replaces the
 * texts and throws on bad input, whereas UpdateContent adds to them and reports its outcome
 * through the log. SetLanguage reads the latest accepted table again, which several tests use to
 * find out which table was kept.
 */
using Engine;

namespace Game.Tests.Text;

public class LocalizationTextTests
{
    readonly List<string> log = [];

    [SetUp]
    public void Begin()
    {
        log.Clear();
        Log.Sink = (kind, text) => log.Add(text);
        LocalizationText.SetLanguage("EN");
        // The rows hold the special cases: a backslash followed by n that must become a line
        // break, an empty English text, a repeated key whose first text wins, and an element that
        // isn't a TextKey and must be ignored.
        LocalizationText.CreateContent(Table(
            Row("hello", "Hello\\nyou", "안녕"),
            Row("empty", "", "있다"),
            Row("hello", "Twice", "두번"),
            "<Other name=\"other\"><EN>Other</EN></Other>"));
    }

    /// <summary>Removes the texts again, since other tests expect to see keys.</summary>
    [OneTimeTearDown]
    public void End() => LocalizationText.CreateContent(Table(Row("none", "", "")));

    static string Table(params string[] rows) => $"<?xml version=\"1.0\"?><!-- texts --><Any><Rows>{string.Concat(rows)}</Rows></Any>";
    /// <summary>
    /// The values go into the XML unescaped, so they mustn't contain markup characters.
    /// </summary>
    static string Row(string key, string en, string ko) => $"<TextKey name=\"{key}\"><EN>{en}</EN><KO>{ko}</KO></TextKey>";

    [TestCase("hello", "Hello\nyou")]
    [TestCase("empty", "empty")]
    [TestCase("other", "other")]
    [TestCase("none", "none")]
    [TestCase("", "")]
    [TestCase(null, "")]
    public void Finds_texts(string? key, string text) => Assert.That(LocalizationText.GetText(key), Is.EqualTo(text));

    [Test]
    public void Changes_the_language()
    {
        LocalizationText.SetLanguage("KO");
        Assert.That(LocalizationText.GetText("hello"), Is.EqualTo("안녕"));
        // The table has no FR texts, so English is used meanwhile, but the choice is remembered
        // for the next table.
        LocalizationText.SetLanguage("FR");
        Assert.That((LocalizationText.Language, LocalizationText.GetText("hello")), Is.EqualTo(("EN", "Hello\nyou")));
        LocalizationText.CreateContent(Table("<TextKey name=\"hello\"><FR>Salut</FR></TextKey>"));
        Assert.That((LocalizationText.Language, LocalizationText.GetText("hello")), Is.EqualTo(("FR", "Salut")), "the chosen language is used as soon as a table has it");
    }

    [Test]
    public void UpdateContent_only_adds_texts_until_the_language_changes()
    {
        // An empty update is skipped silently: the only line in the log comes from the second
        // call.
        LocalizationText.UpdateContent("");
        LocalizationText.UpdateContent(Table(Row("hello", "Good day", "안녕하세요"), Row("new", "New", "새")));
        Assert.That(log, Is.EqualTo(new[] { "Update localization success." }));
        Assert.That((LocalizationText.GetText("hello"), LocalizationText.GetText("new")), Is.EqualTo(("Hello\nyou", "New")));
        // Changing the language drops the merged texts. The new table has no "empty" row, so its
        // key appears although the first table had a Korean text for it.
        LocalizationText.SetLanguage("KO");
        Assert.That((LocalizationText.GetText("hello"), LocalizationText.GetText("empty")), Is.EqualTo(("안녕하세요", "empty")), "another language is read from the new table alone");
    }

    /// <summary>
    /// In turn: XML that is never closed, a table without any row, and one with a document type
    /// that declares an entity.
    /// </summary>
    [TestCase("<Any>")]
    [TestCase("<Any><Rows/></Any>")]
    [TestCase("<!DOCTYPE a [<!ENTITY b \"c\">]><Any><Rows><TextKey name=\"hello\"><EN>&b;</EN></TextKey></Rows></Any>")]
    public void A_broken_table_changes_nothing(string xml)
    {
        Assert.That(() => LocalizationText.CreateContent(xml), Throws.Exception);
        LocalizationText.UpdateContent(xml);
        Assert.That(log, Has.Count.EqualTo(1).And.All.StartsWith("Update localization failed."));
        // Switching reads the stored table again, so this shows that the broken one hasn't
        // replaced it.
        LocalizationText.SetLanguage("KO");
        Assert.That(LocalizationText.GetText("hello"), Is.EqualTo("안녕"));
    }
}
