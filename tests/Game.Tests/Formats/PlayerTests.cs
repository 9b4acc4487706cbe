/*
 * Checks the conversions between three forms of a player's data: sPlayData in the game, dPlayData
 * for JSON and PlayData for the row in the save file. Gear and partner slots have the same three
 * forms. Amounts are big integers in the game but texts in the other two, so the tests also try
 * missing and unreadable texts. The save row holds less than the JSON, and what it lacks comes
 * back as a default.
 */
using System.Text.Json;
using Engine;

namespace Game.Tests;

public class PlayerTests
{
    /// <summary>
    /// Its 40 digits are more than a long or a double can keep, so a conversion by way of either
    /// would show.
    /// </summary>
    static readonly BigInteger Huge = new("1234567890123456789012345678901234567890");

    [Test]
    public void Big_numbers_and_dates_are_sent_as_texts()
    {
        var player = new sPlayData { Stage = 7, PayEventGoods = 3, GameGold = Huge, _PreGameDia = "12", LatestConnect = new(2026, 1, 2, 3, 4, 5) };
        var text = Json.Write(player.ToDPlayData());
        // Looks at the keys in the text itself. Reading it back with the same class wouldn't show
        // a changed name or order.
        var keys = JsonDocument.Parse(text).RootElement.EnumerateObject().Select(key => key.Name).ToList();
        var read = Json.Read<dPlayData>(text).ToSPlayData();
        Assert.Multiple(() =>
        {
            Assert.That(keys, Has.Count.EqualTo(71), "every public field is sent, so a new one changes the format");
            Assert.That((keys[0], keys[22], keys[^1]), Is.EqualTo(("Stage", "PayEventGoods", "_LatestConnectN")), "fields are sent in the order of their declaration");
            Assert.That((read.Stage, read.PayEventGoods), Is.EqualTo((7L, 3)));
            Assert.That((read.GameGold, read._PreGameDia), Is.EqualTo((Huge, "12")));
            Assert.That(read.LatestConnect, Is.EqualTo(player.LatestConnect));
        });
    }

    [Test]
    public void Missing_amounts_are_read_as_zero()
    {
        // Covers both ways in which an amount can be missing: _UseGold is empty and GameGold isn't
        // there at all.
        var read = Json.Read<dPlayData>("""{"Stage":2,"_UseGold":""}""");
        Assert.That(read.Stage, Is.EqualTo(2));
        Assert.That(read.UseGold, Is.EqualTo((BigInteger)0));
        Assert.That(read.GameGold, Is.EqualTo((BigInteger)0));
        Assert.That(read.ToPlayData().GameDia, Is.EqualTo("0"));
    }

    [Test]
    public void The_save_row_keeps_only_its_own_columns()
    {
        // PvpJoin and IndexBg get values other than their defaults, so that the checks below can
        // tell that the row has dropped them.
        var row = new sPlayData { GameGold = Huge, GameDia = Huge, HighestCharRein = 4, PvpJoin = 7, IndexBg = 9 }.ToPlayData();
        var read = new sPlayData(row);
        Assert.Multiple(() =>
        {
            Assert.That((row.ID, row.PvpJoin, row.GamePromPoint), Is.EqualTo((1, 0, "0")));
            Assert.That((read.GameGold, read.GameDia, read.HighestCharRein), Is.EqualTo((Huge, Huge, 4)));
            // Only the server keeps these, so they have their defaults again.
            Assert.That(read.PvpJoin, Is.Zero);
            Assert.That(read.IndexChar, Is.EqualTo(-1));
            Assert.That(read.IndexBg, Is.EqualTo(1));
            Assert.That(read._FreeGameDia, Is.EqualTo("0"));
        });
    }

    /// <summary>
    /// A text that isn't wholly a number counts as 0, so "12x" doesn't become 12. A negative number
    /// is kept.
    /// </summary>
    [TestCase("", "0")]
    [TestCase("12x", "0")]
    [TestCase("-5", "-5")]
    public void A_damaged_amount_doesnt_affect_the_others(string stored, string expected)
    {
        sPlayData player = new(new PlayData { GameDia = stored, GameGold = "8" });
        Assert.That(player.GameDia.ToString(), Is.EqualTo(expected));
        Assert.That(player.GameGold.ToString(), Is.EqualTo("8"));
    }

    [Test]
    public void Gear_from_boxes_is_sent_by_role_and_slot()
    {
        // The index is role * 5 + slot: 6 is the second slot of the second role, which is DArmor,
        // and 14 the last slot of the third, which is HEar.
        var pieces = new int[15]; // three roles with five slots each
        (pieces[0], pieces[6], pieces[14]) = (1, 2, 3);
        var request = Json.Read<dEquipData>(Json.Write(new dEquipData(pieces, boxes: [9, 0, 0, 0, 0, 0, 0, 0, 8])));
        Assert.Multiple(() =>
        {
            Assert.That((request.TWeapon, request.DArmor, request.HEar), Is.EqualTo((1, 2, 3)));
            Assert.That((request.ABox, request.EarBox), Is.EqualTo((9, 8)));
            Assert.That(request.ToSEquipData().Pieces, Is.EqualTo(request.Pieces));
            Assert.That(new sEquipData(request.ToEquipData()) is { ABox: 9, EarBox: 8, HEar: 0 }, "only the boxes are kept, not the pieces");
        });
    }

    /// <summary>-1 is an empty slot, -2 one that isn't open yet.</summary>
    [TestCase(new[] { 5, -1 }, new[] { 5, -1, -2, -2, -2, -2, -2, -2, -2, -2 })]
    [TestCase(new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11 }, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9 })]
    public void There_are_always_ten_partner_slots(int[] sent, int[] slots)
    {
        // Takes the slots through all three forms. A short list is filled up with -2, and of
        // twelve slots only the first ten are kept.
        var saveRow = new dKanoData { arSlot = sent }.ToSKanoData().ToKanoData();
        Assert.That(new sKanoData(saveRow).GetSlotList(), Is.EqualTo(slots));
    }
}
