/*
 * Lists sample views of the settings popups, each with made-up player data. Page wraps the work in
 * a function, so listing the shots builds nothing yet. When a shot runs, it resets shared data,
 * adds a new SettingsMgr, applies the shot's own preparation and then builds the window.
 */
using Engine;

namespace Game;

public abstract class SettingsShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Page("settings", SettingsPage.Build),
        Page("language", LanguagePage.Build),
        Page("account", AccountPage.Build, settings => settings.offeredProviders = ["google", "facebook"]),
        Page("account none", AccountPage.Build, settings => settings.offeredProviders = []),
        Page("account linked", AccountPage.Build, _ => DataMgr.SignInGoogle = true),
        Page("transfer password", TransferPages.BuildPassword),
        Page("transfer key", TransferPages.BuildKey, settings => (settings.lblTransKey.Text, settings.lblTransKeyPW.Text) = ("K7QM-22XA-P9RD-41WZ", "lamp")),
        Page("transfer load", TransferPages.BuildLoad, settings => settings.OpenDataLoad()),
        Page("name", NamePages.BuildName, settings => settings.ChangePlayerName()),
        Page("name paid", NamePages.BuildName, settings =>
        {
            // Must come before the popup is opened, as that is when the price is read and the free
            // label is switched.
            DataMgr.playData.NameChange = 1;
            settings.ChangePlayerName();
        }),
        Page("name confirm", NamePages.BuildConfirm, settings => settings.lblNewPlayerName.Text = "Aurelia"),
        Page("delete", DeleteAccountPage.BuildDelete),
        Page("rules", InfoPages.BuildRules, _ => (DataMgr.IsGDPR, DataMgr.IsGDPRAgree) = (true, true)),
        Page("rules confirm", InfoPages.BuildRulesConfirm),
        Page("contact", InfoPages.BuildContact),
        Page("credits", InfoPages.BuildCredit),
        Page("rate", InfoPages.BuildRate),
    ];

    /// <summary>
    /// The order matters: DataMgr is static, so values of an earlier shot are reset first, and the
    /// preparation may then override them. It runs before the build because it fills widgets of
    /// SettingsMgr that the window takes over.
    /// </summary>
    static Shot Page(string name, Func<GameUIMgr, Window> build, Action<SettingsMgr>? prepare = null) => new("settings/" + name, () =>
    {
        (DataMgr.playData.PlayerName, DataMgr.playData.NameChange) = ("Aurelia", 0);
        DataMgr.diubf = "LV-204-118"; // the player's code
        DataMgr.SignInGoogle = DataMgr.IsGDPR = false;
        var settings = World.Root.Add(new SettingsMgr());
        prepare?.Invoke(settings);
        return build(new());
    });
}
