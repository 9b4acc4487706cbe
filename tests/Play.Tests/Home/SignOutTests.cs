using System.Collections;
using System.Reflection;
using Engine;
using Game;

namespace Play.Tests.Home;

class SignOutTests : Playing
{
    /// <summary>What only a player's things say about themselves, in whatever table they stand.</summary>
    static readonly string[] Own = ["IHave", "SHave", "BuyCount", "EquipCount", "arCurEfc", "arHaveItem", "CharCount", "AutoReward"];

    /// <summary>Also of a table that somebody adds later.</summary>
    [Test]
    public void After_a_sign_out_no_table_holds_the_players_things()
    {
        Assert.That(Owned(), Has.Length.GreaterThan(10));
        DataMgr.ForgetPlayer();
        Assert.That(Owned(), Is.Empty);
    }

    /// <summary>Until the only button is pressed, all of the game lies behind it without its player.</summary>
    [TestCase(GameUIMgr.Menu_Char)]
    [TestCase(GameUIMgr.Menu_Quest)]
    [TestCase(GameUIMgr.Menu_Shop)]
    public void Who_plays_elsewhere_by_now_sees_a_game_that_stands_still(int menu)
    {
        Screen.BtnBotMenuPressed(menu);
        World.RunFrames(60);
        var device = Global.DeviceID;
        try
        {
            Global.DeviceID = "another";
            Screen.Run(new Request<ErrorCodeMsg>(Global.URL_MailGetAll).Send());
            Until(() => Said.Contains(LocalizationText.GetText("error_multicon")));
            World.RunFrames(300);
            SingleMgr.Instance.GameFinishOnly();
            Until(() => World.IsOver);
        }
        finally { Global.DeviceID = device; }
    }

    static string[] Owned() =>
    [
        .. from field in typeof(DataMgr).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           where field.Name != nameof(DataMgr.spDgEnemyList) // heroes too, but nobody's
           where field.GetValue(null) is IEnumerable table and not string && Rows(table).Any(row => Fields.Of(row.GetType()).Any(own => Own.Contains(own.Name)))
           select field.Name,
    ];

    static IEnumerable<object> Rows(object table) => table is IEnumerable rows and not string ? rows.Cast<object>().SelectMany(Rows) : [table];
}
