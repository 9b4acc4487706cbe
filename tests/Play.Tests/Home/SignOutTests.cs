using System.Collections;
using System.Reflection;
using Engine;
using Game;

namespace Play.Tests.Home;

class SignOutTests : Playing
{
    /// <summary>Fields for values of the player. After a sign-out no table may have rows with one of them.</summary>
    static readonly string[] PlayerFields = ["IHave", "SHave", "BuyCount", "EquipCount", "arCurEfc", "arHaveItem", "CharCount", "AutoReward"];

    /// <summary>Looks at all tables by reflection, so that it also covers those added later.</summary>
    [Test]
    public void A_sign_out_clears_the_players_values_from_all_tables()
    {
        Assert.That(TablesOfPlayer(), Has.Length.GreaterThan(10), "otherwise nothing is tested");
        DataMgr.ForgetPlayer();
        Assert.That(TablesOfPlayer(), Is.Empty);
    }

    /// <summary>While the dialog about the other device is open, the game behind it has no player, and must not fail.</summary>
    [TestCase(GameUIMgr.Menu_Char)]
    [TestCase(GameUIMgr.Menu_Quest)]
    [TestCase(GameUIMgr.Menu_Shop)]
    public void The_game_doesnt_fail_without_a_player_when_another_device_plays(int menu)
    {
        Screen.BtnBotMenuPressed(menu);
        World.RunFrames(2 * World.FrameRate);
        AsAnotherDevice(() =>
        {
            Screen.Run(new Request<ErrorCodeMsg>(Global.URL_MailGetAll).Send()); // any request: its reply says that another device plays
            Until(() => Messages.Contains(LocalizationText.GetText("error_multicon")));
            World.RunFrames(10 * World.FrameRate);
            SingleMgr.Instance.GameFinishOnly(); // as the button of the dialog does
            Until(() => World.IsQuitting);
        });
    }

    /// <summary>Names of the tables that have rows with values of the player.</summary>
    static string[] TablesOfPlayer() =>
    [
        .. from field in typeof(DataMgr).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           where field.Name != nameof(DataMgr.spDgEnemyList) // these heroes belong to no player
           where field.GetValue(null) is IEnumerable table and not string && RowsOf(table).Any(HasPlayerFields)
           select field.Name,
    ];

    static bool HasPlayerFields(object row) => Fields.Of(row.GetType()).Any(field => PlayerFields.Contains(field.Name));

    /// <summary>The rows of a table, also of one that consists of tables.</summary>
    static IEnumerable<object> RowsOf(object table)
        => table is IEnumerable rows and not string ? rows.Cast<object>().SelectMany(RowsOf) : [table];
}
