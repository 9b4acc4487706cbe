/*
 * Checks the game's constants on their way from the server to the client, which is JSON that
 * ToSConstData converts. One test sends changed constants and compares all fields, the other sends
 * almost nothing and looks at the values that fill the gaps.
 */
using Engine;

namespace Game.Tests;

public class ConstDataTests
{
    [Test]
    public void Constants_arrive_as_the_server_holds_them()
    {
        var server = JsonConstData.LocalJsonConstData();
        // These values differ from the local ones, so a field that gets lost on the way can't pass
        // by getting its default. They cover single numbers, lists, nested lists and fractions.
        server.PRICE_ReinDia = 7;
        server.arBI_AbilPrice[1] = 8;
        server.arW_DupProm[6][0] = 9;
        server.arWCharAchGetRew2[6][10] = 10;
        server.arW_GradeConstPvp[0][3] = 0.5f;
        ((sConstData)server).CharPickupRefreshTime = new(2026, 8, 7, 3, 0, 0); // JsonConstData has the date's text under the same name

        var client = Json.Read<JsonConstData>(Json.Write(server)).ToSConstData();

        var changedFields = Fields.Of(typeof(sConstData)).Where(field => TextOf(field.GetValue(client)) != TextOf(field.GetValue(server)));
        Assert.That(changedFields, Is.Empty);

        // Spells out arrays at any depth, such as [[1,2],[3]], because ToString gives only the
        // type of an array.
        static string TextOf(object? value) => value is Array row ? $"[{string.Join(",", row.Cast<object>().Select(TextOf))}]" : $"{value}";
    }

    [Test]
    public void Missing_constants_get_their_defaults()
    {
        // 0 and an empty list count as missing.
        var client = Json.Read<JsonConstData>("""{"I_BootyMaxLevel":0,"BOOTY_SlotMax":0,"arF_BootyPriceBase":[],"arDupProm6":[5],"arI_PRICE_CharSkill":[9]}""").ToSConstData();
        Assert.That(client.I_BootyMaxLevel, Is.EqualTo(20));
        Assert.That(client.BOOTY_SlotMax, Is.EqualTo(10));
        Assert.That(client.arF_BootyPriceBase, Has.Length.EqualTo(7));
        Assert.That(client.PRICE_CharElevenGacha, Is.EqualTo(2000));
        Assert.That(client.PRICE_CharGacha, Is.Zero, "without this price the game rejects the reply");
        // The list arDupProm6 becomes row 6 of the nested array, while the missing row 5 gets its
        // default of seven numbers.
        Assert.That(client.arW_DupProm[6], Is.EqualTo(new[] { 5 }));
        Assert.That(client.arW_DupProm[5], Has.Length.EqualTo(7));
        Assert.That(client.arI_PRICE_CharSkill, Is.All.EqualTo(3), "the server can't change this one");
    }
}
